#include "monster/upgrades/MonsterStats.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ZO_GamePlay.h"

MonsterStats::MonsterStats(const data_MonsterInfo& monsterInfo, const std::vector<ZO_MonsterData>& monsters)
    : passives(ZO_BuffManager::SumOfPassives(monsters)) {
    using Buffs = ZO_BuffManager;
    const ZO_MonsterLevelData level = ZO_GamePlay::GetLevelDataHunterMonster(
        monsterInfo.monsterId, monsterInfo.rating, FindFirst(monsters, &ZO_MonsterData::id, monsterInfo.monsterId));
    const ZO_Buff_MonsterSkill& skills = Buffs::buffMonsterSkill;
    const ZO_Buff_DeckCollection& decks = Buffs::deckCollectionBuf;
    const ZO_Buff_Medal& medals = Buffs::buffMedal;
    const ZO_Buff_Artifact& artifacts = Buffs::buffArtifact;
    const ZO_Buff_MonsterLabMonster& lab = Buffs::GetBuffMonsterLab(monsterInfo.teamRole);
    const ZO_Buff_RuneAbility& runes = Buffs::buffRuneAbility;

    const float teamAttack = passives.monsterAttack + skills.skillBuff_Attack + decks.deck_Attack;
    const float attackFactor = Buffs::buffSoul.soul_AttackPower * Buffs::buffEvent.event_AttackPower;
    stats = {{
        {level.attackPoint,
         teamAttack + medals.medal_monsterAttack + artifacts.attack + lab.monsterLab_attack + runes.attackPower,
         attackFactor},
        {level.hpPoint,
         passives.monsterHealth + skills.skillBuff_Hp + decks.deck_Health + medals.medal_monsterHealth + artifacts.hp +
             lab.monsterLab_hp + runes.hp,
         Buffs::buffSoul.soul_Health},
        {level.defensePoint,
         passives.monsterDefense + skills.skillBuff_Defense + decks.deck_Defense + medals.medal_monsterDefense +
             artifacts.defence + lab.monsterLab_defense + runes.defense,
         Buffs::buffSoul.soul_Defense},
    }};

    constexpr double kShareOfSecondSkill = 0.5;
    const double hit = Stat{level.attackPoint, teamAttack, attackFactor}.Value() * monsterInfo.skillDamageCoef;
    skillBonus = level.skillBonus;
    skill02Bonus = level.skill02Bonus;
    skillDamage = hit * (skillBonus + 1);
    secondSkillDamage = hit * (skill02Bonus + 1) * kShareOfSecondSkill;
}
