/*
 * Checks what the player owns of monsters, pets and laboratory nodes, and answers with the
 * offending record as JSON, or with an empty text if all is well. Most checks look at one moment;
 * the last two compare saved levels with those a screen showed earlier, which WholeVisit remembers
 * between checks.
 */
#include "backend/ZO_PlayerData.h"
#include "monster/blessings/ZO_BuffPurchaseController.h"
#include "monster/laboratory/ZO_LaboratoryManager.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "program/monkey/Invariant.h"
#include "records/tables/GameData.h"
#include "ui/ZO_DialogManager.h"

namespace {

bool ListsOneTwice(const ZO_Deck& deck) {
    // An id of 0 is an empty place and may repeat: 5, 0, 0 is fine, 5, 5, 0 is not.
    return std::ranges::any_of(deck.botList,
                               [&](int id) { return id != 0 && std::ranges::count(deck.botList, id) > 1; });
}

const Invariant kDecksAreSound("a deck has at most three monsters, and none twice", Invariant::Always, [] {
    for (const ZO_Deck& deck : ZO_PlayerData::hunterData.deckContainer.deckList)
        if (deck.Count() > ZO_Constants::MAX_MONSTER_IN_DECK || ListsOneTwice(deck)) return ToJson(deck);
    return std::string();
});

const Invariant kPetPlacesAreSound("only trained pets have a place, and only one", Invariant::Always, [] {
    const auto mayFly = [](int id) {
        // A pet that is not in the inventory fails just like one at level 0.
        const ZO_PetDragonSkillData* pet = ZO_PlayerData::petDragonSkillInventory.FindSkill(id);
        return id == 0 || (pet && pet->lv > 0);
    };
    for (const ZO_Deck& deck : ZO_PlayerData::hunterData.petDeckContainer.deckList)
        if (!std::ranges::all_of(deck.botList, mayFly) || ListsOneTwice(deck)) return ToJson(deck);
    return std::string();
});

const Invariant kPetsAreSound("a pet has a level or a copy, and owes none", Invariant::Always, [] {
    // Level 0 with one copy is fine, and so is level 1 with none; a record with 0 of both should
    // not be in the list.
    for (const ZO_PetDragonSkillData& pet : ZO_PlayerData::petDragonSkillInventory.skillData)
        if (pet.lv < 0 || pet.parts < 0 || pet.lv + pet.parts == 0) return ToJson(pet);
    return std::string();
});

const Invariant kNodesAreSound("a node's level is between 1 and its highest", Invariant::Always, [] {
    for (const ZO_MonsterLabData& node : ZO_PlayerData::laboratoryData.monsterLabDataList)
        if (const data_monsterLapInfo* row = data_monsterLapInfo::Find(node.id);
            !row || node.level < 1 || node.level > row->maxLevel)
            return ToJson(node);
    return std::string();
});

const Invariant kCompanionsStageNothing("nothing stays staged for nodes, pets or blessings", Invariant::AtRest, [] {
    if (ZO_GamePlay::laboratoryManager.HasJobs()) return "nodes";
    if (!ZO_GamePlay::petDragonSkillUpgradeManager.jobInfo.jobItemList.empty()) return "pets";
    return ZO_GamePlay::buffPurchaseController.jobInfo.jobList.empty() ? "" : "blessings";
});

// A lost answer or a restart may cost a visit of a screen, but never a part of one.
class WholeVisit {
public:
    using Levels = std::vector<int>;

    std::string Check(const char* screen, const Levels& saved, const Levels& shown) {
        // After a restart, what was shown before no longer counts: nothing is compared until the
        // screen is open again.
        if (std::exchange(_device, Platform::Get().run) != Platform::Get().run) _after.clear();
        const bool isOpen = ZO_DialogManager::Instance()->GetDialog(screen);
        // While the screen is open, both lists are renewed at each check, so a fault can only show
        // after it has closed.
        if (isOpen) {
            _before = saved;
            _after = shown;
        }
        // Say 1, 0 was saved and 3, 1 was shown. Then 1, 0 and 3, 1 both pass, but 3, 0 is a part
        // of a visit and fails.
        if (saved == _after || _after.empty()) return {};
        return Invariant::Unless(saved == _before,
                                 Format("{0} was shown, {1} is saved", ToJson(_after), ToJson(saved)));
    }

private:
    Levels _before, _after;
    int _device = 0;
};

const Invariant kResearchIsWhole("the nodes are as the laboratory last showed them", Invariant::Always, [] {
    // Static, as it must remember the screen from one check to the next.
    static WholeVisit visit;
    WholeVisit::Levels saved, shown;
    for (const data_monsterLapInfo& row : Tables().monsterLapInfoList) {
        const ZO_MonsterLabData* node = ZO_PlayerData::laboratoryData.FindByMonsterLab(row.id);
        // A node without a record counts as level 0, so both lists have one entry for each row of
        // the table and can be compared place by place.
        saved.push_back(node ? node->level : 0);
        shown.push_back(ZO_GamePlay::laboratoryManager.LevelOf(row.id));
    }
    return visit.Check("PopupLaboratory", saved, shown);
});

const Invariant kPetTrainingIsWhole("the pets are as their screen last showed them", Invariant::Always, [] {
    static WholeVisit visit;
    const auto levelOf = [](const ZO_PetDragonSkillData* pet) { return pet ? pet->lv : 0; };
    WholeVisit::Levels saved, shown;
    for (const data_PetSkillInfo& row : Tables().petSkillInfoList) {
        // Both lists follow the order of the table, not that of the inventory.
        saved.push_back(levelOf(ZO_PlayerData::petDragonSkillInventory.FindSkill(row.monsterId)));
        shown.push_back(levelOf(ZO_GamePlay::petDragonSkillUpgradeManager.GetPetDragonSkillData(row.monsterId)));
    }
    return visit.Check("PopupPetDragonSkillList", saved, shown);
});

}  // namespace
