/*
 * Reads a stage number from the input field and enters that stage; it does nothing unless a player
 * is there.
 */
#include "settings/developer/overlays/UIStageMoveControll.h"

#include <charconv>

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GamePlay.h"
#include "settings/developer/console/DevConsoleCommands.h"

void UIStageMoveControll::OnStart() {
    if (keepAcrossScenes) GetObject().Parent()->KeepAcrossScenes();
}

void UIStageMoveControll::OnClickMove() {
    const std::string& typed = inputField->text;
    int number = 0;
    const auto read = std::from_chars(typed.data(), typed.data() + typed.size(), number);
    // The whole text must be a number: 12a, an empty field or an overflow is ignored.
    if (read.ec != std::errc() || read.ptr != typed.data() + typed.size() || !DevConsoleCommands::HasPlayer()) return;

    // Clamped as shown, then lowered to an id: 0 and 1 both give id 0.
    const int stageId = std::clamp(number, 1, ZO_Constants::MAX_STAGE_IN_WORLD) - 1;
    ZO_GamePlay::challengeStage = 0;
    ZO_PlayerData::gamePlayData.curStageId = stageId;
    ZO_GamePlay::NextStage(stageId);
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.15f);
}
