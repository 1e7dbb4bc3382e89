/*
 * Leads from the title screen to a request for sign-in. IEStart builds the screen, and then each
 * consent step calls the next from its callback until DoAuthentication picks a way by the stored
 * login. Where no stored login serves, or one fails, the login panel lets the player choose.
 * Success is not followed up here: it comes back over the backend's callbacks, which OnEnable
 * subscribes to. Callbacks that may outlive the screen hold a Ref and test it before use.
 */
#include "backend/login/LoginController.h"

#include "backend/BackendAuthentication.h"
#include "backend/ZO_PlayerData.h"
#include "backend/login/PopupGamesProfile.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Scenes.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameContainer.h"
#include "foundation/app/GameController.h"
#include "foundation/app/LaterLoadPool.h"
#include "foundation/app/LoadingStateController.h"
#include "foundation/utils/AssetManager.h"
#include "foundation/utils/DeviceClock.h"
#include "gamedata/AppVersion.h"
#include "records/tables/GameData.h"
#include "services/Services.h"
#include "settings/AudioManager.h"
#include "settings/consent/CMPManager.h"
#include "settings/consent/PopupTerms.h"
#include "settings/consent/PushMessageMgr.h"
#include "settings/developer/DevLoginTool.h"
#include "settings/developer/DevelopmentController.h"
#include "shop/adverts/ZO_Advertising.h"
#include "ui/CanvasController.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/BusyGuard.h"

using LoadingEvent = LoadingStateController::LoadingEventType;

void LoginController::OnEnable() {
    BackendBridge::OnBackendCallbackSuccess.Add(this, &LoginController::HandleCallbackSuccess);
    BackendBridge::OnBackendCallbackError.Add(this, &LoginController::HandleCallbackError);
    BackendAuthentication::OnLoginFail.Add(this, [this](const std::string&, MessageDisplayStyle style) {
        // Other styles do not end the attempt here; the callbacks of the sign-in itself may still
        // bring the panel back.
        if (style == MessageDisplayStyle::error) Fail();
    });
}

void LoginController::OnDisable() {
    // The handlers are removed by the same key they were added with. They work on the bare
    // pointer, so none may stay subscribed once this component is gone.
    BackendBridge::OnBackendCallbackSuccess.Remove(this);
    BackendBridge::OnBackendCallbackError.Remove(this);
    BackendAuthentication::OnLoginFail.Remove(this);
}

// The next attempt may be another player's: neither answers to this one nor what it has read may reach them.
void LoginController::DoReload() {
    // Saving comes first, while the player's data is still there to be written.
    ZO_PlayerData::SaveLocalData();
    ZO_PlayerData::ForgetPlayer();
    GameController::Instance().sceneController->ReloadTitle();
}

// ---- consent

Routine LoginController::IEStart() {
    LoadEmblem();
    _textVersion->text = Localisation::Translate("Label/str_Version", kAppVersion);
    AudioManager::PlayMusic("BGM_Title");
    co_await Frames(1);

    // A canvas that answers is kept, so coming back to the title does not load a second one.
    if (!CanvasController::RaiseCheckAlive()) GameContainer::Get().LoadCanvas();
    co_await Frames(1);

    LaterLoadPool::Spawn();
    co_await Frames(1);

    LoadingStateController::RaiseLoadingEvent(LoadingEvent::LoadData);
    if (GameController::Instance().showConsole) DevelopmentController::DoSpawnConsoleTool();
    if (GameController::Instance().showLoginTool) {
        // Set before any panel can open: it makes the guest button appear and lets a guest's
        // sign-in create an account.
        _createAcountWithGuest = true;
        SpawnLoginTool();
        co_await Seconds(3.5f);  // for whoever wants to use it
    }
    // The consent form is skipped only if both hold: the option is set and the date in the
    // constants still lies ahead.
    OnCMPOK(SystemOption::GetGDPRCMP() && DeviceClock::Now() < Tables().constData.skipGDPRDate);
}

