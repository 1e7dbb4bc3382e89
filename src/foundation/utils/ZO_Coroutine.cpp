/*
 * Runs actions later as routines of the one persistent component: the static functions check that
 * there is something to run and someone to run it, then the members wait and call it.
 */
#include "foundation/utils/ZO_Coroutine.h"

Routine ZO_Coroutine::NextUpdate(std::function<void()> action) {
    // With an empty action, or once Instance is none, the answer is an empty Routine and nothing
    // is run.
    return action && Instance() ? Instance()->IENextUpdate(std::move(action)) : Routine();
}
Routine ZO_Coroutine::WaitTime(std::function<void()> action, float dlay) {
    return action && Instance() ? Instance()->IEWaitTime(std::move(action), dlay) : Routine();
}
Routine ZO_Coroutine::WaitTimeUnScale(std::function<void()> action, float dlay) {
    return action && Instance() ? Instance()->IEWaitTimeUnScale(std::move(action), dlay) : Routine();
}

// The action is taken by value, so it lives in the routine's own frame during the wait.
Routine ZO_Coroutine::IENextUpdate(std::function<void()> action) {
    co_await Frames(2);
    action();
}

Routine ZO_Coroutine::IEWaitTime(std::function<void()> action, float dlay) {
    co_await RealSeconds(dlay);
    action();
}

Routine ZO_Coroutine::IEWaitTimeUnScale(std::function<void()> action, float dlay) {
    // With dlay 0.05 and frames of 0.02, remain goes 0.03, 0.01, -0.01, and the action runs in the
    // third frame. Even a dlay of 0 waits one frame.
    float remain = dlay - Time::unscaledDelta;
    co_await Frames(1);
    while (remain > 0) {
        remain -= Time::unscaledDelta;
        co_await Frames(1);
    }
    action();
}
