/*
 * Holds the three tables that tie each folded field of a spec to its sources, and the arithmetic
 * that joins them. The lines keep references into the static _state, so they are written once and
 * see whatever the buckets hold at the moment of a fold. The UpdateSpec functions walk a table
 * through its span and store what Value returns; FindBonus goes the other way, from a field back
 * to its line. Lines read no spec, so their order within a table doesn't matter, but a bucket must
 * be filled before the fold that reads it.
 */
#include "battle/buffs/ZO_BuffManager.h"

// Where each number comes from: a field, how its sources join, and these. Fights and incomes fold the lines, the
// player's stat list explains them. A new source of a bonus is one more name here.

// clang-format off

constinit const ZO_BuffManager::Bonus ZO_BuffManager::_hunterBonuses[] = {
    {specHunterBattle.attackPower, Sum,
     {buffMonsterSkill.skillBuff_Attack, bufHunterSkill.attackPower, buffArtifact.attack, buffWeapon.attackBonus,
      deckCollectionBuf.deck_Attack, buffCostumeAbility.attackPower}},
    {specHunterBattle.defense, Sum,
     {buffMonsterSkill.skillBuff_Defense, bufHunterSkill.defense, buffArtifact.defence, buffWeapon.defenseBonus,
      deckCollectionBuf.deck_Defense, buffCostumeAbility.defense}},
    {specHunterBattle.hp, Sum,
     {bufHunterSkill.hp, buffMonsterSkill.skillBuff_Hp, buffArtifact.hp, buffWeapon.hPBonus,
      deckCollectionBuf.deck_Health, buffCostumeAbility.health}},
    {specHunterBattle.attackSpeed, Sum,
     {buffMonsterSkill.skillBuff_AttackSpeed, bufHunterSkill.attackSpeed, buffArtifact.attackSpeed,
      buffWeapon.attackSpeedBonus, deckCollectionBuf.deck_AttackSpeed, buffCostumeAbility.attackSpeed,
      buffWorldBoss_Skill.worldBossSkill_AttackSpeed}},
    {specHunterBattle.moveSpeed, Sum,
     {buffMonsterSkill.skillBuff_MoveSpeed, buffArtifact.moveSpeed, buffCostumeAbility.moveSpeed,
      buffWorldBoss_Skill.worldBossSkill_MoveSpeed}},
    {specHunterBattle.criticleChance, Sum,
     {buffArtifact.criticalChance, buffWeapon.criticalChanceBonus, deckCollectionBuf.deck_CriticalChance,
      buffCostumeAbility.criticalChance}},
    {specHunterBattle.criticleDamage, Sum,
     {bufHunterSkill.criticalDamage, buffArtifact.criticalDamage, buffWeapon.criticalDamageBonus,
      deckCollectionBuf.deck_CriticalDamage, buffCostumeAbility.criticalDamage}},
    {specHunterBattle.superCriticalChance, Sum, {bufHunterSkill.superCriticalChance, buffArtifact.superCriticalChance}},
    {specHunterBattle.superCriticalDamage, Sum,
     {bufHunterSkill.superCriticalDamage, buffWeapon.superCriticalDamageBonus, buffArtifact.superCriticalDamage}},
    {specHunterBattle.skillCooltime, Sum,
     {buffArtifact.hunterSkillCollTime, buffWeapon.skillCoolTimeBonus, buffCostumeAbility.skill01CoolTime}},
    {specHunterBattle.skillDamageBuff, Sum,
     {bufHunterSkill.skill01Damage, buffArtifact.skillDamage, buffWeapon.skillDamageBonus,
      buffCostumeAbility.skill01Damage}},
    {specHunterBattle.skill2DamageBuff, Sum,
     {bufHunterSkill.skill02Damage, buffCostumeAbility.skill02Damage, buffArtifact.skill02Damage}},
    {specHunterBattle.ccRegister, Sum, {buffWorldBoss_Skill.worldBossSkill_CCRegister}},
    {specHunterBattle.hpVamp, Sum, {buffWeapon.hpVamp}},
    {specHunterBattle.coreAttack, Sum, {buffWeapon.coreAttack}},
    {specHunterBattle.coreDefense, Sum, {buffWeapon.coreDefense}},
    {specHunterBattle.coreHp, Sum, {buffWeapon.coreHp}},
    {specHunterBattle.soul_AttackPower, Product, {buffSoul.soul_AttackPower}},
    {specHunterBattle.soul_AttackSpeed, Product, {buffSoul.soul_AttackSpeed}},
    {specHunterBattle.soul_Defense, Product, {buffSoul.soul_Defense}},
    {specHunterBattle.soul_Hp, Product, {buffSoul.soul_Health}},
    {specHunterBattle.event_AttackPower, Product, {buffEvent.event_AttackPower}},
    {specHunterBattle.event_AttackSpeed, Product, {buffEvent.event_AttackSpeed}},
};

