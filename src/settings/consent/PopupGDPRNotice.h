#pragma once
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// Says what refusing consent means, and asks whether the player still wants to.
class PopupGDPRNotice : public ZO_Dialog {
    COMPONENT(PopupGDPRNotice, ZO_Dialog)

public:
    struct PopupData {
        std::function<void()> onAcceptCallback, onDenyCallback;
    };

    Part<PopupTitle> _popupTitle;
    FIELDS(_popupTitle)
    HANDLERS(OnClickAccept, OnClickDeny)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnClickAccept() { Answer(_popupData.onAcceptCallback); }
    void OnClickDeny() { Answer(_popupData.onDenyCallback); }
    void Answer(const std::function<void()>& callback);

    PopupData _popupData;
};
