/*
 * Decides which monsters belong in the collection and sorts their ids into groups by rating.
 * MonstersByRating walks the monster table once, drops rows by tribe, rating and the caller's
 * test, and appends the rest in table order.
 */
#include "monster/collection/MonsterFilter.h"

#include "records/tables/GameData.h"

static data_MonsterInfo::TribeType FilterToTribe(MonsterFilter filter) {
    switch (filter) {
        case MonsterFilter::Prime: return data_MonsterInfo::TribeType::Prime;
        case MonsterFilter::Life: return data_MonsterInfo::TribeType::Life;
        // None ends up here too and acts like Dark; All never gets here, as the caller tests it
        // first.
        default: return data_MonsterInfo::TribeType::Dark;
    }
}

bool IsCollectable(const data_MonsterInfo& monsterInfo) {
    return monsterInfo.rating >= data_MonsterInfo::Rating::C && monsterInfo.rating <= data_MonsterInfo::Rating::U;
}

std::vector<std::vector<int>> MonstersByRating(MonsterFilter filter, const std::function<bool(int)>& isShown) {
    std::vector<std::vector<int>> groups;
    data_MonsterInfo::Rating rating = data_MonsterInfo::Rating::None;
    for (const data_MonsterInfo& row : Tables().monsterInfoList) {
        if (filter != MonsterFilter::All && row.tribe != FilterToTribe(filter)) continue;
        if (!IsCollectable(row) || !isShown(row.monsterId)) continue;
        // A new group begins where the rating differs from the last row kept: C, C, U make groups
        // of two and one. Starting from None, the first row opens a group, which groups.back()
        // relies on. The table must keep equal ratings together, or a rating gets several groups.
        if (std::exchange(rating, row.rating) != row.rating) groups.emplace_back();
        groups.back().push_back(row.monsterId);
    }
    return groups;
}
