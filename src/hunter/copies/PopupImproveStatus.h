#pragma once
#include "hunter/copies/ImproveStatusItem.h"
#include "ui/dialogs/CountDialog.h"

// Asks how many times ten copies shall be merged into one of the better kind. It changes nothing itself.
class PopupImproveStatus : public CountDialog {
    COMPONENT(PopupImproveStatus, CountDialog)

public:
    struct PopupData {
        SpareCopies item, improved;
        ValueType valueType = ValueType::Max;
        std::function<void(int parts)> onAcceptAction;  // the copies to spend: whole tens
    };

    Part<ImproveStatusItem> _beforeItem, _afterItem;
    FIELDS(_beforeItem, _afterItem)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void UpdateSelectedText() override;
    void OnClickAccept() override;
    void DoImproveItem();

    PopupData _popupData;
};
