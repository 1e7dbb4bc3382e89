#pragma once
#include "battle/attacks/BotAttack.h"

// How the giants of the side modes hit: a blow on the first one in front, and a skill that reaches three times as far.
class BotAttackModeBoss : public BotAttack {
    COMPONENT(BotAttackModeBoss, BotAttack)

public:
    void OnAnim_Attack01_Bit() override { Strike(Targets::First, 0.8f); }

protected:
    enum class Targets { First, All };

    void Strike(Targets targets, float knockBackShare);
    // The sound and the damage; the show is the kind's own.
    void HitWithSkill(std::optional<ZO_MonsterSkillData> spell = {});
};
