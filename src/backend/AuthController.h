#pragma once
#include "services/GamesService.h"

// How this device signs in, and whether the game on it is new enough.
class AuthController {
public:
    // A Reload value asks for a tap first, and then signs in by the plain type.
    INNER_ENUM(LoginType, None, Custom, Google, GameCenter, ReloadCustom, ReloadGoogle, ReloadGameCenter)

    static LoginType GetStoredLogin();  // Game Center reads as None: it can't sign in without being asked
    static void SetStoredLogin(LoginType type);
    static LoginType ReloadFormOf(LoginType plain);  // None for any other
    static LoginType PlainFormOf(LoginType type);

    static std::string GetCustomId() { return GetDeviceId(); }  // for a new guest
    static std::string CustomId();                              // the stored one
    static void SetCustomId(const std::string& id);             // an empty one never erases what is stored

    // Made on the first start, and this device's for good.
    static std::string GetDeviceId();
    // What public records hold in the id's place, which would sign a guest in.
    static std::string GetDeviceMark();
    static bool IsThisDevice(const std::string& mark);

    // Whether the title data asks for a newer game. With needKick the player is told so, and then signed out.
    static bool NeedAppUpdate(bool showInformUpdate, bool needKick = false);
    // Only the middle numbers of three-part versions count.
    static bool IsOlder(const std::string& installed, const std::string& required);
};

// The platform's games service, as the sign-in uses it.
class GameServicesController {
public:
    static bool IsAuthenticated();
    // Answers a server auth code for the backend; empty when the player could not be signed in.
    static void AuthenticateGoogleUser(std::function<void(const std::string& serverAuthCode)> callback);
    // Without a public-key URL there are no credentials.
    static void GameCenterAuthenticationCredentials(
        std::function<void(const GamesService::GameCenterIdentity&)> callback);
    static void KeepChoice();
    static void SignOut();
};
