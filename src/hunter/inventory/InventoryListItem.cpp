/*
 * Fills one grid cell with an item's picture, name and amount.
 */
#include "hunter/inventory/InventoryListItem.h"

#include "engine/text/Localisation.h"
#include "hunter/inventory/Inventory.h"
#include "ui/widgets/Amounts.h"
#include "ui/widgets/ItemLooks.h"

void InventoryListItem::UpdateData(const data_ItemType& item, bool isSelected) {
    const double amount = Inventory::AmountOf(item.type);
    GetObject().name = NameOf(item.type);
    // Items listed at zero get a grey light and a half-transparent icon. Both cases are set
    // outright, so nothing stays from an earlier call.
    _imageLight->colour = amount > 0 ? ItemLooks::LightOf(item.type) : Colour::Hex(0xcfc7d8);
    _imageIcon->sprite = item.res;
    _imageIcon->colour.a = amount > 0 ? 1 : 0.5f;
    _textName->text = Localisation::Translate(item.nameAlias);
    _textAmount->text = Amounts::Owned(item.type, amount);
    _goSelected->SetActive(isSelected);
    // Marks eggs that can be opened now.
    _dot->Show(Inventory::IsEgg(item.type) && amount > 0);
}
