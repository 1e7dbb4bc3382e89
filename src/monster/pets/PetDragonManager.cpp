#include "monster/pets/PetDragonManager.h"

#include "backend/ZO_PlayerData.h"
#include "battle/combat/Formation.h"
#include "battle/scenery/CameraController.h"
#include "engine/platform/Platform.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"

constexpr int ORDER_IN_LAYER_PET = 1000;

void PetDragonManager::Init(CameraController& cameraController, ZO_Deck::Type deckType) {
    _cameraController = &cameraController;

    const ZO_Deck& deck =
        ZO_PlayerData::hunterData.petDeckContainer.GetPetDragonDeck(deckType, ZO_PlayerData::gamePlayData.clearStageId);
    int number = -1;
    for (int slot = 0; slot < deck.Count() && slot < int(_rootSkill.size()); ++slot) {
        if (deck.botList[slot] == 0) continue;
        ++number;
        const data_MonsterInfo* row = data_MonsterInfo::Find(deck.botList[slot]);
        Object* object = row ? Pool::SpawnFrom(GlobalStrings::POOL_MONSTER, row->monsterRes) : nullptr;
        if (!object) continue;

        BotPet& pet = object->Get<BotPet>();
        PutBehindCamera(pet, slot);
        pet.OrderInLayer(OrderInLane(pet.Position().y, cameraController.CameraOrthographicSize()) + ORDER_IN_LAYER_PET);
        const ZO_BotData data{.botSequenceId = number,
                              .botType = BotType::Pet,
                              .monsterInfo = row,
                              .addDetectDistance = PlaceOf(slot).x + Platform::Get().random.Float(-0.5f, 0.5f)};
        pet.Init(data, ZO_GamePlay::GetLevelDataHunterPetDragon(row->monsterId), nullptr, nullptr, nullptr);
        pet.followTarget = cameraController.GetObject();
        SetFollowOffset(pet, slot);
        _pets.push_back(pet);
    }
}

Vec3 PetDragonManager::PlaceOf(int slot) const { return _rootSkill[slot]->LocalPosition(); }

void PetDragonManager::PutBehindCamera(BotPet& pet, int slot) const {
    Vec3 place = PlaceOf(slot);
    place.x += PET_REPOSITION_OFFSET + _cameraController->GetObject().Position().x;
    pet.GetObject().SetPosition(place);
}

void PetDragonManager::SetFollowOffset(BotPet& pet, int slot) const {
    pet.followOffset = PlaceOf(slot);
    pet.followOffset.x += PET_CAMERA_OFFSET + Platform::Get().random.Float(-1, 1);
}

void PetDragonManager::ReformPetDragon() {
    for (BotPet* pet : _pets) {
        if (!pet) continue;
        SetFollowOffset(*pet, pet->botSequenceId());
        if (!pet->isDead()) continue;
        PutBehindCamera(*pet, pet->botSequenceId());
        pet->Revive(1, false);
    }
}

void PetDragonManager::ResetPetPosition(int index) {
    if (index < 0 || index >= int(_pets.size())) return;
    if (BotPet* pet = _pets[index]) PutBehindCamera(*pet, pet->botSequenceId());
}

void PetDragonManager::Move(Vec3 way) {
    for (BotPet* pet : _pets)
        if (pet) pet->GetObject().SetPosition(pet->Position() + way);
}

void PetDragonManager::OnStartWave() {
    for (BotPet* pet : _pets)
        if (pet && pet->isPlaying()) pet->StartWave();
}

void PetDragonManager::OnUpdateBattleSpec(bool isSoulBuff) {
    for (BotPet* pet : _pets) {
        if (!pet) continue;
        pet->OnUpdateBattleSpec();
        if (isSoulBuff) pet->OnHandleChangeMainBuff(true);
    }
}

void PetDragonManager::AllDie() {
    for (BotPet* pet : _pets)
        if (pet) pet->Die();
}
