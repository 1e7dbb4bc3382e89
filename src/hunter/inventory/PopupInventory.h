/*
 * Declares the dialog that lists held items by filter, next to a part for the details of one item.
 * A wished-for item type may come in with the opening data, which OnSet keeps for later use. The
 * toggles all end in one method that takes a filter, while clicks on cells and on the number
 * selector have handlers of their own.
 */
#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Toggle.h"
#include "hunter/inventory/Inventory.h"
#include "hunter/inventory/InventoryItemInfo.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"

// Everything that the player holds. Eggs are opened here, at once and for good: there is nothing to commit.
class PopupInventory : public ZO_Dialog {
    COMPONENT(PopupInventory, ZO_Dialog)

public:
    struct PopupData {
        ItemType itemType = ItemType::None;  // chosen at first, when it is there
    };
    static void Open(PopupData data);

    // Cleared whenever OnEnableFS runs, so a true value speaks of the present visit only.
    bool needUpdate = false;  // eggs were opened

    Part<PageTitle> _pageTitle;
    Part<Toggle> _toggleAll;
    Part<CellList> _inventoryList;
    Part<InventoryItemInfo> _inventoryItemInfo;
    FIELDS(_pageTitle, _toggleAll, _inventoryList, _inventoryItemInfo)
    HANDLERS(OnToggleAll, OnToggleMoney, OnToggleConsumables, OnCellClicked, OnOpenNumberSelector)

    void OnEnableFS() override { needUpdate = false; }
    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;

private:
    // These three handlers pass isOn along, so OnToggle hears of a toggle going off as well as on.
    void OnToggleAll(bool isOn) { OnToggle(isOn, Inventory::Filter::All); }
    void OnToggleMoney(bool isOn) { OnToggle(isOn, Inventory::Filter::Money); }
    void OnToggleConsumables(bool isOn) { OnToggle(isOn, Inventory::Filter::Consumeble); }
    void OnToggle(bool isOn, Inventory::Filter filter);
    void SetList(ItemType wanted);
    Routine IEWatchAmounts();
    void OnCellClicked(ItemType type);
    void OnOpenNumberSelector();
    void OnConsumeEgg(const data_ItemType& egg, int count);
    void DoConsumeEgg(const data_ItemType& egg, int count);

    PopupData _popupData;
    Inventory::Filter _classification = Inventory::Filter::All;
    ItemType _selectedItem = ItemType::None;
};
