#pragma once
#include "engine/view/ParticleEffect.h"
#include "modes/frame/BotModeBoss.h"

// The world boss. It waits until it is hit, and fights at level 1 until its mode first raises its rage.
class BotWorldBoss : public BotModeBoss {
    COMPONENT(BotWorldBoss, BotModeBoss)

public:
    Part<ParticleEffect> _fury;  // burns from the first rage on
    Part<Object> _outburst;      // at each step
    FIELDS(_fury, _outburst)

    void Init(const ZO_BotData& botData, const ZO_MonsterLevelData& levelData, const ZO_Spec_Battle* battleSpec,
              const ZO_BotSpecData* botSpec, BotStatus* botStatus) override;
    void UpdateRageLevel(int rageLevel);
    void OnUpdateBattleSpec() override;
    void DoTakeDamage(int dealerIndex, int damagedSort, double takeDamage, int damageState) override;

protected:
    const char* ClipOfAttack() const override;

private:
    void UpdateDataBattleSpec();
    void ShowRage();

    int _rageLevel = 1;
    int _outbursts = 0;
};
