/*
 * Declares the grid cell as a Button whose parts are filled by a single call, UpdateData, which
 * can be repeated whenever the amount or the selection changes.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "records/tables/Items.h"
#include "ui/widgets/RedDot.h"

// One thing in the inventory's grid.
class InventoryListItem : public Button {
    COMPONENT(InventoryListItem, Button)

public:
    Part<Image> _imageLight, _imageIcon;
    Part<Text> _textAmount, _textName;
    Part<Object> _goSelected;
    Part<RedDot> _dot;
    FIELDS(_imageLight, _imageIcon, _textAmount, _textName, _goSelected, _dot)

    void UpdateData(const data_ItemType& item, bool isSelected);
};
