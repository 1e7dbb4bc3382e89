#pragma once
#include "monster/decks/DeckPlace.h"
#include "records/saved/ZO_DeckContainer.h"
#include "ui/widgets/UITovik.h"

// The working deck as it will fight: the hunter and the monsters in their land, and how strong they are together.
class MonsterDeckMonsterLocator : public Component {
    COMPONENT(MonsterDeckMonsterLocator, Component)

public:
    std::function<void(int monsterId)> onClickMonster;

    Part<Text> _textBattlePower, _textHere;
    Part<UITovik> _hunter;
    std::vector<Part<DeckPlace>> _posList;
    FIELDS(_textBattlePower, _textHere, _hunter, _posList)

    void Init(ZO_Deck::Type deckType);
    void OnSelectMonster(int monsterId);  // it has joined the deck, or left it

    // Of the hunter and of those in the deck that the player owns. Against a tribe, a monster counts as many times as
    // it hits harder.
    using TribeType = data_MonsterInfo::TribeType;
    static double BattlePower(const ZO_Deck& deck, TribeType enemies = TribeType::None);
    static double Attack(const ZO_Deck& deck, TribeType enemies);  // of the same

private:
    void ShowLand();
    void UpdatePosition();
    void ShowBattlePower();

    ZO_Deck::Type _deckType = ZO_Deck::Type::MainStory1;
};
