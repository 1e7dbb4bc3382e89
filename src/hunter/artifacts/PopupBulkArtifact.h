#pragma once
#include "ui/dialogs/CountDialog.h"

// Asks how many digs to buy, beginning with as many as the gem coins pay for.
class PopupBulkArtifact : public CountDialog {
    COMPONENT(PopupBulkArtifact, CountDialog)

public:
    static constexpr int MAX_BUY_COUNT = 100;

    struct PopupData {
        std::function<void(int count)> onAcceptAction;
    };

    Part<Text> _textProduct, _textPrice;
    FIELDS(_textProduct, _textPrice)

    static int MostDigs();  // that the player can buy now

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void UpdateSelectedText() override;
    void OnClickAccept() override;

    PopupData _popupData;
};
