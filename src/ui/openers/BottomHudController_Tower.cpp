/*
 * Opens the tribe tower. Its data is updated only if the popup asks for it, while DoneTribeTower
 * is raised on every closing.
 */
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "modes/tower/PopupTribeTower.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::OpenTribeTower() {
    Screens::Open<PopupTribeTower>("PopupTribeTower", {}, [](PopupTribeTower& closed) {
        if (closed.needUpdate) ZO_PlayerData::UpdateTribeTowerData();
        GuideMissionHub::RaiseGameplayEvent(GameplayEventType::DoneTribeTower);
    });
}
