#pragma once
#include "battle/combat/Bot.h"

// A giant whose health is counted by its mode, from `onTakeDamage`: hits show their numbers, but take nothing from it
// and don't move it. It stands until somebody is ahead.
class BotModeBoss : public Bot {
    COMPONENT(BotModeBoss, Bot)

public:
    void DoTakeDamage(int dealerIndex, int damagedSort, double takeDamage, int damageState) override;
    void OnUpdate() override;

protected:
    void CheckAttack() override;
    void KnockBack(Vec2, float) override {}
    virtual const char* ClipOfAttack() const { return "attack_01"; }  // of the one that has just been rolled
};
