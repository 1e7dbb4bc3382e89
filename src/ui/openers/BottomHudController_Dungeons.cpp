/*
 * Opens the dungeon list with the selected dungeon, and raises DoneDungeon on every closing,
 * whether or not one was played.
 */
#include "foundation/app/GameplayEventHub.h"
#include "modes/dungeon/PopupDungeonList.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenDungeonList(int selectedDungeon) {
    Screens::Open("PopupDungeonList", PopupDungeonList::PopupData{selectedDungeon},
                  [](ZO_Dialog&) { GuideMissionHub::RaiseGameplayEvent(GameplayEventType::DoneDungeon); });
}
