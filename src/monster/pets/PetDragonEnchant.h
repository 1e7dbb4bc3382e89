#pragma once
#include "engine/widgets/ProgressBar.h"
#include "records/saved/ZO_PetDragonInventory.h"

// A pet's spare copies, as a part of those that its next level takes.
class PetDragonEnchant : public ProgressBar {
    COMPONENT(PetDragonEnchant, ProgressBar)

public:
    void UpdateData(const ZO_PetDragonSkillData* skillData);
};
