/*
 * Finds live events, their rewards and the tiers of passes. Rewards and tiers sit in maps from an
 * id to a list, so a lookup fetches the list first and then scans it. An unknown id gives null,
 * not an empty list.
 */
#include "records/tables/LiveEvents.h"

#include "records/tables/GameData.h"

const data_EventInfo* data_EventInfo::FindByEventType(Type type) {
    return FirstRow(Tables().eventInfoList, [&](const auto& row) { return row.eventType == type; });
}

// Compares with the name of the enum value, so renaming a value in Type changes which strings are
// found.
const data_EventInfo* data_EventInfo::FindByEventType(std::string_view eventType) {
    return FirstRow(Tables().eventInfoList, [&](const auto& row) { return NameOf(row.eventType) == eventType; });
}

const std::vector<data_EventRewardInfo>* data_EventRewardInfo::FindAll(const std::string& eventType) {
    const auto& lists = Tables().eventRewardInfoDic;
    const auto list = lists.find(eventType);
    return list == lists.end() ? nullptr : &list->second;
}

const data_EventRewardInfo* data_EventRewardInfo::FindIndex(const std::string& eventId, int index) {
    const auto* list = FindAll(eventId);
    return list ? FirstRow(*list, [&](const auto& row) { return row.index == index; }) : nullptr;
}

// Takes index as the last one claimed. With condition 7 and index 2, a row of index 3 that asks
// for 7 is added, and one of index 4 that asks for 10 is not.
void data_EventRewardInfo::GetRecieveEventRewardData(const std::vector<data_EventRewardInfo>& list, int condition,
                                                     int index, List& receive) {
    for (const auto& row : list)
        if (row.condition <= condition && row.index > index) receive.push_back(&row);
}

const data_BattlePassBundleInfo* data_BattlePassBundleInfo::Find(std::string_view bundleId) {
    return FirstRow(Tables().battlePassbundleInfoList, [&](const auto& row) { return row.bundleId == bundleId; });
}

const std::vector<data_BattlePassInfo>* data_BattlePassInfo::Find(const std::string& bundleId) {
    const auto& lists = Tables().battlePassInfoDic;
    const auto list = lists.find(bundleId);
    return list == lists.end() ? nullptr : &list->second;
}

const data_BattlePassInfo* data_BattlePassInfo::Find(const std::string& bundleId, int index) {
    const auto* tiers = Find(bundleId);
    return tiers ? FirstRow(*tiers, [&](const auto& row) { return row.index == index; }) : nullptr;
}

// Relies on tiers that rise in table order. With tiers at 10, 20 and 30, a condition of 20 gives
// the tier at 30.
const data_BattlePassInfo* data_BattlePassInfo::FindByCondition(const std::string& bundleId, int condition) {
    const auto* tiers = Find(bundleId);
    return tiers ? FirstRow(*tiers, [&](const auto& row) { return row.condition > condition; }) : nullptr;
}
