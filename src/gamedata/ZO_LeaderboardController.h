#pragma once
#include <functional>
#include <map>
#include <string>

#include "records/Calendar.h"
#include "services/BackendService.h"

// The player's own places on the rankings, and when each ranking may be asked for again.
class ZO_LeaderboardController {
public:
    using OnEntry = std::function<void(const LeaderboardEntry*)>;

    // Answers from what is known, or after asking when the player's score has changed and the last answer is old
    // enough.
    void GetMyRankInfo(const std::string& key, OnEntry callback = {});
    // Until the backend has answered, far behind everybody.
    const LeaderboardEntry& GetMyEntry(const std::string& key);
    void ForgetMyEntry(const std::string& key) { _myEntries.erase(key); }  // the ranking has begun anew
    int GetMyStageRanking();                                               // from 1 on

    // `mine` is the player's own entry, otherwise the list of the best.
    void UpdateNextUpdateTime(bool mine, const std::string& key);
    Ticks GetNextUpdateTime(bool mine, const std::string& key) const;  // 0: at once
    void ResetUpdateInfo(const std::string& key);

private:
    std::map<std::string, LeaderboardEntry> _myEntries;
    std::map<std::pair<std::string, bool>, Ticks> _nextUpdates;
};
