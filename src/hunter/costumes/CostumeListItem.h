#pragma once
#include "engine/widgets/Button.h"
#include "ui/widgets/UITovik.h"

struct data_CostumeInfo;

// One costume of the wardrobe. It can be worn once any of the player's sets has reached its level.
class CostumeListItem : public Component {
    COMPONENT(CostumeListItem, Component)

public:
    INNER_ENUM(State, Own, Use, NotOwn)

    Part<UITovik> _uITovik;
    Part<Text> _textTitle, _textLevel;
    Part<Object> _goLock, _goWorn;
    Part<Button> _button;
    FIELDS(_uITovik, _textTitle, _textLevel, _goLock, _goWorn, _button)
    HANDLERS(OnClickUsingCostume)

    void UpdateData(const data_CostumeInfo& costume, std::function<void(int costumeId)> onCellClicked);

    static std::string TitleOf(const data_CostumeInfo& costume);

private:
    void OnClickUsingCostume();

    State _state = State::NotOwn;
    int _costumeId = 0;
    std::function<void(int)> _onCellClicked;
};
