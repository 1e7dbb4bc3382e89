/*
 * Shows one stone's picture, level and notice, read from the upgrade manager's working copy.
 */
#include "hunter/runes/RuneFixedItem.h"

#include "engine/text/Localisation.h"
#include "hunter/runes/Zo_RuneUpgradeManager.h"

void RuneFixedItem::UpdateText(data_RuneInfo::Type selected) {
    const Zo_RuneUpgradeManager& manager = ZO_GamePlay::runeUpgradeManager;
    const data_RuneInfo* rune = manager.FindCurrent(type);
    // Silent, since raising changed here would lead through OnClickToggle back into this update.
    SetSilently(type == selected);
    if (!rune) return;
    _icon->sprite = rune->runeRes;
    _textValue->text = Localisation::Translate("Popup/str_CostumeLevel", manager.GetLevel(*rune));
    _notice->Show(manager.CanEnchant(*rune));
}
