/*
 * Signs the player in, links and unlinks accounts, and sets names, all through the backend
 * service. A method checks its input where there are rules for it, builds a Credential and passes
 * callbacks for both outcomes. Most sign-ins go through Login, which sorts the errors; a success
 * ends in OnLoginResult, which stores the player and then announces it. Results reach the rest of
 * the game through OnLoginSuccess, OnLoginFail and the BackendBridge callbacks.
 */
#include "backend/BackendAuthentication.h"

#include "backend/AuthController.h"
#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "engine/data/Preferences.h"
#include "engine/text/Utf8.h"
#include "guidance/telemetry/ZO_Analytics.h"
#include "records/ZO_Constants.h"
#include "services/Services.h"

namespace {

BackendService& Backend() { return *Services::Get().backend; }

void OnLoginResult(const LoginReply& reply) {
    // A login that succeeds shows that the backend is open again, so the maintenance state ends
    // first.
    GameHost::EndMaintenance();
    // Both fields are set before the two announcements below, so that listeners already find the
    // new player in them.
    ZO_PlayerData::playerId = reply.playerId;
    // An account that exists but has no login time yet counts as new too.
    ZO_PlayerData::isNewlyCreated = reply.newlyCreated || !reply.lastLoginTime;
    BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::GenericLogin);
    BackendAuthentication::OnLoginSuccess.Raise("Signed in", MessageDisplayStyle::none);
}

std::string TextOf(const BackendError& error) {
    switch (error.code) {
        // The details name the bad field. The password is looked at first, so it wins when both
        // are named; with neither, the general text at the end is used.
        case BackendError::kInvalidParameter:
            if (error.details.contains("Password")) return "Invalid Password";
            if (error.details.contains("Username")) return "Invalid Username";
            break;
        case BackendError::kAccountNotFound:
            return "Account Not Found, you must have a linked backend account. Start by registering a new account or "
                   "using your device id";
        case BackendError::kAccountBanned: return "Account Banned";
        case BackendError::kWrongPassword: return "Invalid Username or Password";
        case BackendError::kInvalidUserName: return "Invalid Username";
    }
    // Gives the HTTP code and the backend's message, as in "Error 400: ...".
    return "Error " + std::to_string(error.httpCode) + ": " + error.message;
}

void OnLoginError(const BackendError& error) {
    const bool isClosed = error.code == BackendError::kMaintenance;  // which is told here
    // The style sets maintenance apart from real errors, since TellOfMaintenance explains it to
    // the player.
    BackendAuthentication::OnLoginFail.Raise(TextOf(error),
                                             isClosed ? MessageDisplayStyle::context : MessageDisplayStyle::error);
    if (isClosed) GameHost::TellOfMaintenance(GameHost::showLogin);
}

void RaiseAccountNotFound() {
    BackendBridge::RaiseCallbackError("Account not found, please select a login method to continue.",
                                      BackendApiMethods::GenericLogin);
}

// A refused account is the login's business, any other error is told here.
void Login(const Credential& credential, bool createAccount, OnReply<LoginReply> succeeded,
           std::function<void()> noAccount = {}) {
    const auto failed = [=](const BackendError& error) {
        if (error.code == BackendError::kAccountBanned) {
            // A ban is passed on as a success of its own method, AccountBanned, with the first
            // player id from the details, or an empty text when there is none. OnLoginFail isn't
            // raised for it.
            const auto id = error.details.find("PlayerId");
            BackendBridge::RaiseCallbackSuccess(id == error.details.end() ? "" : id->second.front(),
                                                BackendApiMethods::AccountBanned);
        } else if (error.code == BackendError::kAccountNotFound) {
            // The caller's own step comes before the general message. It may be left empty, as the
            // default does.
            if (noAccount) noAccount();
            RaiseAccountNotFound();
        } else {
            OnLoginError(error);
        }
    };
    // Both callbacks are wrapped in the same way, so that success and failure follow one rule
    // about which login they belong to.
    Backend().Login(credential, createAccount, BackendBridge::ForThisLogin(std::move(succeeded)),
                    BackendBridge::ForThisLogin(failed));
}

void SetAuthType(const char* type) { ZO_Analytics::SetUserProperty(ZO_Analytics::event_auth_type, type); }

void Fail(const char* text) { BackendAuthentication::OnLoginFail.Raise(text, MessageDisplayStyle::error); }

