/*
 * Flies a pet beside its follow target and lets it cast its skill. OnUpdate sets the state: near
 * its place it calls DetectPlayer, otherwise it runs. OnAfterUpdate then tries to cast if the
 * target was detected, and moves the pet with Follow whatever its state. A cast holds the SKILL
 * state until the end of the animation returns it to WALK.
 */
#include "battle/combat/BotPet.h"

#include "battle/attacks/BotAttack.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/platform/Platform.h"
#include "gamedata/ZO_GamePlay.h"

static constexpr float kSmoothFactor = 5;
// Between 1.5 and 6, so that several pets don't move in step.
static float DrawSmoothFactor() { return kSmoothFactor + Platform::Get().random.Float(-3.5f, 1); }

void BotPet::Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData, const ZO_Spec_Battle* battleSpec,
                  const ZO_BotSpecData* botSpec, BotStatus* botStatus) {
    Bot::Init(botData, levelData, battleSpec, botSpec, botStatus);
    const data_PetSkillInfo* skill = data_PetSkillInfo::Find(monsterInfo()->skillId);
    _isTeamBuffSkill = skill && skill->targetLayer == "Player";
    _smoothFactor = DrawSmoothFactor();
    // A distance of 1 gives an x of -3: the pet keeps three units to the negative side of its
    // target.
    followOffset = {botData.addDetectDistance - 4, Position().y, Position().z};
    OnUpdateBattleSpec();
    skinSkeleton->puppet.Wear(monsterInfo()->monsterRes);
    Shimmer(true);
}

void BotPet::UpdateDataBattleSpec(const ZO_Spec_Battle& spec) {
    _botAttack->OnUpdateBattlePower();
    const ZO_MonsterLevelData level = ZO_GamePlay::GetLevelDataHunterPetDragon(monsterInfo()->monsterId);
    ZO_Spec_Battle own = spec;
    // Only the copy loses the super critical values, and SetSpec passes them on to the attack.
    own.superCriticalChance = own.superCriticalDamage = 0;
    SetSpec(FoldPet(*monsterInfo(), level, spec, _botAttack->GetCoolTimeOfLevelData()), level, own);
    if (_botStatus) _botStatus->UpdateLevel(1);
    ShowHealth();
}

void BotPet::OnUpdateBattleSpec() {
    if (isPlaying()) UpdateDataBattleSpec(ZO_BuffManager::specMonsterBattle);
}

// Drawn anew, so bonuses of earlier waves don't add up. A move speed of 2 adds 0.7.
void BotPet::StartWave() { _smoothFactor = DrawSmoothFactor() + ZO_BuffManager::specMonsterBattle.moveSpeed * 0.35f; }

// ---- flying

void BotPet::OnUpdate() {
    HandleAnimation();
    if (_enemyState != ENEMYSTATE::WALK && _enemyState != ENEMYSTATE::RUN) {
        _velocity.x = 0;
        return;
    }
    // With the target at 10 and an offset of -3, places between 6.5 and 7.5 count as reached.
    if (followTarget && std::abs(Position().x - followTarget->Position().x - followOffset.x) < 0.5f)
        return DetectPlayer();
    _isPlayerDetected = false;
    SetEnemyState(ENEMYSTATE::RUN);
}

void BotPet::OnAfterUpdate() {
    if (!_isPlaying) {
        _velocity = {};
        return;
    }
    UpdateVelocity();  // for its wings: it is carried by Follow
    if (_isPlayerDetected) CheckAttack();
    Follow();
}

// Its wings go on beating while it casts.
float BotPet::WantedSpeed() const { return _enemyState == ENEMYSTATE::SKILL ? _stats.moveSpeed : Bot::WantedSpeed(); }

// It eases after its target, but is mostly carried along: a fast team would leave it behind the buttons on the left.
void BotPet::Follow() {
    if (!followTarget) return;
    constexpr float kCarried = 0.85f, kLongestStep = 4;  // a camera that begins anew carries nobody
    const float target = followTarget->Position().x;
    // The target's place is stored even when the step is then ignored, so one jump is skipped once
    // only.
    const float step = target - std::exchange(_followedTo, target);
    Vec3 place = Position();
    // Only steps forward carry it: a step of 1 moves it 0.85, and the easing below makes up the
    // rest.
    if (step > 0 && step < kLongestStep) place.x += step * kCarried;
    place.x = Lerp(place.x, target + followOffset.x, Time::delta * _smoothFactor);
    GetObject().SetPosition(place);
}

// ---- its skill

void BotPet::CheckAttack() {
    if (!_botAttack->AllowAction() || !_botAttack->AllowSkil()) return;
    ShowCast();
    SetEnemyState(ENEMYSTATE::SKILL);
    _botAttack->Action(BotAttack::AttackType::Skill);
    anim->SetTrigger(_isTeamBuffSkill ? "skill_02" : "skill_01");
    Shimmer(false);
}

void BotPet::OnAnim_Skill01_End() {
    Bot::OnAnim_Skill01_End();
    Shimmer(true);
    // OnUpdate looks for the target only in WALK or RUN.
    SetEnemyState(ENEMYSTATE::WALK);
}

void BotPet::OnAnim_Skill02_End() { OnAnim_Skill01_End(); }

void BotPet::Die() {
    Shimmer(false);
    Bot::Die();
}

void BotPet::Revive(float hpPercentage, bool isReviveBonus) {
    Bot::Revive(hpPercentage, isReviveBonus);
    Shimmer(true);
}

void BotPet::Shimmer(bool show) {
    if (_goEffect) _goEffect->SetActive(show);
}
