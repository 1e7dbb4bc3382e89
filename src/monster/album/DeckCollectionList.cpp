/*
 * Sorts the collections for display and keeps track of the selected one. Build gives the table
 * rows their sort keys, ShowSorted orders them and hands the cells their types, and Select changes
 * the selection and redraws without sorting again.
 */
#include "monster/album/DeckCollectionList.h"

#include "monster/album/DeckCollectionListItem.h"
#include "monster/album/DeckCollections.h"
#include "records/saved/Find.h"
#include "records/tables/GameData.h"

void DeckCollectionList::Build(int type) {
    _deckCollectionList.clear();
    for (const data_DeckCollectInfo& row : Tables().deckCollectionInfoList) {
        // The table position is the base, so rows of one group keep the table's order. A
        // registered row at position 2 gets 2 + 1000 = 1002, one that can be registered at
        // position 1 gets 1 - 1000 = -999. This needs a table of fewer than 1000 rows.
        int sortKey = int(_deckCollectionList.size());
        if (DeckCollections::IsRegistered(row)) sortKey += MOVE_LIST_DOWN;
        if (DeckCollections::CanRegister(row)) sortKey += MOVE_LIST_TOP;
        _deckCollectionList.push_back({int(row.deckType), sortKey});
    }
    ShowSorted();
    if (_deckCollectionList.empty()) return;
    Select(FindFirst(_deckCollectionList, &deckCollectionData::type, type) ? type : _deckCollectionList.front().type);
    JumpTo(_selected, 0);
}

void DeckCollectionList::Select(int type) {
    _selected = type;
    Refresh();
}

void DeckCollectionList::OnRegistered(int type) {
    // A key of -999 becomes 1, the row's plain table position.
    if (deckCollectionData* row = FindFirst(_deckCollectionList, &deckCollectionData::type, type))
        row->sortKey += MOVE_LIST_DOWN;
    // Read before the rows are shown anew and put back afterwards, so the list stays where the
    // player had it.
    const float position = ScrollPosition();
    ShowSorted();
    SetScrollPosition(position);
}

void DeckCollectionList::ShowSorted() {
    std::ranges::sort(_deckCollectionList, {}, &deckCollectionData::sortKey);
    Entries types;
    for (const deckCollectionData& row : _deckCollectionList) types.push_back(row.type);
    Show<DeckCollectionListItem>(types, [this](DeckCollectionListItem& cell, int type) {
        cell.UpdateData(*this, *data_DeckCollectInfo::Find(data_DeckCollectInfo::Type(type)));
    });
}
