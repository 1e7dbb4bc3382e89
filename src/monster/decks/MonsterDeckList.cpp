/*
 * Lists the owned monsters that pass the filter, and binds each cell to the deck type given here,
 * so another deck needs a new Build.
 */
#include "monster/decks/MonsterDeckList.h"

#include "backend/ZO_PlayerData.h"
#include "monster/decks/MonsterDeckListItem.h"
#include "records/tables/GameData.h"

void MonsterDeckList::Build(ZO_Deck::Type deckType, MonsterFilter filter) {
    const auto isOwned = [](int id) { return ZO_PlayerData::monsterInventory.GetMonster(id) != nullptr; };
    ShowGroups<MonsterDeckListItem>(MonstersByRating(filter, isOwned),
                                    [deckType](MonsterDeckListItem& cell, int id) { cell.UpdateData(id, deckType); });
}
