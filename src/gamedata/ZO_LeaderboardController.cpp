#include "gamedata/ZO_LeaderboardController.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "records/ZO_Constants.h"

namespace {

// The second server channel has rankings of its own, but a player sees only those of one.
std::string WithoutChannel(const std::string& key) {
    return key.ends_with("_02") ? key.substr(0, key.size() - 3) : key;
}

// How long an answer stays good; 0 for what is no ranking.
Ticks TermOf(const std::string& key) {
    if (key == "stage" || key == "world_boss_normal" || key == "world_boss_elite")
        return ZO_Constants::LEADERBOARD_RELOADTERM;
    if (key == "event01_mine" || key == "event02_mine") return ZO_Constants::LEADERBOARD_EVENT_RELOAD;
    return 0;
}

int CurrentScore(const std::string& key) {
    if (WithoutChannel(key) == "stage") return ZO_PlayerData::gamePlayData.clearStageId;
    return key.starts_with("world_boss") ? ZO_PlayerData::GetStatistics(key) : 0;
}

}  // namespace

void ZO_LeaderboardController::GetMyRankInfo(const std::string& key, OnEntry callback) {
    const int score = CurrentScore(key);
    const bool due = ServerClock::Now() >= GetNextUpdateTime(true, key);
    if (score < ZO_Constants::MIN_LEVEL_FOR_LEADERBOARD || !due || score == GetMyEntry(key).value) {
        if (callback) callback(&GetMyEntry(key));
        return;
    }
    ZO_GameData::GetLeaderboardForMyRank(key, [=, this](const LeaderboardEntry* entry) {
        const bool isOnItsWay = key.starts_with("world_boss") && (!entry || entry->value < score);
        if (!isOnItsWay) UpdateNextUpdateTime(true, key);
        if (entry) _myEntries[key] = *entry;
        if (callback) callback(entry);
    });
}

const LeaderboardEntry& ZO_LeaderboardController::GetMyEntry(const std::string& key) {
    const auto [entry, unknown] = _myEntries.try_emplace(key);
    if (unknown)
        entry->second = {.avatarUrl = ZO_PlayerData::MakeAvataUrl(),
                         .position = ZO_Constants::LEADERBOARD_DEFAULT_RANK};
    return entry->second;
}

int ZO_LeaderboardController::GetMyStageRanking() {
    const std::string key = ZO_PlayerData::GetStatisticsKey_Stage();
    GetMyRankInfo(key);
    const int position = GetMyEntry(key).position;
    return position == -1 ? int(ZO_Constants::LEADERBOARD_DEFAULT_RANK) : position + 1;
}

void ZO_LeaderboardController::UpdateNextUpdateTime(bool mine, const std::string& key) {
    const std::string ranking = WithoutChannel(key);
    if (const Ticks term = TermOf(ranking)) _nextUpdates[{ranking, mine}] = ServerClock::Now() + term;
}

Ticks ZO_LeaderboardController::GetNextUpdateTime(bool mine, const std::string& key) const {
    const auto found = _nextUpdates.find({WithoutChannel(key), mine});
    return found == _nextUpdates.end() ? 0 : found->second;
}

void ZO_LeaderboardController::ResetUpdateInfo(const std::string& key) {
    _nextUpdates.erase({WithoutChannel(key), true});
    _nextUpdates.erase({WithoutChannel(key), false});
}
