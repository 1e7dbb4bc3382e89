#pragma once
#include "battle/combat/BotData.h"
#include "engine/scene/Object.h"

// Tells a fighter on its way whether an opponent stands ahead of it. Whether a blow then reaches is up to BotAttack.
class CheckTargetHelper : public Component {
    COMPONENT(CheckTargetHelper, Component)

public:
    void Init(BotType botType, const data_MonsterInfo& monsterInfo, float addDetectDistance);
    bool CheckTarget(Vec2 direction) const;

private:
    int _targetLayer = 0;  // a mask
    float _reach = 12;
};