// The second list of a line holds the role sources, which Value leaves out and the role rounds of
// UpdateSpecForMonsterBattle add. A line with an empty first list, such as block, is therefore 0
// for pets. Name a laboratory value of one role through labOfRole: naming the melee part directly
// would give it to all three roles. Keep role sources off Product lines, because they are added
// and not multiplied: a factor of 2 with a role source of 1.5 would become 3.5, not 3.
constinit const ZO_BuffManager::Bonus ZO_BuffManager::_monsterBonuses[] = {
    {specMonsterBattle.attackPower, Sum,
     {buffMonsterSkill.skillBuff_Attack, buffMonster.monsterAttack, deckCollectionBuf.deck_Attack, buffArtifact.attack,
      buffMedal.medal_monsterAttack},
     {_state.labOfRole.monsterLab_attack, buffRuneAbility.attackPower}},
    {specMonsterBattle.defense, Sum,
     {buffMonsterSkill.skillBuff_Defense, deckCollectionBuf.deck_Defense, buffMonster.monsterDefense,
      buffArtifact.defence, buffMedal.medal_monsterDefense},
     {_state.labOfRole.monsterLab_defense, buffRuneAbility.defense}},
    {specMonsterBattle.hp, Sum,
     {buffMonster.monsterHealth, deckCollectionBuf.deck_Health, buffMonsterSkill.skillBuff_Hp, buffArtifact.hp,
      buffMedal.medal_monsterHealth},
     {_state.labOfRole.monsterLab_hp, buffRuneAbility.hp}},
    {specMonsterBattle.attackSpeed, Sum,
     {buffMonsterSkill.skillBuff_AttackSpeed, deckCollectionBuf.deck_AttackSpeed, buffArtifact.attackSpeed,
      buffWorldBoss_Skill.worldBossSkill_AttackSpeed},
     {buffRuneAbility.attackSpeed}},
    {specMonsterBattle.moveSpeed, Sum,
     {buffMonsterSkill.skillBuff_MoveSpeed, buffArtifact.moveSpeed, buffCostumeAbility.moveSpeed,
      buffWorldBoss_Skill.worldBossSkill_MoveSpeed}},
    {specMonsterBattle.criticleChance, Sum,
     {deckCollectionBuf.deck_CriticalChance, buffArtifact.criticalChance},
     {buffMonsterLab.common.monsterLab_monsterCriticalChance}},
    {specMonsterBattle.criticleDamage, Sum,
     {deckCollectionBuf.deck_CriticalDamage, buffArtifact.criticalDamage},
     {buffMonsterLab.common.monsterLab_monsterCriticalDamage, buffRuneAbility.criticalDamage}},
    {specMonsterBattle.superCriticalChance, Sum,
     {buffArtifact.superCriticalChance},
     {buffMonsterLab.common.monsterLab_monsterSuperCriticalChance, buffRuneAbility.superCriticalChance}},
    {specMonsterBattle.superCriticalDamage, Sum,
     {buffArtifact.superCriticalDamage},
     {buffMonsterLab.common.monsterLab_monsterSuperCriticalDamage, buffRuneAbility.superCriticalDamage,
      buffMonster.monsterSuperCriticalDamage}},
    {specMonsterBattle.skillCooltime, Sum,
     {buffArtifact.monsterSkillCollTime}, {buffMonsterLab.common.monsterLab_monsterSkillCoolTime}},
    {specMonsterBattle.skillDamageBuff, Sum,
     {buffArtifact.monsterSkillDamage}, {_state.labOfRole.monsterLab_skillDamageUp, buffRuneAbility.skillDamage}},
    {specMonsterBattle.ccRegister, Sum, {buffWorldBoss_Skill.worldBossSkill_CCRegister}},
    {specMonsterBattle.monsterBuff_revive, Sum, {}, {_state.labOfRole.monsterLab_revive}},
    {specMonsterBattle.monsterBuff_shield, Sum, {}, {_state.labOfRole.monsterLab_Shield}},
    {specMonsterBattle.monsterBuff_advantagePower, Sum, {}, {buffMonsterLab.common.monsterLab_advantagePower}},
    {specMonsterBattle.monsterBuff_rangeUp, Sum, {}, {_state.labOfRole.monsterLab_rangeUp}},
    {specMonsterBattle.monsterBuff_multiAttack, Sum, {}, {_state.labOfRole.monsterLab_multiAttack}},
    {specMonsterBattle.block, Sum, {}, {_state.labOfRole.monsterLab_AbsoluteEvade, buffRuneAbility.block}},
    {specMonsterBattle.evade, Sum, {}, {_state.labOfRole.monsterLab_evade, buffRuneAbility.evade}},
    {specMonsterBattle.coreAttack, Sum, {}, {buffRuneAbility.coreAtk}},
    {specMonsterBattle.coreDefense, Sum, {}, {buffRuneAbility.coreDef}},
    {specMonsterBattle.coreHp, Sum, {}, {buffRuneAbility.coreHp}},
    {specMonsterBattle.soul_AttackPower, Product, {buffSoul.soul_AttackPower}},
    {specMonsterBattle.soul_AttackSpeed, Product, {buffSoul.soul_AttackSpeed}},
    {specMonsterBattle.soul_Defense, Product, {buffSoul.soul_Defense}},
    {specMonsterBattle.soul_Hp, Product, {buffSoul.soul_Health}},
    {specMonsterBattle.event_AttackPower, Product, {buffEvent.event_AttackPower}},
    {specMonsterBattle.event_AttackSpeed, Product, {buffEvent.event_AttackSpeed}},
};

