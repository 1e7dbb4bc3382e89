/*
 * Reads leaderboards and other players' records from the backend and keeps them in the state of
 * ZO_GameData. Each leaderboard is one list sorted by position, into which the replies for the
 * top, the neighbours and the player's own rank are merged. The readers first look at what is
 * already held, by the length of the list or by the entry itself, and may call back at once
 * without asking. Records of other players are kept by player id and asked for only when missing.
 * The player's own stage record goes the other way, at intervals.
 */
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "records/GlobalStrings.h"
#include "records/ZO_Constants.h"
#include "services/Services.h"
#include "settings/SystemOption.h"

namespace {

template <class T>
const T* FindIn(const std::map<std::string, T>& players, const std::string& playerId) {
    // The pointer leads into the map itself, so it holds only until that entry is erased or the
    // map is cleared.
    const auto found = players.find(playerId);
    return found == players.end() ? nullptr : &found->second;
}

// Reads a section of another player, once.
template <class T>
void Read(std::map<std::string, T>& players, const std::string& playerId, const char* key,
          std::function<void(const T*)> callback) {
    // A known player is answered before this returns, so callers must be ready for their callback
    // to run at once.
    if (const T* known = FindIn(players, playerId)) return callback(known);
    // The map is captured by reference because the reply may come later; both callers pass a
    // member of the static state, which outlives the request.
    ZO_PlayerData::GetOtherPlayerData<T>(
        playerId, key, [&players, playerId, callback = std::move(callback)](const T* section) {
            // A missing section isn't stored: the callback gets null, and the next request asks
            // the backend again.
            if (section) players[playerId] = *section;
            BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::GetOtherUserData);
            callback(FindIn(players, playerId));
        });
}

void ShowBusy() { CanvasHub::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy); }
void HideBusy() { CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy); }

BackendService& Backend() { return *Services::Get().backend; }

}  // namespace

// ---- leaderboards

const LeaderboardEntry* ZO_GameData::GetMyLBEntry(const std::string& key) {
    return GetAroundPlayerLBEntry(ZO_PlayerData::playerId, key);
}

const LeaderboardEntry* ZO_GameData::GetTopPlayerData(const std::string& key) {
    // The list is sorted, so the front is the best position read so far, which is the leader only
    // if the top has been read.
    const Entries& entries = GetLeaderBoard(key);
    return entries.empty() ? nullptr : &entries.front();
}

const LeaderboardEntry* ZO_GameData::GetAroundPlayerLBEntry(const std::string& playerId, const std::string& key) {
    return FindFirst(GetLeaderBoard(key), &LeaderboardEntry::playerId, playerId);
}

void ZO_GameData::MergeWithoutDuplicate(const std::string& key, const Entries& added) {
    Entries& entries = GetLeaderBoard(key);
    // An old entry gives way if it has the player or the position of a new one. With A, B, C at 1,
    // 2, 3, a new C at 2 drops both B and the old C, and leaves A and C. The added entries must
    // not be this same list, since it is changed while they are walked through.
    for (const LeaderboardEntry& entry : added) {
        const auto same = [&](const LeaderboardEntry& old) {
            return old.playerId == entry.playerId || old.position == entry.position;
        };
        std::erase_if(entries, same);
    }
    entries.insert(entries.end(), added.begin(), added.end());
    std::ranges::stable_sort(entries, {}, &LeaderboardEntry::position);
}

void ZO_GameData::ResetRecord(const std::string& key, bool cachedHunter) {
    // Entry pointers from the lookups point into this list and end here; those to hunters and
    // teams end below, if these are cleared as well.
    GetLeaderBoard(key).clear();
    if (!cachedHunter) return;
    _state.hunters.clear();
    _state.pvpPlayers.clear();
}

void ZO_GameData::GetLeaderboardAroundPlayer(const std::string& key, OnDone callback) {
    // The callback is called without a test here and below, so it must not be empty.
    if (ZO_PlayerData::gamePlayData.clearStageId < ZO_Constants::MIN_LEVEL_FOR_LEADERBOARD) return callback();
    // Besides the best, one's own entry and a neighbour may have been read before.
    if (GetLeaderBoard(key).size() > ZO_Constants::MAX_TOP_LEADERBOARD_COUNT + ZO_Constants::MAX_MY_LEADERBOARD_COUNT)
        return callback();
    ShowBusy();
    // Captures by copy, because the key and the callback must outlast this call. The entries are
    // merged first, so that the callback already finds them in the list.
    const auto read = [=](const Entries& entries) {
        MergeWithoutDuplicate(key, entries);
        callback();
        HideBusy();
    };
    Backend().GetLeaderboardAroundPlayer(key, ZO_Constants::MAX_AROUND_PLAYER_COUNT, BackendBridge::ForThisLogin(read),
                                         BackendBridge::CommonFailure());
}

