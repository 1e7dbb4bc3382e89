#pragma once
#include "ui/widgets/CellList.h"
#include "ui/widgets/ItemCard.h"

// The player's monsters, to choose some of: cards in the order of the table, a new row for each rating. `chosen` tells
// the id of a tapped one; after a change, call Refresh.
class MonsterPicker : public CellList {
    COMPONENT(MonsterPicker, CellList)

public:
    using Offers = std::function<bool(const data_MonsterInfo&, const ZO_MonsterData&)>;
    using Mark = std::function<void(ItemCard&, int monsterId)>;  // SetInUse, SetSelected

    void Build(const Offers& offers, Mark mark);

    static std::vector<Entries> Groups(const Offers& offers);
    // Who it is and its battle level: for a slot, too.
    static void ShowMonster(ItemCard& card, int monsterId);
};
