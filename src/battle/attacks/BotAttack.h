#pragma once
#include "battle/combat/Bot.h"
#include "engine/physics/Physics.h"

// How a fighter hits: its reach, when an action may start, which one is due, and what it deals. The fighter decides to
// attack; the beat of its animation then calls an OnAnim_… here, and that one finds the targets.
//
// Everything that one attacker sends out carries the same damage record (see ZO_MonsterDamageData).
class BotAttack : public Component {
    COMPONENT(BotAttack, Component)

public:
    INNER_ENUM(AttackType, Normal, Skill, Skill02)

    // ---- set in the template
    Part<Object> checkPoint;     // where its reach begins
    Part<Object> shootingPoint;  // where blades and bullets appear
    Part<Object> castingPoint;   // where spells appear
    FIELDS(checkPoint, shootingPoint, castingPoint)

    virtual void Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData);

    // ---- the cycle of attacks
    bool CheckPlayer(Vec2 direction);  // faces that way; true when somebody is within reach
    bool AllowAction() const;          // no other action is on
    bool AllowSkil() const;            // the first skill is ready
    virtual bool AllowChargeSkil() const { return false; }
    virtual void Action(AttackType attackType);
    void OnStartWave() { _inAction = false; }
    void Die();     // the first skill's time stands still until
    void Revive();  // the fighter is back

    virtual void OnAnim_Attack01_Bit() {}
    virtual void OnAnim_Attack02_Bit() {}
    virtual void OnAnim_Skill01_Start() {}
    virtual void OnAnim_Skill01_Bit() {}
    virtual void OnAnim_Skill02_Start() {}
    virtual void OnAnim_Skill02_Bit() {}
    void OnAnim_End() { _inAction = false; }  // of any action

    // ---- what the fold of a spec sets
    void UpdateAttackPower(double attack, float penetration);
    void UpdateCriticalAttack(float chance, float damageBonus, float superChance, float superDamageBonus);
    void UpdateSkillSpec(double skillDamage, double skill02Damage, float coolTime);
    void UpdateLabData(float multiAttackBonus, float rangeUpBonus);
    void UpdateTribeAdvantage(float tribeAdvantage) { _damageData->tribeAdvantage = tribeAdvantage; }
    void UpdateSkillChance(float skillChance) { _skillCCChance = skillChance; }
    void UpdateSkillChargeCount(int chargeCount) { _passiveSkillChargeCount = chargeCount; }
    virtual void OnUpdateBattlePower() {}
    void InitSystemOption(bool isVisibleEffect) { _isVisibleEffect = isVisibleEffect; }

    float GetCoolTimeOfLevelData() const { return _skillLevelData.coolTime; }
    int damageState() const { return _damageState; }  // of the last action
    float firstSkillCooltimeBonus = 0;  // part of the first skill's time that has run when the fighter appears

protected:
    void Lock(AttackType attackType);         // no other action until its end
    void BeginAction(AttackType attackType);  // locks, and rolls for a critical hit
    double DamageOf(AttackType attackType) const;
    void ClearCritical() { _damageState &= ~(DamageState::Critical | DamageState::SuperCritical); }

    // Whoever stands within so many times the reach, nearest first, at most six. Good until the next cast.
    std::span<const Hit> Cast(float reach);
    Bot* CastFirst(float reach);
    static Bot* BotOf(const Hit& hit) { return hit.object ? hit.object->Find<Bot>() : nullptr; }

    // A hit of this strength, with the flags of the last action.
    DamageData MakeHit(double damage, float knockBack = 0);
    // On the player's side a lucky blow is followed by four more.
    void AddMultiAttack(DamageData& hit) const;
    // The damage travels with the bullet; without a template there is none.
    void Shoot(std::string_view bullet, const Bot& target, std::function<void()> onArrival = {});

    // An effect that faces the attacker's way; see Effects.h.
    Object* Show(std::string_view templateName, Vec3 position, float seconds) const;

    const data_MonsterInfo& Row() const { return *_monsterInfo; }

    int _targetLayer = 0, _ourTeamLayer = 0;  // masks
    float _radiusCheck = 1;
    float _criticalChance = 0.05f, _criticalDamageBonus = 2, _superCriticalChance = 0.05f,
          _superCriticalDamageBonus = 2;
    double _attackPower = 20, _skillDamage = 0, _skill02Damage = 0;
    double _dealDamage = 0;  // of the last action

    int _damageState = DamageState::None;
    float _skillCoolTime = 20, _skillCCChance = 0;
    double _lastSkill = -999, _lastAction = -999, _remainTime = 0;
    bool _inAction = false, _isVisibleEffect = true, _isHunterTeam = false;
    int _maxChargeCount = 0, _passiveSkillChargeCount = 0;
    float _addDetectDistance = 0, _multiAttackBonus = 0;
    Vec2 _direction{1, 0};
    BotType _botType{};
    const data_MonsterInfo* _monsterInfo = nullptr;
    const std::shared_ptr<ZO_MonsterDamageData> _damageData = std::make_shared<ZO_MonsterDamageData>();
    ZO_SkillLevelData _skillLevelData;

private:
    std::array<Hit, 6> _hits;
};
