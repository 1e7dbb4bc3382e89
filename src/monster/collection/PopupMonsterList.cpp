/*
 * Runs the screen on which the player picks a monster and raises it. A choice goes through
 * OnSelectMonster, which moves the manager's selection and redraws. The upgrade tabs call back
 * into the Do methods here, which ask the manager to stage the change and, when it agrees, go on
 * to OnStaged for the effect, the redraw and the coin events. CommitUpgrades hands the staged jobs
 * to the player's data. Init has to come before a selection, and a selection before any staging,
 * since the staging works on the selected monster.
 */
#include "monster/collection/PopupMonsterList.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "hunter/copies/MergeAll.h"
#include "monster/album/PopupDeckCollection.h"
#include "monster/medals/PopupMedalList.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "records/tables/GameData.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

namespace {

constexpr int kFirstChosenMonster = 3001;

Zo_MonsterUpgradeManager& MonsterManager() { return ZO_GamePlay::monsterUpgradeManager; }

}  // namespace

void PopupMonsterList::Open(PopupData data) {
    // An open screen already carries the callback that commits, so it is only turned to the new
    // target and its staged jobs stay as they are.
    if (ZO_Dialog* open = ZO_DialogManager::Instance()->GetController("PopupMonsterList"))
        return static_cast<PopupMonsterList*>(open)->TurnTo(data);
    Screens::Open<PopupMonsterList>(data, [](PopupMonsterList&) { CommitUpgrades(); });
}

void PopupMonsterList::OnWake() {
    // The tabs only report what was pressed. The staging is done here, so that the list, the
    // medals and the coins are redrawn along with the tab.
    _pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    _monsterUpgrade->enchant->onEnchantCallback = [this](int amount) { DoEnchant(amount); };
    _monsterUpgrade->skills->onCellClicked = [this](auto type) { CheckSkillEnchant(type); };
    _monsterUpgrade->improve->onImprove.Add(this, &PopupMonsterList::DoImprove);
    _monsterUpgrade->improve->onDecomposition.Add(this, &PopupMonsterList::DoDecomposition);
    _monsterUpgrade->poten->onPoten.Add(this, &PopupMonsterList::DoPoten);
}

void PopupMonsterList::OnShow() {
    ZO_PlayerData::UpdateLoginTracker(false);
    MonsterManager().Init();

    // Set silently, so that the list isn't built yet; that is left to the filter toggle, which
    // TurnTo switches on at its end.
    _toggleCollected->SetSilently(ZO_GamePlay::gamePlayCache.showCollectedMonster);
    TurnTo(_popupData);
}

void PopupMonsterList::TurnTo(const PopupData& data) {
    const int monsterId = data.monsterId != 0 ? data.monsterId : ZO_GamePlay::gamePlayCache.selectMonsterId;
    // OnSelectMonster dereferences the row without a check, so an id that the table lacks is
    // replaced here. With monsterId 0 and a remembered id that has no row, 3001 is chosen.
    OnSelectMonster(data_MonsterInfo::Find(monsterId) ? monsterId : kFirstChosenMonster);
    _monsterUpgrade->InitToggleGroup(data.category);
    _toggleFilters.front()->Set(true);
}

void PopupMonsterList::OnHide() {
    // Otherwise "Merge all" could go on staging for a closed screen. A run stopped halfway leaves
    // the cover on, and OnEnableFS takes it off at the next opening.
    _improveAllWorking.Stop();
    _medalStatus->GetObject().SetActive(false);
    _monsterList->ClearAll();
}

void PopupMonsterList::CommitUpgrades() {
    // It is static and uses only the manager, so it can serve the close callback as well as
    // OnClickCollection. Without jobs there is nothing to save and nothing to redraw.
    if (!MonsterManager().HasJobs()) return;
    ZO_BuffManager::AfterGrowth(ZO_PlayerData::UpgradeMonster(MonsterManager().jobInfo));
    if (ZO_Dialog* medals = ZO_DialogManager::Instance()->GetController("PopupMedalList"))
        static_cast<PopupMedalList*>(medals)->DoRefresh();
    if (ZO_Dialog* album = ZO_DialogManager::Instance()->GetController("PopupDeckCollection"))
        static_cast<PopupDeckCollection*>(album)->DoRefresh();
}

// ---- selection

void PopupMonsterList::OnSelectMonster(int monsterId) {
    // The id must have a row in the table. The manager's selection has to move before the redraw,
    // because DoUpdateMonster takes its monster from there and not from an argument.
    ZO_GamePlay::gamePlayCache.selectMonsterId = monsterId;
    MonsterManager().UpdateData(*data_MonsterInfo::Find(monsterId));
    DoUpdateMonster();
}

void PopupMonsterList::DoRefresh() {
    // Another screen may call this before a monster has been selected, and DoUpdateMonster needs
    // one.
    if (MonsterManager().Selected()) DoUpdateMonster();
}

void PopupMonsterList::DoUpdateMonster() {
    const data_MonsterInfo& monsterInfo = *MonsterManager().Selected();
    // Null for a monster that the player doesn't have; the parts are given the null and the table
    // row together.
    const ZO_MonsterData* monster = MonsterManager().GetMonsterData(monsterInfo.monsterId);
    _monsterSpec->UpdateData(monsterInfo, monster);
    _monsterUpgrade->OnSelectMonster(monsterInfo, monster);
    // It asks _monsterSpec for the buff monster, so that part has to be updated first.
    _medalStatus->Build(monsterInfo, _monsterSpec->GetBuffMonster());
    _monsterList->Refresh();

    const auto& rows = Tables().monsterInfoList;
    _textCollected->text =
        Format("{0} / {1}", MonsterManager().monsters().size(), std::ranges::count_if(rows, IsCollectable));
    // Worked out again at every redraw, since any staged change can make or use up copies.
    // OnClickImproveAll relies on this value and doesn't count again.
    canImproveAll = CanMergeAny<data_MonsterInfo>(MonsterManager().monsters());
    _noticeImproveAll->Show(canImproveAll);
    _buttonImproveAll->SetGrey(!canImproveAll);
}

