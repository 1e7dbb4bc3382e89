#pragma once
#include "hunter/copies/SpareCopies.h"
#include "ui/dialogs/CountDialog.h"
#include "ui/widgets/ItemCard.h"

// Asks how many copies of a weapon or a monster shall be broken down into essence. It changes nothing itself.
class PopupWeaponDecomposition : public CountDialog {
    COMPONENT(PopupWeaponDecomposition, CountDialog)

public:
    struct PopupData {
        SpareCopies item;
        ValueType valueType = ValueType::Max;
        std::function<void(int parts)> onAcceptAction;
    };

    Part<ItemCard> _card;
    Part<Image> _imageIcon;
    Part<Text> _textParts, _textProduct, _textCurDesc;
    FIELDS(_card, _imageIcon, _textParts, _textProduct, _textCurDesc)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    void UpdateSelectedText() override;
    void OnClickAccept() override;
    void ReceieveItem();
    void ReceieveMessage();
    int Yield() const { return SelectedNumber() * _popupData.item.Essence(); }
    const data_ItemType& Essence() const { return *data_ItemType::Find(_popupData.item.EssenceType()); }

    PopupData _popupData;
};
