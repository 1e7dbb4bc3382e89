/*
 * Settles the hunter's damage when an action begins and deals it in the handlers, which read it
 * from _dealDamage. Both attacks go through Swing, whose result tells them whether to play the hit
 * sound and where to show the hit. The first skill gives the same hit to everybody its cast finds,
 * while the second deals nothing itself and hands its hit to a flying sword.
 */
#include "battle/attacks/BotAttackHunter.h"

#include "battle/attacks/BattleHubs.h"
#include "battle/attacks/Effects.h"
#include "battle/scenery/effects/FxArcSword.h"
#include "engine/platform/Platform.h"
#include "records/ZO_Constants.h"
#include "settings/AudioManager.h"

// A skill may be a super-critical hit, never a plain critical one.
void BotAttackHunter::Action(AttackType attackType) {
    BeginAction(attackType);
    // Clears the Critical bit alone and leaves the others, and does so before DamageOf works out
    // the amount.
    if (attackType != AttackType::Normal) _damageState &= ~DamageState::Critical;
    _dealDamage = DamageOf(attackType);
}

std::optional<Vec3> BotAttackHunter::Swing() {
    std::optional<Vec3> place;
    double amount = _dealDamage;
    const std::span<const Hit> hits = Cast(1.2f);
    DamageData hit = MakeHit(amount);
    for (size_t i = 0; i < hits.size(); ++i) {
        Bot* target = BotOf(hits[i]);
        if (!target) continue;
        // The place comes from the first entry alone; if that is no Bot, the callers show no hit.
        if (i == 0) place = target->hittingPoint->Position();
        _damageData->damage = amount;
        hit.damagedSort = int(i);
        target->TakeDamage(hit);
        // Each target struck lowers what the next one takes. Were the constant 0.2, a swing of 100
        // would deal 100, 80 and 64. Entries without a Bot cost nothing, as they are skipped
        // above.
        amount -= amount * ZO_Constants::HUNTER_SPLASH_REDUCE;
    }
    return place;
}

void BotAttackHunter::OnAnim_Attack01_Bit() {
    const auto place = Swing();
    Show(Row().bulletAttack01, shootingPoint->Position(), 0.4f);
    if (!place) return;
    AudioManager::PlaySound(Row().hitSfx);
    if (_isVisibleEffect) Show("fxHitBlue", *place, 0.35f);
}

void BotAttackHunter::OnAnim_Attack02_Bit() {
    const auto place = Swing();
    Show(Row().bulletAttack02, _shootingPoint02->Position(), 0.35f);
    if (!place) return;
    AudioManager::PlaySound(AudioManager::SoundName::Hunter_CriticalAttack_Impact);
    Show("Fx_SwordCriticalStrike", *place, 0.35f);
}

void BotAttackHunter::OnAnim_Skill01_Bit() {
    if (Platform::Get().random.Float() < 0.5f) {
        const bool isMale = _gender == data_CostumeInfo::Gender::Male;
        AudioManager::PlaySound(isMale ? "SKill_DragonCharge_Shoot_Male" : "SKill_DragonCharge_Shoot", 0.03f);
    }
    AudioManager::PlaySound(Row().skillSfx);
    const std::span<const Hit> hits = Cast(2);
    AllButDuelAndDungeon::ShowSkill();
    Show("FxPowerWave", GetObject().Position(), 0.75f);
    DamageData hit = MakeHit(_dealDamage, Row().konckBack);
    for (size_t i = 0; i < hits.size(); ++i) {
        // The place in the cast, gaps included. Unlike in Swing, the amount isn't lowered from one
        // target to the next.
        hit.damagedSort = int(i);
        if (Bot* target = BotOf(hits[i])) target->TakeDamage(hit);
    }
}

void BotAttackHunter::OnAnim_Skill02_Bit() {
    Object* sword = Show("Fx_ArcSword", checkPoint->Position(), 0.78f);  // the damage flies with it
    // Without the sword nothing carries the damage, so the sound and the hub call are dropped,
    // too.
    if (!sword) return;
    sword->Get<FxArcSword>().Initialize(_targetLayer, _direction, MakeHit(_dealDamage, Row().konckBack * 0.5f),
                                        "Fx_SwordMultiStrike");
    AudioManager::PlaySound("Slash_MultiHit");
    BattleHubs<GamePlayHub, WorldBossHub>::ShowSkill();
}
