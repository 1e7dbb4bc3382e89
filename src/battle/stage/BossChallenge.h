#pragma once
#include "engine/scene/Component.h"

// Takes the player from any stage of a block of ten to its boss.
class BossChallenge : public Component {
    COMPONENT(BossChallenge, Component)

public:
    bool UpdateStageInfo();  // whether there is a boss to go to
    bool isOn() const { return _isOn; }
    void OnCliackChallangeStage();
    HANDLERS(OnCliackChallangeStage)

private:
    bool _isOn = false;
};
