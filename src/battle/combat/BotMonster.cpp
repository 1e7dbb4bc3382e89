/*
 * Turns a monster's level, table row and battle spec into fighting numbers and picks its attacks.
 * Init folds a spec only if it was given one; later changes take the same path through
 * OnUpdateBattleSpec, which asks the buff manager for the spec of the monster's team role. In
 * battle CheckAttack chooses between the skill and a normal blow, and a skill of the Buff type is
 * also raised as an event.
 */
#include "battle/combat/BotMonster.h"

#include "backend/ZO_PlayerData.h"
#include "battle/attacks/BattleHubs.h"
#include "battle/attacks/BotAttack.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"

void BotMonster::Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData, const ZO_Spec_Battle* battleSpec,
                      const ZO_BotSpecData* botSpec, BotStatus* botStatus) {
    Bot::Init(botData, levelData, battleSpec, botSpec, botStatus);
    if (battleSpec) UpdateDataBattleSpec(*battleSpec);
}

void BotMonster::UpdateDataBattleSpec(const ZO_Spec_Battle& spec) {
    const data_MonsterInfo& row = *monsterInfo();
    // A local copy that owned may point into, so the pointer must not outlive this call.
    const ZO_MonsterData opponents = ZO_GamePlay::pvpEnemyData.GetMonster(row.monsterId);
    const ZO_MonsterData* owned =
        IsHunterEnemyTeam(GetBotType()) ? &opponents : ZO_PlayerData::monsterInventory.GetMonster(row.monsterId);
    // Without a record there is no level to fold, and the numbers set so far stay.
    if (!owned) return;
    const ZO_MonsterLevelData level = ZO_GamePlay::GetLevelDataHunterMonster(row.monsterId, row.rating, owned);
    const FoldedSpec folded = FoldMonster(row, level, spec, _skillBuffStatus);
    SetSpec(folded, level, spec);
    _stats.skill02Chance = Tables().constData.skill02ChanceRate;
    _stats.evadeChance = folded.evadeChance;
    _stats.blockChance = spec.block;
    _stats.isInvincible = folded.isInvincible;
    _stats.reviveChance = spec.monsterBuff_revive;
    _stats.shieldBonus = spec.monsterBuff_shield;
    // Comes after SetSpec, since the shield multiplies the health that SetMaxHealth has just
    // shifted. GiveShield sets isShield, so folding again doesn't add it twice.
    if (!_stats.isShield && row.teamRole == data_MonsterInfo::TeamRole::MainTanker && _stats.shieldBonus > 0)
        _stats.GiveShield();
    _botAttack->UpdateLabData(spec.monsterBuff_multiAttack, spec.monsterBuff_rangeUp);
    if (_botStatus) _botStatus->UpdateLevel(owned->GetBattleLevel());
    ShowHealth();
}

void BotMonster::OnUpdateBattleSpec() {
    // Folds from the current spec, so bonuses don't pile up over repeated calls.
    if (isPlaying()) UpdateDataBattleSpec(ZO_BuffManager::GetSpecForMonsterBattle(monsterInfo()->teamRole));
}

void BotMonster::CheckAttack() {
    if (!BeginAttack()) return;
    if (_botAttack->AllowSkil()) return DoSkill_01();
    _botAttack->Action(BotAttack::AttackType::Normal);
    anim->SetTrigger(_botAttack->damageState() & DamageState::Critical ? "attack_02" : "attack_01");
}

void BotMonster::DoSkill_01() {
    Bot::DoSkill_01();
    if (monsterInfo()->skillType != data_MonsterInfo::SkillType::Buff) return;
    if (const ZO_MonsterData* owned = ZO_PlayerData::monsterInventory.GetMonster(monsterInfo()->monsterId))
        AllButDuel::Raise(GameplayEventType::ActiveSkillBuff, int(monsterInfo()->buffType), owned->skLv);
}
