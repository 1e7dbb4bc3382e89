/*
 * Deals the blows, bullets and skills of boss-grade monsters. The first attack strikes the first
 * target found at once and the second hands it to a bullet, while both skill handlers only differ
 * in sound, camera events and the skill data they pass to CastSkill. The handlers read _dealDamage
 * without setting it, so it has to be settled before they run. CastSkill shows the effect first
 * and then goes through its hits, changing _damageData between them.
 */
#include "battle/attacks/BotAttackBoss.h"

#include "battle/attacks/BattleHubs.h"
#include "battle/scenery/casts/FxThrower.h"
#include "engine/platform/Platform.h"
#include "foundation/app/GameplayEventHub.h"
#include "records/ZO_Constants.h"
#include "settings/AudioManager.h"

using SkillType = data_MonsterInfo::SkillType;

void BotAttackBoss::Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData) {
    BotAttack::Init(botData, levelData);
    // Comes after the base Init, so that the constant has the last word. Bots of other types keep
    // the chance they got there.
    if (_botType == BotType::Monster_Boss) _criticalChance = ZO_Constants::BOSS_MONSTER_CRITICAL_CHANCE;
}

void BotAttackBoss::OnAnim_Attack01_Bit() {
    AudioManager::PlaySound(Row().attackSfx);
    Bot* target = CastFirst(1.2f);
    Show(Row().bulletAttack01, shootingPoint->Position(), 0.4f);
    // The attack effect above appears even when nobody is found; everything below needs a target.
    if (!target) return;
    if (_isVisibleEffect) Show(Row().hitEffect, target->hittingPoint->Position(), 0.35f);
    DamageData hit = MakeHit(_dealDamage);
    AddMultiAttack(hit);
    target->TakeDamage(hit);
}

void BotAttackBoss::OnAnim_Attack02_Bit() {
    AudioManager::PlaySound(Row().attackSfx);
    if (const Bot* target = CastFirst(2))
        Shoot(Row().bulletAttack02, *target, [this] { AudioManager::PlaySound(Row().hitSfx); });
}

void BotAttackBoss::OnAnim_Skill01_Bit() {
    AudioManager::PlaySound(Row().skillSfx);
    CastSkill({.skillEffect = int(Row().skillEffect),
               .skillCoef = Row().skillCoef,
               .skillChance = _skillCCChance,
               .skillDuration = Row().skillDuration,
               .animationSpeed = Row().skillAnimation});
    AllButDuelAndDungeon::Raise(GameplayEventType::CastingCameraShake);
    if (_isHunterTeam) AllButDuelAndDungeon::Raise(GameplayEventType::Darkening);
}

void BotAttackBoss::OnAnim_Skill02_Bit() {
    AudioManager::PlaySound(Row().skill2Sfx);
    // Only the animation speed is given, so effect, coefficient, chance and duration keep the
    // defaults of ZO_MonsterSkillData.
    CastSkill({.animationSpeed = Row().skillAnimation});
}

void BotAttackBoss::CastSkill(const ZO_MonsterSkillData& skill) {
    const std::span<const Hit> hits = Cast(Row().konckBack);
    const SkillType type = Row().skillType;
    ShowSkill(hits);
    if (!hits.empty() && (type == SkillType::Attack || type == SkillType::Attack_Physic))
        AudioManager::PlaySound("MonsterNormal_MeleeHit_ManyTime");

    ClearCritical();
    DamageData hit = MakeHit(_dealDamage, Row().konckBack);
    hit.skillData = skill;
    // Stays at the full amount for all targets, even where the damage below is cut.
    _damageData->skillDamage = _dealDamage;
    for (size_t i = 0; i < hits.size(); ++i) {
        Bot* target = BotOf(hits[i]);
        if (!target) continue;
        // Written anew in each round because the hit was built once, before the loop. With
        // Attack_Flash, 400 gives 400 to the first entry and 100 to each later one; other types
        // give 400 to all.
        _damageData->damage = i > 0 && type == SkillType::Attack_Flash ? _dealDamage * 0.25 : _dealDamage;
        target->TakeDamage(hit);
    }
}

void BotAttackBoss::ShowSkill(std::span<const Hit> hits) const {
    const SkillType type = Row().skillType;
    // Relies on the order of the enum: a type outside Attack to Attack_Flash shows nothing, so
    // mind this range when adding one.
    if (type < SkillType::Attack || type > SkillType::Attack_Flash) return;
    const bool isThrower = type == SkillType::Attack_Thrower, isExplosion = type == SkillType::Attack_Explosion;
    const Vec3 place = isExplosion ? ExplosionPlace(hits) : castingPoint->Position();
    const Object* effect = Show(Row().bulletSkill01, place, isThrower || isExplosion ? 1.2f : 1);
    if (!effect || type == SkillType::Attack_BigBlast) return;
    BattleHubs<GamePlayHub, TribeHub, AdventureHub>::Raise(GameplayEventType::CastingCameraShake);
    if (!isThrower) return;
    if (auto* thrower = effect->Find<FxThrower>()) thrower->DoCastSkill(_direction, 6, 0.6f);
    WorldBossHub::RaiseGameplayEvent(GameplayEventType::CastingCameraShake);
}

// Those of the player who shoot let it burst among their targets.
Vec3 BotAttackBoss::ExplosionPlace(std::span<const Hit> hits) const {
    Vec3 place = castingPoint->Position();
    if (!_isHunterTeam || Row().teamRole != data_MonsterInfo::TeamRole::RangeDealer) return place;
    // Without a hit the burst goes by the full reach. With _direction.x at 1 and the first hit 10
    // units ahead, place.x moves on by 10 - 8.4 plus 0.5 to 1.5, so by 2.1 to 3.1.
    const float distance = hits.empty() ? _radiusCheck : hits[0].object->Position().x - GetObject().Position().x;
    place.x += (distance - 8.4f + Platform::Get().random.Float(0.5f, 1.5f) * _direction.x) * _direction.x;
    return place;
}
