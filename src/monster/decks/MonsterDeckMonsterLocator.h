#pragma once
#include "monster/decks/DeckPlace.h"
#include "records/saved/ZO_DeckContainer.h"
#include "ui/widgets/UITovik.h"

// The working deck as it will fight: the hunter and the monsters in their land, and how strong they are together.
class MonsterDeckMonsterLocator : public Component {
    COMPONENT(MonsterDeckMonsterLocator, Component)

public:
    std::function<void(int monsterId)> onClickMonster;

    Part<Text> _textBattlePower;
    Part<UITovik> _hunter;
    std::vector<Part<DeckPlace>> _posList;
    FIELDS(_textBattlePower, _hunter, _posList)

    void Init(ZO_Deck::Type deckType);
    void OnSelectMonster(int monsterId);  // it has joined the deck, or left it

    // Of the hunter and of those in the deck that the player owns.
    static double BattlePower(const ZO_Deck& deck);

private:
    void ShowLand();
    void UpdatePosition();

    ZO_Deck::Type _deckType = ZO_Deck::Type::MainStory1;
};
