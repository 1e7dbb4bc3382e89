/*
 * Turns a press on one of three buttons into a group for the sub-menu dialog. If the dialog is
 * open it is handed the group and decides for itself what to do; otherwise a new one is opened
 * with the group as its data.
 */
#include "ui/menu/BottomHudController.h"

#include "arena/worldboss/lobby/PopupWorldBossInfo.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/menu/PopupSubMainMenuList.h"

// The buttons stay in reach beside an open sub-menu: its own closes it, another turns it to that group.
static void OnPopupHudMinor(data_BottomHudItemInfo::Type type) {
    if (Object* open = ZO_DialogManager::Instance()->GetDialog("PopupSubMainMenuList"))
        open->Get<PopupSubMainMenuList>().SwitchOrClose(type);
    else
        Screens::Open<PopupSubMainMenuList>({type});
}

void BottomHudController::OnClickMajorHunter() { OnPopupHudMinor(data_BottomHudItemInfo::Type::Hunter); }
void BottomHudController::OnClickMajorMonster() { OnPopupHudMinor(data_BottomHudItemInfo::Type::Monster); }
void BottomHudController::OnClickMajorBattle() { OnPopupHudMinor(data_BottomHudItemInfo::Type::Battle); }

void BottomHudController::CheckResetBattleDataBattleCount() {
    // PopupWorldBossInfo::Open is handed over as a callback and not called here.
    ZO_GamePlay::CheckResetBattleDataBattleCount(Screens::AfterDailyReset(PopupWorldBossInfo::Open));
}
