/*
 * Keeps a few pages of daily and weekly progress in the local data and copies them to and from the
 * live player data. NoteToday writes the live counts to the page of the present day, and
 * TakeUpToday brings them back where the live records are stamped with another day or week.
 * PutClockRight joins the two around a change of the server clock, and also moves times and stamps
 * that the old clock had set. Changes to battle and attendance data are flagged in the reserve
 * packet.
 */
#include "gamedata/DayBook.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/ZO_Constants.h"

static int64_t PresentDay() { return ServerClock::Now() / kTicksPerDay; }

// The last one that was played comes last.
static ZO_LocalDay& TurnToPage(std::vector<ZO_LocalDay>& pages, int64_t day) {
    constexpr size_t kMostPages = 5;
    const auto found = std::ranges::find(pages, day, &ZO_LocalDay::day);
    if (found != pages.end()) {
        // Moves the found page to the end and keeps the order of the others: turning to 3 in 3, 4,
        // 5 gives 4, 5, 3.
        std::rotate(found, found + 1, pages.end());
        return pages.back();
    }
    // The front page is the one left unused for longest, so it makes room for the sixth.
    if (pages.size() == kMostPages) pages.erase(pages.begin());
    return pages.emplace_back(ZO_LocalDay{.day = day});
}

void DayBook::NoteToday() {
    if (ZO_GamePlay::firstEnter) return;  // what was read may be of another day
    const Calendar today = ServerClock::Today();
    const ZO_WorldBossBattleData& boss = ZO_PlayerData::battleData.worldBossData;
    const ZO_TribeTowerData& tower = ZO_PlayerData::battleData.tribeTowerData;
    ZO_LocalDay& page = TurnToPage(ZO_PlayerData::localData.days, PresentDay());
    // Live records are copied only if they are stamped with today; otherwise the page keeps what
    // it had, rather than take in another day's counts.
    if (ZO_PlayerData::missionData.dayOffset == today.dayOfYear)
        page.missions = ZO_PlayerData::missionData.dailyMissions;
    if (boss.dayOffset == today.dayOfYear) {
        page.bossBattles = boss.battleCount;
        page.bossDifficult = boss.difficult;
    }
    if (tower.week == today.isoWeek) page.tower = tower;
}

void DayBook::TakeUpToday() {
    const Calendar today = ServerClock::Today();
    ZO_MissionData& missions = ZO_PlayerData::missionData;
    ZO_WorldBossBattleData& boss = ZO_PlayerData::battleData.worldBossData;
    ZO_TribeTowerData& tower = ZO_PlayerData::battleData.tribeTowerData;
    // Settled before the loop, so that among several pages of this week the one played last wins,
    // even after an earlier page has set the tower's week.
    const bool hasNewWeek = tower.week != today.isoWeek;
    for (const ZO_LocalDay& page : ZO_PlayerData::localData.days) {
        constexpr int kDaysOfWeek = 7;  // the first day of all was a Monday
        // Whole division groups the days by sevens, 7 to 13 being one week. The ISO week number
        // alone would also match another year's.
        const bool isThisWeek = page.day / kDaysOfWeek == PresentDay() / kDaysOfWeek;
        if (hasNewWeek && isThisWeek && page.tower.week == today.isoWeek) {
            tower = page.tower;
            ZO_PlayerData::reservePacket.battleData = true;
        }
        // The tower may come from any page of this week, but missions and boss battles only from
        // today's.
        if (page.day != PresentDay()) continue;
        if (missions.dayOffset != today.dayOfYear && !page.missions.empty()) {
            missions.dailyMissions = page.missions;
            missions.dayOffset = today.dayOfYear;
        }
        // A page with no boss battles is taken as well: it sets the count to 0 and stamps it with
        // today.
        if (boss.dayOffset != today.dayOfYear) {
            boss.battleCount = page.bossBattles;
            boss.difficult = page.bossDifficult;
            boss.dayOffset = today.dayOfYear;
            ZO_PlayerData::gamePlayData.ClearPlayRecord(ZO_PlayRecord::GotBossBattleBack);  // another day's
            ZO_PlayerData::reservePacket.battleData = true;
        }
    }
}

void DayBook::TakeBattleFrom(int64_t day) {
    const auto page = std::ranges::find(ZO_PlayerData::localData.days, day, &ZO_LocalDay::day);
    int& today = ZO_PlayerData::battleData.worldBossData.battleCount;
    // A battle moves only from a day ahead that has one to give, and only while today has none: 2
    // there and 0 today become 1 and 1.
    if (day <= PresentDay() || page == ZO_PlayerData::localData.days.end() || page->bossBattles == 0 || today > 0)
        return;
    --page->bossBattles;
    ++today;
    ZO_PlayerData::reservePacket.battleData = true;
}

// A party that was sent by a clock that was ahead would be away for as much longer.
static void CallPartiesEarlier(Ticks ahead) {
    // Taken off the end, this gives the moment of departure. A party sent 3 hours from now by a
    // clock 5 hours ahead then counts as sent 2 hours ago.
    constexpr Ticks kDuration = ZO_Constants::SEARCH_CLEAR_TIME * kTicksPerHour;
    for (ZO_SearchData& search : ZO_PlayerData::gamePlayData.adventureData.searchDataList)
        if (search.endTick - kDuration > ServerClock::Now()) search.endTick -= ahead;
}

// The page of stamps opens by itself. What a clock that was ahead has stamped would be refused on its real day.
static void CountStampsForToday(int shown) {
    ZO_AttendationData& stamps = ZO_PlayerData::attendationData;
    ZO_PlayerEventData* event = ZO_EventManager::FindPlayerEventData(ZO_EventManager::Type::Event7);
    for (int* last : {&stamps.lastMainAttendDay, &stamps.lastsubAttendDay, event ? &event->subCount : nullptr})
        if (last && *last == shown) *last = ServerClock::Today().dayOfYear;
    ZO_PlayerData::reservePacket.attendation = true;
}

void DayBook::PutClockRight(Ticks now) {
    // Must come before the clock is set, because the page is chosen by the day that the old clock
    // shows.
    NoteToday();
    const Ticks shown = ServerClock::Now();
    const int dayShown = ServerClock::Today().dayOfYear;
    ServerClock::Set(now);
    CallPartiesEarlier(std::max<Ticks>(0, shown - ServerClock::Now()));
    if (shown > ServerClock::Now()) CountStampsForToday(dayShown);
    ServerClock::NoteStart();
    // Another year's day may have the same number.
    ZO_PlayerData::missionData.dayOffset = 0;
    // On an unchanged day the live boss count stays, and TakeUpToday doesn't clear the record of a
    // battle that was given back.
    if (shown / kTicksPerDay != PresentDay()) ZO_PlayerData::battleData.worldBossData.dayOffset = 0;
    ZO_PlayerData::battleData.tribeTowerData.week = 0;
    TakeUpToday();
    ZO_GamePlay::CheckTitleDataDayCount();
    ZO_CloudScript::ResetLimitedData();  // brings back what the wallet has forgotten meanwhile
}
