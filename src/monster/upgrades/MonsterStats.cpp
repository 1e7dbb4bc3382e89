/*
 * All the work happens in the constructor: the passives of all the monsters are summed first,
 * turned into a battle spec for this monster's team role, and folded with its level data into the
 * values of a fight.
 */
#include "monster/upgrades/MonsterStats.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/BotStats.h"
#include "gamedata/ZO_GamePlay.h"

MonsterStats::MonsterStats(const data_MonsterInfo& monsterInfo, const std::vector<ZO_MonsterData>& monsters)
    : passives(ZO_BuffManager::SumOfPassives(monsters)) {
    const ZO_MonsterLevelData level = ZO_GamePlay::GetLevelDataHunterMonster(
        monsterInfo.monsterId, monsterInfo.rating, FindFirst(monsters, &ZO_MonsterData::id, monsterInfo.monsterId));
    const ZO_Spec_Battle spec = ZO_BuffManager::MonsterSpecWith(passives, monsterInfo.teamRole);
    const FoldedSpec fight = FoldMonster(monsterInfo, level, spec, {});
    // The order is fixed, as readers go by index; only attack has an event factor beside the soul
    // one.
    stats = {{
        {fight.attackPower, spec.attackPower, spec.soul_AttackPower * spec.event_AttackPower},
        {fight.maxHealth, spec.hp, spec.soul_Hp},
        {fight.defense, spec.defense, spec.soul_Defense},
    }};
    skillBonus = level.skillBonus;
    skill02Bonus = level.skill02Bonus;
    skillDamage = fight.skillDamage;
    secondSkillDamage = fight.skill02Damage;
}
