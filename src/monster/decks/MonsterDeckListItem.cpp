/*
 * Fills a monster's card and marks it by the working deck, not the saved one, so a Refresh after
 * each change keeps the marks true.
 */
#include "monster/decks/MonsterDeckListItem.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"

void MonsterDeckListItem::UpdateData(int monsterId, ZO_Deck::Type deckType) {
    const data_MonsterInfo& row = *data_MonsterInfo::Find(monsterId);
    _isInDeck = ZO_GamePlay::deckContainer.GetDecK(deckType).AlreadyInDeck(monsterId);
    GetObject().name = row.monsterRes;
    Show(row, ZO_PlayerData::monsterInventory.GetMonster(monsterId));
    SetSelected(_isInDeck);
    SetInUse(_isInDeck);
}
