/*
 * Drives a fighter through its life: Init fills it from the tables, the two updates walk it and
 * let it attack, and Rest takes it out of the fight. Each frame OnUpdate looks for a target and
 * chooses between walking and running; OnAfterUpdate then turns the state into speed, moves the
 * object and gives CheckAttack its turn. CheckAttack is left to derived classes, which go through
 * BeginAttack, while the clips' beats come back through the OnAnim methods to BotAttack.
 * _isPlaying gates movement and attacks, and _enemyState decides which of the two updates'
 * branches run. StopBot, Clear and Die share Rest; Revive undoes it.
 */
#include "battle/combat/Bot.h"

#include "battle/attacks/BotAttack.h"
#include "battle/combat/BotAnimationEvent.h"
#include "battle/combat/Damage.h"
#include "battle/combat/SpawnItemHelper.h"
#include "battle/combat/Spell.h"
#include "battle/scenery/effects/SkeletonFillUse.h"
#include "engine/platform/Platform.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"

using SkillEffect = data_MonsterInfo::SkillEffect;
using TeamRole = data_MonsterInfo::TeamRole;

void Bot::OnWake() {
    _botAttack = &GetObject().Get<BotAttack>();
    checkTarget = &GetObject().Get<CheckTargetHelper>();
    _sortingGroup = &GetObject().Get<SortingGroup>();
    _hitEffect = &anim->GetObject().Get<SkeletonFillUse>();
    _spawnItem = GetObject().Find<SpawnItemHelper>();
    PlaceBody();
    BotAnimationEvent& events = anim->GetObject().Get<BotAnimationEvent>();
    // Beats go through the fighter's own virtual methods, so a derived class can add to them. The
    // lambdas hold a bare `this`, so the body must not play clips after the fighter is gone.
    events.onAnim_Attack01_Bit = [this] { OnAnim_Attack01_Bit(); };
    events.onAnim_Attack01_End = [this] { _botAttack->OnAnim_End(); };
    events.onAnim_Attack02_Bit = [this] { OnAnim_Attack02_Bit(); };
    events.onAnim_Attack02_End = [this] { _botAttack->OnAnim_End(); };
    events.onAnim_Skill01_Start = [this] { OnAnim_Skill01_Start(); };
    events.onAnim_Skill01_Bit = [this] { OnAnim_Skill01_Bit(); };
    events.onAnim_Skill01_End = [this] { OnAnim_Skill01_End(); };
    events.onAnim_Skill02_Start = [this] { OnAnim_Skill02_Start(); };
    events.onAnim_Skill02_Bit = [this] { OnAnim_Skill02_Bit(); };
    events.onAnim_Skill02_End = [this] { OnAnim_Skill02_End(); };
}

void Bot::Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData, const ZO_Spec_Battle*,
               const ZO_BotSpecData*, BotStatus* botStatus) {
    const data_MonsterInfo& row = *botData.monsterInfo;
    _botData = botData;
    _isHunterTeam = IsHunterTeam(botData.botType);
    _botStatus = nullptr;
    _auraEffect = nullptr;
    _botEffect = SkillEffect::No;
    _skillBuffStatus.Reset();
    // Set directly rather than through SetEnemyState: the call with WALK at the end must be a real
    // change, or a fighter reused while walking would keep its old walk_speed.
    _enemyState = ENEMYSTATE::SPAWNING;
    _velocity = _velocityKnock = {};
    _velocityXSmoothing = _velocityXSmoothingKnockback = 0;

    _stats = {};
    _stats.maxHealth = _stats.currentHealth = levelData.hpPoint;
    _stats.defense = levelData.defensePoint;
    _stats.ccRegister = row.ccRegister;
    _stats.moveSpeed = row.speed;
    _stats.dashSpeed = Tables().constData.baseRunSpeed;

    SetDrawnSize(1);
    const bool isPet = botData.botType == BotType::Pet;
    checkTarget->Init(botData.botType, row, botData.addDetectDistance);
    anim->speed = 1;
    anim->SetBool("isDead", false);
    anim->SetFloat("attack_speed", 1);
    anim->SetFloat("skill_speed", 1);
    if (isPet) anim->SetFloat("offset", Platform::Get().random.Float());
    _botAttack->Init(botData, levelData);

    // Must follow _botAttack->Init, because TakeCard reads firstSkillCooltimeBonus from it.
    if (botStatus && IsOfATeam()) TakeCard(*botStatus);
    SpawnWhatItWears();

    const int side = _isHunterTeam ? Layers::Player : Layers::Enemy;
    GetObject().layer = isPet ? Layers::Pet : side;
    // A pooled object may still be turned from its last life, so the direction is first read from
    // the object and then flipped together with it. An enemy left facing right starts with 1 and
    // ends with -1.
    _direction = {isFacingRight() ? 1.f : -1.f, 0};
    if (isFacingRight() != _isHunterTeam) Flip();
    UpdateSystemOption();
    _isPlayerDetected = false;
    _isPlaying = true;
    _isDead = false;
    SetEnemyState(ENEMYSTATE::WALK);
}

