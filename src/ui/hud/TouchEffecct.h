#pragma once
#include "engine/scene/Object.h"
#include "records/GameplayEventType.h"

// Sparks under a finger that touches the screen: from the first entry into the game on, if the device's settings allow
// it.
class TouchEffecct : public Component {
    COMPONENT(TouchEffecct, Component)

public:
    Part<Object> _particle;
    FIELDS(_particle)

    void TurnOn();
    void TurnOff();

    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    void OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2);

    bool _isOn = false;
};
