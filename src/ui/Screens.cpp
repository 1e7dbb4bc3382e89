/*
 * Opens screens by name and holds the checks that may delay or refuse one. Opening goes on to
 * ZO_DialogManager; the others wrap or run a function that the caller supplies.
 */
#include "ui/Screens.h"

#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

void Screens::Open(const std::string& name, std::any data, DialogCallBackDelegate onClosed) {
    ZO_DialogManager::Instance()->DoShowPopup(name, std::move(data), nullptr, std::move(onClosed));
}

std::function<void(bool)> Screens::AfterDailyReset(std::function<void()> open) {
    return [open = std::move(open)](bool isStored) {
        if (isStored) {
            open();
            return;
        }
        PopupToast::ShowAndReload("Notice/str_NewDaySceneReset");
    };
}

bool Screens::CheckTutorial(int step) {
    if (ZO_PlayerData::gamePlayData.tutorial >= step) return true;
    // With the tutorial at 3 and step 5 asked for, the message names step 4.
    PopupInstanceToast::Show({.msg = Localisation::Translate("Notice/str_YouDontReady", step - 1)});
    return false;
}

static Routine IEAfterRun(Component& /*host*/, std::function<void()> show) {
    // Kept from before the wait, so that an answer meant for one player isn't shown to the next.
    const std::string player = ZO_PlayerData::playerId;
    co_await Until([] { return !GameHost::isInSideMode() && ZO_DialogManager::CanShow("PopupToast"); });
    if (player == ZO_PlayerData::playerId) show();
}

void Screens::AfterRun(std::function<void()> show) {
    // Outside a run, show is called before this returns, without the CanShow test.
    if (!GameHost::isInSideMode()) return show();
    if (ZO_Coroutine* host = ZO_Coroutine::Instance()) IEAfterRun(*host, std::move(show));
}
