/*
 * Keeps a fighter's attack state and turns it into hits. Init sets it from the monster's row and
 * level, and the Update methods then overwrite parts of it, so they belong after Init. CheckPlayer
 * sets the direction that casts, knockback and effects use; Action locks the fighter, rolls for a
 * critical hit and stores the damage, which Shoot later sends with a bullet. All hits go through
 * MakeHit, which writes to one shared damage record.
 */
#include "battle/attacks/BotAttack.h"

#include "battle/attacks/Effects.h"
#include "battle/attacks/ProjectileExplosion.h"
#include "engine/platform/Platform.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/ZO_Constants.h"

using Weapon = ZO_MonsterDamageData::WeaponType;

// The Hunter tribe goes before the weapon in the row; weapons other than Melee and Range give
// None.
static Weapon KindOfDealer(const data_MonsterInfo& row) {
    if (row.tribe == data_MonsterInfo::TribeType::Hunter) return Weapon::Hunter;
    switch (row.weaponType) {
        case data_MonsterInfo::WeaponType::Melee: return Weapon::Melee;
        case data_MonsterInfo::WeaponType::Range: return Weapon::Range;
        default: return Weapon::None;
    }
}

void BotAttack::Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData) {
    const data_MonsterInfo& row = *botData.monsterInfo;
    Random& random = Platform::Get().random;
    // Kept as a pointer, not a copy, so the row must outlive this component; Row() may only be
    // used after this.
    _monsterInfo = &row;
    _botType = botData.botType;
    _isHunterTeam = IsHunterTeam(_botType);
    _direction = {1, 0};
    const int player = Layers::Mask(Layers::Player), enemy = Layers::Mask(Layers::Enemy);
    _targetLayer = _isHunterTeam ? enemy : player;
    _ourTeamLayer = _isHunterTeam ? player : enemy;

    _attackPower = levelData.attackPoint;
    _criticalChance = 0.05f;
    _superCriticalChance = 0;
    // The bonus is a share of the attack: 100 with a skillBonus of 0.5 gives 150.
    _skillDamage = levelData.attackPoint + levelData.attackPoint * levelData.skillBonus;
    _skillCCChance = levelData.ccChance;
    _maxChargeCount = row.skillChargeCount;
    _skillCoolTime = row.skillCoolTime;
    _inAction = false;

    _damageData->tribe = row.tribe;
    _damageData->dealerIndex = botData.botSequenceId;
    _damageData->penetration = levelData.penetrationRate;
    _damageData->criticalDamageBonus = _criticalDamageBonus;
    _damageData->superCriticalDamageBonus = _superCriticalDamageBonus;
    _damageData->tribeAdvantage = 0;
    _damageData->weaponType = KindOfDealer(row);

    _multiAttackBonus = 0;
    _addDetectDistance = botData.addDetectDistance;
    // Up to 0.25 is taken off at random, so fighters of one kind don't all have the same reach.
    _radiusCheck = row.radiusCheck + _addDetectDistance - random.Float(0, 0.25f);

    // After the first moments of the game a skill is soon ready, and not everybody's at once.
    if (Time::now > 20) {
        // In Pvp both sides draw from the hunters' range, so neither starts with the readier
        // skill.
        const bool isHunterTeam = _isHunterTeam || ZO_GamePlay::gameMode == ZO_GamePlay::GameMode::Pvp;
        firstSkillCooltimeBonus = isHunterTeam ? random.Float(0.38f, 0.81f) : random.Float(0.7f, 0.92f);
    }
    // Dates the last skill back by the share that has already run. At 100 seconds, a cool time of
    // 20 and a bonus of 0.5 give 90, so 10 seconds are left. The result never goes below 0.
    _lastSkill = std::max(0.0, Time::now - _skillCoolTime * firstSkillCooltimeBonus);
}

// ---- the cycle of attacks

bool BotAttack::CheckPlayer(Vec2 direction) {
    _direction = direction;
    return !Cast(1).empty();
}

// An action that was cut short never ends; it counts as over after a while.
bool BotAttack::AllowAction() const { return !_inAction || Time::now - _lastAction > 2; }
// A cool time of 0 means that there is no such skill, not one that is always ready.
bool BotAttack::AllowSkil() const { return _skillCoolTime != 0 && Time::now - _lastSkill > _skillCoolTime; }

// Despite its name, _remainTime holds the time already run. Dying 5 seconds into a cool time of 20
// leaves 15 to wait after Revive.
void BotAttack::Die() { _remainTime = Time::now - _lastSkill; }
void BotAttack::Revive() {
    _lastSkill = Time::now - _remainTime;
    _inAction = false;
}

void BotAttack::Lock(AttackType attackType) {
    _lastAction = Time::now;
    _inAction = true;
    _damageState = DamageState::None;
    // Only the first skill restarts this clock; Skill02 leaves it alone.
    if (attackType == AttackType::Skill) _lastSkill = Time::now;
}

