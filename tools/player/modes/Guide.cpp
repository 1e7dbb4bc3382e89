// The player follows the guide's strip: taps it, does on the screen that opens what the mission asks for, as far as the
// money goes, and claims. Stages, modes and summons are other habits' work. Nothing here tells the guide of anything,
// so a mission that the screens don't report stays stuck, as it would for a person.
#include "arena/worldboss/ZO_BattleDataManager.h"
#include "arena/worldboss/lobby/PopupWorldBossInfo.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/stage/BossChallenge.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "guidance/guide/PanelGuideMission.h"
#include "guidance/guide/ZO_GuideMissionController.h"
#include "hunter/costumes/Zo_CostumeAbilityManager.h"
#include "hunter/runes/Zo_RuneUpgradeManager.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "hunter/weapons/Zo_WeaponUpgradeManager.h"
#include "monster/album/DeckCollections.h"
#include "monster/collection/PopupMonsterList.h"
#include "monster/laboratory/ZO_LaboratoryManager.h"
#include "monster/medals/Medals.h"
#include "monster/pets/ZO_PetDragonSkillUpgradeManager.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/Line.h"
#include "tools/player/modes/Errands.h"

namespace {

using Mission = data_GuideMissionInfo;
using Guide = ZO_GuideMissionController;

// One visit to the screen that a mission's strip leads to.
class GuidedVisit {
public:
    GuidedVisit(Player& player, const Mission& mission)
        : _player(player), _mission(mission), _missing(mission.condition - Guide().Measure(mission)) {}

    // True when something was bought, so that another visit may get further.
    bool Work();

private:
    using MonsterRating = data_MonsterInfo::Rating;
    using WeaponRating = data_WeaponInfo::Rating;
    static constexpr int kBetweenLooks = 20;  // levels, for a bonus that is measured when the screen closes

    template <class Step>
    static bool UpTo(int times, Step step) {
        int done = 0;
        while (done < times && step()) ++done;
        return done > 0;
    }
    template <class Step>
    bool AtHunter(Step step) {
        return Errands::IsShown("PopupHunterManager") && UpTo(_missing, step);
    }
    template <class Step>
    static bool AtMonsters(int times, Step step) {
        return Errands::IsShown("PopupMonsterList") && UpTo(times, step);
    }
    template <class Step>
    static bool AtWeapons(int times, Step step) {
        return Errands::IsShown("PopupWeaponList") && UpTo(times, step);
    }

    static bool RaiseLowestMonster(const std::vector<int>& ids);
    static bool RaiseLowestWeapon(const std::vector<int>& ids);
    bool RaiseMonsterSkill(bool (Zo_MonsterUpgradeManager::*raise)(int));
    bool RaiseWeaponBonus(std::vector<int> ids);
    bool BreakDownWeapons();
    bool WorkForMedal();
    bool WorkForCollection();
    bool ChangeCostume();
    static bool RaiseBossSkill();
    bool WorkAtRunes(Zo_RuneUpgradeManager& runes) const;
    bool RaiseOnMonsterScreen(const std::vector<int>& ids);