void PopupMonsterList::OnToogleFilter(bool isOn) {
    // Changing the filter also reports the toggle that goes off; only the one that goes on builds
    // the list.
    if (!isOn) return;
    const auto chosen = std::ranges::find_if(_toggleFilters, [](const Toggle* toggle) { return toggle->IsOn(); });
    // The place of the toggle is the number of the filter: the third one, Life, has index 2 and
    // gives MonsterFilter(2). The toggles in the template must therefore keep the order of the
    // enum.
    const auto tribe = chosen - _toggleFilters.begin();
    selectedFilter = tribe == 0 ? MonsterFilter::All : MonsterFilter(tribe);
    BuildList();
}

void PopupMonsterList::OnToogleCollected(bool isOn) {
    ZO_GamePlay::gamePlayCache.showCollectedMonster = isOn;
    BuildList();
}

// ---- staging

void PopupMonsterList::OnStaged() {
    // The common end of every successful staging. The events let the coin displays follow what the
    // manager has just spent or gained.
    _monsterSpec->OnPlayEnchantEffect();
    DoUpdateMonster();
    for (const GameplayEventType event : {GameplayEventType::UpdateCoinMonster, GameplayEventType::UpdateCoinHunterCoin,
                                          GameplayEventType::UpdateCoinMonsterEssence})
        CanvasHub::RaiseGameplayEvent(event);
}

void PopupMonsterList::DoEnchant(int amount) {
    if (!MonsterManager().DoEnchant(amount)) return;
    OnStaged();
    // It comes after OnStaged, whose redraw builds _medalStatus anew.
    _medalStatus->ShowMedalBuff();
}

void PopupMonsterList::CheckSkillEnchant(MonsterSkillType type) {
    if (MonsterManager().DoSkill(type, 1)) OnStaged();
}

void PopupMonsterList::DoImprove(int amount) {
    const data_MonsterInfo* made = data_MonsterInfo::Find(MonsterManager().Selected()->improve);
    // Asked before the staging, because afterwards the made monster would already be found. `made`
    // is null when the selected monster has nothing to become, and then there is no news to tell.
    const bool isNew = made && !MonsterManager().GetMonsterData(made->monsterId);
    if (!MonsterManager().DoImprove(amount)) return;
    OnStaged();
    if (!isNew) return;
    // A list of collected monsters has no cell yet for the new one, so the Refresh in
    // DoUpdateMonster isn't enough.
    if (_toggleCollected->IsOn()) BuildList();
    PopupInstanceToast::Show(
        {.showBigbang = true,
         .msg = Localisation::Translate("Notice/str_NewMonster", Localisation::Translate(made->nameAlias))});
}

// It follows an answer of the server, which may come when the screen has closed.
void PopupMonsterList::DoPoten() {
    if (!IsRunning() || !MonsterManager().DoPoten()) return;
    OnStaged();
    _monsterUpgrade->poten->Celebrate();
}

void PopupMonsterList::DoDecomposition(int amount) {
    if (MonsterManager().DoDecomposition(amount)) OnStaged();
}

void PopupMonsterList::OnClickImproveAll() {
    // The grey button still takes clicks, so that the player can be told why there is nothing to
    // merge.
    if (canImproveAll)
        _improveAllWorking.Restart(IEImproveAll());
    else
        PopupInstanceToast::Show(
            {.msg = WhyNoMergeAll<data_MonsterInfo>(MonsterManager().monsters(), ItemType::Monster)});
}

// From the lowest rating up, so that what one merge has made can go into the next.
Routine PopupMonsterList::IEImproveAll() {
    _cover->SetActive(true);
    for (const data_MonsterInfo& row : Tables().monsterInfoList) {
        // Looked up only when its turn comes, so the count includes copies that earlier merges in
        // this run have made.
        const ZO_MonsterData* monster = MonsterManager().GetMonsterData(row.monsterId);
        const int copies = monster ? CopiesToMerge<data_MonsterInfo>(*monster) : 0;
        if (copies == 0) continue;
        // DoImprove works on the selection, so each monster is selected first. Its effects and its
        // notice of a new monster appear as for a single merge.
        OnSelectMonster(row.monsterId);
        DoImprove(copies);
        // Gives the screen a frame to show this merge before the next one begins.
        co_await Frames(1);
    }
    _cover->SetActive(false);
    // The selection is now the last monster that was merged, which may lie far from where the list
    // stood.
    _monsterList->JumpTo(ZO_GamePlay::gamePlayCache.selectMonsterId);
}

// ---- ways out

// The deck bonuses look at the saved monsters, so what is staged is saved first.
void PopupMonsterList::OnClickCollection() {
    CommitUpgrades();
    // The same start as in OnShow, but only after the commit, which still needs the old jobs.
    MonsterManager().Init();
    DoUpdateMonster();
    PopupDeckCollection::Open({});
}

void PopupMonsterList::OnClickCancel() { Close(); }
