#pragma once
#include "ui/widgets/CellList.h"

// Every weapon of the game as a card, five of a rating in a row, as the manager's working copy has them.
class WeaponList : public CellList {
    COMPONENT(WeaponList, CellList)

public:
    void Build();  // and scrolls to the selected one
};
