/*
 * Plays a timed sequence: player data is loaded first, the buffs are updated a second later, and
 * the deletion notice opens two seconds after that.
 */
#include "settings/developer/scenes/WorkController.h"

#include "backend/ZO_PlayerData.h"
#include "backend/login/AccountCheckManager.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/utils/DeviceClock.h"
#include "ui/dialogs/PopupToast.h"

Routine WorkController::IERun() {
    ZO_PlayerData::LoadLocalData();
    co_await Seconds(1);
    ZO_BuffManager::UpdateAll();
    co_await Seconds(2);
    DoCheckDeleteAccount();
}

void WorkController::DoCheckDeleteAccount() {
    // The text is asked for with the device's time and a fixed two days.
    PopupToast::Show({.titleAlias = "Notice/str_DeleteAccount_Restore",
                      .contentsMsg = AccountCheckManager::NoticeText(DeviceClock::Now(), 2 * kTicksPerDay),
                      .firstButtonAlias = "Notice/str_DeleteAccount_Cancel"});
}
