#pragma once
#include "battle/attacks/BotAttack.h"
#include "records/tables/Hunter.h"

// The hunter's sword: a swing through everybody in front, a wave of power, and a sword that flies by itself once enough
// blows have charged it.
class BotAttackHunter : public BotAttack {
    COMPONENT(BotAttackHunter, BotAttack)

public:
    Part<Object> _shootingPoint02;  // of the critical swing
    FIELDS(_shootingPoint02)

    void SetHunterInfo(data_CostumeInfo::Gender gender) { _gender = gender; }

    bool AllowChargeSkil() const override { return _maxChargeCount < _passiveSkillChargeCount; }
    void Action(AttackType attackType) override;
    void OnAnim_Attack01_Bit() override;
    void OnAnim_Attack02_Bit() override;
    void OnAnim_Skill01_Bit() override;
    void OnAnim_Skill02_Bit() override;

private:
    std::optional<Vec3> Swing();  // where the first target was hit

    data_CostumeInfo::Gender _gender{};
};
