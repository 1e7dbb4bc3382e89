/*
 * Puts a mission into words and leads the player to the screen where it is done. SetContent joins
 * the title with the condition and, for some types, a subject from GetSubConent. OpenPopup checks
 * the menu's stage lock, then raises the mission's popup event with two numbers whose meaning
 * depends on the screen. GetMonsterId and GetWeaponId pick the monster or weapon concerned from
 * the player's present data; Measure asks them too, so a level mission is judged on the same one
 * that the player is led to.
 */
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/goals/GoalPanel.h"
#include "guidance/guide/ZO_GuideMissionController.h"
#include "hunter/training/PopupHunterManager.h"
#include "hunter/weapons/WeaponUpgrade.h"
#include "modes/dungeon/PopupDungeonLevelList.h"
#include "monster/upgrades/MonsterUpgrade.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "records/tables/GameData.h"
#include "ui/dialogs/PopupInstanceToast.h"

namespace {

template <class Row>
std::string NameInRow(const Row* row) {
    return row ? Localisation::Translate(row->nameAlias) : "";
}

// Runes carry their name in title instead of nameAlias. On an equal match a plain function wins
// over the template, so rune rows come here.
std::string NameInRow(const data_RuneInfo* row) { return row ? Localisation::Translate(row->title) : ""; }

// Relies on the four dungeon mission types standing in a row, in the order of
// data_DungeonInfo::Type, which counts from 1 here: DungeonStageFire gives 1, the type two places
// after it gives 3. Other types give null.
const data_DungeonInfo* FindDungeonOf(data_GuideMissionInfo::Types type) {
    using enum data_GuideMissionInfo::Types;
    if (type < DungeonStageFire || type > DungeonStageGold) return nullptr;
    return data_DungeonInfo::Find(data_DungeonInfo::Type(int(type) - int(DungeonStageFire) + 1));
}

// The first of those that score highest; 0 when none scores.
template <class Score>
int BestOf(const std::vector<int>& ids, Score score) {
    const auto best = std::ranges::max_element(ids, {}, score);
    // An empty list yields end(), so that check has to come before best is read.
    return best != ids.end() && score(*best) > 0 ? *best : 0;
}

// A monster that the player lacks scores 0 and is never picked; the result is 0 if none of the ids
// is owned.
int BestMonster(const std::vector<int>& ids, int ZO_MonsterData::*level) {
    return BestOf(ids, [level](int id) {
        const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(id);
        return monster ? monster->*level : 0;
    });
}

// Every record has a level for each skill, also for one that its monster lacks.
int BestAtSkill(MonsterSkillType skill, int ZO_MonsterData::*level) {
    std::vector<int> ids;
    for (const data_MonsterInfo& row : Tables().monsterInfoList)
        if (Zo_MonsterUpgradeManager::HasSkill(skill, row)) ids.push_back(row.monsterId);
    return BestMonster(ids, level);
}

// Each owned one adds most of its bonus with its first levels, and hardly any with later ones: whoever is always led to
// the same one gets no further. 0 levels are those of one that doesn't count.
template <class Level>
int LeastTrained(const std::vector<int>& ids, Level levelOf) {
    return BestOf(ids, [levelOf](int id) {
        const int level = levelOf(id);
        // Turns the order round, so that BestOf finds the lowest level: level 3 scores 2147483644
        // and beats level 10 with 2147483637. Level 0 has to stay at 0, or one that isn't owned
        // would win.
        return level > 0 ? std::numeric_limits<int>::max() - level : 0;
    });
}

int LeastTrainedMonster(data_MonsterInfo::Rating rating) {
    return LeastTrained(data_MonsterInfo::FindAllByRating(rating), [](int id) {
        const ZO_MonsterData* monster = ZO_PlayerData::monsterInventory.GetMonster(id);
        return monster ? monster->level : 0;
    });
}

// The weapon in the hand gives neither health nor defense.
int LeastTrainedSpare(data_WeaponInfo::Rating rating) {
    return LeastTrained(data_WeaponInfo::FindAllByRating(rating), [](int id) {
        const ZO_WeaponData* weapon = ZO_PlayerData::weaponInventory.Find(id);
        return weapon && id != ZO_PlayerData::hunterData.selectedWeaponID ? weapon->level : 0;
    });
}

// Counts copies, not levels. It gives 0 when no weapon of this rating has a copy, which
// GetWeaponId takes as the sign to try the next rating.
int MostCopied(data_WeaponInfo::Rating rating) {
    return BestOf(data_WeaponInfo::FindAllByRating(rating), [](int id) {
        const ZO_WeaponData* weapon = ZO_PlayerData::weaponInventory.Find(id);
        return weapon ? weapon->parts : 0;
    });
}

}  // namespace

