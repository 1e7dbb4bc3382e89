/*
 * Opens the adventure popup and raises DoneAdventure on every closing, whatever was done there.
 */
#include "foundation/app/GameplayEventHub.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenAdventrue() {
    Screens::Open("PopupAdventure", {},
                  [](ZO_Dialog&) { GuideMissionHub::RaiseGameplayEvent(GameplayEventType::DoneAdventure); });
}