void Bot::TakeCard(BotStatus& card) {
    const data_MonsterInfo& row = *monsterInfo();
    _botStatus = card;
    card.UpdateData(row);
    // The bonus is a fraction of the cooldown: 10 with a bonus of 0.3 puts 7 on the card.
    if (row.skillCoolTime != 0)
        card.UpdateSkillTime(row.skillCoolTime - row.skillCoolTime * _botAttack->firstSkillCooltimeBonus);
}

// ---- walking

void Bot::Flip() {
    _direction = -_direction;
    GetObject().SetTurned(!GetObject().IsTurned());
}

void Bot::SetEnemyState(ENEMYSTATE state) {
    // Makes repeated requests free, so OnUpdate can ask for RUN every frame without touching the
    // animator.
    if (state == _enemyState) return;
    if (state == ENEMYSTATE::WALK) anim->SetFloat("walk_speed", monsterInfo()->walkAni);
    if (state == ENEMYSTATE::RUN) anim->SetFloat("walk_speed", monsterInfo()->dashAni);
    AnimDash(state == ENEMYSTATE::RUN);
    _enemyState = state;
}

void Bot::OnUpdate() {
    HandleAnimation();
    if (_enemyState != ENEMYSTATE::WALK && _enemyState != ENEMYSTATE::RUN) {
        // Stops walking at once instead of sliding into the blow; a push lives in _velocityKnock
        // and goes on. _isPlayerDetected also stays as it was, which keeps CheckAttack coming
        // during an attack.
        _velocity.x = 0;
    } else if (checkTarget->CheckTarget(_direction)) {
        DetectPlayer();
    } else {
        _isPlayerDetected = false;
        if (_isHunterTeam) SetEnemyState(ENEMYSTATE::RUN);
    }
}

void Bot::DetectPlayer() {
    // Only the first frame of a meeting counts; the flag falls again when the target is lost or a
    // wave starts.
    if (_isPlayerDetected) return;
    _isPlayerDetected = true;
    if (_isHunterTeam) GamePlayHub::RaiseGameplayEvent(GameplayEventType::RunEffect);
    SetEnemyState(ENEMYSTATE::WALK);
}

// Smooth, and still in the end.
static void Approach(float& speed, float target, float& smoothing, float seconds) {
    speed = SmoothDamp(speed, target, smoothing, seconds, Time::delta);
    // Snapping to the target lets the comparisons in UpdateVelocity and OnAfterUpdate come to
    // rest. The smoothing is tested too, so that a speed merely passing the target isn't cut
    // short.
    if (std::abs(speed - target) < 0.001f && std::abs(smoothing) < 0.01f) {
        speed = target;
        smoothing = 0;
    }
}

