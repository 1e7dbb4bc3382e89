/*
 * Opens the rune popup and, if it closes with changes, commits the collected jobs, refreshes the
 * rune buffs and announces the new monster level.
 */
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "hunter/runes/PopupRune.h"
#include "hunter/runes/Zo_RuneUpgradeManager.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenRune() {
    Screens::Open<PopupRune>("PopupRune", {}, [](PopupRune& closed) {
        if (closed.needUpdateHunterData) {
            // The result goes to an empty callback, so the refresh below does not depend on it.
            ZO_PlayerData::UpgradeRune(ZO_GamePlay::runeUpgradeManager.jobInfo, [](bool) {});
            ZO_BuffManager::UpdateBuffForRune(ZO_BuffManager::Specs::Refresh);
            GamePlayHub::RaiseGameplayEvent(GameplayEventType::ChangeMonsterLevel);
        }
        ZO_GamePlay::runeUpgradeManager.Reset();  // a refused commit leaves its jobs, and they would count in balances
        // Raised on every closing, even if no rune was changed.
        GuideMissionHub::RaiseGameplayEvent(GameplayEventType::EnchantRune);
    });
}
