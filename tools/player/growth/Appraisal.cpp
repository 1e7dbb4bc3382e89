// Whether one purchase can outweigh all others. Before growing, the player works out what each thing that is within
// reach would add to the attack of those whom it strengthens.
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"
#include "tools/player/Habit.h"
#include "tools/player/Line.h"
#include "tools/player/Player.h"
#include "tools/player/growth/Team.h"

namespace {

constexpr double kMostOfOnePurchase = 0.5;

// Filled over the whole run by the habit and read by the line below, so a large gain early in the
// game counts as much as a late one.
std::map<std::string, double> largestGains;

void Appraise(const std::string& purchase, double gain) {
    // A new purchase starts at 0, so one that would lower the attack stays there.
    largestGains[purchase] = std::max(largestGains[purchase], gain);
}

double ShareOfHunters(double bonus) { return bonus / (1 + ZO_BuffManager::specHunterBattle.attackPower); }
double ShareOfMonsters(double bonus) { return bonus / (1 + ZO_BuffManager::specMonsterBattle.attackPower); }

void AppraiseHunter() {
    // A copy, so the level is raised only on paper and the account stays as it is.
    ZO_HunterData hunter = ZO_PlayerData::hunterData;
    const double now = ZO_GamePlay::GetHunterLevelData(hunter).attackPoint;
    ++hunter.lvAttack;
    Appraise("hunter level", ZO_GamePlay::GetHunterLevelData(hunter).attackPoint / now - 1);
}

void AppraiseWeapon(const ZO_WeaponData& weapon) {
    const data_WeaponInfo& row = *data_WeaponInfo::Find(weapon.id);
    // The pointer to a member picks level or poten. A weapon's bonus is part of the hunter's sum,
    // so the difference is weighed against that sum and not against the weapon's old bonus.
    const auto gainOf = [&](int ZO_WeaponData::*what) {
        const auto bonusOf = [&](const ZO_WeaponData& state) {
            return data_PassiveData::Find(row.passiveAttack)
                ->WeaponBonus(state.level, state.GetPotenLevel(), row.passiveCoef);
        };
        ZO_WeaponData after = weapon;
        ++(after.*what);
        return ShareOfHunters(bonusOf(after) - bonusOf(weapon));
    };
    Appraise("weapon level", gainOf(&ZO_WeaponData::level));
    if (row.rating >= data_WeaponInfo::Rating::S && weapon.parts > 1)
        Appraise("weapon potential", gainOf(&ZO_WeaponData::poten));
}

void AppraiseMonster(const ZO_MonsterData& monster) {
    const data_MonsterInfo::Rating rating = data_MonsterInfo::Find(monster.id)->rating;
    const auto gainOf = [&](int ZO_MonsterData::*what) {
        ZO_MonsterData after = monster;
        ++(after.*what);
        // A monster's own attack is compared as a ratio: from 200 to 230 gives 0.15.
        return ZO_GamePlay::GetLevelDataHunterMonster(monster.id, rating, &after).attackPoint /
                   ZO_GamePlay::GetLevelDataHunterMonster(monster.id, rating, &monster).attackPoint -
               1;
    };
    Appraise("monster level", gainOf(&ZO_MonsterData::level));
    if (rating >= data_MonsterInfo::Rating::S && monster.parts > 1)
        Appraise("monster potential", gainOf(&ZO_MonsterData::poten));
}

const Habit kAppraises("appraisal", Habit::Grow, 0, [](Player& player) {
    const auto worthOf = [](PassiveType passive) { return data_PassiveData::Find(passive)->attributeValue; };
    AppraiseHunter();
    for (const ZO_WeaponData& weapon : ZO_PlayerData::weaponInventory.weapons) AppraiseWeapon(weapon);
    for (const int id : Team::Strongest()) AppraiseMonster(*ZO_PlayerData::monsterInventory.GetMonster(id));
    Appraise("skill", ShareOfHunters(worthOf(PassiveType::Skill_Arousal)));
    Appraise("artifact", ShareOfMonsters(worthOf(PassiveType::Artifact_Attack)));
    // Left out until the stage opens the runes, since before that it isn't within reach.
    if (player.Stage() >= data_BottomHudItemInfo::FindByPlayEventType(GameplayEventType::OpenRune)->condition)
        Appraise("prime rune", ShareOfMonsters(worthOf(PassiveType::Rune_Prime05)));
});

const Line kNoPurchaseOutweighs("no one purchase adds more than half to a fighter's attack", [](const Player&) {
    Line::Verdict verdict{.isMet = true};
    for (const auto& [purchase, gain] : largestGains) {
        // A gain of exactly 0.5 still passes. One purchase above it misses the line, and the
        // figures name them all.
        verdict.isMet &= gain <= kMostOfOnePurchase;
        verdict.figures += Format("{0}{1} +{2:F1}%", verdict.figures.empty() ? "" : ", ", purchase, 100 * gain);
    }
    return verdict;
});

}  // namespace
