#pragma once
#include "engine/widgets/Button.h"
#include "records/tables/Items.h"

// Makes the picture of an item tell its name and use when it is tapped: <add class="ButtonItemInfo" _itemType="Gold"/>.
class ButtonItemInfo : public Button {
    COMPONENT(ButtonItemInfo, Button)

public:
    ItemType _itemType = ItemType::None;
    FIELDS(_itemType)

    void SetItemType(ItemType type) { _itemType = type; }
    ItemType GetItemType() const { return _itemType; }

    void OnWake() override;

private:
    void OnClickItemInfo();
};
