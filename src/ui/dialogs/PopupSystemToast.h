#pragma once
#include "engine/widgets/Text.h"
#include "ui/Screens.h"
#include "ui/dialogs/QuestionDialog.h"

// A question in ready words, for what comes from the device rather than from the game.
class PopupSystemToast : public QuestionDialog {
    COMPONENT(PopupSystemToast, QuestionDialog)

public:
    struct PopupData {
        std::string strTitle, strContents;
        std::function<void()> onAcceptCallback, onDenyCallback;
    };
    static void Open(PopupData data) { Screens::Open<PopupSystemToast>(std::move(data)); }

    Part<Text> _textContents;
    FIELDS(_textContents)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    PopupData _popupData;
};
