/*
 * Trains pets and moves them between places on working data, then hands the outcome to the saved
 * records. Init fills the working inventory and deck from the saved ones; DoEnchant and DoPlace
 * then change those and note the costs in jobInfo. Commit writes the deck back if it differs and
 * passes the collected jobs on. IsPlaceWaiting reads the saved records instead, so staged changes
 * do not affect it.
 */
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"

ZO_PetDragonSkillUpgradeManager ZO_GamePlay::petDragonSkillUpgradeManager;

namespace {

// Bends from the start rate to the full one until levelForLerp. In floats, and halves go to the even neighbour.
float PetPrice(data_PriceInfo::Type type, float startRate, int curLevel) {
    const data_PriceInfo* row = data_PriceInfo::Find(type);
    // A missing row gives a price that no count of copies reaches, so DoEnchant refuses.
    if (!row) return std::numeric_limits<float>::max();
    // Level 0 is priced like level 1; otherwise the first training would cost nothing.
    const float level = float(std::max(1, curLevel));
    const float t = std::min(1.f, level / row->levelForLerp);
    // The rate is startRate + (1 - startRate) * t³. With basePrice 700, startRate 0.2,
    // levelForLerp 100 and level 50, t is 0.5, the rate 0.3 and the price 50 * 210 / 70 = 150.
    return std::nearbyint(level * (row->basePrice * (startRate + t * (t * ((1 - startRate) * t)))) / 70);
}

ZO_Deck& PetDeckOf(ZO_DeckContainer& container) {
    return container.GetPetDragonDeck(ZO_Deck::Type::MainStory1, ZO_PlayerData::gamePlayData.clearStageId);
}

}  // namespace

bool ZO_PetDragonSkillUpgradeManager::IsOpen() {
    return ZO_GamePlay::LandId(ZO_PlayerData::gamePlayData.clearStageId) >= FIRST_OPEN_REGION;
}

int ZO_PetDragonSkillUpgradeManager::MaxLevel() { return ZO_GamePlay::GetPetExpendLevel(); }

bool ZO_PetDragonSkillUpgradeManager::IsPlaceWaiting() {
    int places = ZO_DeckContainer::GetSizePetSlotRegionCondition(ZO_PlayerData::gamePlayData.clearStageId);
    bool isAnyAtHome = false;
    // Pets in the deck use up places; of the others, one at level 0 counts if its first training
    // can be paid. With 3 places and 2 pets placed, one trained pet at home is enough for true.
    for (const ZO_PetDragonSkillData& pet : ZO_PlayerData::petDragonSkillInventory.skillData) {
        if (ZO_PlayerData::hunterData.petDeckContainer.IsInDeck(pet.id))
            --places;
        else
            isAnyAtHome |= pet.lv > 0 || (float(pet.parts) >= GetPetDragonEnchantPrice_Pet(0) &&
                                          Purse::Owned(ItemType::PetDragonCandy) >= GetPetDragonEnchantPrice_Candy(0));
    }
    return isAnyAtHome && places > 0;
}

float ZO_PetDragonSkillUpgradeManager::GetPetDragonEnchantPrice_Pet(int curLevel) {
    // At low levels the price can round to 0, for instance 0.2, so at least one copy is asked.
    // Candy has no such floor.
    return std::max(1.f,
                    PetPrice(data_PriceInfo::Type::PetDragon_Pet, Tables().constData.petDragonStartRate, curLevel));
}

float ZO_PetDragonSkillUpgradeManager::GetPetDragonEnchantPrice_Candy(int curLevel) {
    return PetPrice(data_PriceInfo::Type::PetDragon_Candy, Tables().constData.petCandyStartRate, curLevel);
}

void ZO_PetDragonSkillUpgradeManager::Init() {
    jobInfo = {};
    _petDragonInventory = ZO_PlayerData::petDragonSkillInventory;
    ZO_GamePlay::petDeckContainer = ZO_PlayerData::hunterData.petDeckContainer;
}

void ZO_PetDragonSkillUpgradeManager::Reset() {
    jobInfo = {};
    _petDragonInventory = {};
}

ZO_Deck& ZO_PetDragonSkillUpgradeManager::GetPetDragonDeck() { return PetDeckOf(ZO_GamePlay::petDeckContainer); }

bool ZO_PetDragonSkillUpgradeManager::DoEnchant(int skillId) {
    ZO_PlayerData::TellIfItWaits();
    ZO_PetDragonSkillData* pet = _petDragonInventory.FindSkill(skillId);
    if (!pet || !IsOpen() || pet->lv >= MaxLevel()) return false;
    // Both prices must be read before the level rises, since they depend on it.
    const float copies = GetPetDragonEnchantPrice_Pet(pet->lv);
    const float candy = GetPetDragonEnchantPrice_Candy(pet->lv);
    // The checks come before the first change, so a refusal leaves inventory and jobs as they
    // were.
    if (float(pet->parts) < copies || !CanPay(ItemType::PetDragonCandy, candy)) return false;

    // A pet has one job that sums its trainings: three levels for 2, 3 and 4 copies end as level 3
    // and count 9.
    PetJobs::Item* job = FindFirst(jobInfo.jobItemList, &PetJobs::Item::id, skillId);
    if (!job) job = &jobInfo.jobItemList.emplace_back(PetJobs::Item{.id = skillId});
    jobInfo.money[ItemType::PetDragonCandy] -= candy;
    ++job->level;
    job->count += int(copies);
    ++pet->lv;
    pet->parts -= int(copies);
    return true;
}

bool ZO_PetDragonSkillUpgradeManager::DoPlace(int petId, int slot) {
    const ZO_PetDragonSkillData* pet = GetPetDragonSkillData(petId);
    std::vector<int>& places = GetPetDragonDeck().botList;
    // The cast turns a negative slot into a huge number, so this one comparison refuses both ends.
    // The level is the staged one, so a pet trained a moment ago can be placed.
    if (!pet || pet->lv < 1 || size_t(slot) >= places.size()) return false;
    // Must come before the slot is overwritten, or its occupant would be lost. With places {5, 0,
    // 7}, putting 7 in slot 0 gives {7, 0, 5}.
    if (const auto own = std::ranges::find(places, petId); own != places.end()) *own = places[slot];
    places[slot] = petId;
    return true;
}

bool ZO_PetDragonSkillUpgradeManager::Commit() {
    ZO_DeckContainer& saved = ZO_PlayerData::hunterData.petDeckContainer;
    // Compared before UpdateDeck, while the saved deck still holds the old places.
    const bool needUpdatePetList = !PetDeckOf(saved).IsEqual(GetPetDragonDeck());
    if (needUpdatePetList) saved.UpdateDeck(ZO_GamePlay::petDeckContainer);
    ZO_BuffManager::AfterGrowth(ZO_PlayerData::UpgradePetDragonSkill(jobInfo, needUpdatePetList));
    return needUpdatePetList;
}
