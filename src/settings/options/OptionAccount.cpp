/*
 * Fills the account page from the loaded player data and carries out what its buttons ask. Linking
 * waits for two answers, first a sign-in code and then the result of the link, and ends in
 * OnLinked, which refreshes the page. Both delete buttons open a confirmation that leads to
 * DoDelete, which writes the request into the game data and commits it. Answers may come after the
 * page has closed, so callbacks that touch it hold a Ref and test it first.
 */
#include "settings/options/OptionAccount.h"

#include "backend/AuthController.h"
#include "backend/BackendAuthentication.h"
#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "backend/login/PopupChangeNickName.h"
#include "backend/login/PopupDeleteAccountConfirm.h"
#include "engine/platform/Platform.h"
#include "engine/text/Localisation.h"
#include "gamedata/AppVersion.h"
#include "gamedata/ServerClock.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/BusyGuard.h"

// The limit counts the characters kept, not the dots: with 16, an id of 20 becomes 16 characters
// and three dots, while one of exactly 16 stays whole.
static std::string ShortenedId(const std::string& id, size_t most) {
    return id.size() > most ? id.substr(0, most) + "..." : id;
}

// A guest's id is all that it takes to sign in, and this page goes to support as a picture.
static std::string VeiledId(const std::string& id) {
    // Nine characters give twelve stars and the last four; eight or fewer become stars alone,
    // since four would be half of the id or more. The fixed twelve also hides how long a longer id
    // is.
    constexpr size_t kShown = 4;
    return id.size() > 2 * kShown ? "************" + id.substr(id.size() - kShown) : std::string(id.size(), '*');
}

static bool HasGamesAccount() {
    // Either sign is enough. Right after linking, the loaded account info may still lack the
    // googleId, and the stored login alone makes this true.
    const auto& account = ZO_PlayerData::userAccountInfo;
    return AuthController::GetStoredLogin() == AuthController::LoginType::Google ||
           (account && !account->googleId.empty());
}

void OptionAccount::Init() {
    // Without loaded account info an empty record stands in, so the page can still be filled.
    const AccountInfo account = ZO_PlayerData::userAccountInfo.value_or(AccountInfo{});
    textVersion->text = Localisation::Translate("Label/str_Version", kAppVersion);
    textDisplayName->text = ZO_PlayerData::displayName;
    textAccountInfo->text = ShortenedId(account.playerId, 18);
    textAccountId->text = account.googleId.empty() ? VeiledId(account.customId) : ShortenedId(account.googleId, 16);
    UpdateLoginInfo();
}

void OptionAccount::UpdateLoginInfo() {
    isGuestLogin = !HasGamesAccount();
    buttonLink->SetGrey(!isGuestLogin);
    textLoginInfo->text = Localisation::Translate(isGuestLogin ? "Etc/str_Guest" : "Etc/str_SigninWithGoogle");
}

void OptionAccount::OnClickLinkage() {
    if (!isGuestLogin) {
        PopupInstanceToast::Show("Etc/str_SigninWithGoogle");
        return;
    }
    // Copied into both callbacks, because this method may return before either answer arrives.
    const BusyGuard busy;
    GameServicesController::AuthenticateGoogleUser([busy, me = Ref<OptionAccount>(this)](const std::string& code) {
        if (code.empty()) {
            PopupInstanceToast::Show("Notice/str_LinkFail");
            return;
        }
        busy.Raise();  // its patience begins anew
        BackendAuthentication::LinkGoogleAccount(code, [busy, me](int errorCode) {
            busy.Lower();
            // The device must know how it signs in, even if this page has gone meanwhile.
            if (errorCode == 0) {
                // This comes before OnLinked, whose UpdateLoginInfo reads the stored login to drop
                // the guest state.
                AuthController::SetStoredLogin(AuthController::LoginType::Google);
                GameServicesController::KeepChoice();
            } else {
                GameServicesController::SignOut();
            }
            if (me) me->OnLinked(errorCode);
        });
    });
}

