#pragma once
#include "ui/PopupTitle.h"
#include "ui/Screens.h"
#include "ui/widgets/UITovik.h"

// Asks a player who has come a long way for a review. Whoever says yes is never asked again.
class PopupRateUs : public ZO_Dialog {
    COMPONENT(PopupRateUs, ZO_Dialog)

public:
    static void Open() { Screens::Open<PopupRateUs>(); }

    Part<PopupTitle> _popupTitle;
    Part<UITovik> _hunter;
    FIELDS(_popupTitle, _hunter)
    HANDLERS(OnClickGoRate, OnClickCancel)

    void OnShow() override;

private:
    void OnClickGoRate();
    void OnClickCancel();
};
