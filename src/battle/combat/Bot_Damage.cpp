/*
 * Carries a hit through to health, texts, callbacks and death, and lets a fighter win health back.
 * TakeDamage has the outcome calculated and passes it to DoTakeDamage; only a survivor then gets
 * the hit's spell and knockback. Healing and damage both end in ShowHealth, which keeps the status
 * card up to date.
 */
#include "battle/combat/Bot.h"
#include "battle/combat/Damage.h"
#include "battle/combat/SpawnItemHelper.h"
#include "battle/scenery/effects/SkeletonFillUse.h"
#include "engine/platform/Platform.h"
#include "foundation/utils/ZO_Utils.h"
#include "records/ZO_Constants.h"

void Bot::TakeDamage(const DamageData& hit) {
    if (_enemyState == ENEMYSTATE::DEATH || !_isPlaying) return;
    Random& random = Platform::Get().random;
    const TakenDamage taken = CalculateDamage(hit, _stats, monsterInfo(), _isHunterTeam, random);
    _damageState = taken.damageState;
    DoTakeDamage(hit.damageData->dealerIndex, hit.damagedSort, taken.damage, taken.damageState);
    // Asked after DoTakeDamage, which may have killed the fighter: the dead get no spell.
    if (_stats.currentHealth > 0) {
        if (hit.skillData && LandsSkill(*hit.skillData, _stats.ccRegister, random)) EnterSkill(hit);
        Hit(hit);
    }
    // Outside the check above, so the killing hit is reported too.
    if (onTakeDamage && !_stats.isInvincible) onTakeDamage(taken.damage);
}

void Bot::DoTakeDamage(int dealerIndex, int damagedSort, double takeDamage, int damageState) {
    // The first match wins, in this order, and returns before health or the dealer's notice is
    // touched.
    if (damageState & DamageState::Invincible) return ShowText(ZO_Constants::STR_INVINSIBLE, damageState);
    if (damageState & DamageState::Evade) return ShowText(ZO_Constants::STR_EVADE, damageState);
    if (damageState & DamageState::Block) return ShowText(ZO_Constants::STR_BLOCK, damageState);
    if (dealerIndex != -1 && onReceiveDamageNotify) onReceiveDamageNotify(dealerIndex, damagedSort, takeDamage);
    // A pet's help for its team touches enemies too, with nothing.
    if (_isVisibleDamage && takeDamage > 0)
        ShowText(ZO_Utils::ShortNotationForDamage(std::max(1.0, double(takeDamage))), damageState);
    _stats.currentHealth = std::max(0.0, _stats.currentHealth - takeDamage);
    if (_healthBar) _healthBar->UpdateHealth(float(_stats.currentHealth / _stats.maxHealth));
    ShowHealth();
    if (_stats.currentHealth <= 0) Die();
}

void Bot::ShowHealth() {
    // A maximum of 0 gives 0 instead of a division by zero.
    if (_botStatus) _botStatus->UpdateHealth(_stats.maxHealth > 0 ? float(_stats.currentHealth / _stats.maxHealth) : 0);
}

void Bot::Hit(const DamageData& hit) {
    if (!_isPlaying) return;
    if (hit.knockbackForce != Vec2{}) KnockBack(hit.knockbackForce, 0);
    // The plain hit effect is left out while a spell lasts on the fighter.
    if (_botEffect == data_MonsterInfo::SkillEffect::No) _hitEffect->OnHit();
    if (_spawnItem && _spawnItem->spawnWhenHit) _spawnItem->Spawn();
}

void Bot::PushBack(Vec2 force) { SetForce(force.x, force.y); }

void Bot::DoHpVamp(double damage) {
    _stats.Heal(_stats.hpVampBonus * damage);
    ShowHealth();
}

void Bot::DoHeal(float coef) {
    _stats.Heal(_stats.maxHealth * coef);
    ShowHealth();
}
