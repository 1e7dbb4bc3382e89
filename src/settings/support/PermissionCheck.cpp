/*
 * Calls back once the data folder is writable, asking the player first if it isn't. Accepting
 * leads to IEAsk, which looks again, waits if need be and looks a last time; declining quits. Each
 * look tests the folder itself, not the player's answer.
 */
#include "settings/support/PermissionCheck.h"

#include <unistd.h>

#include "engine/platform/Platform.h"
#include "engine/text/Localisation.h"
#include "ui/dialogs/PopupSystemToast.h"
#include "ui/dialogs/PopupToast.h"

static bool CanWriteDataFolder() { return access(Platform::Get().folders.device.c_str(), W_OK) == 0; }

void PermissionCheck::DoCheckPermition(std::function<void()> done) {
    onPermitionCheckDone = std::move(done);
    if (CanWriteDataFolder()) {
        onPermitionCheckDone();
        return;
    }
    // The question may outlive this component, so the callback tests its Ref.
    const auto ask = [me = Ref<PermissionCheck>(this)] {
        if (me) me->IEAsk();
    };
    const PopupSystemToast::PopupData question{.strTitle = Localisation::Translate("Notice/str_Question"),
                                               .strContents = Localisation::Translate("Popup/str_PermissionMessage"),
                                               .onAcceptCallback = ask,
                                               .onDenyCallback = [] { Platform::Get().Quit(); }};
    PopupSystemToast::Open(question);
}

Routine PermissionCheck::IEAsk() {
    co_await Frames(1);
    if (!CanWriteDataFolder()) {
        // After this pause the loop below waits for focus, so a player who has gone elsewhere to
        // change the folder's rights is checked on return.
        co_await RealSeconds(1.5f);
        while (!Platform::Get().input.focused) co_await Frames(1);
    }
    if (CanWriteDataFolder())
        onPermitionCheckDone();
    else
        OpenAppSetting();
}

void PermissionCheck::OpenAppSetting() {
    PopupToast::Show({.titleAlias = "Notice/str_Notify",
                      .contentsMsg = Localisation::Translate("Notice/str_DataFolder", Platform::Get().folders.device)});
}
