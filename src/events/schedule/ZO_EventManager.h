#pragma once
#include <string>

// The live events: which of those in the title data run now.
class ZO_EventManager {
public:
    // Puts the running ones into ZO_GameData::clientEventDataList.
    static void CheckEvent();
    static int GetEventDataMainCount(const std::string& eventId);  // what the player has gathered in it
};
