#pragma once
#include "ui/ZO_Dialog.h"

// Asks for consent to keeping the player's data. A refusal is asked about once more, on top of this.
class PopupGDPR : public ZO_Dialog {
    COMPONENT(PopupGDPR, ZO_Dialog)

public:
    struct PopupData {
        std::function<void()> onAcceptCallback, onDisagreeCallback;
        bool resetGDPR = true;  // a refusal takes an earlier consent back
    };
    // Goes on at once where the player has agreed before.
    static void DoCheckGDPRPopup(std::function<void()> callback, std::function<void()> callbackReload);

    HANDLERS(OnClickAgree, OnClickDisagree, OnClickMore)

    void OnSet(const std::any& data) override { Keep(data, popupData); }

private:
    void OnClickAgree();
    void OnClickDisagree();
    void OnClickMore();

    PopupData popupData;
};
