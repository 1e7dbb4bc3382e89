#pragma once
#include "battle/combat/BotMonster.h"

// A boss-grade monster: its weapon decides how it attacks, and one of rating U has a second skill that comes by chance.
class BotBoss : public BotMonster {
    COMPONENT(BotBoss, BotMonster)

protected:
    void CheckAttack() override;
    void OnAnim_Skill01_Start() override;

private:
    void DoNormalAttack();
    void DoSkill_02();
};