void ZO_GameData::GetLeaderboardTopPlayer(const std::string& key, int startPosition, int endPosition, OnDone callback) {
    // One's own entry and a neighbour may have been read before.
    if (GetLeaderBoard(key).size() > ZO_Constants::MAX_MY_LEADERBOARD_COUNT) return callback();
    ShowBusy();
    const auto read = [=](const Entries& entries) {
        leaderboardController.UpdateNextUpdateTime(false, key);
        MergeWithoutDuplicate(key, entries);
        callback();
        HideBusy();
        BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::GetPlayerLeaderboard);
    };
    // The end position is exclusive: from 0 to 10 asks for 10 entries, unless the limit is lower.
    const int count = std::min(endPosition - startPosition, int(ZO_Constants::MAX_TOP_LEADERBOARD_COUNT));
    Backend().GetLeaderboard(key, startPosition, count, BackendBridge::ForThisLogin(read),
                             BackendBridge::CommonFailure());
}

void ZO_GameData::GetLeaderboardForMyRank(const std::string& key,
                                          std::function<void(const LeaderboardEntry*)> callback) {
    // It may have been read before the newest score had arrived.
    const LeaderboardEntry* mine = GetMyLBEntry(key);
    // Without a callback the held entry doesn't matter and the backend is asked in any case, which
    // refreshes the list.
    if (mine && mine->value >= ZO_PlayerData::GetStatistics(key) && callback) return callback(mine);
    const auto read = [=](const Entries& entries) {
        MergeWithoutDuplicate(key, entries);
        // Looked up anew after the merge, which may have replaced the old entry; null if the reply
        // didn't contain the player.
        if (callback) callback(GetMyLBEntry(key));
        BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::GetMyPlayerRank);
    };
    const auto failed = [=](const BackendError& error) {
        if (callback) callback(nullptr);
        BackendBridge::BackendErrorCallback(error);
    };
    const auto ask = [key, read = BackendBridge::ForThisLogin(read)](OnBackendError failed) {
        Backend().GetLeaderboardAroundPlayer(key, ZO_Constants::MAX_MY_LEADERBOARD_COUNT, read, std::move(failed));
    };
    // Whoever waits for it, as after a boss battle, rather goes on without a rank.
    BackendBridge::AskRepeatedly(ask, failed, callback ? 1 : 3);
}

void ZO_GameData::GetLeaderboardForEventData(const std::string& key, OnReply<Entries> callback, OnDone failed) {
    constexpr int kAroundPlayer = 5;
    // Nobody waits for it, and it is read again soon: neither overlay nor message.
    const auto error = [failed = std::move(failed)](const BackendError&) { failed(); };
    Backend().GetLeaderboardAroundPlayer(key, kAroundPlayer, BackendBridge::ForThisLogin(std::move(callback)),
                                         BackendBridge::ForThisLogin(error));
}

// A player on the run clears a stage every few seconds; the ranking hears of it every few minutes.
void ZO_GameData::UpdateStageClearRecord(int record) {
    if (record < ZO_Constants::MIN_LEVEL_FOR_LEADERBOARD || ZO_PlayerData::isGM) return;
    // With N stages in a land, records below N wait 10 minutes, those from N to 2N - 1 wait 7, and
    // those from 2N on wait 5.
    const int minutes = record < ZO_Constants::MAX_STAGE_IN_LAND       ? 10
                        : record < 2 * ZO_Constants::MAX_STAGE_IN_LAND ? 7
                                                                       : 5;
    const char* id = "StageRecordData";
    // A time noted by a clock that was far ahead doesn't block the update, because Since treats it
    // as ages ago.
    if (ServerClock::Since(SystemOption::GetSaveTime(id)) <= minutes * kTicksPerMinute) return;
    if (ZO_PlayerData::GetStatistics(ZO_PlayerData::GetStatisticsKey_Stage()) >= record) return;
    // Noted only when a record is really sent, so one that is no better than the known statistic
    // doesn't start a new wait.
    SystemOption::SaveTime(id, ServerClock::Now());
    ZO_PlayerData::UpdateUserStatistics(false, ZO_PlayerData::GetStatisticsKey_Stage(), record);
}

// ---- other players

const ZO_PvpPlayerData* ZO_GameData::GetPvpPlayerData(const std::string& playerId) {
    // Looks only at what is held and never asks the backend; null means not read yet, or no such
    // team.
    return FindIn(_state.pvpPlayers, playerId);
}
void ZO_GameData::GetPvpPlayerData(const std::string& playerId, OnPvpPlayer callback) {
    Read(_state.pvpPlayers, playerId, GlobalStrings::PVP_PLAYER_DATA, std::move(callback));
}

const ZO_HunterData* ZO_GameData::GetLocalLBStageData(const std::string& playerId) {
    return FindIn(_state.hunters, playerId);
}
void ZO_GameData::GetLBStageData(const std::string& playerId, OnHunter callback) {
    // What was read stays until ResetRecord clears the hunters or ResetData the whole state, so a
    // second look before that shows the first reading.
    Read(_state.hunters, playerId, GlobalStrings::PLAYER_DATA_HUNTER, std::move(callback));
}
