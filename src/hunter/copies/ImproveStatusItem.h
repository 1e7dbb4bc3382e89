#pragma once
#include "hunter/copies/SpareCopies.h"
#include "ui/widgets/ItemCard.h"

// One side of a merge: the card, and how many copies it has and would lose or gain.
class ImproveStatusItem : public Component {
    COMPONENT(ImproveStatusItem, Component)

public:
    INNER_ENUM(ImproveItemType, Before, After)

    ImproveItemType improveItemType = ImproveItemType::Before;
    Part<ItemCard> _card;
    Part<Text> _textParts;
    FIELDS(improveItemType, _card, _textParts)

    void UpdateData(const SpareCopies& item, int merges);
};
