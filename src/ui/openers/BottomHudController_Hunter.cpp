/*
 * Opens the hunter screen and, when it closes, commits what was changed there in one go. The popup
 * reports by flags, while the upgrade manager holds the jobs and the costume worn before.
 * CommitHunterScreen turns these into saves, fresh buffs and events.
 */
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "hunter/training/PopupHunterManager.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

namespace {

void CommitHunterScreen(const PopupHunterManager& closed) {
    using enum GameplayEventType;
    Zo_HunterUpgradeManager& manager = ZO_GamePlay::hunterUpgradeManager;
    // A costume that was changed and then changed back equals PrevCostumeID, so it is not
    // announced.
    if (closed.needUpdateSkin && ZO_PlayerData::hunterData.selectedCostumeID != manager.PrevCostumeID()) {
        ZO_PlayerData::reservePacket.avatarData = true;
        CanvasHub::RaiseGameplayEvent(ChangeProfileIcon);
        GamePlayHub::RaiseGameplayEvent(ChangeCostume);
    }
    if (closed.needUpdateSpec || closed.needUpdateSkill) {
        ZO_PlayerData::UpgradeHunter(manager.jobInfo);  // saves the look, too
        // Some skills go into the level data, so both are made anew whatever was bought.
        ZO_BuffManager::UpdateBuffForHunterSkill(ZO_BuffManager::Specs::Refresh);
        ZO_BuffManager::UpdateHunterLevelData();
        GamePlayHub::RaiseGameplayEvent(ChangeHunterLevel);
    } else if (closed.needUpdateSkin) {
        // Reached only when neither spec nor skill changed, since UpgradeHunter has otherwise
        // saved the look already.
        ZO_PlayerData::ChangeOnlyAvatarUrl();
    }
    GuideMissionHub::RaiseGameplayEvent(EnchantHunter);
    // Must stay below the last use of jobInfo and PrevCostumeID.
    manager.Reset();
    ZO_Events::Purchase();
}

}  // namespace

void BottomHudController::OnClickHunter(int category, int subId) {
    const PopupHunterManager::PopupData data{PopupHunterManager::Category(category), subId};
    Screens::Open<PopupHunterManager>("PopupHunterManager", data, CommitHunterScreen);
}
