#pragma once
#include "engine/routines/Routine.h"
#include "foundation/utils/Singletons.h"

// Runs an action a little later, whatever happens to the caller's object or scene. The answer stops it.
class ZO_Coroutine : public MonoSingleton<ZO_Coroutine> {
    COMPONENT(ZO_Coroutine, MonoSingleton<ZO_Coroutine>)

public:
    static Routine NextUpdate(std::function<void()> action);            // two frames later
    static Routine WaitTime(std::function<void()> action, float dlay);  // real seconds, pauses included
    static Routine WaitTimeUnScale(std::function<void()> action,
                                   float dlay);  // frames' unscaled time, this frame's included

private:
    Routine IENextUpdate(std::function<void()> action);
    Routine IEWaitTime(std::function<void()> action, float dlay);
    Routine IEWaitTimeUnScale(std::function<void()> action, float dlay);
};
