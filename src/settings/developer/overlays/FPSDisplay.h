#pragma once
#include "engine/widgets/Text.h"

// Shows how long a frame takes, through all scenes. It sets the frame rate and leaves the window alone.
class FPSDisplay : public Component {
    COMPONENT(FPSDisplay, Component)

public:
    bool showInfor = true;
    int setFPS = 60;
    Part<Text> textTime, textResolution;
    FIELDS(showInfor, setFPS, textTime, textResolution)

    void OnStart() override;
    void OnUpdate() override;

private:
    float deltaTime = 0;  // smoothed
};
