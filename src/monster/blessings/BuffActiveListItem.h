#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/Passives.h"

// One line of the list of buffs.
class BuffActiveListItem : public Component {
    COMPONENT(BuffActiveListItem, Component)

public:
    Part<Image> _imageIcon;
    Part<Text> _text;
    FIELDS(_imageIcon, _text)

    void UpdateData(PassiveType passive);
};
