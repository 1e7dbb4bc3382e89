#pragma once
#include "modes/adventure/AdventureAreaItem.h"
#include "records/tables/SideModes.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/RewardRow.h"
#include "ui/widgets/UITovik.h"

// The region where the hunter stands: the way through its ten stages, and what the next one pays.
class PopupAdventureInfo : public ZO_Dialog {
    COMPONENT(PopupAdventureInfo, ZO_Dialog)

public:
    struct PopupData {
        const data_AdventureLandInfo* adventureLandInfo = nullptr;
        std::function<void()> doClearReward;  // after a sweep
    };

    Part<PopupTitle> popupTitle;
    Part<Object> _window, goBlock, _goRewards;
    Part<Text> _textRegion, textTribe;
    Part<Image> imageTribeIcon;
    std::vector<Part<AdventureAreaItem>> adventureAreaItemList;
    Part<UITovik> rtSelectArea;  // the hunter, on the stone of the next stage
    Part<RewardRow> adventureRewardList;
    Part<Button> imageClear, _buttonEnter;
    FIELDS(popupTitle, _window, goBlock, _goRewards, _textRegion, textTribe, imageTribeIcon, adventureAreaItemList,
           rtSelectArea, adventureRewardList, imageClear, _buttonEnter)
    HANDLERS(OnClickClear, OnClickDeck, OnClickGoAdventure)

    void OnSet(const std::any& data) override { Keep(data, popupData); }
    void OnShow() override;

private:
    void ShowWay();
    void CheckTicket();
    void OnClickClear();
    void DoRequestClear(int clearCount);
    void OnClickDeck();
    void OnClickGoAdventure();

    PopupData popupData;
};
