#pragma once
#include "battle/combat/BotData.h"
#include "battle/combat/BotStats.h"
#include "battle/combat/BotStatus.h"
#include "battle/combat/CheckTargetHelper.h"
#include "battle/combat/DamageData.h"
#include "battle/combat/HealthBar.h"
#include "engine/animation/Animator.h"
#include "engine/routines/Routine.h"
#include "engine/scene/Pool.h"
#include "engine/view/SortingGroup.h"
#include "engine/view/WorldSprite.h"

class BotAttack;
class FxDashEffect;
class SkeletonFillUse;
class SpawnItemHelper;
struct Spell;

// A fighter of any battle: walks until it meets somebody, then lets its BotAttack fight; takes damage, falls under
// spells, dies. Art faces left; whoever faces right is a turned object.
//
// A manager spawns it from its pool, sets the notices, and calls Init, then StartWave at each wave. Clear comes before
// the way back to the pool.
class Bot : public Component, public ICanTakeDamage {
    COMPONENT(Bot, Component)

public:
    // ---- set in the template
    Part<Animator> anim;
    Part<Object> bodyCenter;    // what numbers, bars and auras hold on to
    Part<Object> hittingPoint;  // where blows land
    Part<WorldSprite> _shadow;
    FIELDS(anim, bodyCenter, hittingPoint, _shadow)

    // ---- notices
    std::function<void(Bot&)> onDeadNotify;                                                      // dead for good
    std::function<void(int dealerIndex, int damagedSort, double damage)> onReceiveDamageNotify;  // a hit took health
    std::function<void(double damage)> onTakeDamage;  // a hit, whatever it did

    // ---- for the managers
    virtual void Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData,
                      const ZO_Spec_Battle* battleSpec = nullptr, const ZO_BotSpecData* botSpec = nullptr,
                      BotStatus* botStatus = nullptr);
    virtual void StartWave();
    // A living fighter is only refilled and loses its buffs; one that died or was stopped fights again.
    virtual void Revive(float hpPercentage, bool isReviveBonus = false);
    void StopBot();  // stands still from now on; bar and card stay
    void Clear();    // lets go of everything
    virtual void Die();
    virtual void DoDie() {}  // bosses of other modes, whose health is counted elsewhere
    virtual void OnUpdateBattleSpec() {}
    virtual void OnHandleChangeWeapon() {}
    virtual void OnHandleChangeCostume() {}
    virtual void OnReceiveDamageNotify(int /*damagedSort*/, double /*damage*/) {}  // damage that this fighter has dealt
    void OnHandleChangeMainBuff(bool isOn);
    void OnHandleChangePowerUpBuff(bool isOn) { ShowPowerUpBuffEffect(isOn, "Fx_PowerUpAura"); }
    void UpdateSystemOption();       // the device's choice of effects and numbers
    void SetDrawnSize(float times);  // until the next Init; how far it reaches and is reached stays as it is
    void OrderInLayer(int order);
    int OrderInLayer() const;

    int botSequenceId() const { return _botData.botSequenceId; }
    BotType GetBotType() const { return _botData.botType; }
    const data_MonsterInfo* monsterInfo() const { return _botData.monsterInfo; }
    const BotStats& Stats() const { return _stats; }
    double CurHealth() const { return _stats.currentHealth; }
    Vec3 Position() const { return GetObject().Position(); }
    bool isDead() const { return _isDead; }
    bool isPlaying() const { return _isPlaying; }
    ENEMYSTATE enemyState() const { return _enemyState; }
    data_MonsterInfo::SkillEffect botEffect() const { return _botEffect; }  // the spell that lies on it
    bool isFacingRight() const { return GetObject().IsTurned(); }

    // ---- hits and help
    void TakeDamage(const DamageData& hit) override;
    virtual void DoTakeDamage(int dealerIndex, int damagedSort, double takeDamage, int damageState);
    void PushBack(Vec2 force);  // also those whom hits don't move
    virtual void Shaking() {}   // for a kind that trembles (BotShaking)
    void DoHpVamp(double damage);
    void DoHeal(float coef);                               // a part of the maximum
    void TakeTeamSkill(const ZO_MonsterSkillData& skill);  // from a pet or the player, for the own side

    void OnUpdate() override;
    void OnAfterUpdate() override;