OnBackendError LinkFailed(const char* what, BackendAuthentication::OnDone callback = {}) {
    // The handler outlives this call, so it copies the text pointer and the callback. The callback
    // also runs after a failure, which lets an unlink go on to its next step either way.
    return BackendBridge::ForThisLogin([=](const BackendError& error) {
        BackendBridge::RaiseCallbackError(what + (": " + error.message), BackendApiMethods::Null);
        if (callback) callback();
    });
}

BackendAuthentication::OnDone IfAny(BackendAuthentication::OnDone callback) {
    // Calling an empty std::function throws, so a missing callback becomes one that does nothing.
    return callback ? callback : [] {};
}

// Written out for plain ASCII: std::isalnum depends on the locale and is undefined for negative
// char values, which UTF-8 bytes can be.
bool IsAlnum(char c) { return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

}  // namespace

// ---- signing in

void BackendAuthentication::LoginWithCustomId(const std::string& customId, bool createAccount,
                                              std::function<void(bool)> callback) {
    // The reply arrives after this method has returned, so the id and the callback are captured by
    // value.
    const auto succeeded = [=](const LoginReply& reply) {
        // The id and the type are stored before OnLoginResult announces the login, so whoever
        // listens can read them.
        AuthController::SetCustomId(customId);
        AuthController::SetStoredLogin(AuthController::LoginType::Custom);
        ZO_Analytics::LogGameState(ZO_Analytics::event_game_state_login);
        SetAuthType("Custom");
        OnLoginResult(reply);
        if (callback) callback(true);
    };
    // The callback hears false only for a missing account. A ban, maintenance or any other error
    // goes the way that Login gives it.
    Login(Credential::CustomId(customId), createAccount, succeeded, [=] {
        if (callback) callback(false);
    });
}

void BackendAuthentication::LoginWithDeviceId(bool createAccount, std::function<void(bool)> callback) {
    // Unlike the custom id, this way of signing in stores no login type and no id.
    Login(Credential::AndroidDevice(AuthController::GetDeviceId()), createAccount, OnLoginResult, [=] {
        if (callback) callback(false);
    });
}

void BackendAuthentication::LoginWithGoogleAccount(const std::string& serverAuthCode, bool createAccount,
                                                   OnDone callback, OnDone noAccount) {
    const auto succeeded = [=](const LoginReply& reply) {
        // Runs before the login is announced, so the caller can finish its own part first. It is
        // called untested and must be set, while noAccount may be empty.
        callback();
        SetAuthType("Google");
        OnLoginResult(reply);
    };
    Login(Credential::GamesAccount(serverAuthCode), createAccount, succeeded, std::move(noAccount));
}

void BackendAuthentication::LoginWithGameCenter(const GamesService::GameCenterIdentity& identity, bool createAccount,
                                                OnDone callback, OnDone noAccount) {
    const auto& [playerId, url, signature, salt, timestamp] = identity;
    const auto succeeded = [=](const LoginReply& reply) {
        callback();
        SetAuthType("GameCenter");
        OnLoginResult(reply);
    };
    // Mind the order: the identity has the timestamp last, but the credential takes it third,
    // before the signature and the salt.
    Login(Credential::GameCenter(playerId, url, timestamp, signature, salt), createAccount, succeeded,
          std::move(noAccount));
}

void BackendAuthentication::LoginWithUsername(const std::string& userName, const std::string& password) {
    if (userName.empty() || password.empty()) return Fail("User Name and Password cannot be blank.");
    // Goes past Login, so a missing or banned account arrives as a text in OnLoginFail. No account
    // is created here.
    Backend().Login(Credential::UserName(userName, password), false, OnLoginResult, OnLoginError);
}

void BackendAuthentication::LoginWithEmail(const std::string& email, const std::string& password) {
    if (password.empty() || !ValidateEmail(email))
        return Fail("Username or Password is invalid. Check credentails and try again");
    Backend().Login(Credential::Email(email, password), false, OnLoginResult, OnLoginError);
}

void BackendAuthentication::BackendLoginWithSocial(const std::string& accessToken, bool createAccount,
                                                   OnDone noAccount) {
    Backend().Login(Credential::Social(accessToken), createAccount, OnLoginResult, [=](const BackendError& error) {
        // A caller without a noAccount step gets the missing account as an ordinary error. With
        // one, the step runs first and the general message follows, as in Login.
        if (!noAccount || error.code != BackendError::kAccountNotFound) return OnLoginError(error);
        noAccount();
        RaiseAccountNotFound();
    });
}