void LoginController::LoadEmblem() {
    const auto arrived = [me = Ref<LoginController>(this)](const Sprite* sprite) {
        // The sprite arrives later, when the screen may be gone. Without a sprite the emblem is
        // left as it is.
        if (!me || !sprite) return;
        me->_imageEmblem->sprite = sprite;
        me->_imageEmblem->SetNativeSize();
        me->_imageEmblem->GetObject().SetActive(true);
    };
    AssetManager::LoadSpriteFromAtlas(Localisation::Translate("Atlas/str_Emblem"), "SpriteAtlas/AtlasEmblem", arrived);
}

void LoginController::SpawnLoginTool() {
    DevelopmentController::DoSpawnLoginTool(_tHud, [this](DevLoginTool& tool) {
        _devLoginTool = &tool;
        tool.Init([this] { OnClickSigninWith_LoginTool(); });
    });
}

void LoginController::OnClickSigninWith_LoginTool() {
    // The exchange lets only the first click through. It also tells DoAuthentication that a
    // sign-in is under way, so the consent steps may run on without starting a second one.
    if (!std::exchange(_waitforLogin, false)) return;
    const std::string& typed = _devLoginTool->inputCustomId->text;
    // An empty field means the device's own id. The account is created if need be, unlike with a
    // stored login.
    BackendAuthentication::LoginWithCustomId(typed.empty() ? AuthController::GetDeviceId() : typed, true);
}

void LoginController::OnCMPOK(bool forceSkipCmp) {
    if (!GameController::PingTest(DoReload)) return;
    // The push question comes before the consent form for everybody. Only a player for whom isEEA
    // holds, without the forced skip, then sees the form; the others go straight to the terms.
    CMPManager::CheckCMPApplicable([me = Ref<LoginController>(this), forceSkipCmp](bool isEEA) {
        PushMessageMgr::DoCheckPushAgrement([=] {
            if (!me) return;
            if (forceSkipCmp || !isEEA)
                me->OnAgreementPushMessage();
            else
                me->OnAgreementCMPPushMessage();
        });
    });
}

void LoginController::OnAgreementCMPPushMessage() {
    const auto agreed = [me = Ref<LoginController>(this)] {
        if (me) me->OnAgreementPushMessage();
    };
    // Agreement leads on to the terms, while DoReload is handed over as the other way out.
    CMPManager::DoCheckCMP(agreed, DoReload);
}

void LoginController::OnAgreementPushMessage() {
    PopupTerms::DoCheckTermsOfUsePopup([me = Ref<LoginController>(this)] {
        if (me) me->OnAgreementToTerms();
    });
}

void LoginController::OnAgreementToTerms() {
    // Adverts are set up only after the terms have been accepted, and not again when the game is
    // already loaded.
    if (!GameController::Instance().isLoaded()) ZO_Advertising::Get().InitializeAds();
    DoAuthentication();
}

// ---- signing in

void LoginController::DoAuthentication() {
    LoadingStateController::RaiseLoadingEvent(LoadingEvent::ReadyToAuthenticate);
    // The flag is tested first: after a sign-in by the developer's tool there is neither a ping
    // nor a second login.
    if (!_waitforLogin || !GameController::PingTest(DoReload)) return;
    const LoginType stored = AuthController::GetStoredLogin();
    // From ReloadCustom on, a stored login waits for the player. A panel opened from now on shows
    // the waiting button, and its click tries again with the plain form of the login.
    if (stored >= LoginType::ReloadCustom) _loginPanelType = PanelLogin::PanelType::WaitLogin;
    ProcessLogin(stored);
}

void LoginController::ProcessLogin(LoginType type) {
    // Each of these automatic ways passes false, so no account comes into being without a click. A
    // stored Custom login with an empty id matches no branch and ends at the panel.
    if (type == LoginType::Custom && !AuthController::CustomId().empty())
        LoginWithCustomID(AuthController::CustomId(), false);
    else if (type == LoginType::Google)
        LoginWidthGoogleAcount(false);
    else if (type == LoginType::GameCenter)
        LoginWidthGameCenter(false);
    else
        SpawnLoginPanel();
}

