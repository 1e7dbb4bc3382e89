#pragma once
#include "gamedata/EventBaseInfo.h"

struct ZO_EventData;
struct ZO_PlayerEventData;

// The live events: which of those in the title data run now, and what the player has counted in them. Every check
// moves the lists, so keep nothing that is found here.
class ZO_EventManager {
public:
    using Type = data_EventInfo::Type;

    // ---- the schedule

    static void Reset();  // whenever the title data has been read: an unknown id runs without counters
    static bool ContainDicZoEventInfoType(const std::string& eventId) { return _dicZoEventInfoType.contains(eventId); }
    static Type GetValueDicZoEventInfoType(const std::string& eventId);

    // Puts the running ones into ZO_GameData::clientEventDataList, and makes and removes their records.
    static void CheckEvent();
    static const ZO_EventData* FindZoEventInfo(const std::string& eventId);
    static std::string GetEventUrl(const std::string& eventId);  // in the player's language
    static std::string GetEventUrlByType(Type type);
    static std::string GetRecentEvent();  // the id of the one that the main screen advertises; may be empty

    // A day that has begun counts: 30 hours are two days.
    static int DaysLeft(const ZO_EventData& event, int graceDays = 0);

    // ---- the player's counters (ZO_EventManager_Counters.cpp). Whoever changes one saves it.

    static void SetCreateAndDestroyEvent();
    // Those of the attendance pass are this month's.
    static ZO_PlayerEventData* FindPlayerEventData(const ZO_ClientEventData& event);
    static ZO_PlayerEventData* FindPlayerEventData(Type type);  // none while no such event runs
    static std::string_view KeyOfRecord(std::string_view eventId);
    static int GetEventDataMainCount(const std::string& eventId);  // what the player has gathered in it
    static int GetEventDataMainCount(Type type);
    static int GetEventDataSubCount(Type type);
    static void AddEventCount(int amount, const ZO_ClientEventData& event);
    static void AddSubEventCount(int amount, const ZO_ClientEventData& event);
    static bool SpendEventData(int amount, const ZO_ClientEventData& event);
    static EventBaseInfo* FindBaseEventInfo(Type type);

    // ---- the total of all players (ZO_EventManager_Statistics.cpp); the player notices none of it

    static void FlushData();  // every few seconds; sends and reads what is due
    static void FlushDataForce();

private:
    static void UploadCounters();
    static void SetCreateEvent();
    static void SetRemoveEvent();
    static bool CreatePlayerEventData(const ZO_ClientEventData& event);
    static void TurnToRun(const ZO_EventData& event);
    static void CreateBaseEvent(const ZO_ClientEventData& event);
    static void RemoveEventBaseInfo(const std::string& eventId);

    static void WriteData(const EventBaseInfo& info);
    static void ReadData(const EventBaseInfo& info);

    static inline std::map<std::string, Type> _dicZoEventInfoType;
};
