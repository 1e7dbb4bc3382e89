/*
 * Opens the monster advent popup for one monster and acts on what the popup reports when it
 * closes.
 */
#include "arena/advent/PopupMonsterAdvent.h"
#include "arena/advent/ZO_MonsterAdventManager.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenMonsterAdvent(int monsterId) {
    const auto onClosed = [](PopupMonsterAdvent& closed) {
        // UpdateData is called before the event, so whatever answers OpenMonsterList runs after
        // it.
        if (closed.needUpdate) ZO_GamePlay::monsterAdventManager.UpdateData();
        if (closed.goesToMonster)
            CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenMonsterList, 0, closed.monsterId);
    };
    Screens::Open<PopupMonsterAdvent>("PopupMonsterAdvent", PopupMonsterAdvent::PopupData{monsterId}, onClosed);
}
