#pragma once
#include "settings/developer/overlays/FPSDisplay.h"

// The frame time, and cheat keys for the sample game's GlobalValue. Ctrl+R forgets everything about the device, the way
// into a guest's account included: this belongs into no scene that a player sees.
class GameMode : public FPSDisplay {
    COMPONENT(GameMode, FPSDisplay)

public:
    Vec2 resolution{1280, 720};  // whose width of view a FixedCamera keeps
    FIELDS(resolution)

    void OnUpdate() override;

private:
    static void ResetDATA();
};