// Sum lines collect shares, Product lines collect factors, and a factor without effect must be 1.
// With 2 from soul, 1.5 from the event and 1.2 from the skin, total_mul_Gold is 3.6, while
// soul_Gold, event_Gold and hunter_skin_Gold show the parts; whoever multiplies by the total must
// not multiply by a part again. The probability of potential stones is no bucket value:
// UpdateSpecForMoney looks it up before it folds. The total chances and the stone amount have no
// line, as they are worked out after the fold.
constinit const ZO_BuffManager::Bonus ZO_BuffManager::_moneyBonuses[] = {
    {specMoney.gold_Stage, Sum,
     {buffMonster.monsterGold, buffArtifact.goldBonusStage, buffCostumeAbility.gold_Stage,
      deckCollectionBuf.deck_GoldBonusStage, buffDiploma.gold_Stage}},
    {specMoney.monsterStone_Stage, Sum,
     {buffMonster.monsterStoneBonus, buffArtifact.monsterStoneBonusStage, buffCostumeAbility.monsterStone_Stage,
      deckCollectionBuf.deck_MonsterStoneStage, buffDiploma.monsterStone_Stage, buffMedal.medal_monsterStoneBonus}},
    {specMoney.enchantStone_Stage, Sum,
     {buffWeapon.enchantStoneBonus, buffArtifact.enchantStoneBonusStage, buffCostumeAbility.enchantStone_Stage}},
    {specMoney.hunterCoin_Stage, Sum, {buffArtifact.hunterCoinBonusStage, buffCostumeAbility.hunterCoin_Stage}},
    {specMoney.gold_Dungeon, Sum,
     {buffMonster.monsterGold, buffArtifact.goldBonusDungeon, buffCostumeAbility.gold_Dungeon,
      deckCollectionBuf.deck_GoldBonusDungeon}},
    {specMoney.monsterStone_Dungeon, Sum,
     {buffMonster.monsterStoneBonus, buffArtifact.monsterStoneBonusDungeon, buffCostumeAbility.monsterStone_Dungeon,
      buffMedal.medal_monsterStoneBonus}},
    {specMoney.enchantStone_Dungeon, Sum,
     {buffWeapon.enchantStoneBonus, buffArtifact.enchantStoneBonusDungeon, buffCostumeAbility.enchantStone_Dungeon}},
    {specMoney.hunterCoin_Dungeon, Sum, {buffArtifact.hunterCoinBonusDungeon, buffCostumeAbility.hunterCoin_Dungeon}},
    {specMoney.total_mul_Gold, Product, {buffSoul.soul_Gold, buffEvent.event_Gold, buffHunterSkin.hunter_skin_gold}},
    {specMoney.total_mul_MonsterStone, Product,
     {buffEvent.event_MonsterStone, buffHunterSkin.hunter_skin_monsterStone}},
    {specMoney.total_mul_HunterCoin, Product, {buffHunterSkin.hunter_skin_hunterCoin}},
    {specMoney.total_mul_EnchantStone, Product, {buffHunterSkin.hunter_skin_enchantStone}},
    {specMoney.total_mul_RouletteDrop, Product, {buffHunterSkin.hunter_skin_rouletteDrop}},
    {specMoney.offlineBonus, Product, {buffArtifact.offlineBonus, buffHunterSkin.hunter_skin_offlineBonus}},
    {specMoney.potenStoneChance, Product, {_state.potenStoneProbability, buffEvent.event_PotenStone}},
    {specMoney.soul_Gold, Product, {buffSoul.soul_Gold}},
    {specMoney.event_MonsterStone, Product, {buffEvent.event_MonsterStone}},
    {specMoney.event_Gold, Product, {buffEvent.event_Gold}},
    {specMoney.event_Gem, Product, {buffEvent.event_GemCoin}},
    {specMoney.hunter_skin_Gold, Product, {buffHunterSkin.hunter_skin_gold}},
    {specMoney.hunter_skin_MonsterStone, Product, {buffHunterSkin.hunter_skin_monsterStone}},
    {specMoney.hunter_skin_HunterCoin, Product, {buffHunterSkin.hunter_skin_hunterCoin}},
    {specMoney.hunter_skin_EnchantStone, Product, {buffHunterSkin.hunter_skin_enchantStone}},
    {specMoney.hunter_skin_RouletteDrop, Product, {buffHunterSkin.hunter_skin_rouletteDrop}},
};

