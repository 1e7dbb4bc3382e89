/*
 * Carries out one use of a player's skill in the boss battle. Initialize keeps the level data,
 * works out whom the skill can reach, shows the effect and starts IEDelayEvent, which waits for
 * the hit time and calls OnSkill_Bit. From there the skill's type decides: a buff goes out as an
 * event, a blessing goes to the team, and the rest strike the enemies. The target mask and the
 * reach are shared by all casts, so they must be set before the first one.
 */
#include "arena/worldboss/skills/BotSkill.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/Bot.h"
#include "battle/scenery/CameraController.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "records/GlobalStrings.h"
#include "records/ZO_Constants.h"
#include "settings/AudioManager.h"

constexpr float kCertainSpell = 10000;  // percent: no resistance holds against it

// The values depend on the level and on the option data held for this skill id; the count starts
// at the level's full number of uses.
ZO_WorldBossSkillLevelData ZO_WorldBossSkillLevelData::Of(const data_WorldBossSkillInfo& row, int level) {
    const ZO_WorldBossSkillOptionData* option = ZO_GameData::battleData.worldBossData.GetSkillOptionData(row.id);
    return {.skillId = row.id,
            .type = row.passive,
            .skillLevel = level,
            .skillCount = row.CalcMaxCount(level),
            .optionPoint = row.CalcOption(level, option),
            .duration = row.CalcValidTime(level, option),
            .animationSpeed = row.animationSpeed};
}

void BotSkill::Initialize(const ZO_WorldBossSkillLevelData& skillLevelData, const CameraController& cameraController) {
    _skillData = skillLevelData;
    _skillInfo = data_WorldBossSkillInfo::FindById(skillLevelData.skillId);
    if (!_skillInfo) return;
    const int layer = Layers::Find(_skillInfo->targetLayer);
    _targetLager = Layers::Mask(layer);
    // A whole screen width to each side: with a half width of 5 the strip runs from 10 left of
    // this object to 10 right of it.
    _reach = 2 * cameraController.CameraHalfWidth();

    // With nobody in reach the effect still plays, at the camera's own place.
    Vec3 place = cameraController.GetObject().Position().Flat();
    if (const auto targets = CastStrip(); !targets.empty()) {
        const Vec3 first = targets.front()->hittingPoint->Position(), last = targets.back()->hittingPoint->Position();
        // Against enemies the effect stands one unit above the first target; for the team it
        // stands midway between the two ends, so at x 4 for members at 2 and 6.
        place = layer == Layers::Enemy ? first + Vec3{0, 1} : (first + last) * 0.5f;
    }
    if (!_skillInfo->skillFx.empty()) {
        Object* effect = Pool::SpawnFrom(GlobalStrings::POOL_WORLD_BOSS_SKILL_EFFECT, _skillInfo->skillFx);
        if (!effect) return;
        effect->SetPosition(place);
        Pool::Despawn(*effect, kShowTime);
    }
    IEDelayEvent(_skillInfo->onHitTime);
}

Routine BotSkill::IEDelayEvent(float waitTime) {
    // A hit time of zero or less skips the wait.
    if (waitTime > 0) co_await Seconds(waitTime);
    OnSkill_Bit();
}

void BotSkill::OnSkill_Bit() {
    AudioManager::PlaySound(_skillInfo->skillSfx);
    switch (_skillInfo->passive) {
        case PassiveType::WorldBossSkill_MonmoWind:
        case PassiveType::WorldBossSkill_StrongWill:
        case PassiveType::WorldBossSkill_WindShoes:
            AudioManager::PlaySound("WorldBoss_PlayerSkill_Buff");
            // The bots aren't touched here. Listeners get the type and the level, but neither
            // optionPoint nor duration, so they have to find the strength themselves.
            WorldBossHub::RaiseGameplayEvent(GameplayEventType::ActiveWorldBossSkillBuff, int(_skillData.type),
                                             _skillData.skillLevel);
            break;
        case PassiveType::WorldBossSkill_MonmoBlessing: DoShootToMyTeam(); break;
        // A type without a case of its own counts as an attack.
        default: DoShootToEnemies(); break;
    }
}