    Player& _player;
    const Mission& _mission;
    const int _missing;
};

bool GuidedVisit::Work() {
    auto& hunter = ZO_GamePlay::hunterUpgradeManager;
    const int subject = _mission.gameEventSubId;
    const auto raiseRating = [](MonsterRating rating) {
        return AtMonsters(kBetweenLooks, [=] { return RaiseLowestMonster(data_MonsterInfo::FindAllByRating(rating)); });
    };
    switch (_mission.type) {
        using enum Mission::Types;
        case HunterStatEnchantAtk: return AtHunter([&] { return hunter.DoEnchantHunterAttack(1); });
        case HunterStatEnchantDef: return AtHunter([&] { return hunter.DoEnchantHunterDefense(1); });
        case HunterStatEnchantHp: return AtHunter([&] { return hunter.DoEnchantHunterHp(1); });
        case HunterSkillEnchant: return AtHunter([&] { return hunter.DoEnchantSkill(subject, 1); });
        case MonsterEnchant:
        case MonsterEnchantSLevel:
        case MonsterEnchantSSLevel:
            return AtMonsters(_missing, [&] { return RaiseLowestMonster({Guide::GetMonsterId(_mission)}); });
        case MonsterEnchantBuffHp: return raiseRating(MonsterRating::C);
        case MonsterEnchantBuffAtk: return raiseRating(MonsterRating::B);
        case MonsterEnchantBuffDef: return raiseRating(MonsterRating::A);
        case MonsterSkillName:
        case MonsterSkillSk: return RaiseMonsterSkill(&Zo_MonsterUpgradeManager::DoSkillEnchant);
        case MonsterSkillPt: return RaiseMonsterSkill(&Zo_MonsterUpgradeManager::DoPenetration);
        case MonsterSkillcc: return RaiseMonsterSkill(&Zo_MonsterUpgradeManager::DoCCEnchant);
        case WeaponEnchantSSLevel:
            return AtWeapons(_missing, [&] { return RaiseLowestWeapon({Guide::GetWeaponId(_mission)}); });
        case WeaponEnchantBuffAtk:
            return AtWeapons(kBetweenLooks,
                             [] { return RaiseLowestWeapon({ZO_PlayerData::hunterData.selectedWeaponID}); });
        case WeaponEnchantBuffHp: return RaiseWeaponBonus(data_WeaponInfo::FindAllByRating(WeaponRating::C));
        case WeaponEnchantBuffDef: return RaiseWeaponBonus(data_WeaponInfo::FindAllByRating(WeaponRating::B));
        case WeaponDecomposition: return BreakDownWeapons();
        case MedalOpen: return WorkForMedal();
        case DeckCollection: return WorkForCollection();
        case CostumeLevel: return ChangeCostume();
        case LaboratoryLevelUp_RangeAttack:
        case LaboratoryLevelUp_TankerDefence:
            return UpTo(_missing, [=] { return ZO_GamePlay::laboratoryManager.DoUpgrade(subject, 1); });
        case PetDragonEnchant:
            return UpTo(_missing, [=] { return ZO_GamePlay::petDragonSkillUpgradeManager.DoEnchant(subject); });
        case RuneUpgrade:
        case PrimeRuneUpgrade:
        case RuneDecompose:
        case Runecompose: return Errands::IsShown("PopupRune") && WorkAtRunes(ZO_GamePlay::runeUpgradeManager);
        case PurchaseDungeonTicket: return Errands::Buy(_player, "item_item_01");
        case PurchaseTribeTowerTicket: return Errands::Buy(_player, "item_item_04");
        case PurchaseAdventureTicket: return Errands::Buy(_player, "item_item_05");
        case PurchaseWorldBossSkillBook: return Errands::Buy(_player, "item_world_03");
        case WorldBossSkillUp: return RaiseBossSkill();
        case ChallengeBoss:
            if (auto* button = World::FindComponent<BossChallenge>()) button->OnCliackChallangeStage();
            return false;
        default: return false;
    }
}

bool GuidedVisit::RaiseLowestMonster(const std::vector<int>& ids) {
    auto& monsters = ZO_GamePlay::monsterUpgradeManager;
    const ZO_MonsterData* lowest = nullptr;
    for (const int id : ids)
        if (const ZO_MonsterData* owned = monsters.GetMonsterData(id);
            owned && (!lowest || owned->level < lowest->level))
            lowest = owned;
    if (!lowest) return false;
    monsters.UpdateData(*data_MonsterInfo::Find(lowest->id));
    return monsters.DoEnchant(1);
}

bool GuidedVisit::RaiseLowestWeapon(const std::vector<int>& ids) {
    auto& weapons = ZO_GamePlay::weaponUpgradeManager;
    const ZO_WeaponData* lowest = nullptr;
    for (const int id : ids)
        if (const ZO_WeaponData* owned = weapons.GetWeaponData(id); owned && (!lowest || owned->level < lowest->level))
            lowest = owned;
    if (!lowest) return false;
    weapons.UpdateData(*data_WeaponInfo::Find(lowest->id));
    return weapons.DoEnchant(1);
}

// On the monster that the strip has chosen.
bool GuidedVisit::RaiseMonsterSkill(bool (Zo_MonsterUpgradeManager::*raise)(int)) {
    return AtMonsters(_missing, [=] { return (ZO_GamePlay::monsterUpgradeManager.*raise)(1); });
}

// The weapon in the hand gives neither health nor defense.
bool GuidedVisit::RaiseWeaponBonus(std::vector<int> ids) {
    std::erase(ids, ZO_PlayerData::hunterData.selectedWeaponID);
    return AtWeapons(kBetweenLooks, [&] { return RaiseLowestWeapon(ids); });
}

bool GuidedVisit::BreakDownWeapons() {
    auto& weapons = ZO_GamePlay::weaponUpgradeManager;
    return AtWeapons(_missing, [&] {
        return Staging::Balance(ItemType::WeaponEssence) < _mission.condition &&
               std::ranges::any_of(Tables().weaponInfoList, [&](const data_WeaponInfo& weapon) {
                   weapons.UpdateData(weapon);
                   return weapons.GetParts(weapon.id) > 0 && weapons.DoDecomposition(1);
               });
    });
}

// For medals and collections, whose own screens only claim.
bool GuidedVisit::RaiseOnMonsterScreen(const std::vector<int>& ids) {
    const OpenScreen<PopupMonsterList> screen(_player, GameplayEventType::OpenMonsterList);
    return AtMonsters(kBetweenLooks, [&] { return RaiseLowestMonster(ids); });
}

// Claiming is another habit's: this raises the monsters whose passives fall short.
bool GuidedVisit::WorkForMedal() {
    constexpr MonsterRating kGivers[] = {MonsterRating::C, MonsterRating::B, MonsterRating::A, MonsterRating::S};
    const data_MedalInfo& medal = *data_MedalInfo::Find(data_MedalInfo::MedalType(_mission.condition));
    const Medals::Goals goals = Medals::GoalsOf(medal, ZO_BuffManager::buffMonster);
    const auto open = std::ranges::find(goals, false, &Medals::Goal::IsMet);
    return open != goals.end() &&
           RaiseOnMonsterScreen(data_MonsterInfo::FindAllByRating(kGivers[open - goals.begin()]));
}

bool GuidedVisit::WorkForCollection() {
    const auto& collection = *data_DeckCollectInfo::Find(data_DeckCollectInfo::Type(_mission.gameEventSubId));
    return !DeckCollections::CheckCollectionDone(collection) && RaiseOnMonsterScreen(collection.monsterList);
}

bool GuidedVisit::ChangeCostume() {
    auto& costumes = ZO_GamePlay::costumeabilityManager;
    if (!Errands::IsShown("PopupCostumeList")) return false;
    if (!Staging::CanPay(ItemType::GemCoin, costumes.GetChangePrice(Zo_CostumeAbilityManager::Locks{}))) return false;
    return _player.Do("press ButtonChange; wait 3");
}

bool GuidedVisit::RaiseBossSkill() {
    auto* lobby = static_cast<PopupWorldBossInfo*>(ZO_DialogManager::Instance()->GetController("PopupWorldBossInfo"));
    const auto raise = [](const auto& skill) { return ZO_GamePlay::battleDataManager.DoEnchantSkill(skill.id); };
    return lobby && (lobby->_needUpdate |= std::ranges::any_of(Tables().worldBossSkillInfoList, raise));
}

bool GuidedVisit::WorkAtRunes(Zo_RuneUpgradeManager& runes) const {
    using enum Mission::Types;
    const auto breakDown = [&](double powder) {
        for (const ItemType piece :
             {ItemType::RunePieceYellow, ItemType::RunePieceGreen, ItemType::RunePieceBlue, ItemType::RunePieceRed}) {
            const double count = std::min(Staging::Balance(piece), powder - Staging::Balance(ItemType::RunePowder));
            if (count >= 1) runes.DoDecomposition({{piece, int(count)}});
        }
    };
    const auto makePurple = [&](double pieces) {
        const int missing = int(pieces - Staging::Balance(ItemType::RunePiecePurple));
        breakDown(missing * Tables().constData.runeImproveCost);
        UpTo(missing, [&] { return runes.DoCreate(1); });
    };
    const data_RuneInfo* rune = data_RuneInfo::Find(_mission.gameEventSubId);
    if (_mission.type == RuneDecompose) breakDown(_mission.condition);
    if (_mission.type == Runecompose) makePurple(_mission.condition);
    if (_mission.type == PrimeRuneUpgrade && runes.CheckUpgradePossible(*rune))
        makePurple(runes.GetEnchantPrice(*rune));
    if (_mission.type == RuneUpgrade || _mission.type == PrimeRuneUpgrade) runes.DoEnchant(*rune);
    return !runes.jobInfo.money.empty();
}

// Its screen, or the very skill or node that it names. No screen may be open.
bool AsksForWhatIsLocked(const Mission& mission) {
    if (!AnyOpenScreen::IsUnlocked(mission.popupGameEvent)) return true;
    switch (mission.type) {
        using enum Mission::Types;
        case HunterSkillEnchant:
            ZO_GamePlay::hunterUpgradeManager.Init();
            return !ZO_GamePlay::hunterUpgradeManager.IsUnlocked(*data_SkillInfo::FindById(mission.gameEventSubId));
        case LaboratoryLevelUp_RangeAttack:
        case LaboratoryLevelUp_TankerDefence:
            return ZO_LaboratoryManager::LockOf(*data_monsterLapInfo::Find(mission.gameEventSubId)) !=
                   ZO_LaboratoryManager::Lock::None;
        default: return false;
    }
}

// How long each mission has stood on the strip.
struct GuideLog {
    const Mission* present = nullptr;
    Moment since;
    std::map<int, double> waited;  // by id
    std::vector<int> locked;

