#pragma once
#include "monster/pets/PetDragonSkillSlotListItem.h"

// The places of the working pet deck, those that are still locked included.
class PetDragonSkillSlotList : public Component {
    COMPONENT(PetDragonSkillSlotList, Component)

public:
    std::vector<Part<PetDragonSkillSlotListItem>> _listItem;
    FIELDS(_listItem)

    void Build(const std::function<void(int slot)>& onClickSlot);
    void Refresh();
    void ActiveFormationMode(int id);  // the places that this pet could go to glow
    void InActiveFormationMode();
    void Celebrate(int slot) { _listItem.at(slot)->_spark->Play(); }
};
