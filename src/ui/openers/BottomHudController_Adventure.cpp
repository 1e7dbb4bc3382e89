#include "guidance/guide/ZO_GuideMissionController.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenAdventrue() {
    Screens::Open("PopupAdventure", {},
                  [](ZO_Dialog&) { ZO_GuideMissionController::RaiseGameplayEvent(GameplayEventType::DoneAdventure); });
}