// clang-format on

std::span<const ZO_BuffManager::Bonus> ZO_BuffManager::HunterBonuses() { return _hunterBonuses; }
// The class declares the arrays without a size, so they can be turned into spans only here, below
// their definitions. Other files walk the tables through these functions and need no count that
// could fall out of step when a line is added.
std::span<const ZO_BuffManager::Bonus> ZO_BuffManager::MonsterBonuses() { return _monsterBonuses; }
// The span points at static storage, so it may be kept. Its lines are const, yet their field is a
// plain reference, and anyone in the class who walks them can write to the spec.
std::span<const ZO_BuffManager::Bonus> ZO_BuffManager::MoneyBonuses() { return _moneyBonuses; }

// Compares addresses and not values, so the argument must be the field inside the manager's own
// spec; the same field in a copy finds nothing. The monsters' lines are tied to specMonsterBattle,
// so a field of the melee, range or tanker spec finds nothing either: ask with the pets' field and
// read ofRole for the rest. After a fold labOfRole still holds the tankers' part, which is what
// the role sources of a found line then show.
const ZO_BuffManager::Bonus* ZO_BuffManager::FindBonus(const float& field) {
    // The lines are walked by reference, which matters because the address of one is returned: it
    // points into a static table and stays valid, where that of a copy would die with the loop. No
    // field has two lines, so the first match is the only one.
    for (const std::span<const Bonus> bonuses : {HunterBonuses(), MonsterBonuses(), MoneyBonuses()})
        for (const Bonus& bonus : bonuses)
            if (&bonus.field == &field) return &bonus;
    // Fields that are worked out outside the tables end here too, such as total_chance_eggReward,
    // so a caller has to test the pointer before using it.
    return nullptr;
}

// Worked out anew from the buckets at each call and stored nowhere, so it can differ from the
// field while a bucket has been refilled with Keep and not yet folded. For money it can also
// differ after a fold, since the drop boost is multiplied in afterwards.
float ZO_BuffManager::Bonus::Value() const {
    // The start is the number that changes nothing: a product begun at 0 would stay 0, and a sum
    // begun at 1 would be too high by 1. It is also the answer for an empty list, so the revive
    // line gives 0 before its role sources are added.
    float value = join == Product ? 1 : 0;
    // Each source is a reference that is read now, not a number kept from start-up. A Sum of 0.1,
    // 0.2 and 0 gives 0.3; a Product of 1.5 and 2 gives 3. One source of 0 makes a whole product
    // 0, whereas in a sum it changes nothing.
    for (const float& source : sources) value = join == Product ? value * source : value + source;
    // Neither rounded nor limited, so negative shares lower the result and large ones pass
    // through. A limit or a condition belongs after the fold, as UpdateSpecForBattle does for the
    // second skill.
    return value;
}
