/*
 * Runs the inventory screen, from choosing a filter to opening eggs. A toggle leads to SetList,
 * which gathers the entries and passes the chosen one to OnCellClicked, so the grid and the large
 * view share _selectedItem. Opening goes from the number selector through a login check to
 * Inventory::OpenEggs, and then to the result popup. A routine refreshes the amounts meanwhile.
 */
#include "hunter/inventory/PopupInventory.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "hunter/inventory/InventoryListItem.h"
#include "records/tables/Guidance.h"
#include "shop/summon/PopupGachaResult.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupNumberSelector.h"
#include "ui/widgets/LoginCheck.h"

namespace {

// A step of the tutorial names the very egg that it waits for.
void TellTutorialOfEgg(const data_ItemType& egg) {
    const data_TutorialInfo* step = data_TutorialInfo::Find(TutorialType(ZO_PlayerData::gamePlayData.tutorial));
    if (!step || step->gameEventSubString != egg.vcKey) return;
    using enum GameplayEventType;
    TutorialHub::RaiseGameplayEvent(Inventory::IsMonsterEgg(egg.type) ? ConsumeMonsterEgg : ConsumeWeaponEgg);
}

}  // namespace

void PopupInventory::Open(PopupData data) {
    Screens::Open<PopupInventory>(data, [](PopupInventory& closed) {
        // needUpdate is set once eggs have been opened, so closing after a mere look raises no
        // event.
        if (closed.needUpdate) CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeInventory);
    });
}

void PopupInventory::OnShow() {
    _pageTitle->AddCloseEvent([this] { Close(); });
    _toggleAll->Set(true);
    IEWatchAmounts();
}

// The fight goes on behind the bag, and fills it.
Routine PopupInventory::IEWatchAmounts() {
    while (true) {
        // Unscaled time keeps the refresh at half a second whatever the game speed. It redraws the
        // entries already gathered; an item that is new to the bag appears when SetList next runs.
        co_await UnscaledSeconds(0.5f);
        if (const data_ItemType* item = data_ItemType::Find(_selectedItem)) _inventoryItemInfo->UpdateData(*item);
        _inventoryList->Refresh();
    }
}

void PopupInventory::OnToggle(bool isOn, Inventory::Filter filter) {
    // A toggle that is switched off must not load its own filter over the one just chosen.
    if (!isOn) return;
    _classification = filter;
    SetList(_popupData.itemType);
}

void PopupInventory::SetList(ItemType wanted) {
    CellList::Entries entries;
    for (const ItemType item : Inventory::List(_classification)) entries.push_back(int(item));
    _inventoryList->Show<InventoryListItem>(entries, [this](InventoryListItem& cell, int type) {
        cell.UpdateData(*data_ItemType::Find(ItemType(type)), ItemType(type) == _selectedItem);
    });
    // With no entries there is nothing to select, and the former choice stays as it was.
    if (entries.empty()) return;
    // Falls back to the first entry when the wanted item is not listed, as after its last egg has
    // been opened.
    const int chosen = std::ranges::count(entries, int(wanted)) ? int(wanted) : entries.front();
    _inventoryList->JumpTo(chosen);
    // Cells are marked by comparing with _selectedItem, so the choice is stored and the list
    // refreshed once more after Show.
    OnCellClicked(ItemType(chosen));
}

void PopupInventory::OnCellClicked(ItemType type) {
    _selectedItem = type;
    _inventoryItemInfo->UpdateData(*data_ItemType::Find(type));
    _inventoryList->Refresh();
}

void PopupInventory::OnOpenNumberSelector() {
    // The selector can outlast this popup, so it holds a Ref that is tested before use. Its
    // maximum is the amount at this moment; OpenEggs checks the amount again.
    const auto accept = [self = Ref<PopupInventory>(this)](const data_ItemType& egg, int count) {
        if (self) self->OnConsumeEgg(egg, count);
    };
    PopupNumberSelector::Open({.titleAlias = "Popup/str_OpenEgg",
                               .maxNumber = int(Inventory::AmountOf(_selectedItem)),
                               .itemType = data_ItemType::Find(_selectedItem),
                               .valueType = PopupNumberSelector::ValueType::Max,
                               .onEggAcceptAction = accept});
}

// Or two devices could open the same eggs.
void PopupInventory::OnConsumeEgg(const data_ItemType& egg, int count) {
    // The egg is captured by reference and used after the check, so it must be a lasting table
    // row, not a local copy.
    AfterLoginCheck(*this, [this, &egg, count] { DoConsumeEgg(egg, count); });
}

void PopupInventory::DoConsumeEgg(const data_ItemType& egg, int count) {
    // The tutorial is told when the upload answers, whichever way that goes. The callback captures
    // the egg and not this popup, which may be closed by then.
    std::vector<int> drawn = Inventory::OpenEggs(egg, count, [&egg](bool) { TellTutorialOfEgg(egg); });
    if (drawn.empty()) return;
    PopupGachaResult::Show(
        {.contentsType = PopupGachaResult::ContentsType::Egg,
         .gachaCategory = Inventory::IsMonsterEgg(egg.type) ? GachaCategory::Monster : GachaCategory::Weapon,
         .resultList = std::move(drawn)});
    needUpdate = true;
    // Gathers the list again, since an egg may have run out, and keeps the same egg selected while
    // some are left.
    SetList(_selectedItem);
}
