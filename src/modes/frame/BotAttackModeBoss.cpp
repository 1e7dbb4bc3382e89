#include "modes/frame/BotAttackModeBoss.h"

#include "settings/AudioManager.h"

void BotAttackModeBoss::Strike(Targets targets, float knockBackShare) {
    AudioManager::PlaySound(Row().attackSfx);
    Show(Row().bulletAttack01, shootingPoint->Position(), 0.75f);
    std::span<const Hit> hits = Cast(1.2f);
    if (hits.empty()) return;
    if (targets == Targets::First) hits = hits.first(1);
    if (const Bot* first = BotOf(hits[0]); first && _isVisibleEffect)
        Show(Row().hitEffect, first->hittingPoint->Position(), 0.45f);
    const DamageData blow = MakeHit(_dealDamage, Row().konckBack * knockBackShare);
    for (const Hit& hit : hits)
        if (Bot* target = BotOf(hit)) target->TakeDamage(blow);
}

void BotAttackModeBoss::HitWithSkill(std::optional<ZO_MonsterSkillData> spell) {
    AudioManager::PlaySound(Row().skillSfx);
    DamageData blow = MakeHit(_dealDamage, Row().konckBack);
    blow.skillData = spell;
    _damageData->skillDamage = _dealDamage;
    for (const Hit& hit : Cast(3))
        if (Bot* target = BotOf(hit)) target->TakeDamage(blow);
}
