#include "foundation/app/GameController.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/missions/PopupMissionList.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/menu/ToolbarIcons.h"

// Yesterday's missions are never shown: when today's can't be stored, the scene starts anew.
void ToolbarIcons::OnClickMission() {
    ZO_GamePlay::CheckResetDailyMission([](bool success) {
        if (success) {
            PopupMissionList::Open();
            return;
        }
        PopupToast::ShowAfterOthers(
            {.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_NewDaySceneReset"},
            [] { GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.1f); });
    });
}