void BotAttack::BeginAction(AttackType attackType) {
    Lock(attackType);
    Random& random = Platform::Get().random;
    // The super roll is made only after a critical one, so chances of 0.4 and 0.5 give 0.2 super
    // and 0.2 plain criticals.
    if (random.Float() < _criticalChance)
        _damageState = random.Float() < _superCriticalChance ? DamageState::SuperCritical : DamageState::Critical;
}

double BotAttack::DamageOf(AttackType attackType) const {
    switch (attackType) {
        case AttackType::Skill: return _skillDamage;
        case AttackType::Skill02: return _skill02Damage;
        default: return _attackPower;
    }
}

void BotAttack::Action(AttackType attackType) {
    BeginAction(attackType);
    // Must follow BeginAction, which rolls for every type; here only normal attacks keep the
    // result.
    if (attackType != AttackType::Normal) ClearCritical();
    _dealDamage = DamageOf(attackType);
}

// ---- hits

std::span<const Hit> BotAttack::Cast(float reach) {
    const Vec2 start = checkPoint->Position().Flat();
    // The reach multiplies _radiusCheck: 1.5 with a radius of 4 casts 6 units. The span points
    // into _hits, which the next cast overwrites.
    return {_hits.data(), Physics::Cast(start, start + _direction * (_radiusCheck * reach), _targetLayer, _hits)};
}

Bot* BotAttack::CastFirst(float reach) {
    const std::span<const Hit> hits = Cast(reach);
    return hits.empty() ? nullptr : BotOf(hits[0]);
}

DamageData BotAttack::MakeHit(double damage, float knockBack) {
    // This is the attacker's one record, so the next call replaces the damage and state in it.
    _damageData->damage = damage;
    _damageData->damageState = _damageState;
    return {.damageData = _damageData, .knockbackForce = _direction * knockBack};
}

void BotAttack::AddMultiAttack(DamageData& hit) const {
    // A bonus of 0 never wins, as the roll must be below it.
    if (!_isHunterTeam || !(_multiAttackBonus > Platform::Get().random.Float())) return;
    // Replaces any skillData that the hit already had.
    hit.skillData = {.skillEffect = int(data_MonsterInfo::SkillEffect::MultiAttack),
                     .skillCoef = 1,
                     .skillChance = _multiAttackBonus,
                     .skillDuration = ZO_Constants::MULTI_ATTACK_DURATION};
}

Object* BotAttack::Show(std::string_view templateName, Vec3 position, float seconds) const {
    return ShowEffect(templateName, position, _direction.x < 0, seconds);
}

void BotAttack::Shoot(std::string_view bullet, const Bot& target, std::function<void()> onArrival) {
    Object* shot = SpawnEffect(bullet, shootingPoint->Position(), _direction.x < 0);
    // Without a shot onArrival isn't called either, so nothing vital may depend on it.
    if (!shot) return;
    // Aims at where the target's body is now, with the damage that the last Action stored.
    shot->Get<ProjectileExplosion>().Initialize(_targetLayer, target.bodyCenter->Position(), MakeHit(_dealDamage),
                                                _radiusCheck, _isVisibleEffect ? std::string_view(Row().hitEffect) : "",
                                                std::move(onArrival));
}

// ---- what the fold of a spec sets

void BotAttack::UpdateAttackPower(double attack, float penetration) {
    // Skill damage isn't derived from this; it changes only through UpdateSkillSpec.
    _attackPower = attack;
    _damageData->penetration = penetration;
}

void BotAttack::UpdateCriticalAttack(float chance, float damageBonus, float superChance, float superDamageBonus) {
    _criticalChance = std::min(1.f, chance);
    _superCriticalChance = std::min(1.f, superChance);
    // Kept in the field as well, because Init fills the record from there.
    _damageData->criticalDamageBonus = _criticalDamageBonus = damageBonus;
    _damageData->superCriticalDamageBonus = _superCriticalDamageBonus = superDamageBonus;
}

void BotAttack::UpdateSkillSpec(double skillDamage, double skill02Damage, float coolTime) {
    _skillDamage = skillDamage;
    _skill02Damage = skill02Damage;
    _skillCoolTime = coolTime;
}

void BotAttack::UpdateLabData(float multiAttackBonus, float rangeUpBonus) {
    _multiAttackBonus = multiAttackBonus;
    // Only the row's radius grows, not the added distance: 1 + 4 * 1.25 = 6, less the random part,
    // gives 5.75 to 6. It starts from the row each time, so repeated calls don't add up.
    _radiusCheck = _addDetectDistance + Row().radiusCheck * (1 + rangeUpBonus) - Platform::Get().random.Float(0, 0.25f);
}
