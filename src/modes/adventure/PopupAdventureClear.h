#pragma once
#include "ui/dialogs/CountDialog.h"
#include "ui/widgets/RewardRow.h"

// How many times the last cleared stage is to be swept, and what that would bring.
class PopupAdventureClear : public CountDialog {
    COMPONENT(PopupAdventureClear, CountDialog)

public:
    struct PopupData {
        std::function<void(int count)> onAcceptAction;
    };

    Part<Text> textRegion;
    Part<RewardRow> adventureRewardList;
    FIELDS(textRegion, adventureRewardList)

    void OnSet(const std::any& data) override { Keep(data, popupData); }
    void OnShow() override;

private:
    void UpdateSelectedText() override;
    void OnClickAccept() override;

    PopupData popupData;
};
