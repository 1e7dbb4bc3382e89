#pragma once
#include "engine/widgets/Text.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// A question in ready words, for what comes from the device rather than from the game.
class PopupSystemToast : public ZO_Dialog {
    COMPONENT(PopupSystemToast, ZO_Dialog)

public:
    struct PopupData {
        std::string strTitle, strContents;
        std::function<void()> onAcceptCallback, onDenyCallback;
    };

    Part<PopupTitle> _popupTitle;
    Part<Text> _textContents;
    FIELDS(_popupTitle, _textContents)
    HANDLERS(OnClickAccept, OnClickDeny)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void OnClickAccept() { Answer(_popupData.onAcceptCallback); }
    void OnClickDeny() { Answer(_popupData.onDenyCallback); }
    void Answer(std::function<void()> callback);

    PopupData _popupData;
};
