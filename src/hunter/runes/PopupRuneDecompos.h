#pragma once
#include "hunter/runes/RuneDecomposListItem.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"

// Chooses which coloured pieces to grind into powder. The rune screen stages it.
class PopupRuneDecompos : public ZO_Dialog {
    COMPONENT(PopupRuneDecompos, ZO_Dialog)

public:
    struct PopupData {
        std::function<bool(const std::map<ItemType, int>&)> onAcceptAction;  // answers whether they were ground
    };

    Part<PopupTitle> _popupTitle;
    std::vector<Part<RuneDecomposListItem>> _items;
    Part<Text> _textResult;
    Part<Button> _buttonDecompos;
    FIELDS(_popupTitle, _items, _textResult, _buttonDecompos)
    HANDLERS(UpdateSelectedText, OnClickDecompos)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    int Sum() const;
    void UpdateSelectedText();
    void OnClickDecompos();
    void ReceieveItem();

    PopupData _popupData;
};
