#pragma once
#include "engine/widgets/Button.h"
#include "monster/album/DeckCollectionList.h"
#include "monster/album/MonsterDeckCollectionListItem.h"

// The row of one collection. It ends in the level to reach, the button that registers it, or a stamp.
class DeckCollectionListItem : public Component {
    COMPONENT(DeckCollectionListItem, Component)

public:
    std::vector<Part<MonsterDeckCollectionListItem>> _monsterListItems;
    Part<Text> _textTitle, _textBonus, _textGoal;
    Part<Object> _focus, _goal, _stamp, _buttonRegister;
    FIELDS(_monsterListItems, _textTitle, _textBonus, _textGoal, _focus, _goal, _stamp, _buttonRegister)
    HANDLERS(OnClickRegister)

    void UpdateData(DeckCollectionList& list, const data_DeckCollectInfo& collection);

private:
    void OnClickRegister() { _list->onRegister(*_deckCollectionInfo); }

    Ref<DeckCollectionList> _list;
    const data_DeckCollectInfo* _deckCollectionInfo = nullptr;
};