float Bot::WantedSpeed() const {
    // A holding spell outranks the state. Otherwise running adds both speeds: 2 and 3 give 5.
    if (Spell::Of(_botEffect).holds) return 0;
    if (_enemyState == ENEMYSTATE::RUN) return _stats.moveSpeed + _stats.dashSpeed;
    return _enemyState == ENEMYSTATE::WALK ? _stats.moveSpeed : 0;
}

void Bot::UpdateVelocity() {
    const float target = _direction.x * WantedSpeed();
    // OnUpdate has already zeroed the speed in these states, so leftover smoothing would leak into
    // the next walk. A fighter held while walking keeps it and slows down gradually.
    if (target == 0 && _enemyState != ENEMYSTATE::WALK && _enemyState != ENEMYSTATE::RUN) _velocityXSmoothing = 0;
    if (_velocity.x != target) Approach(_velocity.x, target, _velocityXSmoothing, 0.1f);
    if (_velocityKnock.x != 0) Approach(_velocityKnock.x, 0, _velocityXSmoothingKnockback, 0.15f);
}

void Bot::OnAfterUpdate() {
    if (!_isPlaying) {
        _velocity = {};
        return;
    }
    UpdateVelocity();
    if (const Vec2 speed = _velocity + _velocityKnock; speed != Vec2{})
        GetObject().SetPosition(Position() + Vec3(speed * Time::delta));
    // Comes after the move, so reach is judged from the new position.
    if (_isPlayerDetected && !Spell::Of(_botEffect).disarms) CheckAttack();
}

bool Bot::BeginAttack(ENEMYSTATE otherwise) {
    if (!_botAttack->AllowAction()) return false;
    if (_botAttack->CheckPlayer(_direction)) {
        SetEnemyState(ENEMYSTATE::ATTACK);
        return true;
    }
    // With nobody in reach, a finished action must hand the state back: OnUpdate searches for
    // targets only in WALK or RUN, and the fighter would otherwise stand still. While AllowAction
    // refuses, the state is left alone.
    if (_enemyState == ENEMYSTATE::ATTACK || _enemyState == ENEMYSTATE::SKILL) SetEnemyState(otherwise);
    return false;
}

void Bot::DoSkill_01() {
    ShowCast();
    SetEnemyState(ENEMYSTATE::SKILL);
    _botAttack->Action(BotAttack::AttackType::Skill);
    if (_botStatus) _botStatus->UpdateSkillTime(-1);
    anim->SetTrigger("skill_01");
}

// ---- life

void Bot::StartWave() {
    anim->SetTrigger("action_off");
    // Forgetting the old opponent lets DetectPlayer react afresh in the new wave.
    _isPlayerDetected = false;
    if (_isHunterTeam) SetEnemyState(ENEMYSTATE::RUN);
    if (ZO_GamePlay::gameMode == ZO_GamePlay::GameMode::StoryStage) _botAttack->OnStartWave();
}

// isReviveBonus is left out on purpose: it marks a used second life, and Revive and Rest decide
// when to clear it.
void Bot::LoseBuffs() {
    _skillBuffStatus.Reset();
    _stats.evadeChance = _stats.blockChance = 0;
    _stats.reviveChance = _stats.shieldBonus = _stats.hpVampBonus = _stats.advantagePower = 0;
    _stats.isInvincible = _stats.isShield = false;
}

void Bot::Revive(float hpPercentage, bool isReviveBonus) {
    // Read before anything below changes the state. A stopped fighter is in DEATH without _isDead,
    // hence both tests.
    const bool wasOut = _isDead || _enemyState == ENEMYSTATE::DEATH;
    _isPlaying = true;
    EndSkill();
    LoseBuffs();
    // Sets the health rather than adding to it: 0.5 of a maximum of 200 gives 100, whatever was
    // left before.
    _stats.currentHealth = _stats.maxHealth * hpPercentage;
    // The second life keeps the mark set by ComesBack, so it can't be granted again; any other
    // revival clears it.
    if (isReviveBonus)
        _isPlayerDetected = true;
    else
        _stats.isReviveBonus = false;
    if (wasOut) {
        CancelAllDelayed();
        StopRoutines();
        ShowPowerUpBuffEffect(false, "");
        anim->SetTrigger("action_off");
        anim->SetBool("isDead", false);
        if (_isHunterTeam) SpawnBuffEffect();
        _botAttack->Revive();
        _isDead = false;
        SetEnemyState(ENEMYSTATE::WALK);
    }
    if (_botStatus) _botStatus->Revive(hpPercentage);
}