std::string ZO_GuideMissionController::SetContent(const Mission& mission) {
    // Only a missing subject leads to the shorter form. An empty name, as NameInRow gives for a
    // row that isn't found, still takes the first place and keeps the condition in the second.
    if (const std::optional<std::string> subject = GetSubConent(mission))
        return Localisation::Translate(mission.titleAlias, *subject, mission.condition);
    return Localisation::Translate(mission.titleAlias, mission.condition);
}

std::optional<std::string> ZO_GuideMissionController::GetSubConent(const Mission& mission) {
    const int subject = mission.gameEventSubId;
    const auto node = [subject](const char* branch) {
        return Localisation::Translate("Tutorial/str_Research", Localisation::Translate(branch),
                                       NameInRow(data_monsterLapInfo::Find(subject)));
    };
    switch (mission.type) {
        using enum Mission::Types;
        case MedalOpen: return NameInRow(data_MedalInfo::Find(data_MedalInfo::MedalType(mission.condition)));
        // StageName gets one less than the number clearStageId has to reach: 10 for a condition of
        // 11.
        case StageClear: return ZO_GamePlay::StageName(mission.condition - 1);
        case HunterSkillEnchant: return NameInRow(data_SkillInfo::FindById(subject));
        case MonsterEnchantSLevel: return "S";
        // Both ratings are named because GetMonsterId and GetWeaponId choose among S and SS
        // together for these types.
        case MonsterEnchantSSLevel:
        case WeaponEnchantSSLevel: return "S, SS";
        case DungeonStageFire:
        case DungeonStageIce:
        case DungeonStagePoison:
        case DungeonStageGold: return NameInRow(FindDungeonOf(mission.type));
        case DeckCollection: return NameInRow(data_DeckCollectInfo::Find(data_DeckCollectInfo::Type(subject)));
        case MonsterEnchant:
        case MonsterSkillName:
        case PetDragonEnchant: return NameInRow(data_MonsterInfo::Find(subject));
        case MonsterSkillPt: return Localisation::Translate("Tutorial/str_SkillPt");
        case MonsterSkillSk: return Localisation::Translate("Tutorial/str_SkillSk");
        case MonsterSkillcc: return Localisation::Translate("Tutorial/str_SkillCC");
        case PurchaseDungeonTicket: return NameInRow(data_ItemType::Find(ItemType::DungeonTicket));
        case PurchaseTribeTowerTicket: return NameInRow(data_ItemType::Find(ItemType::TribeTowerTicket));
        case PurchaseAdventureTicket: return Localisation::Translate("Item/str_NameAdventrueTicketVer2");
        case PurchaseWorldBossSkillBook: return Localisation::Translate("Shop/str_TitleWorldBoss_03");
        case RuneUpgrade:
        case PrimeRuneUpgrade: return NameInRow(data_RuneInfo::Find(subject));
        case LaboratoryLevelUp_RangeAttack: return node("Popup/str_Laboratory_LabRange");
        case LaboratoryLevelUp_TankerDefence: return node("Popup/str_Laboratory_LabTanker");
        default: return {};
    }
}

