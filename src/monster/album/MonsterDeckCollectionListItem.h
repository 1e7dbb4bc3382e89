#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/Monsters.h"

// A member of a collection. One that is owned but too low shows its level in red, and a tap leads to its training.
class MonsterDeckCollectionListItem : public Component {
    COMPONENT(MonsterDeckCollectionListItem, Component)

public:
    std::function<void(int monsterId)> onCellClicked;

    Part<Image> _plate, _head, _rating, _tribe;
    Part<Text> _textLevel;
    FIELDS(_plate, _head, _rating, _tribe, _textLevel)
    HANDLERS(OnClickItem)

    void UpdateData(const data_MonsterInfo& monster, const data_DeckCollectInfo& collection);

private:
    void OnClickItem();

    int _monsterId = 0;
    bool _canClick = false;
};
