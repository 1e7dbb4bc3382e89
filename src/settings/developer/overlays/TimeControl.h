#pragma once
#include "engine/scene/Component.h"

// Three buttons for the speed of the game. Their canvas, the parent, stays through all scenes.
class TimeControl : public Component {
    COMPONENT(TimeControl, Component)

public:
    HANDLERS(OnClickTimeScale)

    void OnStart() override;

private:
    void OnClickTimeScale(int scale) { Time::scale = float(scale); }
};
