/*
 * Describes a request for a count and the dialog that answers it; the slider and its limits come
 * from CountDialog, the words, picture and actions from PopupData.
 */
#pragma once
#include "engine/widgets/Text.h"
#include "records/tables/Items.h"
#include "ui/dialogs/CountDialog.h"

// Lets the player choose a count, where there is a choice.
class PopupNumberSelector : public CountDialog {
    COMPONENT(PopupNumberSelector, CountDialog)

public:
    struct PopupData {
        std::string titleAlias;  // empty: the template's
        std::string advice = {};
        int minNumber = 1, maxNumber = 1;
        // Only pointed to, so it must outlive the dialog; null means no picture and no egg action.
        const data_ItemType* itemType = nullptr;
        ValueType valueType = ValueType::Min;
        std::function<void(int)> onAcceptAction = {};
        std::function<void(const data_ItemType&, int)> onEggAcceptAction = {};  // for eggs: with their type
    };
    static void Open(PopupData data);

    Part<Text> _textMax, _textAdvice;
    Part<Image> _icon;
    FIELDS(_textMax, _textAdvice, _icon)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    // Static, because Open also calls it when there is no dialog at all.
    static void Accept(const PopupData& data, int count);
    void UpdateSelectedText() override;
    void OnClickAccept() override;

    PopupData _popupData;
};
