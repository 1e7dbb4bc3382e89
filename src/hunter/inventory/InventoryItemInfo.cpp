/*
 * Fills the large item view from a table row and keeps its picture moving. UpdateData stores the
 * type and whether it is an egg, which OnUpdate and the odds link read later.
 */
#include "hunter/inventory/InventoryItemInfo.h"

#include <cmath>

#include "engine/text/Localisation.h"
#include "gamedata/ZO_GameData.h"
#include "hunter/inventory/Inventory.h"
#include "settings/support/WebLink.h"
#include "shop/summon/Odds.h"
#include "ui/widgets/Amounts.h"
#include "ui/widgets/PriceButton.h"

void InventoryItemInfo::UpdateData(const data_ItemType& item) {
    const double amount = Inventory::AmountOf(item.type);
    _item = item.type;
    _isEgg = Inventory::IsEgg(item.type);
    _imageIcon->sprite = item.res;
    _textName->text = Localisation::Translate(item.nameAlias);
    _textAmount->text = Amounts::Owned(item.type, amount);
    _textDesc->text = Localisation::Translate(item.descAlias);
    _textReceipt->text = PriceButton::WhereToFind(item);
    _btnUrlItemInfo->SetActive(_isEgg);
    // Depends on the amount as well, so the button goes away when an update finds the last egg
    // gone.
    _goOpenButton->SetActive(_isEgg && amount > 0);
}

// Everything sways a little; an egg rocks now and then, as something in it wants out.
void InventoryItemInfo::OnUpdate() {
    const double now = Time::real;
    // Half of the sine is cut to zero, so an egg rocks for about 1.3 seconds and then rests as
    // long.
    const double urge = _isEgg ? std::max(0.0, std::sin(now * 2.4)) : 0;
    // Squaring the urge lets the rocking swell and fade softly. The turn stays within 2 + 8 = 10
    // either way.
    _imageIcon->GetObject().SetRotation(float(2 * std::sin(now * 1.3) + 8 * urge * urge * std::sin(now * 19)));
}

void InventoryItemInfo::OnClickUrlItemInfo() {
    WebLink::OpenOrRead(ZO_GameData::GameContents.link_eggProbability, "Label/str_Odds", Odds::OfEgg(_item));
}
