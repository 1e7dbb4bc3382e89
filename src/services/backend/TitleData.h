#pragma once
#include "engine/data/Json.h"
#include "records/Calendar.h"
#include "records/title/ZO_GameContents.h"
#include "services/BackendService.h"
#include "services/backend/Database.h"

// What the operators decide for all players, one JSON file a key. Files are read when they are asked for,
// so a change counts at once; while one is missing or can't be read, what stood there before holds.
//
// Events come back: a row of the event list with "repeatDays" is moved on to its current run, and "{ReachEvent1}" in
// the events' products stands for the number of that event's run, so that what it sells and pays can be had anew.
class TitleData {
public:
    TitleData(Database& db, std::string folder, const std::function<Ticks()>& utc)
        : _db(db), _folder(std::move(folder)), _utc(utc) {}

    DataMap Get(const std::vector<std::string>& keys) const;
    // Newest first. An item whose "coupon" is among those redeemed is left out.
    std::vector<NewsItem> News(int count, const std::set<std::string>& redeemed = {}) const;

    // As records; a missing file gives a default record.
    template <class Data>
    Data Read(const std::string& key) const {
        Data data{};
        FromJson(Text(key), data);
        return data;
    }
    // Whoever asked in time gets it: a line is slow, a store's sheet open.
    static constexpr Ticks kOnTheWay = 10 * kTicksPerMinute;
    // So does whoever was told that their gift comes with the line: that may be dead for hours.
    static constexpr Ticks kOnADeadLine = 3 * kTicksPerHour;
    int64_t EventRun(const std::string& eventId, Ticks at) const;
    // The event of that type, or with that id, that is on now, grace days included.
    std::optional<ZO_EventData> FindRunning(const std::string& name) const;

private:
    std::string Text(const std::string& key) const;
    std::string File(const std::string& name) const;
    std::map<std::string, int64_t> EventRuns(Ticks at) const;

    Database& _db;
    std::string _folder;
    const std::function<Ticks()>& _utc;
};