void ZO_GuideMissionController::OpenPopup(const Mission& mission) {
    using enum GameplayEventType;
    // The stage locks are the menu's; the screens don't know them.
    const auto* menuRow = data_BottomHudItemInfo::FindByPlayEventType(mission.popupGameEvent);
    // With a row condition of 20, a player at 19 gets the toast and one at 20 goes on. An event
    // without a menu row has no lock.
    if (menuRow && ZO_PlayerData::gamePlayData.clearStageId < menuRow->condition)
        return PopupInstanceToast::Show("Notice/str_NonPlayTribeTower");

    const std::string& page = mission.popupSubString;
    // Raises nothing if either value is missing, so a page name that yields no value opens no
    // screen. An id of 0 is a value, though: the screen is still asked for when the player owns
    // nothing that fits.
    const auto open = [&](std::optional<int> first, std::optional<int> second = 0) {
        if (first && second) CanvasHub::RaiseGameplayEvent(mission.popupGameEvent, *first, *second);
    };
    switch (mission.popupGameEvent) {
        case No:
            // There is no screen to open here. Outside a boss stage, or for another type, the tap
            // has no effect.
            if (mission.type == Mission::Types::ChallengeBoss && ZO_GamePlay::IsInBossStage())
                GamePlayHub::RaiseGameplayEvent(ChallengeBossForTutorial);
            return;
        case OpenDungeon:
            // Unqualified, RaiseGameplayEvent in the callback is the one inherited from
            // GuideMissionHub. DoneDungeon thus reaches the guide, which measures again, and not
            // the canvas or the game.
            if (const data_DungeonInfo* dungeon = FindDungeonOf(mission.type))
                return PopupDungeonLevelList::Open({.dungeonInfo = dungeon, .isTop = true},
                                                   [](ZO_Dialog&) { RaiseGameplayEvent(DoneDungeon); });
            return open(0);
        case OpenDeckCollection: return open(mission.gameEventSubId);
        // The order of the two numbers is the screen's own: hunter and monsters take the page
        // first and the id second, weapons the id first and the page second.
        case OpenHunterManager: return open(ValueNamed<PopupHunterManager::Category>(page), mission.gameEventSubId);
        case OpenWeaponList: return open(GetWeaponId(mission), ValueNamed<WeaponUpgrade::Category>(page));
        case OpenLaboratory: return open(0, ValueNamed<data_monsterLapInfo::Type>(page));
        case OpenMonsterList: return open(ValueNamed<MonsterUpgrade::Category>(page), GetMonsterId(mission));
        case OpenPopupGachaShop: return open(ValueNamed<GachaCategory>(page));
        case OpenPopupShop: return open(ValueNamed<data_ShopProductInfo::Category>(page));
        default: return open(0);
    }
}

// Level and skill missions get the owned monster that is furthest along, the buff missions the
// least trained one of a single rating. Other types name their monster in the table.
int ZO_GuideMissionController::GetMonsterId(const Mission& mission) {
    using Rating = data_MonsterInfo::Rating;
    switch (mission.type) {
        using enum Mission::Types;
        case MonsterEnchantSLevel:
            return BestMonster(data_MonsterInfo::FindAllByRating(Rating::S), &ZO_MonsterData::level);
        case MonsterEnchantSSLevel: return BestMonster(data_MonsterInfo::FindBySAndSSRating(), &ZO_MonsterData::level);
        case MonsterEnchantBuffAtk: return LeastTrainedMonster(Rating::B);
        case MonsterEnchantBuffHp: return LeastTrainedMonster(Rating::C);
        case MonsterEnchantBuffDef: return LeastTrainedMonster(Rating::A);
        // Each skill's level field has to be the one that Measure reads for the same type;
        // otherwise the monster would be chosen by one skill and judged by another.
        case MonsterSkillPt: return BestAtSkill(MonsterSkillType::Penetration, &ZO_MonsterData::ptLv);
        case MonsterSkillSk: return BestAtSkill(MonsterSkillType::SkillFirst, &ZO_MonsterData::skLv);
        case MonsterSkillcc: return BestAtSkill(MonsterSkillType::CrowdControl, &ZO_MonsterData::ccLv);
        default: return mission.gameEventSubId;
    }
}

int ZO_GuideMissionController::GetWeaponId(const Mission& mission) {
    if (mission.type == Mission::Types::WeaponEnchantBuffHp) return LeastTrainedSpare(data_WeaponInfo::Rating::C);
    if (mission.type == Mission::Types::WeaponEnchantBuffDef) return LeastTrainedSpare(data_WeaponInfo::Rating::A);
    // Only spare copies are broken down: an S one first, as ten of them make an SS one.
    if (mission.type == Mission::Types::WeaponDecomposition)
        for (const auto rating : {data_WeaponInfo::Rating::S, data_WeaponInfo::Rating::SS})
            if (const int spare = MostCopied(rating)) return spare;
    // The highest level among S and SS, for every type not settled above. WeaponDecomposition also
    // ends here when neither rating has a copy to spare.
    return BestOf(data_WeaponInfo::FindBySAndSSRating(), [](int id) {
        const ZO_WeaponData* weapon = ZO_PlayerData::weaponInventory.Find(id);
        return weapon ? weapon->level : 0;
    });
}