    void Watch(const Player& player) {
        if (present) waited[present->id] = player.Elapsed() - since.elapsed;
        if (std::exchange(present, Guide::FindCurrent()) == present) return;
        since = player.Now();
        if (present && AsksForWhatIsLocked(*present)) locked.push_back(present->id);
    }
} guideLog;

PanelGuideMission* FindGuideStrip() { return World::FindComponent<PanelGuideMission>(); }

bool IsGuideMissionDone() { return FindGuideStrip() && FindGuideStrip()->readyToReceive; }

// False when the player can get no further for now.
bool FollowGuide(Player& player, const Mission& mission) {
    if (!player.Await(FindGuideStrip)) throw std::runtime_error("the guide has no strip on " + player.Now().ToText());
    if (IsGuideMissionDone()) {
        player.ledger.Book("waves");
        FindGuideStrip()->OnClickComplete();
        if (!player.Await([&] { return Guide::FindCurrent() != &mission; })) return false;
        player.Note(Format("guide {0}: {1}", mission.id, Guide::SetContent(mission)));
        player.Gained();
        player.ledger.Book("guide");
        player.Wait(1);
        return true;
    }
    const bool isFulfilled = Guide().Measure(mission) >= mission.condition;
    if (mission.type == Mission::Types::StageClear) return false;
    FindGuideStrip()->OnClickComplete();
    player.Wait(1);
    const bool hasBought = !isFulfilled && GuidedVisit(player, mission).Work();
    if (hasBought) player.Gained();
    player.ReturnToTheFight();
    player.Wait(0.5);
    player.ledger.Book("guide's tasks");
    if (isFulfilled && !IsGuideMissionDone())
        player.Fault(Format("guide mission {0} is fulfilled, and its strip doesn't know", mission.id));
    return hasBought || IsGuideMissionDone();
}

const Habit kFollowsGuide("guide", Habit::Claim, 0, [](Player& player) {
    constexpr int kMostTaps = 30;
    for (int taps = 0; taps < kMostTaps; ++taps) {
        guideLog.Watch(player);
        if (!guideLog.present || !FollowGuide(player, *guideLog.present)) break;
    }
});

const Line kGuideIsUnlocked("no guide mission asks for what is locked", [](const Player&) {
    std::string figures = Format("{0} of {1} are done", ZO_PlayerData::gamePlayData.guideMission - 1,
                                 Tables().guideMissionInfoList.size());
    for (const int id : guideLog.locked) figures += Format(", {0} was locked", id);
    return Line::Verdict{guideLog.locked.empty(), figures};
});

// The missions that have held for longest, and whether none of them did for more than that.
Line::Verdict JudgeWaits(double most, bool areStages) {
    std::vector<std::pair<double, int>> longest;
    for (const auto& [id, seconds] : guideLog.waited)
        if ((Mission::FindById(id)->type == Mission::Types::StageClear) == areStages) longest.emplace_back(seconds, id);
    std::ranges::sort(longest, std::greater());
    longest.resize(std::min<size_t>(longest.size(), 4));
    if (longest.empty()) return Line::NotDue();
    Line::Verdict verdict{longest.front().first <= most};
    for (const auto& [seconds, id] : longest)
        verdict.figures += Format("{0}mission {1}: {2}", verdict.figures.empty() ? "" : ", ", id, Duration(seconds));
    return verdict;
}

const Line kGuideNeverHolds("no guide mission but a stage holds for more than two days, or four for the casual player",
                            [](const Player& player) { return JudgeWaits((player.IsKeen() ? 2 : 4) * kDay, false); });

const Line kGuideHasAGoal("the guide's next stage is never more than four days away", [](const Player&) {
    if (!Guide::FindCurrent()) return Line::Verdict{false, "the last mission is done"};
    return JudgeWaits(4 * kDay, true);
});

}  // namespace
