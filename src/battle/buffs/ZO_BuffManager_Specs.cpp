#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"
#include "records/tables/GameData.h"

using Manager = ZO_BuffManager;

static void AddFactors(ZO_Spec_Battle& spec) {
    spec.soul_AttackPower = Manager::buffSoul.soul_AttackPower;
    spec.soul_AttackSpeed = Manager::buffSoul.soul_AttackSpeed;
    spec.soul_Defense = Manager::buffSoul.soul_Defense;
    spec.soul_Hp = Manager::buffSoul.soul_Health;
    spec.event_AttackPower = Manager::buffEvent.event_AttackPower;
    spec.event_AttackSpeed = Manager::buffEvent.event_AttackSpeed;
}

void ZO_BuffManager::UpdateSpecForBattle() {
    const ZO_Buff_MonsterSkill& team = buffMonsterSkill;
    const ZO_Buff_HunterSkill& skill = bufHunterSkill;
    const ZO_Buff_Artifact& artifact = buffArtifact;
    const ZO_Buff_Weapon& weapon = buffWeapon;
    const ZO_Buff_DeckCollection& deck = deckCollectionBuf;
    const ZO_Buff_CostumeAbility& costume = buffCostumeAbility;

    ZO_Spec_Battle& spec = specHunterBattle;
    spec.Reset();
    spec.attackPower = team.skillBuff_Attack + skill.attackPower + artifact.attack + weapon.attackBonus +
                       deck.deck_Attack + costume.attackPower;
    spec.defense = team.skillBuff_Defense + skill.defense + artifact.defence + weapon.defenseBonus + deck.deck_Defense +
                   costume.defense;
    spec.hp = skill.hp + team.skillBuff_Hp + artifact.hp + weapon.hPBonus + deck.deck_Health + costume.health;
    spec.attackSpeed = team.skillBuff_AttackSpeed + skill.attackSpeed + artifact.attackSpeed + weapon.attackSpeedBonus +
                       deck.deck_AttackSpeed + costume.attackSpeed + buffWorldBoss_Skill.worldBossSkill_AttackSpeed;
    spec.criticleChance =
        artifact.criticalChance + weapon.criticalChanceBonus + deck.deck_CriticalChance + costume.criticalChance;
    spec.criticleDamage = skill.criticalDamage + artifact.criticalDamage + weapon.criticalDamageBonus +
                          deck.deck_CriticalDamage + costume.criticalDamage;
    spec.superCriticalChance = skill.superCriticalChance + artifact.superCriticalChance;
    spec.superCriticalDamage =
        skill.superCriticalDamage + weapon.superCriticalDamageBonus + artifact.superCriticalDamage;
    spec.coreAttack = weapon.coreAttack;
    spec.coreDefense = weapon.coreDefense;
    spec.coreHp = weapon.coreHp;
    spec.hpVamp = weapon.hpVamp;
    spec.moveSpeed = team.skillBuff_MoveSpeed + artifact.moveSpeed + costume.moveSpeed +
                     buffWorldBoss_Skill.worldBossSkill_MoveSpeed;
    spec.skillCooltime = artifact.hunterSkillCollTime + weapon.skillCoolTimeBonus + costume.skill01CoolTime;
    spec.skillDamageBuff = skill.skill01Damage + artifact.skillDamage + weapon.skillDamageBonus + costume.skill01Damage;
    spec.ccRegister = buffWorldBoss_Skill.worldBossSkill_CCRegister;
    // Whoever has not learned the second skill has no use for what strengthens it.
    if (skill.skill02Damage != 0)
        spec.skill2DamageBuff = skill.skill02Damage + costume.skill02Damage + artifact.skill02Damage;
    AddFactors(spec);
}

