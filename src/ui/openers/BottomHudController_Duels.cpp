/*
 * Opens the duel lobby, or shows a notice instead while duels are not open.
 */
#include "arena/duel/Duel.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::OnClickPvp() {
    if (!Duel::IsOpen()) return PopupInstanceToast::Show("Notice/str_NotYet");
    Screens::Open("PopupPvpLobby");
}
