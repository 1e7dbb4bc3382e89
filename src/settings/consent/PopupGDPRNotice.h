#pragma once
#include "ui/dialogs/QuestionDialog.h"

// Says what refusing consent means, and asks whether the player still wants to.
class PopupGDPRNotice : public QuestionDialog {
    COMPONENT(PopupGDPRNotice, QuestionDialog)

public:
    struct PopupData {
        std::function<void()> onAcceptCallback, onDenyCallback;
    };

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    PopupData _popupData;
};