void BackendAuthentication::RegisterNewBackendAccount(const std::string& userName, const std::string& password,
                                                      const std::string& again, const std::string& email) {
    // The checks run from the simplest on, and the first that fails gives the one message shown.
    if (userName.empty() || password.empty() || again.empty() || email.empty()) return Fail("All fields are required.");
    if (!ValidatePassword(password, again)) return Fail("Passwords must match and be longer than 5 characters.");
    if (!ValidateEmail(email)) return Fail("Invalid Email format.");
    Backend().Register(
        userName, email, password, [] { OnLoginSuccess.Raise("New Account Registered", MessageDisplayStyle::none); },
        OnLoginError);
}

void BackendAuthentication::Logout() {
    // Uses the failure event with the quiet style, so listeners learn of the logout without an
    // error being shown.
    OnLoginFail.Raise("Logout", MessageDisplayStyle::none);
    // The login type and the custom id that AuthController stores are not among these keys and
    // stay.
    for (const char* key : {"LinkedSocial", "LastDeviceIdUsed", "TitleId"}) Preferences::Delete(key);
    GameServicesController::SignOut();
    Backend().Logout();
    // Comes last, when both the games service and the backend have been told to sign out.
    GameHost::showLogin();
}

// Letters and digits with single signs between them, an @, and a domain whose last part has 2 to 17 letters or digits.
bool BackendAuthentication::ValidateEmail(std::string_view email) {
    // The first @ divides the text. A second one would land in the domain, where no check lets it
    // through.
    const size_t at = email.find('@');
    if (at == std::string_view::npos) return false;
    const std::string_view name = email.substr(0, at);
    std::string_view domain = email.substr(at + 1);

    // Starts as if a sign had just been read, so the name can't begin with one.
    char before = '.';
    for (const char c : name) {
        const bool sign = std::string_view("+-_.").find(c) != std::string_view::npos;
        // A sign needs a letter or digit right before it: a.b passes, a..b doesn't.
        if (!IsAlnum(c) && (!sign || !IsAlnum(before))) return false;
        before = c;
    }
    // Refuses a name that ends in a sign, and an empty one too, since before is then still the
    // starting dot.
    if (!IsAlnum(before)) return false;

    const size_t lastDot = domain.rfind('.');
    if (lastDot == std::string_view::npos) return false;
    const std::string_view last = domain.substr(lastDot + 1);
    // The last part takes no signs at all, not even a hyphen.
    if (last.size() < 2 || last.size() > 17 || !std::ranges::all_of(last, IsAlnum)) return false;
    before = '.';
    // The last dot is included, so two dots in a row just before the last part are caught as well.
    for (const char c : domain.substr(0, lastDot + 1)) {
        // Looser than the name: after a dot there must be a letter or digit, but signs may follow
        // one another otherwise, so a--b passes and a.-b doesn't.
        if (!IsAlnum(c) && (before == '.' || (c != '-' && c != '_' && c != '.'))) return false;
        before = c;
    }
    return true;
}

// ---- links

void BackendAuthentication::LinkGoogleAccount(const std::string& serverAuthCode, std::function<void(int)> callback) {
    // The callback gets 0 for success and the backend's error code otherwise.
    Backend().Link(Credential::GamesAccount(serverAuthCode), false, BackendBridge::ForThisLogin([=] { callback(0); }),
                   BackendBridge::ForThisLogin([=](const BackendError& error) { callback(error.code); }));
}

void BackendAuthentication::LinkGameCenterAccount(const GamesService::GameCenterIdentity& identity,
                                                  std::function<void(int)> callback) {
    const auto& [playerId, url, signature, salt, timestamp] = identity;
    Backend().Link(Credential::GameCenter(playerId, url, timestamp, signature, salt), false,
                   BackendBridge::ForThisLogin([=] { callback(0); }),
                   BackendBridge::ForThisLogin([=](const BackendError& error) {
                       callback(error.code);
                       // Unlike the Google link, a failure here is also shown as a login error,
                       // after the caller has had its code.
                       OnLoginError(error);
                   }));
}

void BackendAuthentication::LinkCustomID(const std::string& customId, OnDone callback) {
    // The callback runs only after success here, because LinkFailed is given none.
    Backend().Link(Credential::CustomId(customId), true, BackendBridge::ForThisLogin(IfAny(callback)),
                   LinkFailed("Unable to link CustomId"));
}

void BackendAuthentication::LinkDeviceId() {
    // Nobody waits for this link: success passes in silence, and a failure is reported through
    // BackendBridge.
    Backend().Link(Credential::AndroidDevice(AuthController::GetDeviceId()), false, {},
                   LinkFailed("Unable to link device"));
}

