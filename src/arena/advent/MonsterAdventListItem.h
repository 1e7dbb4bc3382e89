#pragma once
#include "ui/widgets/ItemCard.h"
#include "ui/widgets/RedDot.h"

// A legend of the open tribe, on a card that is larger than those of other monsters.
class MonsterAdventListItem : public Component {
    COMPONENT(MonsterAdventListItem, Component)

public:
    Part<ItemCard> card;
    Part<RedDot> _dot;
    FIELDS(card, _dot)
};
