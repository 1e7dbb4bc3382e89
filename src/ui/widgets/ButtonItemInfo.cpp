/*
 * On waking, ties the tap to a toast with the item's translated name and description; the item is
 * looked up at each tap, so a later SetItemType needs nothing more.
 */
#include "ui/widgets/ButtonItemInfo.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "ui/dialogs/PopupInstanceToast.h"

void ButtonItemInfo::OnWake() {
    sound = "UIButtonClick";
    clicked.Add(this, &ButtonItemInfo::OnClickItemInfo);
}

void ButtonItemInfo::OnClickItemInfo() {
    const data_ItemType* item = data_ItemType::Find(_itemType);
    if (!item || item->descAlias.empty()) return;
    const std::string text =
        Wording::Pair(Localisation::Translate(item->nameAlias), Localisation::Translate(item->descAlias));
    PopupInstanceToast::Show({.itemType = _itemType, .msg = text});
}