void LoginController::SpawnLoginPanel() {
    // A guest's account is never made here, so the button is only there for a known one.
    const bool hasGuest = _createAcountWithGuest || !AuthController::CustomId().empty();
    // An empty OnClick is how the panel learns to hide the guest button. The other two are handed
    // over whatever the panel type, which alone decides which of their buttons is seen.
    PanelLogin::DoSpawn(
        _loginPanelType, [this] { OnClickSigninWithPlatform(); },
        hasGuest ? [this] { OnClickSigninWithGuest(); } : PanelLogin::OnClick(), [this] { OnClickWaitLogin(); }, _tHud);
}

void LoginController::LoginWidthGoogleAcount(bool createAccount) {
    const BusyGuard busy;
    // The flag is static and may still hold the outcome of an earlier attempt, so it is cleared
    // before it is asked for below.
    PopupGamesProfile::wasLeft = false;
    GameServicesController::AuthenticateGoogleUser(
        [me = Ref<LoginController>(this), createAccount, busy](const std::string& serverAuthCode) {
            // The busy overlay must come down even if this screen has gone meanwhile.
            if (!me) return busy.Lower();
            if (serverAuthCode.empty()) {
                busy.Lower();
                me->SpawnLoginPanel();
                // A player who has left the profile popup gets just the panel; the message about
                // the connection is for the other failures.
                if (!PopupGamesProfile::wasLeft) GameController::OnDisconnected();
                return;
            }
            const BusyGuard still;  // the overlay's patience begins anew
            // The choice is stored only once the backend has accepted it, so the next start
            // repeats a way that has worked. This needs no living screen, so it tests no Ref.
            const auto signedIn = [still] {
                still.Lower();
                AuthController::SetStoredLogin(LoginType::Google);
            };
            BackendAuthentication::LoginWithGoogleAccount(serverAuthCode, createAccount, signedIn, [me, still] {
                still.Lower();
                if (me) me->SpawnLoginPanel();
            });
        });
}

// Without an identity there, a guest's account may still be known.
void LoginController::LoginWidthGameCenter(bool createAccount) {
    GameServicesController::GameCenterAuthenticationCredentials(
        [me = Ref<LoginController>(this), createAccount](const GamesService::GameCenterIdentity& identity) {
            if (!me) return;
            // An empty key address stands for no identity. The guest's way then decides by itself
            // whether an account may be created.
            if (identity.publicKeyUrl.empty()) return me->OnClickSigninWithGuest();
            const auto signedIn = [] { AuthController::SetStoredLogin(LoginType::GameCenter); };
            BackendAuthentication::LoginWithGameCenter(identity, createAccount, signedIn, [me] {
                if (me) me->SpawnLoginPanel();
            });
        });
}

void LoginController::LoginWithCustomID(const std::string& id, bool createAccount) {
    BackendAuthentication::LoginWithCustomId(id, createAccount, [me = Ref<LoginController>(this)](bool isKnown) {
        // A known id needs nothing more here. For an unknown one the message comes first and the
        // panel after it; the Ref is tested again because the screen may go while the message is
        // open.
        if (isKnown || !me) return;
        PopupToast::ShowAfterOthers({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_NotAllowGuest"},
                                    [me] {
                                        if (me) me->SpawnLoginPanel();
                                    });
    });
}

void LoginController::OnClickSigninWithGuest() {
    const std::string known = AuthController::CustomId();
    // An id that is already stored wins over a fresh one from GetCustomId. Unless the developer's
    // tool is on, false is passed, so an unknown id ends in the message of LoginWithCustomID and
    // not in a new account.
    LoginWithCustomID(known.empty() ? AuthController::GetCustomId() : known, _createAcountWithGuest);
}

void LoginController::OnClickWaitLogin() {
    // Changed before the login is tried: if that ends at the panel again, the player gets the
    // button for signing in and not the waiting one once more.
    _loginPanelType = PanelLogin::PanelType::Google;
    ProcessLogin(AuthController::PlainFormOf(AuthController::GetStoredLogin()));
}
