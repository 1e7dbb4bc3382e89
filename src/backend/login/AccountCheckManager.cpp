#include "backend/login/AccountCheckManager.h"

#include <random>

#include "backend/AuthController.h"
#include "backend/BackendAuthentication.h"
#include "backend/ZO_PlayerData.h"
#include "engine/scene/Scenes.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/Wording.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ZO_GameData.h"
#include "records/GlobalStrings.h"
#include "services/Services.h"
#include "settings/SystemOption.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

using LoginType = AuthController::LoginType;

// There is no way back, and the clock may be wrong: so nothing is deleted before the player has seen that the day has
// come.
void AccountCheckManager::DoCheckDeleteAccount(const ZO_DeleteAccountData& accountData, std::function<void()> closed) {
    ZO_GameData::GetServerTime([=](Ticks now) {
        const Ticks remaining = std::max<Ticks>(0, accountData.deleteDate - now);
        std::function<void()> deleteNow;
        if (remaining < kTicksPerSecond) deleteNow = [=] { DoDeleteAccount(accountData); };
        if (accountData.gdpr)
            DeleteByGDPR(deleteNow, closed);
        else
            DeleteByUser(accountData, remaining, deleteNow, closed);
    });
}

std::string AccountCheckManager::RemainingText(Ticks remaining) {
    const struct {
        Ticks count;
        const char* word;
    } parts[] = {{remaining / kTicksPerDay, "Etc/str_TimeDay"},
                 {remaining / kTicksPerHour % 24, "Etc/str_TimeHour"},
                 {remaining / kTicksPerMinute % 60, "Etc/str_TimeMinute"}};
    std::string text;
    for (const auto& [count, word] : parts)
        if (count > 0) text.append(text.empty() ? "" : " ").append(Number(count)).append(Localisation::Translate(word));
    if (text.empty()) text = "0" + Localisation::Translate("Etc/str_TimeMinute");
    return Localisation::Translate("Etc/str_Remainder", text);
}

std::string AccountCheckManager::NoticeText(Ticks requestDate, Ticks remaining) {
    return Localisation::Translate("Notice/str_DeleteAccount_Inform") + "\n\n" +
           Localisation::Translate("Notice/str_DeleteAccount_RequestDate", Wording::Date(Calendar(requestDate))) +
           '\n' + Localisation::Translate("Notice/str_DeleteAccount_CompleteDate", RemainingText(remaining));
}

void AccountCheckManager::DeleteByUser(const ZO_DeleteAccountData& accountData, Ticks remaining,
                                       std::function<void()> deleteNow, std::function<void()> closed) {
    PopupToast::ShowAfterOthers({.titleAlias = "Notice/str_DeleteAccount_Restore",
                                 .contentsMsg = NoticeText(accountData.requestDate, remaining),
                                 .secondButtonAlias = "Notice/str_DeleteAccount",
                                 .firstButtonAlias = "Notice/str_DeleteAccount_Cancel",
                                 .onAcceptCallback = DoRestoreAccount,
                                 .onDenyCallback = std::move(deleteNow),
                                 .onCancelCallback = std::move(closed)});
}

void AccountCheckManager::DeleteByGDPR(std::function<void()> deleteNow, std::function<void()> closed) {
    PopupToast::ShowAfterOthers(
        {.titleAlias = "Notice/str_Notify",
         .contentsMsg = Localisation::Translate("Notice/str_DeleteAccountNotify_GDPR", ZO_PlayerData::playerId),
         .firstButtonAlias = deleteNow ? "Notice/str_DeleteAccount" : "",
         .onAcceptCallback = deleteNow ? deleteNow : closed,
         .onCancelCallback = closed});
}

// Nobody may find the account again: it loses its name, and the way in. A step that fails doesn't keep the player here;
// the request stays with the account then, and ends it at the next sign-in.
void AccountCheckManager::DoDeleteAccount(const ZO_DeleteAccountData& accountData) {
    PopupInstanceToast::Show({.msg = Localisation::Translate("Notice/str_DeleteAccount_Confirm"), .waitTime = 4.5f});
    DisposeDisplayName([loginType = LoginType(accountData.loginType)] {
        CanvasHub::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy);
        const auto unlinked = [] {
            CanvasHub::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy);
            ZO_Coroutine::WaitTime(
                [] {
                    CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
                    ZO_PlayerData::ResetPlayerData();
                    AuthController::SetStoredLogin(LoginType::None);
                    SystemOption::ResetKey("LoginType");
                    Scenes::Load("scSplash");
                },
                5);
        };
        // Whoever has linked an account was a guest before, and that id would lead here for ever.
        const auto unlinkGuest = [unlinked] { BackendAuthentication::UnlinkCustomID("", unlinked); };
        switch (loginType) {
            case LoginType::Google: BackendAuthentication::UnlinkGoogleAccount(unlinkGuest); break;
            case LoginType::GameCenter: BackendAuthentication::UnlinkGameCenterAccount(unlinkGuest); break;
            default: unlinkGuest(); break;
        }
    });
}

void AccountCheckManager::DisposeDisplayName(std::function<void()> callback) {
    std::random_device random;
    char name[11];
    std::snprintf(name, sizeof name, "%08x-%x", random(), random() % 16);
    Services::Get().backend->UpdateDisplayName(
        name, BackendBridge::ForThisLogin([callback](const std::string&) { callback(); }),
        BackendBridge::ForThisLogin([callback](const BackendError&) { callback(); }));
}

void AccountCheckManager::DoRestoreAccount() {
    ZO_PlayerData::gamePlayData.deleteAccountData = {};
    ZO_PlayerData::UpdateUserData({{GlobalStrings::PLAYER_DATA_GAME_PLAY, ToJson(ZO_PlayerData::gamePlayData)}}, false,
                                  [](bool written) {
                                      if (written) Scenes::Load("scSplash");
                                  });
}