void ZO_BuffManager::UpdateSpecForMonsterBattle() {
    const ZO_Buff_Artifact& artifact = buffArtifact;
    const ZO_Buff_DeckCollection& deck = deckCollectionBuf;
    ZO_Spec_Battle& spec = specMonsterBattle;
    spec.Reset();
    spec.attackPower = buffMonsterSkill.skillBuff_Attack + buffMonster.monsterAttack + deck.deck_Attack +
                       artifact.attack + buffMedal.medal_monsterAttack;
    spec.defense = buffMonsterSkill.skillBuff_Defense + deck.deck_Defense + buffMonster.monsterDefense +
                   artifact.defence + buffMedal.medal_monsterDefense;
    spec.hp = buffMonster.monsterHealth + deck.deck_Health + buffMonsterSkill.skillBuff_Hp + artifact.hp +
              buffMedal.medal_monsterHealth;
    spec.attackSpeed = buffMonsterSkill.skillBuff_AttackSpeed + deck.deck_AttackSpeed + artifact.attackSpeed +
                       buffWorldBoss_Skill.worldBossSkill_AttackSpeed;
    spec.criticleChance = deck.deck_CriticalChance + artifact.criticalChance;
    spec.criticleDamage = deck.deck_CriticalDamage + artifact.criticalDamage;
    spec.superCriticalChance = artifact.superCriticalChance;
    spec.superCriticalDamage = artifact.superCriticalDamage;
    spec.skillCooltime = artifact.monsterSkillCollTime;
    spec.skillDamageBuff = artifact.monsterSkillDamage;
    spec.moveSpeed = buffMonsterSkill.skillBuff_MoveSpeed + artifact.moveSpeed + buffCostumeAbility.moveSpeed +
                     buffWorldBoss_Skill.worldBossSkill_MoveSpeed;
    spec.ccRegister = buffWorldBoss_Skill.worldBossSkill_CCRegister;
    AddFactors(spec);

    UpdateSpecForMonsterBattle(specMonsterBattleMelee, buffMonsterLab.melee);
    UpdateSpecForMonsterBattle(specMonsterBattleRange, buffMonsterLab.range);
    UpdateSpecForMonsterBattle(specMonsterBattleTanker, buffMonsterLab.tanker);
}

// On top of what all have: laboratory and runes reach only those with a role.
void ZO_BuffManager::UpdateSpecForMonsterBattle(ZO_Spec_Battle& spec, const ZO_Buff_MonsterLabMonster& lab) {
    const ZO_Buff_RuneAbility& rune = buffRuneAbility;
    const ZO_Buff_MonsterLabCommon& common = buffMonsterLab.common;
    spec = specMonsterBattle;
    spec.attackPower += lab.monsterLab_attack + rune.attackPower;
    spec.defense += lab.monsterLab_defense + rune.defense;
    spec.hp += lab.monsterLab_hp + rune.hp;
    spec.attackSpeed += rune.attackSpeed;
    spec.criticleChance += common.monsterLab_monsterCriticalChance;
    spec.criticleDamage += common.monsterLab_monsterCriticalDamage + rune.criticalDamage;
    spec.superCriticalChance += common.monsterLab_monsterSuperCriticalChance + rune.superCriticalChance;
    spec.superCriticalDamage += common.monsterLab_monsterSuperCriticalDamage + rune.superCriticalDamage +
                                buffMonster.monsterSuperCriticalDamage;
    spec.skillCooltime += common.monsterLab_monsterSkillCoolTime;
    spec.skillDamageBuff += lab.monsterLab_skillDamageUp + rune.skillDamage;
    spec.monsterBuff_revive = lab.monsterLab_revive;
    spec.monsterBuff_shield = lab.monsterLab_Shield;
    spec.monsterBuff_advantagePower = common.monsterLab_advantagePower;
    spec.monsterBuff_rangeUp = lab.monsterLab_rangeUp;
    spec.monsterBuff_multiAttack = lab.monsterLab_multiAttack;
    spec.block = lab.monsterLab_AbsoluteEvade + rune.block;
    spec.evade = lab.monsterLab_evade + rune.evade;
    spec.coreAttack = rune.coreAtk;
    spec.coreDefense = rune.coreDef;
    spec.coreHp = rune.coreHp;
}

