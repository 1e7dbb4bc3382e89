/*
 * Fills a sliding panel with the menu entries of one group. OnSet stores the group and Build draws
 * it; SwitchOrClose later swaps the group in the open dialog, builds again and replays the slide.
 */
#include "ui/menu/PopupSubMainMenuList.h"

#include "engine/text/Localisation.h"

void PopupSubMainMenuList::OnEnableFS() {
    // A slide still under way is stopped first, or it would go on moving the panel while the new
    // one starts from 600.
    Tween::Stop(_rtContents->GetObject());
    _rtContents->SetAnchoredPosition({600, 0});
    Tween::AnchoredX(*_rtContents, 0, 0.1f).With(Ease::InOutQuart).Unscaled();
}

// Filled at once: the panel is in view before OnShow comes.
void PopupSubMainMenuList::OnSet(const std::any& data) {
    Keep(data, popupData);
    Build();
}

void PopupSubMainMenuList::Build() {
    constexpr std::pair<const char*, const char*> kGroups[] = {{"Symbol_Hunter", "Main/str_Menu_Hunter"},
                                                               {"Symbol_Monster", "Main/str_Menu_Monster"},
                                                               {"Symbol_Battle", "Main/str_Menu_Battle"}};
    // The group's number is the index, so kGroups must follow the order of the enum.
    const auto [symbol, title] = kGroups[int(popupData.type)];
    _imageSymbol->sprite = symbol;
    _textTitle->text = Localisation::Translate(title);

    std::vector<const data_BottomHudItemInfo*> rows;
    data_BottomHudItemInfo::FindAll(popupData.type, rows);
    std::ranges::sort(rows, {}, &data_BottomHudItemInfo::priority);
    // Spare items are hidden: with 6 items and 4 rows, items 4 and 5 go dark. Rows beyond the last
    // item are not shown.
    for (size_t i = 0; i < _items.size(); ++i) {
        _items[i]->GetObject().SetActive(i < rows.size());
        if (i >= rows.size()) continue;
        _items[i]->onCellClicked = [this] { OnClickCancel(); };
        _items[i]->UpdateData(*rows[i]);
    }
}

void PopupSubMainMenuList::SwitchOrClose(data_BottomHudItemInfo::Type type) {
    // The exchange gives back the old group and has stored the new one by the time Build reads it.
    if (std::exchange(popupData.type, type) == type) {
        OnClickCancel();
        return;
    }
    Build();
    OnEnableFS();
}

void PopupSubMainMenuList::OnClickCancel() { Close(); }
