#pragma once
#include "engine/widgets/Button.h"
#include "records/tables/Monsters.h"

// One medal on the board: what it gives, its four goals, and whether it is the player's.
class MedalListItem : public Component {
    COMPONENT(MedalListItem, Component)

public:
    Part<Image> _imageIcon, _imageRibbon;
    Part<Object> _imageDone, _shine;
    Part<Button> _buttonReceive;
    Part<Text> _textTitle, _textEffectDesc;
    std::vector<Part<Text>> _textMonsterBuff;  // in the order of Medals::Goals
    Colour _positiveColor, _nagativeColor;
    FIELDS(_imageIcon, _imageRibbon, _imageDone, _shine, _buttonReceive, _textTitle, _textEffectDesc, _textMonsterBuff,
           _positiveColor, _nagativeColor)
    HANDLERS(OnClickItem)

    std::function<void(const data_MedalInfo&)> onCellClicked;

    void UpdateData(const data_MedalInfo& medalInfo);

private:
    void SetDesc();
    void CheckMedalLevel();
    void OnClickItem() { onCellClicked(*_medalInfo); }

    const data_MedalInfo* _medalInfo = nullptr;
};
