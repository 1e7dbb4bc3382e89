#pragma once
#include "records/saved/ZO_DeckContainer.h"
#include "ui/widgets/CellList.h"

// The monsters that the player owns, in the table's order; every rating begins a row.
class MonsterDeckList : public CellList {
    COMPONENT(MonsterDeckList, CellList)

public:
    INNER_ENUM(MonsterFilter, None, Prime, Life, Dark, All)

    void Build(ZO_Deck::Type deckType, MonsterFilter filter);
};
