#pragma once
#include "engine/widgets/Text.h"
#include "records/Calendar.h"
#include "ui/Screens.h"
#include "ui/dialogs/QuestionDialog.h"

// The account was last played on another device: when, how far, and whether to go on here.
class PopupChangeDevice : public QuestionDialog {
    COMPONENT(PopupChangeDevice, QuestionDialog)

public:
    struct PopupData {
        Ticks saveTime = 0;
        int clearStage = 0;
        std::function<void()> onAcceptCallback, onDenyCallback;
    };
    static void Open(PopupData data) { Screens::Open<PopupChangeDevice>(std::move(data)); }

    Part<Text> _textContents;
    FIELDS(_textContents)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    PopupData _popupData;
};
