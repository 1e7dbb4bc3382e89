/*
 * Works out how a stamp calendar stands and pays the reward of the day. Rewards are gathered by
 * day from the tables and, for Event7, from the event's product list too, while the counters live
 * in the player's data. Of and CanAttend share the same standing rules, and Attend starts from Of,
 * then writes the counters, gives the reward and commits.
 */
#include "events/daily/StampCard.h"

#include "backend/RewardList.h"
#include "backend/ZO_PlayerData.h"
#include "events/hub/EventRewards.h"
#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/GameData.h"

namespace {

// References into the player's data: assigning to a field changes the stored counter itself.
struct StampCounters {
    int& stamps;
    int& lastDay;  // of the year
};

std::optional<StampCounters> FindStampCounters(StampCard::Type type) {
    ZO_AttendationData& section = ZO_PlayerData::attendationData;
    if (type == StampCard::Type::Day30) return StampCounters{section.mainAttendCount, section.lastMainAttendDay};
    if (type == StampCard::Type::Day7) return StampCounters{section.subAttendCount, section.lastsubAttendDay};
    ZO_PlayerEventData* record = ZO_EventManager::FindPlayerEventData(type);
    if (!record) return std::nullopt;
    return StampCounters{record->mainCount, record->subCount};
}

// Calls put(day, reward).
template <class Put>
void EachStampReward(StampCard::Type type, const Put& put) {
    const auto offer = [&](int day, const data_RewardInfo& reward) {
        // Days become indexes and list sizes in Of, so a row outside 1 to 31 is dropped before it
        // gets there.
        constexpr int kMostDays = 31;
        if (day >= 1 && day <= kMostDays) put(day, reward);
    };
    // These come first, so in Of a table row for the same day replaces them.
    if (type == StampCard::Type::Event7) {
        for (const ZO_AttendItem& item : ZO_GameData::EventProduct.attendation7NewItemList)
            offer(item.day, EventRewards::Of(item.rewardType, item.amount));
    }
    for (const data_AttendationInfo& row : Tables().attendationInfoList)
        if (row.attendType == type) offer(row.dayCount, {row.rewardType, row.rewardSubId, float(row.amount)});
}

struct StampStanding {
    int stamps = 0;
    bool canAttend = false;
};

StampStanding StandingOfStamps(StampCard::Type type, int days) {
    const std::optional<StampCounters> counters = FindStampCounters(type);
    if (!counters) return {};
    // A plain difference, not a comparison of size, so that day 1 after day 365 counts as new.
    const bool isNewDay = counters->lastDay != ServerClock::Today().dayOfYear;
    int stamps = std::max(0, counters->stamps);
    // A full Day30 card starts over on the next day: 30 stamps of 30 read as 0. On the day of the
    // last stamp it still shows full. The other calendars stay full.
    if (type == StampCard::Type::Day30 && isNewDay && stamps >= days) stamps = 0;
    return {stamps, isNewDay && stamps < days};
}

}  // namespace

StampCard StampCard::Of(Type type) {
    StampCard card;
    EachStampReward(type, [&](int day, const data_RewardInfo& reward) {
        // Rows may come in any order; a day without a row keeps a default reward.
        card.rewards.resize(std::max(card.rewards.size(), size_t(day)));
        card.rewards[day - 1] = reward;
    });
    const StampStanding standing = StandingOfStamps(type, int(card.rewards.size()));
    card.stamps = standing.stamps;
    card.canAttend = standing.canAttend;
    return card;
}

bool StampCard::CanAttend(Type type) {
    int days = 0;
    EachStampReward(type, [&](int day, const data_RewardInfo&) { days = std::max(days, day); });
    return StandingOfStamps(type, days).canAttend;
}

std::optional<data_RewardInfo> StampCard::Attend(Type type) {
    const StampCard card = Of(type);
    if (!card.canAttend || !ZO_PlayerData::CheckLoginTracket()) return std::nullopt;
    // Cannot be empty here, since canAttend is true only when the counters were found.
    const StampCounters counters = *FindStampCounters(type);
    // Written from the card, not incremented, so that a restarted cycle goes from 30 to 1.
    counters.stamps = card.stamps + 1;
    counters.lastDay = ServerClock::Today().dayOfYear;

    // The count before this stamp is the index of the new day: with 3 stamps, index 3 is day 4.
    const data_RewardInfo reward = card.rewards[card.stamps];
    const bool isMonster = reward.rewardType == ItemType::Monster;
    if (isMonster)
        ZO_PlayerData::monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(reward.rewardSubId));
    else
        Purse::Add(reward.rewardType, reward.amount);
    ZO_PlayerData::Commit({.gamePlayData = true, .monsterInventory = isMonster, .attendation = type != Type::Event7});
    return reward;
}
