#include "arena/worldboss/battle/BotWorldBoss.h"

#include "battle/attacks/BotAttack.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "settings/AudioManager.h"

void BotWorldBoss::Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData,
                        const ZO_Spec_Battle* battleSpec, const ZO_BotSpecData* botSpec, BotStatus* botStatus) {
    BotModeBoss::Init(botData, levelData, battleSpec, botSpec, botStatus);
    _rageLevel = 1;
    _outbursts = 0;
    _fury->GetObject().SetActive(false);
    _outburst->SetActive(false);
    UpdateDataBattleSpec();
    SetEnemyState(ENEMYSTATE::SPAWNING);
}

void BotWorldBoss::UpdateDataBattleSpec() {
    constexpr float kMaxPenetration = 10, kCriticalDamageBonus = 2;
    const ZO_MonsterLevelData level =
        ZO_GamePlay::GetLevelDataWorldBossMonster(data_MonsterInfo::Rating::WorldBoss, _rageLevel);
    if (level.hpPoint == 0) return;  // beyond the tables
    const ZO_Buff_WorldBoss& buff = ZO_BuffManager::buffWorldBoss;
    const data_ConstData& rules = Tables().constData;
    const data_MonsterInfo& row = *monsterInfo();

    _stats.rangeDealRegister = std::min(rules.maxDamageResistance, buff.worldBoss_RangeDealRegister);
    _stats.meleeDealRegister = std::min(rules.maxDamageResistance, buff.worldBoss_MeleeDealRegister);
    _stats.hunterDealRegister = std::min(rules.maxDamageResistance, buff.worldBoss_HunterDealRegister);
    _stats.ccRegister = std::min(ZO_Constants::MAX_CC_REGISTER, row.ccRegister * (1 + buff.worldBoss_ccRegister));
    _stats.attackPower = level.attackPoint * (1 + buff.worldBoss_Attack);
    _stats.defense = level.defensePoint * (1 + buff.worldBoss_Defense);
    _stats.skillCoolTime = row.skillCoolTime;
    anim->SetFloat("attack_speed",
                   std::min(rules.maxAtSpeedMonster, 1 + rules.defaultAtSpeed * buff.worldBoss_AttackSpeed));

    const float penetration = std::min(kMaxPenetration, level.penetrationRate * (1 + buff.worldBoss_Penetration));
    const double skillDamage =
        _stats.attackPower * row.skillDamageCoef * level.skillBonus * (1 + buff.worldBoss_SkillDamage);
    _botAttack->UpdateTribeAdvantage(0);
    _botAttack->UpdateAttackPower(_stats.attackPower, penetration);
    _botAttack->UpdateCriticalAttack(ZO_Constants::WORLD_BOSS_CRITICAL_CHANCE, kCriticalDamageBonus, 0, 0);
    _botAttack->UpdateSkillSpec(skillDamage, 0, row.skillCoolTime);
    _botAttack->UpdateSkillChance(level.ccChance);
}

void BotWorldBoss::UpdateRageLevel(int rageLevel) {
    _rageLevel = rageLevel;
    UpdateDataBattleSpec();
    ShowRage();
}

// It swells with each step, until it fills the picture.
void BotWorldBoss::ShowRage() {
    constexpr int kMostSeen = 6;
    const float anger = float(std::min(++_outbursts, kMostSeen)) / kMostSeen;
    SetDrawnSize(1 + 0.12f * anger);
    _fury->particles.rate = std::lerp(24.f, 70.f, anger);
    _fury->GetObject().SetActive(true);
    _outburst->SetActive(false);
    _outburst->SetActive(true);
    AudioManager::PlaySound("MonsterCall_Giant");
}

void BotWorldBoss::OnUpdateBattleSpec() {
    if (_isPlaying) UpdateDataBattleSpec();
}

void BotWorldBoss::DoTakeDamage(int dealerIndex, int damagedSort, double takeDamage, int damageState) {
    BotModeBoss::DoTakeDamage(dealerIndex, damagedSort, takeDamage, damageState);
    if (_enemyState == ENEMYSTATE::SPAWNING) SetEnemyState(ENEMYSTATE::IDLE);
}

const char* BotWorldBoss::ClipOfAttack() const {
    return _botAttack->damageState() & DamageState::Critical ? "attack_02" : "attack_01";
}
