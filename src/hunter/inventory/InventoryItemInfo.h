#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/Items.h"

// The inventory's large picture of the chosen thing: what it is for, where it is found, and for an egg, the way in.
class InventoryItemInfo : public Component {
    COMPONENT(InventoryItemInfo, Component)

public:
    Event<> onConsume;
    Part<Image> _imageIcon;
    Part<Text> _textName, _textAmount, _textDesc, _textReceipt;
    Part<Object> _goOpenButton, _btnUrlItemInfo;
    FIELDS(onConsume, _imageIcon, _textName, _textAmount, _textDesc, _textReceipt, _goOpenButton, _btnUrlItemInfo)
    HANDLERS(OnClickOpenButton, OnClickUrlItemInfo)

    void UpdateData(const data_ItemType& item);
    void OnUpdate() override;

private:
    void OnClickOpenButton() { onConsume.Raise(); }
    void OnClickUrlItemInfo();

    bool _isEgg = false;
    ItemType _item = ItemType::None;
};
