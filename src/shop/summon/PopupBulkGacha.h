/*
 * The opener hands over a PopupData, which OnSet keeps; the rest works on it and on the slider of
 * CountDialog.
 */
#pragma once
#include "shop/summon/GachaKind.h"
#include "ui/dialogs/CountDialog.h"
#include "ui/widgets/PriceButton.h"

// Chooses one of the five sizes of a summon for tickets or diamonds.
class PopupBulkGacha : public CountDialog {
    COMPONENT(PopupBulkGacha, CountDialog)

public:
    struct PopupData {
        std::string titleAlias;
        GachaMoneyType moneyType = GachaMoneyType::No;
        GachaCategory gachaCategory = GachaCategory::Monster;
        // Gets the chosen size after the dialog was closed, at most once for each opening, and
        // isn't called when the money is lacking.
        std::function<void(GachaType)> onAcceptAction;
    };

    Part<Image> _icon;
    Part<Text> _textSize;
    Part<PriceButton> _buttonAccept;
    FIELDS(_icon, _textSize, _buttonAccept)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void UpdateSelectedText() override;
    void OnClickAccept() override;
    int SetSelectNumber();
    // 0 means that nothing was chosen.
    int& LastChoice() const;
    // Null if the table has no such size.
    const data_GachaShopInfo* FindRow(int size) const;
    std::string WhatMoreBrings() const;
    void OnGoShopCallBack();

    PopupData _popupData;
    GachaMoneyType _moneyType = GachaMoneyType::No;  // of the opening before
};
