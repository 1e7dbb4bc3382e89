/*
 * Shows a cell for each node and stands between the cells and the screen. A reset goes straight to
 * the screen's callback, while an upgrade passes OnClickUpgrade, which may ask first.
 */
#include "monster/laboratory/MonsterLabList.h"

#include "engine/text/Localisation.h"
#include "monster/laboratory/MonsterLabListItem.h"
#include "ui/dialogs/PopupToast.h"

void MonsterLabList::Init(std::function<bool(int, int)> doUpgradeCallback, std::function<void(int)> doResetCallback) {
    _doUpgradeCallback = std::move(doUpgradeCallback);
    _doResetCallback = std::move(doResetCallback);
    _acceptedWarnings.clear();
}

void MonsterLabList::Build(const std::vector<const data_monsterLapInfo*>& rows) {
    Entries ids;
    for (const data_monsterLapInfo* row : rows) ids.push_back(row->id);
    Show<MonsterLabListItem>(ids, [this](MonsterLabListItem& cell, int id) {
        cell.onCellClickedUpgrade = [this](int node, int count) { return OnClickUpgrade(node, count); };
        cell.onCellClickedReset = _doResetCallback;
        cell.UpdateData(*data_monsterLapInfo::Find(id));
    });
}

bool MonsterLabList::OnClickUpgrade(int id, int count) {
    const data_monsterLapInfo& row = *data_monsterLapInfo::Find(id);
    // A yes is kept by category, so it also covers the other nodes of that category, in each
    // class, until the next Init.
    if (row.isReset || std::ranges::count(_acceptedWarnings, row.category)) return _doUpgradeCallback(id, count);
    OnClickWarning(row);
    // The false makes the cell stop its hold while the question is open.
    return false;
}

void MonsterLabList::OnClickWarning(const data_monsterLapInfo& row) {
    // The list may be gone when the answer comes, so it's checked. The row is held by reference
    // and must be one of the table's, not a local copy.
    const auto accept = [me = Ref<MonsterLabList>(this), &row] {
        if (me) me->DoUpgradeResetItem(row);
    };
    PopupToast::Show(
        {.titleAlias = "Notice/str_Notify",
         .contentsMsg = Localisation::Translate("Notice/str_LaboratoryNoReset", Localisation::Translate(row.nameAlias)),
         .onAcceptCallback = accept,
         .onDenyCallback = [] {}});
}

void MonsterLabList::DoUpgradeResetItem(const data_monsterLapInfo& row) {
    // Noted before the upgrade, so the yes stands even if the upgrade is refused.
    _acceptedWarnings.push_back(row.category);
    _doUpgradeCallback(row.id, 1);
}