void OptionAccount::OnLinked(int errorCode) {
    if (errorCode == 0) {
        UpdateLoginInfo();
        PopupInstanceToast::Show("Etc/str_SigninWithGoogle");
        // Loads the account again so that Init can show the new googleId in place of the veiled
        // id.
        ZO_PlayerData::GetUserAccountInfo([me = Ref<OptionAccount>(this)] {
            if (me) me->Init();
        });
    } else if (errorCode == BackendError::kAlreadyLinked) {
        ZO_DialogManager::Instance()->CloseAllPopUp();
        PopupInstanceToast::Show("Notice/str_AlreadyLinked");
    } else {
        PopupInstanceToast::Show("Notice/str_LinkFail");
    }
}

void OptionAccount::OnClickNickName() {
    // The label holds a copy of the name, so it has to be filled again after a change.
    const auto renamed = [me = Ref<OptionAccount>(this)] {
        if (me) me->textDisplayName->text = ZO_PlayerData::displayName;
    };
    PopupChangeNickName::Open({renamed, PopupChangeNickName::CallState::Option});
}

void OptionAccount::OnClickAccountDataCopy() {
    if (textAccountInfo->text.empty()) return;
    Platform::Get().SetClipboard(textAccountInfo->text);
    PopupInstanceToast::Show("Notice/str_CopyAccountInfo");
}

void OptionAccount::OnClickDeleteAccount() {
    // The callback captures nothing and DoDelete is static, so a confirmed deletion doesn't depend
    // on this page still being there.
    const PopupDeleteAccountConfirm::PopupData question{
        .confirmCallback = [] { DoDelete(Deletion::Ordinary); },
        .titleMsg = Localisation::Translate("Notice/str_DeleteAccount"),
        .noticeMsg = Localisation::Translate("Notice/str_DeleteAccountNotify_Period") + "\n\n" +
                     Localisation::Translate("Notice/str_DeleteAccountNotify_Delete") + "\n\n" +
                     Localisation::Translate("Notice/str_DeleteAccountNotify_Typing"),
        .confirmText = Localisation::Translate("Common/str_Confirm"),
        .cancelText = Localisation::Translate("Common/str_Cancel"),
        .typingMsg = Localisation::Translate("Notice/str_DeleteAccount_AgreeTyping"),
        .showTypingMsg = true,
        .showCloseButton = true};
    PopupDeleteAccountConfirm::Open(question);
}

void OptionAccount::OnClickDeleteAccount_GDPR() {
    const PopupDeleteAccountConfirm::PopupData question{
        .confirmCallback = [] { DoDelete(Deletion::ConsentWithdrawn); },
        .titleMsg = Localisation::Translate("Notice/str_DeleteAccountTitle_GDPR"),
        .noticeMsg = Localisation::Translate("Notice/str_DeleteAccountMsg_GDPR"),
        .confirmText = Localisation::Translate("Notice/str_DeleteAccountConfirm_GDPR"),
        .cancelText = Localisation::Translate("Common/str_No"),
        .typingMsg = Localisation::Translate("Notice/str_DeleteAccountTyping_GDPR"),
        .showCancelButton = true};
    PopupDeleteAccountConfirm::Open(question);
}

// The game ends only once the service has the request. One that didn't get there must not ride with a later upload.
void OptionAccount::DoDelete(Deletion kind) {
    if (!ZO_PlayerData::CheckLoginTracket()) return;
    const bool isGDPR = kind == Deletion::ConsentWithdrawn;
    const auto loginType = HasGamesAccount() ? AuthController::LoginType::Google : AuthController::LoginType::Custom;
    const Ticks now = ServerClock::Now();
    // Both dates come from one reading of the server's clock, so they lie exactly 7 days apart
    // after withdrawn consent and 30 otherwise. The request must be in gamePlayData before Commit,
    // which is told to send that part.
    ZO_PlayerData::gamePlayData.deleteAccountData = {.loginType = int(loginType),
                                                     .gdpr = isGDPR,
                                                     .requestDate = now,
                                                     .deleteDate = now + (isGDPR ? 7 : 30) * kTicksPerDay};
    const BusyGuard busy;
    ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::IsSentIfAny, [busy](bool success) {
        busy.Lower();
        if (success) {
            ZO_PlayerData::SaveLocalData();
            GameHost::quit();
            return;
        }
        // Emptied before KeepOnDevice, so that the request is already gone from the data when that
        // runs.
        ZO_PlayerData::gamePlayData.deleteAccountData = {};
        ZO_PlayerData::KeepOnDevice();
        PopupToast::ShowAfterOthers(
            {.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_DeleteAccountFail"});
    });
}