void BackendAuthentication::UnlinkCustomID(const std::string& customId, OnDone callback) {
    // The callback is given to both outcomes, so it tells that the attempt is over, not that the
    // link is gone. The two unlinks with a callback further down work the same way.
    Backend().Unlink(Credential::kCustomId, customId, BackendBridge::ForThisLogin(IfAny(callback)),
                     LinkFailed("Unable to UnlinkCustomID", callback));
}

void BackendAuthentication::UnlinkDeviceId() {
    Backend().Unlink(Credential::kAndroidDevice, "", {}, LinkFailed("Unable to UnlinkDeviceId"));
}

void BackendAuthentication::UnlinkGameCenterAccount(OnDone callback) {
    Backend().Unlink(Credential::kGameCenter, "", BackendBridge::ForThisLogin(IfAny(callback)),
                     LinkFailed("Unable to UnlinkGameCenterAccount", callback));
}

void BackendAuthentication::UnlinkGoogleAccount(OnDone callback) {
    Backend().Unlink(Credential::kGamesAccount, "", BackendBridge::ForThisLogin(IfAny(callback)),
                     LinkFailed("Unable to UnlinkGoogleAccountResult", callback));
}

// ---- names

void BackendAuthentication::UpdateDisplayName(const std::string& name, std::function<void(int)> callback) {
    // The limits apply to what CountLetters counts, not to the bytes of the text. Both limits are
    // themselves allowed; a name outside them is dropped without calling back, so a caller that
    // waits has to check the length itself.
    const int characters = CountLetters(name);
    if (characters < ZO_Constants::NICKNAME_CHARACTER_LENGTH_MIN ||
        characters > ZO_Constants::NICKNAME_CHARACTER_LENGTH_MAX)
        return;
    const auto updated = [=](const std::string& accepted) {
        // Takes the name as the backend accepted it, not as it was typed, and stores it before the
        // caller hears of the success.
        OnDisplayNameUpdated(accepted);
        callback(0);
    };
    const auto failed = [=](const BackendError& error) {
        // The caller gets the code first, and then the common error handling follows.
        callback(error.code);
        BackendBridge::BackendErrorCallback(error);
        // A newcomer is not in the game yet, where the login is looked after.
        if (error.code == BackendError::kLoginReplaced) ZO_PlayerData::UpdateLoginTracker(false);
    };
    Backend().UpdateDisplayName(name, BackendBridge::ForThisLogin(updated), BackendBridge::ForThisLogin(failed));
}

void BackendAuthentication::OnDisplayNameUpdated(const std::string& accepted) {
    // An empty answer leaves the known name alone, but the success is still announced.
    if (!accepted.empty()) {
        ZO_PlayerData::displayName = accepted;
        // The name is held in two places, and the account info may not be loaded yet, so it is
        // tested first.
        if (ZO_PlayerData::userAccountInfo) ZO_PlayerData::userAccountInfo->displayName = accepted;
    }
    BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::UpdateDisplayName);
    ZO_Analytics::LogGameState(ZO_Analytics::event_game_state_app_on);
}

void BackendAuthentication::GetAccountInfo(const std::string& displayName,
                                           std::function<void(const AccountInfo*)> callback) {
    const auto failed = [=](const BackendError& error) {
        // Null stands for a failure, so the caller has to test the pointer before reading it.
        callback(nullptr);
        BackendBridge::BackendErrorCallback(error);
    };
    // The pointer leads to the reply's own object; a caller that wants to keep the data should
    // copy it during the callback.
    Backend().GetAccountInfo(displayName,
                             BackendBridge::ForThisLogin([=](const AccountInfo& info) { callback(&info); }),
                             BackendBridge::ForThisLogin(failed));
}

void BackendAuthentication::AddUserNameAndPassword(const std::string& userName, const std::string& password,
                                                   const std::string& email, OnDone callback) {
    const auto added = [=] {
        // Called untested, so it must be set. It runs before the general announcement and is left
        // out on failure, where the common handler alone answers.
        callback();
        BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::AddUsernamePassword);
    };
    Backend().AddUserNamePassword(userName, password, email, BackendBridge::ForThisLogin(added),
                                  BackendBridge::CommonFailure());
}

void BackendAuthentication::SendAccountRecoveryEmail(const std::string& email) {
    // Success means that the backend took the request; nothing comes back to the caller but this
    // announcement.
    const auto sent = [] { BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::SendAccountRecoveryEmail); };
    Backend().SendRecoveryEmail(email, BackendBridge::ForThisLogin(sent), BackendBridge::CommonFailure());
}
