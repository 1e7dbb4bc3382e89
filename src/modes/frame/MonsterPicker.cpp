/*
 * Sorts the owned monsters that may join into groups by rating, and shows each as a card. Build
 * takes the groups, fills in each card and then lets the caller's mark have the last word on it.
 */
#include "modes/frame/MonsterPicker.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Format.h"
#include "records/tables/GameData.h"

std::vector<CellList::Entries> MonsterPicker::Groups(const Offers& offers) {
    using Rating = data_MonsterInfo::Rating;
    std::vector<Entries> groups;
    Rating rating{};
    for (const data_MonsterInfo& row : Tables().monsterInfoList) {
        const ZO_MonsterData* owned = ZO_PlayerData::monsterInventory.GetMonster(row.monsterId);
        const bool canJoin = row.rating != Rating::Hunter && row.rating != Rating::DungeonBoss &&
                             row.role != data_MonsterInfo::Role::PET;
        if (!owned || !canJoin || !offers(row, *owned)) continue;
        // A new group starts whenever the rating differs from that of the last row taken, so the
        // table must keep equal ratings together: A, A, B, A would make three groups. The test for
        // empty covers a first row whose rating equals the starting value.
        if (groups.empty() || row.rating != rating) groups.emplace_back();
        rating = row.rating;
        groups.back().push_back(row.monsterId);
    }
    return groups;
}

void MonsterPicker::Build(const Offers& offers, Mark mark) {
    ShowGroups<ItemCard>(Groups(offers), [mark = std::move(mark)](ItemCard& card, int id) {
        card.GetObject().name = Format("Monster{0}", id);
        ShowMonster(card, id);
        mark(card, id);
    });
}

void MonsterPicker::ShowMonster(ItemCard& card, int monsterId) {
    const data_MonsterInfo* row = data_MonsterInfo::Find(monsterId);
    if (!row) return;
    const ZO_MonsterData* owned = ZO_PlayerData::monsterInventory.GetMonster(monsterId);
    card.Show(*row);
    card.SetOwned(owned);
    // A monster that is not owned is shown at level 1.
    card.SetLevel(owned ? owned->GetBattleLevel() : 1);
}
