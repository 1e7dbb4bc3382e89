#pragma once
#include <string>

struct ZO_ClientEventData;
struct ZO_PlayerEventData;

// The live events: which of those in the title data run now.
class ZO_EventManager {
public:
    // Puts the running ones into ZO_GameData::clientEventDataList.
    static void CheckEvent();
    // The player's counters of an event; those of the attendance pass are this month's. Don't keep them: the list
    // moves.
    static ZO_PlayerEventData* FindPlayerEventData(const ZO_ClientEventData& event);
    static std::string KeyOfRecord(const std::string& eventId);
    static int GetEventDataMainCount(const std::string& eventId);  // what the player has gathered in it
};
