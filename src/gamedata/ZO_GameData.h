#pragma once
#include "backend/BackendBridge.h"
#include "gamedata/EventBaseInfo.h"
#include "gamedata/ZO_ChatEventData.h"
#include "gamedata/ZO_LeaderboardController.h"
#include "records/Calendar.h"
#include "records/saved/ZO_PvpPlayerData.h"
#include "records/tables/LiveEvents.h"
#include "records/tables/Passives.h"
#include "records/title/ZO_BattleContentsData.h"
#include "records/title/ZO_EventProduct.h"
#include "records/title/ZO_GameContents.h"
#include "records/title/ZO_SpinData.h"
#include "records/title/ZO_TitleNewsData.h"
#include "records/title/ZO_WhiteListData.h"

// A live event that runs now, and what kind it is.
struct ZO_ClientEventData {
    ZO_EventData eventData;
    const data_EventInfo* eventInfo = nullptr;
};

// What the backend decides for all players, and what the game has read of other players.
// The records of the title data are replaced whole when they are read again: keep no references to them.
class ZO_GameData {
    // What was read for one player; the title data is everybody's.
    struct State {
        std::vector<ZO_ClientEventData> clientEventDataList;
        std::vector<EventBaseInfo> eventBaseInfoList;       // at most one of a type
        std::vector<const data_PassiveData*> skinBuffList;  // of the hunter skins that the player owns
        ZO_LeaderboardController leaderboardController;
        std::map<std::string, std::vector<LeaderboardEntry>> leaderboards;
        std::map<std::string, ZO_PvpPlayerData> pvpPlayers;
        std::map<std::string, ZO_HunterData> hunters;
    };
    static inline State _state;

public:
    // ---- title data

    static inline ZO_GameContents GameContents;
    static inline ZO_BattleContentsData battleData;
    static inline ZO_EventProduct EventProduct;
    static inline ZO_SpinData SpinData;
    static constexpr auto& clientEventDataList = _state.clientEventDataList;
    static constexpr auto& eventBaseInfoList = _state.eventBaseInfoList;
    static constexpr auto& skinBuffList = _state.skinBuffList;

    using OnDone = std::function<void()>;
    static void GetTitleData(OnDone callback);  // all of it
    static void GetTitleData(const std::vector<std::string>& keys, OnDone callback);
    static void GetWhiteList(std::function<void(const ZO_WhiteListData&)> callback);
    static void GetServerTime(std::function<void(Ticks)> callback, OnDone failed = {});

    static const ZO_ClientEventData* FindEventByType(data_EventInfo::Type type);
    static bool IsInEventByType(data_EventInfo::Type type) { return FindEventByType(type); }
    static bool IsInBuffEvent();

    // ---- checks that turn what the backend holds into what the player has here

    static bool CheckLimitedGoods();  // true when a limit has started anew
    static void CheckSoulBuff();
    static void CheckTimeSubscribe();
    static void PurchaseResultHunterSkin(const std::string& productId);

    // ---- news

    static inline std::vector<ZO_TitleNewsData> titleNewsDataList;
    static inline ZO_ChatEventData chatEventData;
    static void GetTitleNews(OnDone callback = {});
    static const ZO_TitleNewsData* GetNewsData(const std::string& type);

    // ---- leaderboards: what was read of each, by position

    using Entries = std::vector<LeaderboardEntry>;
    static constexpr auto& leaderboardController = _state.leaderboardController;
    static Entries& GetLeaderBoard(const std::string& key) { return _state.leaderboards[key]; }
    static const LeaderboardEntry* GetMyLBEntry(const std::string& key);
    static const LeaderboardEntry* GetTopPlayerData(const std::string& key);
    static const LeaderboardEntry* GetAroundPlayerLBEntry(const std::string& playerId, const std::string& key);
    static void MergeWithoutDuplicate(const std::string& key, const Entries& added);
    static void ResetRecord(const std::string& key, bool cachedHunter);

    static void GetLeaderboardAroundPlayer(const std::string& key, OnDone callback);
    static void GetLeaderboardTopPlayer(const std::string& key, int startPosition, int endPosition, OnDone callback);
    static void GetLeaderboardForMyRank(const std::string& key, std::function<void(const LeaderboardEntry*)> callback);
    static void GetLeaderboardForEventData(const std::string& key, OnReply<Entries> callback, OnDone failed);
    static void UpdateStageClearRecord(int record);

    // ---- other players

    using OnPvpPlayer = std::function<void(const ZO_PvpPlayerData*)>;  // none when there is no such team
    using OnHunter = std::function<void(const ZO_HunterData*)>;
    static const ZO_PvpPlayerData* GetPvpPlayerData(const std::string& playerId);
    static void GetPvpPlayerData(const std::string& playerId, OnPvpPlayer callback);
    static const ZO_HunterData* GetLocalLBStageData(const std::string& playerId);
    static void GetLBStageData(const std::string& playerId, OnHunter callback);

    static void ResetData() { _state = {}; }  // at sign-out
};
