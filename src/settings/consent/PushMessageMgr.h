#pragma once
#include <functional>
#include <string>

// Whether the game may send notices to the device.
class PushMessageMgr {
public:
    // The sign-in has a step for this question and passes its next one, which runs at once. Without one, a player who
    // has never answered is asked: once the first reward for time away has shown what a notice is good for.
    static void DoCheckPushAgrement(std::function<void()> callback = {});

    // What a choice is confirmed with, such as "Notice/str_OptionPushOn": it names the day and the game.
    static std::string Confirmation(const char* alias);
};
