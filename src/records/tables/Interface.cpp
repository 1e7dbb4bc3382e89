/*
 * Answers lookups over the tables of menu buttons, toolbar buttons, languages and analytics
 * milestones by scanning their lists in table order. What comes back points into the shared tables
 * and is not the caller's to free.
 */
#include "records/tables/Interface.h"

#include "records/tables/GameData.h"

// Appends without clearing, so a reused list keeps its earlier rows. The rows come in table order;
// priority is not looked at.
void data_BottomHudItemInfo::FindAll(Type type, std::vector<const data_BottomHudItemInfo*>& list) {
    for (const auto& row : Tables().bottomHudItemInfoList)
        if (row.type == type) list.push_back(&row);
}

const data_BottomHudItemInfo* data_BottomHudItemInfo::FindByPlayEventType(GameplayEventType event) {
    return FirstRow(Tables().bottomHudItemInfoList, [&](const auto& row) { return row.eventType == event; });
}

const data_ToolbarItem* data_ToolbarItem::Find(Type type) {
    return FirstRow(Tables().toolbarItemInfoList, [&](const auto& row) { return row.toolbarType == type; });
}

const data_LanguageCodeInfo* data_LanguageCodeInfo::FindByName(std::string_view name) {
    return FirstRow(Tables().languageCodeInfoList, [&](const auto& row) { return row.name == name; });
}

const data_LanguageCodeInfo* data_LanguageCodeInfo::FindByCode(std::string_view code) {
    return FirstRow(Tables().languageCodeInfoList, [&](const auto& row) { return row.code == code; });
}

const std::string& data_LanguageCodeInfo::GetChannelId(ChannelType channel) const {
    return channel == ChannelType::Channel02 ? chatChannel_02 : chatChannel_01;
}

const data_analyticsInfo* data_analyticsInfo::FindByType(Type type, int count) {
    return FirstRow(Tables().analyticsInfoList,
                    [&](const auto& row) { return row.type == type && row.count == count; });
}

// The range takes in the old count and leaves out the new one. For a milestone of 100, going from
// 95 to 100 finds nothing, and going on from 100 to 110 finds it, so it is met once.
const data_analyticsInfo* data_analyticsInfo::FindByGacha(int prevGachaCount, int curGachaCount) {
    return FirstRow(Tables().analyticsInfoList, [&](const auto& row) {
        return row.type == Type::Gacha && prevGachaCount <= row.count && row.count < curGachaCount;
    });
}
