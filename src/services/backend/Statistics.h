#pragma once
#include "services/backend/Accounts.h"

// Whole numbers by name for each player, and the leaderboards that they make.
//
// A leaderboard answers at once however many players it has: beside the scores it keeps how many players stand in each
// range of values, in three steps from coarse to fine, so that a place is a sum of a few numbers.
class Statistics {
public:
    Statistics(Database& db, const std::function<Ticks()>& utc) : _db(db), _utc(utc) {}

    struct Board {
        int64_t number = 0;
        bool isNew = false;
    };
    // The edition tells the runs of a statistic apart that starts anew from time to time. The last one then has ended.
    // So has one beyond the newest that another game may have begun already.
    Board Find(const std::string& titleId, const std::string& name, int64_t edition, int64_t newest);

    // An ended board keeps its scores until they are taken from it, which starts at its end: so each place stays as it
    // is.
    struct Ended {
        Board board;
        std::string name;  // with its number: "world_boss_elite/25"
        int64_t edition;
    };
    std::vector<Ended> FindEnded(const std::string& titleId);
    Board AddEnded(const std::string& titleId, const std::string& name, int64_t edition);
    struct Place {
        int64_t account;
        int place;  // 0 is the first
        int value;
    };
    std::optional<Place> FindPlace(Board, int64_t account);
    std::vector<Place> TakeLast(Board, int count);

    std::optional<int> Get(Board, int64_t account);
    void Set(Board, int64_t account, int value);

    std::vector<LeaderboardEntry> Top(Board, int start, int count);
    // Those who stand around the player, who is among them; of a board without the player the top.
    std::vector<LeaderboardEntry> Around(Board, int64_t account, int count);

private:
    struct Score {
        int value = 0;
        int64_t stamp = 0;
    };
    std::optional<Score> FindScore(Board, int64_t account);
    int PlaceOf(Board, int64_t account, const Score&);
    int CountAll(Board);
    void Count(Board, int value, int change);

    Database& _db;
    const std::function<Ticks()>& _utc;
};
