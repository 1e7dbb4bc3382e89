#pragma once
#include "records/tables/Monsters.h"
#include "ui/widgets/CellList.h"

// The grid of all monsters that can be collected, as the working copy has them. Each rating begins a new row.
class MonsterList : public CellList {
    COMPONENT(MonsterList, CellList)

public:
    INNER_ENUM(MonsterFilter, None, Prime, Life, Dark, All)

    static bool IsCollectable(const data_MonsterInfo& monsterInfo);

    void Build(MonsterFilter filter, bool collected);  // and scrolls to the selected monster
    void DoJump(data_MonsterInfo::Rating rating);
};
