#pragma once
#include "monster/collection/MonsterFilter.h"
#include "ui/widgets/CellList.h"

// The grid of all monsters that can be collected, as the working copy has them. Each rating begins a new row.
class MonsterList : public CellList {
    COMPONENT(MonsterList, CellList)

public:
    void Build(MonsterFilter filter, bool collected);  // and scrolls to the selected monster
    void DoJump(data_MonsterInfo::Rating rating);
};
