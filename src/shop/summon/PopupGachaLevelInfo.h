#pragma once
#include "shop/summon/GachaChances.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"

// All summon levels of a kind side by side: the draws that each takes, its odds and its reward.
class PopupGachaLevelInfo : public ZO_Dialog {
    COMPONENT(PopupGachaLevelInfo, ZO_Dialog)

public:
    struct PopupData {
        GachaCategory gachaCategory = GachaCategory::Monster;
    };

    Part<PopupTitle> _popupTitle;
    Part<CellList> _list;
    FIELDS(_popupTitle, _list)
    HANDLERS(OnClickCancel, OnClickGachaChance)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnClickCancel();
    void OnClickGachaChance();

    PopupData _popupData;
};

// One level of that list.
class GachaLevelInfoListItem : public Component {
    COMPONENT(GachaLevelInfoListItem, Component)

public:
    Part<Text> _textLevel, _textTitle, _textReward;
    Part<GachaChances> _chances;
    Part<Image> _imageStar, _iconReward;
    Part<Object> _goReward, _goLock, _goReceived, _goCurrent;
    FIELDS(_textLevel, _textTitle, _textReward, _chances, _imageStar, _iconReward, _goReward, _goLock, _goReceived,
           _goCurrent)

    void UpdateData(GachaCategory category, int index);
};