// Out of the fight: no buffs, no spells, nothing pending.
void Bot::Rest() {
    // Rest may run twice, as when Clear follows Die. _isPlaying is still true only the first time,
    // so BotAttack hears of the end once.
    if (_isPlaying) _botAttack->Die();
    _isPlayerDetected = _isPlaying = false;
    LoseBuffs();
    EndSkill();
    _stats.isReviveBonus = false;
    // A trigger set but not yet used would otherwise start its clip later, perhaps after a
    // revival.
    for (const char* action : {"attack_01", "attack_02", "skill_01", "skill_02"}) anim->ResetTrigger(action);
    CancelAllDelayed();
    StopRoutines();
    SetEnemyState(ENEMYSTATE::DEATH);
    _hitEffect->DoReset();
    DropEffects();
}

void Bot::StopBot() {
    onReceiveDamageNotify = nullptr;
    Rest();
}

void Bot::Clear() {
    StopBot();
    if (_healthBar) Pool::Despawn(_healthBar->GetObject());
    _botStatus = nullptr;
}

static float HealthOfSecondLife(TeamRole role) {
    switch (role) {
        case TeamRole::RangeDealer: return Tables().constData.monsterRevive_Range;
        case TeamRole::MeleeDealer: return Tables().constData.monsterRevive_Melee;
        default: return 0;
    }
}

// What the laboratory has found out may bring a monster back, once a life.
bool Bot::ComesBack() {
    // The tests run from left to right, so the random draw is made only for the hunter's team and
    // only while the second life is unused.
    if (!_isHunterTeam || _stats.isReviveBonus || !(_stats.reviveChance > DrawChance(Platform::Get().random)))
        return false;
    _stats.isReviveBonus = true;
    Revive(HealthOfSecondLife(monsterInfo()->teamRole), true);
    IEShowRevive();
    return true;
}

// A second call does nothing, and a fighter that comes back returns before any notice is sent. The
// notice is emptied as it is used, so it has to be set again for another life.
void Bot::Die() {
    if (_isDead || ComesBack()) return;
    Rest();
    if (_botStatus) _botStatus->SetAsDie();
    // The notice may clear this fighter and start the next wave.
    if (const auto notify = std::exchange(onDeadNotify, nullptr)) notify(*this);
    // Set after the notice, so its receiver still sees isDead() false, though isPlaying() is
    // already false.
    _isDead = true;
    if (_healthBar) Pool::Despawn(_healthBar->GetObject());
    if (_spawnItem && _spawnItem->spawnWhenDie) _spawnItem->Spawn();
    anim->SetBool("isDead", true);
}

// ---- the beats of its clips

void Bot::OnAnim_Attack01_Bit() { _botAttack->OnAnim_Attack01_Bit(); }
void Bot::OnAnim_Attack02_Bit() { _botAttack->OnAnim_Attack02_Bit(); }
void Bot::OnAnim_Skill01_Start() { _botAttack->OnAnim_Skill01_Start(); }
void Bot::OnAnim_Skill01_Bit() { _botAttack->OnAnim_Skill01_Bit(); }
void Bot::OnAnim_Skill02_Start() { _botAttack->OnAnim_Skill02_Start(); }
void Bot::OnAnim_Skill02_Bit() { _botAttack->OnAnim_Skill02_Bit(); }
void Bot::OnAnim_Skill02_End() { _botAttack->OnAnim_End(); }
void Bot::OnAnim_Skill01_End() {
    _botAttack->OnAnim_End();
    // BotBoss hides the aura when this skill starts; here it returns.
    if (_auraEffect) _auraEffect->SetActive(true);
}