void BotSkill::DoShootToMyTeam() {
    AudioManager::PlaySound("WorldBoss_PlayerSkill_Buff");
    // The strength comes from the level's optionPoint, but the duration is a fixed 0.1, not the
    // one in _skillData.
    const ZO_MonsterSkillData help{.skillEffect = int(_skillInfo->skillEffect),
                                   .skillCoef = _skillData.optionPoint,
                                   .skillChance = kCertainSpell,
                                   .skillDuration = 0.1f};
    for (Bot* member : CastStrip()) member->TakeTeamSkill(help);
}

void BotSkill::DoShootToEnemies() {
    using Effect = data_MonsterInfo::SkillEffect;
    constexpr float kPenetration = 8.9f, kWaveForce = 45;
    // One damage record serves every hit of this use. The hit shares it, so a change made through
    // dealer further down still reaches the targets.
    const auto dealer = std::make_shared<ZO_MonsterDamageData>(ZO_MonsterDamageData{
        .dealerIndex = -1, .damage = GetHunterSkillDamage(), .penetration = kPenetration, .criticalDamageBonus = 1});
    DamageData hit{.damageData = dealer};
    const auto cast = [&](Effect spell, float coef) {
        hit.skillData = {int(spell), coef, kCertainSpell, _skillData.duration, _skillData.animationSpeed};
    };
    // The spear and the weakness skill cast a spell and leave the damage as it is. The wave adds a
    // push and falls through to the multiplier: damage 1000 with an optionPoint of 3 becomes 3000.
    switch (_skillInfo->passive) {
        case PassiveType::WorldBossSkill_JudgmentSpear: cast(Effect::Stun, 1); break;
        case PassiveType::WorldBossSkill_WeaknessDetection: cast(Effect::ArmorBreak, _skillData.optionPoint); break;
        case PassiveType::WorldBossSkill_WaveCircle: hit.knockbackForce = {kWaveForce, 0}; [[fallthrough]];
        default: dealer->damage *= _skillData.optionPoint; break;
    }

    AudioManager::PlaySound("WorldBoss_PlayerSkill_Attack");
    // The value tells the two kinds apart: 0 when a spell was cast, 1 for plain damage.
    WorldBossHub::RaiseGameplayEvent(GameplayEventType::Darkening, hit.skillData ? 0 : 1);
    WorldBossHub::RaiseGameplayEvent(GameplayEventType::CastingCameraShake);
    // An earlier hit in this loop may have removed a bot further on, so each reference is tested
    // when its turn comes.
    for (Bot* enemy : CastStrip())
        if (enemy) enemy->TakeDamage(hit);
}

double BotSkill::GetHunterSkillDamage() {
    const ZO_Spec_Battle& spec = ZO_BuffManager::specHunterBattle;
    const double attack = ZO_BuffManager::GetHunterAttackPower();
    // The buff is a fraction on top of 1: attack 1000, coefficient 2 and a buff of 0.5 give 3000.
    // The hunter's row must exist, since it is used untested.
    return attack * data_MonsterInfo::Find(ZO_Constants::HUNTER_ID)->skillDamageCoef * (1 + spec.skillDamageBuff);
}

// A list of its own, because a hit may cast again.
std::vector<Ref<Bot>> BotSkill::CastStrip() const {
    const Vec2 middle = GetObject().Position().Flat(), half{_reach, 0};
    std::vector<Ref<Bot>> bots;
    // Things on the same layer that have no Bot are left out.
    for (const Hit& hit : Physics::CastAll(middle - half, middle + half, _targetLager))
        if (Bot* bot = hit.object->Find<Bot>()) bots.push_back(bot);
    return bots;
}
