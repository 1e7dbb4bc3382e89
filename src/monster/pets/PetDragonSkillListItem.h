#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "monster/pets/PetDragonEnchant.h"
#include "records/tables/Monsters.h"

// One pet as the working copy has it: grey until it has a level, on a grey plate while it is not owned.
class PetDragonSkillListItem : public Component {
    COMPONENT(PetDragonSkillListItem, Component)

public:
    Part<Image> _plate, _head, _rating;
    Part<Object> _inDeck;
    Part<Text> _textName, _textLevel, _textSkill;
    Part<PetDragonEnchant> _copies;
    FIELDS(_plate, _head, _rating, _inDeck, _textName, _textLevel, _textSkill, _copies)

    void UpdateData(const data_MonsterInfo& monsterInfo);
    void SetSelected(bool selected) { Graphic::Switch(GetObject(), selected); }
};
