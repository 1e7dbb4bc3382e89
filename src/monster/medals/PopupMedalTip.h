#pragma once
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// Tells which rating of monsters raises which goal of the medals.
class PopupMedalTip : public ZO_Dialog {
    COMPONENT(PopupMedalTip, ZO_Dialog)

public:
    Part<PopupTitle> _popupTitle;
    std::vector<Part<Text>> medalTipItems;  // C, B, A, S
    FIELDS(_popupTitle, medalTipItems)

    void OnShow() override;

private:
    void OnClickCancel();
};
