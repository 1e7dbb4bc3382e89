#pragma once
#include "backend/BackendBridge.h"
#include "services/GamesService.h"

// Signing in, by every route, and what belongs to the account itself: links, names, password.
//
// Every sign-in that succeeds sets the player's id and raises GenericLogin on the result bus, where the login goes on.
// A missing or banned account is announced there, too.
class BackendAuthentication {
public:
    using OnDone = std::function<void()>;

    static inline Event<const std::string&, MessageDisplayStyle> OnLoginSuccess;
    static inline Event<const std::string&, MessageDisplayStyle> OnLoginFail;

    // Answers false when there is no such account.
    static void LoginWithCustomId(const std::string& customId, bool createAccount,
                                  std::function<void(bool)> callback = {});
    static void LoginWithDeviceId(bool createAccount, std::function<void(bool)> callback = {});
    // These tell a success, or that there is no such account.
    static void LoginWithGoogleAccount(const std::string& serverAuthCode, bool createAccount, OnDone callback,
                                       OnDone noAccount = {});
    static void LoginWithGameCenter(const GamesService::GameCenterIdentity& identity, bool createAccount,
                                    OnDone callback, OnDone noAccount = {});

    static void LoginWithUsername(const std::string& userName, const std::string& password);
    static void LoginWithEmail(const std::string& email, const std::string& password);
    static void BackendLoginWithSocial(const std::string& accessToken, bool createAccount, OnDone noAccount);
    static void RegisterNewBackendAccount(const std::string& userName, const std::string& password,
                                          const std::string& again, const std::string& email);
    static void Logout();

    static bool ValidatePassword(const std::string& password, const std::string& again) {
        return password == again && password.size() > 5;
    }
    static bool ValidateEmail(std::string_view email);

    // Answers an error's code, 0 after a success.
    static void LinkGoogleAccount(const std::string& serverAuthCode, std::function<void(int errorCode)> callback);
    static void LinkGameCenterAccount(const GamesService::GameCenterIdentity& identity,
                                      std::function<void(int errorCode)> callback);
    static void LinkCustomID(const std::string& customId, OnDone callback = {});
    static void LinkDeviceId();
    // Answered whether it succeeded or not.
    static void UnlinkCustomID(const std::string& customId, OnDone callback = {});
    static void UnlinkDeviceId();
    static void UnlinkGameCenterAccount(OnDone callback = {});
    static void UnlinkGoogleAccount(OnDone callback = {});

    // 3 to 10 characters; anything else is ignored. Answers like the links.
    static void UpdateDisplayName(const std::string& name, std::function<void(int errorCode)> callback);
    static void OnDisplayNameUpdated(const std::string& accepted);  // the service has it
    static void GetAccountInfo(const std::string& displayName, std::function<void(const AccountInfo*)> callback);
    static void AddUserNameAndPassword(const std::string& userName, const std::string& password,
                                       const std::string& email, OnDone callback);
    static void SendAccountRecoveryEmail(const std::string& email);
};
