#include "monster/pets/PopupPetDragonSkillList.h"

#include "foundation/app/GameController.h"
#include "foundation/app/SceneController.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "settings/AudioManager.h"
#include "ui/Screens.h"

void PopupPetDragonSkillList::Open() {
    Screens::Open<PopupPetDragonSkillList>({}, [](PopupPetDragonSkillList&) {
        if (ZO_GamePlay::petDragonSkillUpgradeManager.Commit())
            GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.1f);
    });
}

void PopupPetDragonSkillList::OnSet(const std::any&) {
    ZO_GamePlay::petDragonSkillUpgradeManager.Init();
    _pageTitle->AddCloseEvent([this] {
        if (!StepBack()) Close();
    });
    _skillInfo->Init([this](int id) { OnClickFormation(id); }, [this](int id) { return DoEnchant(id); },
                     [this] { DoReset(); });
    _slotList->Build([this](int slot) { SetSkill(slot); });
    InActiveFormationMode();
    _skillList->Build();
    OnSelectSkill(_skillList->selectID);
}

void PopupPetDragonSkillList::OnSelectSkill(int id) {
    const data_MonsterInfo* pet = data_MonsterInfo::Find(id);
    const data_PetSkillInfo* skill = pet ? data_PetSkillInfo::Find(pet->skillId) : nullptr;
    if (!skill) return;
    _skillList->selectID = id;
    _skillList->Refresh();
    _skillInfo->InitData(*pet, *skill);
}

void PopupPetDragonSkillList::OnClickFormation(int id) {
    _placedPet = id;
    _block->SetActive(true);
    _slotList->ActiveFormationMode(id);
}

void PopupPetDragonSkillList::InActiveFormationMode() {
    _placedPet = 0;
    _block->SetActive(false);
    _slotList->InActiveFormationMode();
}

void PopupPetDragonSkillList::SetSkill(int slot) {
    if (!ZO_GamePlay::petDragonSkillUpgradeManager.DoPlace(_placedPet, slot)) return;
    AudioManager::PlaySound(AudioManager::SoundName::UIMonsterSelected);
    InActiveFormationMode();
    OnNeedUpdatePetList();
    _slotList->Celebrate(slot);
}

bool PopupPetDragonSkillList::DoEnchant(int id) {
    if (!ZO_GamePlay::petDragonSkillUpgradeManager.DoEnchant(id)) return false;
    _skillInfo->UpdateData();
    _skillList->Refresh();
    return true;
}

void PopupPetDragonSkillList::DoReset() {
    ZO_PetDragonSkillUpgradeManager::GetPetDragonDeck().ResetForPetDragon();
    OnNeedUpdatePetList();
}

void PopupPetDragonSkillList::OnNeedUpdatePetList() {
    _slotList->Refresh();
    _skillList->Refresh();
    _skillInfo->UpdateData();
}

bool PopupPetDragonSkillList::StepBack() {
    if (_placedPet == 0) return false;
    InActiveFormationMode();
    return true;
}
