#pragma once
#include "monster/collection/MonsterFilter.h"
#include "records/saved/ZO_DeckContainer.h"
#include "ui/widgets/CellList.h"

// The monsters that the player owns, in the table's order; every rating begins a row.
class MonsterDeckList : public CellList {
    COMPONENT(MonsterDeckList, CellList)

public:
    void Build(ZO_Deck::Type deckType, MonsterFilter filter);
};