void ZO_BuffManager::UpdateSpecForMoney() {
    const ZO_Buff_Artifact& artifact = buffArtifact;
    const ZO_Buff_CostumeAbility& costume = buffCostumeAbility;
    const ZO_Buff_DeckCollection& deck = deckCollectionBuf;

    ZO_Spec_Money& spec = specMoney;
    spec.Reset();
    spec.gold_Stage = buffMonster.monsterGold + artifact.goldBonusStage + costume.gold_Stage +
                      deck.deck_GoldBonusStage + buffDiploma.gold_Stage;
    spec.monsterStone_Stage = buffMonster.monsterStoneBonus + artifact.monsterStoneBonusStage +
                              costume.monsterStone_Stage + deck.deck_MonsterStoneStage +
                              buffDiploma.monsterStone_Stage + buffMedal.medal_monsterStoneBonus;
    spec.enchantStone_Stage =
        buffWeapon.enchantStoneBonus + artifact.enchantStoneBonusStage + costume.enchantStone_Stage;
    spec.hunterCoin_Stage = artifact.hunterCoinBonusStage + costume.hunterCoin_Stage;
    spec.gold_Dungeon =
        buffMonster.monsterGold + artifact.goldBonusDungeon + costume.gold_Dungeon + deck.deck_GoldBonusDungeon;
    spec.monsterStone_Dungeon = buffMonster.monsterStoneBonus + artifact.monsterStoneBonusDungeon +
                                costume.monsterStone_Dungeon + buffMedal.medal_monsterStoneBonus;
    spec.enchantStone_Dungeon =
        buffWeapon.enchantStoneBonus + artifact.enchantStoneBonusDungeon + costume.enchantStone_Dungeon;
    spec.hunterCoin_Dungeon = artifact.hunterCoinBonusDungeon + costume.hunterCoin_Dungeon;
    spec.offlineBonus = artifact.offlineBonus * buffHunterSkin.hunter_skin_offlineBonus;

    spec.soul_Gold = buffSoul.soul_Gold;
    spec.event_MonsterStone = buffEvent.event_MonsterStone;
    spec.event_Gold = buffEvent.event_Gold;
    spec.event_Gem = buffEvent.event_GemCoin;
    spec.hunter_skin_Gold = buffHunterSkin.hunter_skin_gold;
    spec.hunter_skin_MonsterStone = buffHunterSkin.hunter_skin_monsterStone;
    spec.hunter_skin_HunterCoin = buffHunterSkin.hunter_skin_hunterCoin;
    spec.hunter_skin_EnchantStone = buffHunterSkin.hunter_skin_enchantStone;
    spec.hunter_skin_RouletteDrop = buffHunterSkin.hunter_skin_rouletteDrop;
    spec.total_mul_Gold = spec.soul_Gold * spec.event_Gold * spec.hunter_skin_Gold;
    spec.total_mul_MonsterStone = spec.event_MonsterStone * spec.hunter_skin_MonsterStone;
    spec.total_mul_HunterCoin = spec.hunter_skin_HunterCoin;
    spec.total_mul_EnchantStone = spec.hunter_skin_EnchantStone;
    spec.total_mul_RouletteDrop = spec.hunter_skin_RouletteDrop;

    UpdateChancesOfDrops();
}

void ZO_BuffManager::UpdateChancesOfDrops() {
    ZO_Spec_Money& spec = specMoney;
    const int land = ZO_GamePlay::LandId(ZO_GamePlay::curStageId());
    if (land != _curLand) {
        _curLand = land;
        if (const data_LandInfo* row = data_LandInfo::Find(land, data_LandInfo::type::Land))
            _potenStoneProbability = row->probability;
    }
    const float boost = ZO_GameData::GameContents.ps_DropBoost;
    spec.potenStoneChance = (boost == 0 ? 1 : boost) * _potenStoneProbability * buffEvent.event_PotenStone;
    spec.total_chance_potenStone = spec.potenStoneChance;
    for (const ZO_TimeSubcribeProduct& product : ZO_PlayerData::GetTimeSubscribe()) {
        const bool first = product.id == GlobalStrings::BUFF_PS1_KEY;
        if (!first && product.id != GlobalStrings::BUFF_PS2_KEY) continue;
        const data_PassiveData* passive =
            data_PassiveData::Find(first ? PassiveType::Soul_PotenStone1 : PassiveType::Soul_PotenStone2);
        if (passive) spec.potenStoneAmount = passive->attributeValue;
        break;
    }
    spec.total_chance_rouletteDrop = Tables().constData.rouletteDropRate * spec.total_mul_RouletteDrop;
    spec.total_chance_eggReward = Tables().constData.monsterEggMysteryDropRate;
}

double ZO_BuffManager::GetHunterAttackPower() {
    const ZO_Spec_Battle& spec = specHunterBattle;
    const double attack = levelDataHunter.attackPoint;
    return (attack + attack * spec.attackPower) * spec.soul_AttackPower * spec.event_AttackPower;
}

const ZO_Spec_Battle& ZO_BuffManager::GetSpecForMonsterBattle(data_MonsterInfo::TeamRole teamRole) {
    using enum data_MonsterInfo::TeamRole;
    switch (teamRole) {
        case MeleeDealer: return specMonsterBattleMelee;
        case RangeDealer: return specMonsterBattleRange;
        default: return specMonsterBattleTanker;
    }
}

const ZO_Buff_MonsterLabMonster& ZO_BuffManager::GetBuffMonsterLab(data_MonsterInfo::TeamRole teamRole) {
    using enum data_MonsterInfo::TeamRole;
    switch (teamRole) {
        case MainTanker: return buffMonsterLab.tanker;
        case MeleeDealer: return buffMonsterLab.melee;
        default: return buffMonsterLab.range;
    }
}
