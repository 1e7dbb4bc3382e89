#pragma once
#include "battle/attacks/BotAttack.h"

// How boss-grade monsters hit: a blow on the first one in front, or a bullet each time, and a skill whose reach grows
// with its force and which may cast a spell. The second skill is the same with half the strength and no spell.
class BotAttackBoss : public BotAttack {
    COMPONENT(BotAttackBoss, BotAttack)

public:
    void Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData) override;
    void OnAnim_Attack01_Bit() override;
    void OnAnim_Attack02_Bit() override;
    void OnAnim_Skill01_Bit() override;
    void OnAnim_Skill02_Bit() override;

private:
    void CastSkill(const ZO_MonsterSkillData& skill);
    void ShowSkill(std::span<const Hit> hits) const;
    Vec3 ExplosionPlace(std::span<const Hit> hits) const;
};