protected:
    void OnWake() override;

    virtual void CheckAttack() {}  // every frame while an opponent is near
    // Whether an action may start now, with somebody within reach. Without one it goes back to `otherwise`.
    bool BeginAttack(ENEMYSTATE otherwise = ENEMYSTATE::WALK);
    virtual void DoSkill_01();
    void ShowCast();  // the call and the flash before a skill
    virtual void Hit(const DamageData& hit);
    virtual void KnockBack(Vec2 force, float /*stunningTime*/) { SetForce(force.x, force.y); }

    // The beats of its clips; they go on to the BotAttack.
    virtual void OnAnim_Attack01_Bit();
    virtual void OnAnim_Attack02_Bit();
    virtual void OnAnim_Skill01_Start();
    virtual void OnAnim_Skill01_Bit();
    virtual void OnAnim_Skill01_End();
    virtual void OnAnim_Skill02_Start();
    virtual void OnAnim_Skill02_Bit();
    virtual void OnAnim_Skill02_End();

    void SetEnemyState(ENEMYSTATE state);
    void SetForce(float x, float y) { _velocityKnock = {x, y}; }
    void Flip();
    void DetectPlayer();
    void UpdateVelocity();
    virtual float WantedSpeed() const;  // ahead, in its present state
    void HandleAnimation() { anim->SetFloat("speed", std::abs(_velocity.x)); }
    void SetSpec(const FoldedSpec& folded, const ZO_MonsterLevelData& level, const ZO_Spec_Battle& spec);
    void ShowHealth();  // on its card

    ZO_BotData _botData;
    BotStats _stats;
    SkillBuffStatus _skillBuffStatus;
    // On the same object:
    BotAttack* _botAttack = nullptr;
    CheckTargetHelper* checkTarget = nullptr;
    SortingGroup* _sortingGroup = nullptr;
    SpawnItemHelper* _spawnItem = nullptr;  // few have one
    SkeletonFillUse* _hitEffect = nullptr;  // on the body
    Ref<BotStatus> _botStatus;
    Vec2 _direction{1, 0}, _velocity, _velocityKnock;
    float _velocityXSmoothing = 0, _velocityXSmoothingKnockback = 0;
    ENEMYSTATE _enemyState = ENEMYSTATE::SPAWNING;
    data_MonsterInfo::SkillEffect _botEffect{};
    int _damageState = DamageState::None;  // of the latest hit
    bool _isDead = false, _isPlaying = false, _isPlayerDetected = false;
    bool _isHunterTeam = false, _isVisibleDamage = true, _isVisibleEffect = true;
    float _size = 1;          // times that of a small fighter
    Ref<Object> _auraEffect;  // fire around the strong ones of a boss wave

private:
    bool IsOfATeam() const { return _isHunterTeam || IsHunterEnemyTeam(GetBotType()); }  // those have cards, not bars
    void TakeCard(BotStatus& card);
    void Rest();  // out of the fight, without buffs and spells
    void LoseBuffs();
    bool ComesBack();
    Routine IEShowRevive();

    // Spells and team buffs
    void EnterSkill(const DamageData& hit);
    void EndSkill();
    void ShowSpell(const Spell& spell, float seconds);
    Routine IEEnterSkill(DamageData hit);
    Routine IEBlows(DamageData hit, Spell spell);
    Routine IEEnterTeamSkill(ZO_MonsterSkillData skill);
    void DoApplyTeamBuff(bool isOn, const ZO_MonsterSkillData& skill);

    // What it wears besides its puppet
    void PlaceBody();
    float ByBuild(float small, float medium, float large) const;
    Object* SpawnAround(std::string_view effect, Object& place);
    void SpawnWhatItWears();
    void SpawnDashEffect();
    void SpawnHealthBar();
    void SpawnAuraEffect();
    void SpawnBuffEffect();
    void ShowPowerUpBuffEffect(bool isShow, std::string_view aura);
    void ShowText(std::string_view text, int damageState) const;
    void AnimDash(bool isRunning);
    void DropEffects();

    Vec2 _figureSize;       // as it is drawn at first
    Vec2 _healthBarOffset;  // from the middle of the body
    Ref<HealthBar> _healthBar;
    Ref<FxDashEffect> _fxDashEffect;
    Ref<Object> _buffEffect, _powerUpEffect, _bigBang;
};
