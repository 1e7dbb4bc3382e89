#pragma once
#include "records/saved/ZO_DeckContainer.h"
#include "ui/widgets/ItemCard.h"

// A monster's card, marked while the working deck holds it.
class MonsterDeckListItem : public ItemCard {
    COMPONENT(MonsterDeckListItem, ItemCard)

public:
    void UpdateData(int monsterId, ZO_Deck::Type deckType);
    bool IsInDeck() const { return _isInDeck; }

private:
    bool _isInDeck = false;
};
