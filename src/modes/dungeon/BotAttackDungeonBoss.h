#pragma once
#include "modes/frame/BotAttackModeBoss.h"

// A guardian's skill is no stronger than its blow, but it reaches everybody.
class BotAttackDungeonBoss : public BotAttackModeBoss {
    COMPONENT(BotAttackDungeonBoss, BotAttackModeBoss)

public:
    void Action(AttackType attackType) override;
    void OnAnim_Skill01_Bit() override;
};
