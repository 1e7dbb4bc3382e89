#pragma once
#include "engine/routines/Routine.h"

// Removes its object, or only hides it, some time after each activation.
class AutoDestroy : public Component {
    COMPONENT(AutoDestroy, Component)

public:
    bool onlyDisactive = false;
    float destroyAfterTime = 3;
    FIELDS(onlyDisactive, destroyAfterTime)

    void Init(float delay) { destroyAfterTime = delay; }  // in the frame of the activation
    void OnEnable() override { IERemove(); }

private:
    Routine IERemove();
};
