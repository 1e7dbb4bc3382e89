#include "shop/passes/AttendPassMonth.h"

#include "backend/RewardList.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "events/schedule/ZO_EventManager.h"
#include "gamedata/ServerClock.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/GlobalStrings.h"

constexpr const char* kAttendGoldPass = "bd_lpg_ps_01";

ZO_PlayerEventData* AttendPassMonth::FindRecord() {
    return ZO_EventManager::FindPlayerEventData(data_EventInfo::Type::AttendPassEvent);
}

AttendPassMonth::Track AttendPassMonth::TrackOf(EventSub track) {
    Track days;
    if (const auto* rows = data_EventRewardInfo::FindAll(GlobalStrings::KEY_ATTEND_PASS)) {
        for (const data_EventRewardInfo& row : *rows)
            if (row.eventSubId == track) days.push_back(&row);
    }
    std::ranges::stable_sort(days, {}, &data_EventRewardInfo::condition);
    return days;
}

const data_ShopProductInfo* AttendPassMonth::FindGoldPass() { return data_ShopProductInfo::FindByIap(kAttendGoldPass); }

// Last month's counter stays in the wallet until the limits have been looked at.
bool AttendPassMonth::HasGoldPass() {
    const ZO_LimitedGoodsData& limits = ZO_PlayerData::GetLimitedGooldsData();
    return limits.Find(kAttendGoldPass) && limits.lastUpdateMonthNum == ServerClock::Today().month;
}

int AttendPassMonth::DaysOfMonth() {
    const Ticks now = ServerClock::Now();
    const int month = Calendar(now).month;
    int days = Calendar(now).day;
    for (Ticks day = now + kTicksPerDay; Calendar(day).month == month; day += kTicksPerDay) ++days;
    return days;
}

bool AttendPassMonth::IsAnyDue() {
    const ZO_PlayerEventData* record = FindRecord();
    const int today = ServerClock::Today().day;
    return record && (record->subCount < today || (HasGoldPass() && record->mainCount < today));
}

AttendPassMonth::Claim AttendPassMonth::MakeClaim() {
    const ZO_PlayerEventData* record = FindRecord();
    return {record ? record->eventId : "", ServerClock::Today().day, HasGoldPass()};
}

ZO_PlayerEventData* AttendPassMonth::FindRecord(const Claim& claim) {
    return FindFirst(ZO_PlayerData::gamePlayData.eventDataList, &ZO_PlayerEventData::eventId, claim.record);
}

RewardList AttendPassMonth::RewardsDue(const Claim& claim) {
    RewardList rewards;
    const ZO_PlayerEventData* record = FindRecord(claim);
    if (!record) return rewards;
    const auto add = [&](EventSub track, int taken) {
        for (const data_EventRewardInfo* row : TrackOf(track))
            if (taken < row->condition && row->condition <= claim.day)
                AddReward(rewards, {row->rewardType, 0, float(row->amount)});
    };
    if (claim.hasGoldPass) add(EventSub::Gold, record->mainCount);
    add(EventSub::Free, record->subCount);
    return rewards;
}

RewardList AttendPassMonth::Grant(const Claim& claim) {
    const RewardList rewards = RewardsDue(claim);
    if (rewards.empty() || !ZO_PlayerData::CheckLoginTracket()) return {};
    for (const data_RewardInfo& reward : rewards) Purse::Add(reward.rewardType, reward.amount);
    ZO_PlayerEventData& record = *FindRecord(claim);
    record.subCount = std::max(record.subCount, claim.day);  // a clock that was ahead may have gone further
    if (claim.hasGoldPass) record.mainCount = std::max(record.mainCount, claim.day);

    ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::Stays);
    ZO_CloudScript::UpdateWT([withGold = claim.hasGoldPass](bool success) {
        if (success && withGold) ZO_Events::EventRewardChange(TrackOf(EventSub::Gold));
        if (success) ZO_Events::EventRewardChange(TrackOf(EventSub::Free));
    });
    return rewards;
}
