/*
 * Runs the advent screen: a toggle builds the list of its tribe, the list's choice fills the
 * figure and the price panel, and the panel's onAdvent comes back here to stage the advent.
 * Nothing is paid for good while the screen is open; the callback given to Open commits the staged
 * advents once it closes. The public monsterId is the shared selection that the list, the figure
 * and the closing event all read.
 */
#include "arena/advent/PopupMonsterAdvent.h"

#include "arena/advent/MonsterAdventListItem.h"
#include "arena/advent/PopupMonsterAdventReward.h"
#include "arena/advent/ZO_MonsterAdventManager.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "ui/Screens.h"
#include "ui/widgets/RegionWindow.h"

namespace {

constexpr std::array kAdventTabs{data_MonsterInfo::TribeType::Prime, data_MonsterInfo::TribeType::Life,
                                 data_MonsterInfo::TribeType::Dark};

}  // namespace

void PopupMonsterAdvent::Open(PopupData data) {
    Screens::Open<PopupMonsterAdvent>(data, [](PopupMonsterAdvent& closed) {
        // Commits before the event below, so that the monster screen opens on an inventory that
        // already holds the new legends.
        if (closed.needUpdate) ZO_GamePlay::monsterAdventManager.UpdateData();
        if (closed.goesToMonster)
            CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenMonsterList, 0, closed.monsterId);
    });
}

const char* PopupMonsterAdvent::HomeOf(data_MonsterInfo::TribeType tribe) {
    switch (tribe) {
        case data_MonsterInfo::TribeType::Prime: return "thunder_steppe";
        case data_MonsterInfo::TribeType::Life: return "windward_isles";
        default: return "ember_hollow";
    }
}

void PopupMonsterAdvent::OnShow() {
    ZO_GamePlay::monsterAdventManager.Init();
    _pageTitle->AddCloseEvent([this] { Close(); });
    _monsterAdventBottom->onAdvent = [this](const data_MonsterAdventInfo& row) { OnAdventMonster(row); };
    // Set before the toggle, since Build reads it to keep the chosen legend.
    monsterId = _popupData.monsterId;
    const data_MonsterInfo* monster = data_MonsterInfo::Find(monsterId);
    // A Life monster gives index 1. An unknown monster, or one of a tribe without a tab, falls
    // back to the first tab.
    const auto tab = std::ranges::find(kAdventTabs, monster ? monster->tribe : kAdventTabs[0]);
    _toggles[tab == kAdventTabs.end() ? 0 : tab - kAdventTabs.begin()]->Set(true);
    ShowDots();
}

void PopupMonsterAdvent::ShowDots() {
    for (size_t i = 0; i < kAdventTabs.size(); ++i)
        _dots[i]->Show(std::ranges::any_of(Tables().monsterAdventInfoList, [=](const data_MonsterAdventInfo& row) {
            return row.tribe == kAdventTabs[i] && ZO_GamePlay::monsterAdventManager.CanCallFirst(row);
        }));
    _monsterAdventList->Refresh();
}

void PopupMonsterAdvent::OnToggle(bool isOn) {
    // Switching tabs turns one toggle off and another on; only the latter needs a build.
    if (!isOn) return;
    for (size_t i = 0; i < kAdventTabs.size(); ++i)
        if (_toggles[i]->IsOn()) Build(kAdventTabs[i]);
}

void PopupMonsterAdvent::Build(data_MonsterInfo::TribeType tribe) {
    std::vector<const data_MonsterAdventInfo*> rows;
    data_MonsterAdventInfo::FindAll(tribe, rows);
    // Leaves the earlier list standing, and keeps ids.front() below from reading an empty list.
    if (rows.empty()) return;
    CellList::Entries ids;
    for (const data_MonsterAdventInfo* row : rows) ids.push_back(row->id);

    RegionWindow::Show(*_window, HomeOf(tribe));
    _monsterAdventList->Show<MonsterAdventListItem>(ids, [this](MonsterAdventListItem& item, int id) {
        item.GetObject().name = Format("Legend{0}", id);
        item.card->Show(*data_MonsterInfo::Find(id));
        item.card->SetSelected(id == monsterId);
        item._dot->Show(ZO_GamePlay::monsterAdventManager.CanCallFirst(*data_MonsterAdventInfo::Find(id)));
    });
    // The selection survives if it belongs to this tribe; otherwise the first legend takes its
    // place.
    OnSelectedMonster(std::ranges::count(ids, monsterId) > 0 ? monsterId : ids.front());
}

void PopupMonsterAdvent::OnSelectedMonster(int id) {
    monsterId = id;
    const data_MonsterInfo& monster = *data_MonsterInfo::Find(id);
    _figure->UpdateData(true, monster.monsterRes);
    _textName->text = Localisation::Translate(monster.nameAlias);
    _imageRole->sprite = ItemLooks::GetTeamRoleRes(monster.teamRole);
    _monsterAdventList->Refresh();
    _monsterAdventBottom->UpdateData(*data_MonsterAdventInfo::Find(id));
}

void PopupMonsterAdvent::OnAdventMonster(const data_MonsterAdventInfo& row) {
    // On a refusal nothing was staged, so there is nothing to redraw or commit.
    if (!ZO_GamePlay::monsterAdventManager.DoAdvnetMonster(row)) return;
    needUpdate = true;
    _monsterAdventBottom->UpdateData(row);
    // One advent can put out dots on other tabs as well, because they share the same balances.
    ShowDots();
    Screens::Open<PopupMonsterAdventReward>({row.id});
}

void PopupMonsterAdvent::OnClickGoMonster() {
    goesToMonster = true;
    Close();
}
