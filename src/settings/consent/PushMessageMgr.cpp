#include "settings/consent/PushMessageMgr.h"

#include "engine/data/Preferences.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "foundation/utils/DeviceClock.h"
#include "foundation/utils/Wording.h"
#include "ui/dialogs/PopupToast.h"

void PushMessageMgr::DoCheckPushAgrement(std::function<void()> callback) {
    if (callback) return callback();
    constexpr const char* kWasAsked = "PushMessage";
    if (Preferences::Has(kWasAsked) || GameController::Instance().systemOption.showPushAlarm) return;
    const auto choose = [](bool isOn) {
        return [isOn] { GameController::Instance().systemOption.Set(&SystemOption::showPushAlarm, isOn); };
    };
    PopupToast::Show(
        {.titleMsg = Localisation::Translate("Notice/str_PushNoticeTitle", Localisation::Translate("Common/App_Name")),
         .contentsAlias = "Notice/str_PushNoticeMsg",
         .secondButtonAlias = "Common/str_NotAllow",
         .onAcceptCallback = choose(true),
         .onDenyCallback = choose(false)},
        [](ZO_Dialog&) {
            Preferences::Set(kWasAsked, 1);
            GameController::Instance().systemOption.SetupPushMessage();
        });
}

std::string PushMessageMgr::Confirmation(const char* alias) {
    return Localisation::Translate(alias, Wording::Date(DeviceClock::LocalTime()),
                                   Localisation::Translate("Common/App_Name"));
}
