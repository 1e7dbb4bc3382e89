/*
 * Lists the current buffs in a dialog whose background grows with the number of rows, up to a
 * limit.
 */
#include "monster/blessings/PopupBuffActiveList.h"

#include "monster/blessings/BuffActiveListItem.h"
#include "monster/blessings/BuffTexts.h"

void PopupBuffActiveList::OnSet(const std::any&) {
    constexpr float kMostRows = 5.5f;  // half of one shows that there are more
    constexpr float kAroundRows = 78;
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    // Copied here and into the row callback, because the returned reference is good only until the
    // next call.
    const std::vector<PassiveType> passives = BuffTexts::GetCheckBuff();
    // An empty list still gets the height of one row; three buffs get three, nine get 5.5.
    const float rows = std::clamp(float(passives.size()), 1.f, kMostRows);
    _rtDialogBG->SetSize(
        {_rtDialogBG->Size().x, kAroundRows + rows * (_buffActiveList->cell.y + _buffActiveList->spacing)});
    _buffActiveList->Show<BuffActiveListItem>(
        passives.size(), [passives](BuffActiveListItem& cell, int i) { cell.UpdateData(passives[i]); });
}

void PopupBuffActiveList::OnClickCancel() { Close(); }
