#pragma once
#include "records/EventSub.h"
#include "records/GameplayEventType.h"
#include "records/tables/Items.h"

// A kind of live event. Its type's name is also its key in the reward map and in the server's event list.
struct data_EventInfo {
    INNER_ENUM(Type, EventHunter = 1, EventRoulette, Day30, Day7, Event7, DropEvent, ReachEvent1, BuffEvent_MS,
               BuffEvent_GD, BuffEvent_Attack, BuffEvent_AttackSpeed, BuffEvent_PotenStone, EventShop, ChatEvent,
               ChatEvent_Week, GemCoinBonusEvent, ThreeMeals, Exchange, MissionEvent, EventOnePlusOne, AttendPassEvent,
               None)

    std::string timeInfo;
    Type eventType{};
    std::string goTemplate, icon;  // its page in the hub, and the picture of its entry; it may have none
    GameplayEventType opens{};     // the screen behind the page's button
    bool isBuff = false, isPlayerEventData = false;
    int priority = 0;
    std::string titleAlias, subAlias, doneAlias;
    int maxCount = 0;
    bool isBasic = false, isAlways = false, isUpdateEvent = false;
    FIELDS(timeInfo, eventType, goTemplate, icon, opens, isBuff, isPlayerEventData, priority, titleAlias, subAlias,
           doneAlias, maxCount, isBasic, isAlways, isUpdateEvent)

    static const data_EventInfo* FindByEventType(Type type);
    static const data_EventInfo* FindByEventType(std::string_view eventType);
};

struct data_EventRewardInfo {
    data_EventInfo::Type eventType{};
    std::string productId;
    EventSub eventSubId{};
    int index = 0, amount = 0;
    ItemType rewardType{};
    int condition = 0;
    FIELDS(eventType, productId, eventSubId, index, amount, rewardType, condition)

    using List = std::vector<const data_EventRewardInfo*>;

    static const std::vector<data_EventRewardInfo>* FindAll(const std::string& eventType);
    static const data_EventRewardInfo* FindIndex(const std::string& eventId, int index);

    // The rewards reached and not claimed yet: by index, or by what the player's wallet already holds.
    static void GetRecieveEventRewardData(const std::vector<data_EventRewardInfo>& list, int condition, int index,
                                          List& receive);
    template <class IsHeld>
    static void GetRecieveProductIds(const std::vector<data_EventRewardInfo>& list, int condition, IsHeld isHeld,
                                     List& receive) {
        for (const auto& row : list)
            if (row.condition <= condition && !isHeld(row.productId)) receive.push_back(&row);
    }
};

struct data_BattlePassBundleInfo {
    INNER_ENUM(Position, Pass, Event)
    INNER_ENUM(Measure, Stage, PotenStones, TeamLevel, Adventure)

    std::string bundleId, iconGoldRes, iconFreeRes, iconButtonRes, alias, conditionAlias;
    Position position{};
    Measure measure{};  // what its tiers ask for
    FIELDS(bundleId, iconGoldRes, iconFreeRes, iconButtonRes, alias, conditionAlias, position, measure)

    static const data_BattlePassBundleInfo* Find(std::string_view bundleId);
};

// A tier of a pass, with a reward for everybody and one for buyers.
struct data_BattlePassInfo {
    std::string bundleId;
    int index = 0, condition = 0;
    ItemType rewardGold{};
    int rewardGoldAmount = 0;
    ItemType rewardFree{};
    int rewardFreeAmount = 0;
    std::string alias;
    FIELDS(bundleId, index, condition, rewardGold, rewardGoldAmount, rewardFree, rewardFreeAmount, alias)

    static const std::vector<data_BattlePassInfo>* Find(const std::string& bundleId);
    static const data_BattlePassInfo* Find(const std::string& bundleId, int index);
    static const data_BattlePassInfo* Find(const data_BattlePassInfo& copy) { return Find(copy.bundleId, copy.index); }
    static const data_BattlePassInfo* FindByCondition(const std::string& bundleId, int condition);  // the next tier
};

struct data_AttendationInfo {
    data_EventInfo::Type attendType{};
    int dayCount = 0;
    ItemType rewardType{};
    int rewardSubId = 0, amount = 0;
    FIELDS(attendType, dayCount, rewardType, rewardSubId, amount)
};
