#include "monster/decks/MonsterDeckList.h"

#include "backend/ZO_PlayerData.h"
#include "monster/decks/MonsterDeckListItem.h"
#include "records/tables/GameData.h"

namespace {

data_MonsterInfo::TribeType FilterToTribe(MonsterDeckList::MonsterFilter filter) {
    using Filter = MonsterDeckList::MonsterFilter;
    using Tribe = data_MonsterInfo::TribeType;
    if (filter == Filter::Prime) return Tribe::Prime;
    return filter == Filter::Life ? Tribe::Life : Tribe::Dark;
}

}  // namespace

void MonsterDeckList::Build(ZO_Deck::Type deckType, MonsterFilter filter) {
    using Rating = data_MonsterInfo::Rating;
    std::vector<Entries> groups(1);
    Rating rating = Rating::None;
    for (const data_MonsterInfo& row : Tables().monsterInfoList) {
        if (row.rating == Rating::Hunter || row.rating == Rating::DungeonBoss) continue;
        if (filter != MonsterFilter::All && row.tribe != FilterToTribe(filter)) continue;
        if (std::exchange(rating, row.rating) != row.rating) groups.emplace_back();
        if (ZO_PlayerData::monsterInventory.GetMonster(row.monsterId)) groups.back().push_back(row.monsterId);
    }
    ShowGroups<MonsterDeckListItem>(groups,
                                    [deckType](MonsterDeckListItem& cell, int id) { cell.UpdateData(id, deckType); });
}
