#pragma once
#include <functional>

// Whether the game may send notices to the device. None are sent here, so nobody is asked: the sign-in's step for the
// question leads straight to the next one.
class PushMessageMgr {
public:
    static void DoCheckPushAgrement(const std::function<void()>& callback);
};
