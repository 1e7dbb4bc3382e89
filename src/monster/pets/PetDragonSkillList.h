#pragma once
#include "ui/widgets/CellList.h"

// Every pet there is, by its id.
class PetDragonSkillList : public CellList {
    COMPONENT(PetDragonSkillList, CellList)

public:
    int selectID = 0;

    void Build();  // selects the first
};
