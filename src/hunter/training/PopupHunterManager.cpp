/*
 * Opens the hunter screen, switches between its tabs and settles the visit when it closes. OnShow
 * prepares the upgrade manager before anything reads its working copy, and the strength and skill
 * tabs then stage their purchases there. OnClosed hands the collected jobs to ZO_PlayerData in one
 * go, passes the resulting growth to ZO_BuffManager and empties the manager. Costumes take another
 * way: they are written to the real record at once, and closing has to announce and save them.
 */
#include "hunter/training/PopupHunterManager.h"

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/telemetry/ZO_Events.h"
#include "guidance/telemetry/ZO_PurchaseManager.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "monster/medals/Medals.h"
#include "settings/support/WebLink.h"
#include "ui/Screens.h"

void PopupHunterManager::Open(PopupData data) {
    Screens::Open<PopupHunterManager>(data, [](PopupHunterManager& closed) { closed.OnClosed(); });
}

void PopupHunterManager::OnClosed() const {
    using enum GameplayEventType;
    Zo_HunterUpgradeManager& manager = ZO_GamePlay::hunterUpgradeManager;
    // The comparison is with the costume worn when the screen was shown, so trying on others and
    // returning to the first raises no events.
    if (_needUpdateSkin && ZO_PlayerData::hunterData.selectedCostumeID != manager.PrevCostumeID()) {
        ZO_PlayerData::reservePacket.avatarData = true;
        CanvasHub::RaiseGameplayEvent(ChangeProfileIcon);
        GamePlayHub::RaiseGameplayEvent(ChangeCostume);
    }
    const Growth growth = ZO_PlayerData::UpgradeHunter(manager.jobInfo);  // saves the look, too
    // If the upgrade was not applied, the look was not saved along with it and has to be sent on
    // its own.
    if (_needUpdateSkin && !growth.applied) ZO_PlayerData::ChangeOnlyAvatarUrl();
    ZO_BuffManager::AfterGrowth(growth);
    // This comes last, since it clears both the jobs and the working copy that the steps above
    // draw on.
    manager.Reset();
    ZO_Events::Purchase();
}

void PopupHunterManager::OnShow() {
    _pageTitle->AddCloseEvent([this] { OnClickCancel(); });
    _hunterSkill->Init(_popupData.skillId);
    ZO_PlayerData::UpdateLoginTracker(false);
    ZO_GamePlay::purchaseManager.Init();
    // Has to come before CheckNoticeSkills, which reads the working copy, and before a tab is
    // switched on.
    ZO_GamePlay::hunterUpgradeManager.Init();
    _window->UpdateData();
    CheckNoticeMedal();
    CheckNoticeSkills();
    const size_t tab = size_t(_popupData.category);
    // A category without a toggle falls back to the first one. The cast turns a negative value
    // into a huge one, which falls back as well. The list must hold at least one toggle.
    _toggles[tab < _toggles.size() ? tab : 0]->Set(true);
}

void PopupHunterManager::UpdateHunterData() {
    _hunterStrength->UpdateData();
    CheckNoticeMedal();
}

void PopupHunterManager::CheckNoticeMedal() {
    const data_MedalInfo* next = Medals::FindNext();
    // When no medal is left to reach, next is null and the dot is hidden.
    _noticeMedal->Show(next && Medals::CanClaim(*next, ZO_BuffManager::buffMonster));
}

void PopupHunterManager::CheckNoticeSkills() {
    const Zo_HunterUpgradeManager& manager = ZO_GamePlay::hunterUpgradeManager;
    // The working copy is asked, so levels staged on this visit count already.
    _noticeSkills->Show(manager.AreSkillsWaiting(manager.localHunterData));
}

void PopupHunterManager::DoRebuild(const data_ShopProductInfo& product) {
    if (_hunterSkin->IsRunning()) _hunterSkin->DoRebuild(product);
}

void PopupHunterManager::ShowOnly(Category category) {
    // Looks cost diamonds, which the currency bar then shows alone.
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateSpecialTopContents, category == Category::Skin);
    _hunterStrength->GetObject().SetActive(category == Category::Enchant);
    _hunterSkill->GetObject().SetActive(category == Category::Skill);
    _hunterSkin->GetObject().SetActive(category == Category::Skin);
}

void PopupHunterManager::OnToogleStrength(bool on) {
    // The toggle that goes off reports too; acting on it would bring back the tab that is being
    // left.
    if (!on) return;
    // The rows compute their values from the battle's spec, so it has to be fresh before DoShow
    // fills them.
    ZO_BuffManager::UpdateSpecForBattle();
    ShowOnly(Category::Enchant);
    _hunterStrength->DoShow([this] { _window->Cheer(); });
}

void PopupHunterManager::OnToogleSkill(bool on) {
    if (!on) return;
    ShowOnly(Category::Skill);
    _hunterSkill->DoShow([this] {
        _window->Cheer();
        CheckNoticeSkills();
    });
}

void PopupHunterManager::OnToggleSkin(bool on) {
    if (!on) return;
    ShowOnly(Category::Skin);
    _hunterSkin->DoShow([this](int skinId) { OnNeedUpdateHunterSkin(skinId); });
}

// A look costs nothing to wear, so it goes straight into the real record.
void PopupHunterManager::OnNeedUpdateHunterSkin(int skinId) {
    ZO_PlayerData::hunterData.selectedCostumeID = skinId;
    _needUpdateSkin = true;
    // The window reads the saved record, so it is redrawn after the new costume has been written
    // there.
    _window->UpdateData();
    _window->Cheer();
}

// Despite the name nothing is undone: closing leads to OnClosed, which commits what was staged.
void PopupHunterManager::OnClickCancel() { Close(); }

void PopupHunterManager::OnClickMonsterMedalPopup() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupMedal);
    // Going to the medals leaves this screen, so the staged levels are committed here as well.
    OnClickCancel();
}

void PopupHunterManager::OnClickReadMore() { WebLink::OpenRefunds(); }
