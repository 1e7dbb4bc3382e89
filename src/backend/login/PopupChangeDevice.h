#pragma once
#include "engine/widgets/Text.h"
#include "records/Calendar.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// The account was last played on another device: when, how far, and whether to go on here.
class PopupChangeDevice : public ZO_Dialog {
    COMPONENT(PopupChangeDevice, ZO_Dialog)

public:
    struct PopupData {
        Ticks saveTime = 0;
        int clearStage = 0;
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
    void Answer(const std::function<void()>& callback);

    PopupData _popupData;
};
