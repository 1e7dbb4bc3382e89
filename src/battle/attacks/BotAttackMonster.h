#pragma once
#include "battle/attacks/BotAttack.h"

// How monsters hit: a blow on the first one in front or a bullet, by their weapon, and one skill: a slam around, a shot
// through everybody, or a buff, which the fighter itself announces.
class BotAttackMonster : public BotAttack {
    COMPONENT(BotAttackMonster, BotAttack)

public:
    void Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData) override;
    void Action(AttackType attackType) override;
    void OnAnim_Attack01_Bit() override;
    void OnAnim_Attack02_Bit() override;
    void OnAnim_Skill01_Bit() override;

private:
    void Slam(const DamageData& hit);
    void ShootThrough(const DamageData& hit) const;
    void ShowBuff() const;
};
