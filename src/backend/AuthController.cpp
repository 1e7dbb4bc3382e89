/*
 * Keeps how this device signs in, gives it a lasting id, and compares the game's version with the
 * one the title data asks for. The login type and the ids live in Preferences, so they outlast a
 * restart. GameServicesController passes sign-in calls on to the platform's games service and
 * turns a failed Game Center request into an empty identity.
 */
#include "backend/AuthController.h"

#include <charconv>
#include <random>

#include "backend/GameHost.h"
#include "engine/data/Preferences.h"
#include "engine/platform/Platform.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/AppVersion.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "services/Digest.h"
#include "services/Services.h"

namespace {

constexpr const char* kLoginType = "LoginType";
constexpr const char* kLoginArg = "LoginArg";
constexpr const char* kDeviceId = "android_id";

// 0 when there aren't three parts, or the middle one is no number.
int MiddleNumber(const std::string& version) {
    const size_t first = version.find('.');
    // Without a first dot the second counts as missing too, and the number stays 0. For 1.24.3 the
    // digits between the dots give 24.
    const size_t second = first == std::string::npos ? first : version.find('.', first + 1);
    int number = 0;
    if (second != std::string::npos) std::from_chars(version.data() + first + 1, version.data() + second, number);
    return number;
}

}  // namespace

AuthController::LoginType AuthController::GetStoredLogin() {
    const auto type = LoginType(Preferences::GetNumber(kLoginType));
    // The Reload forms pass through unchanged, ReloadGameCenter among them.
    return type == LoginType::GameCenter ? LoginType::None : type;
}
void AuthController::SetStoredLogin(LoginType type) { Preferences::Set(kLoginType, int64_t(type)); }

AuthController::LoginType AuthController::ReloadFormOf(LoginType plain) {
    switch (plain) {
        case LoginType::Custom: return LoginType::ReloadCustom;
        case LoginType::Google: return LoginType::ReloadGoogle;
        case LoginType::GameCenter: return LoginType::ReloadGameCenter;
        default: return LoginType::None;
    }
}

AuthController::LoginType AuthController::PlainFormOf(LoginType type) {
    switch (type) {
        case LoginType::ReloadCustom: return LoginType::Custom;
        case LoginType::ReloadGoogle: return LoginType::Google;
        case LoginType::ReloadGameCenter: return LoginType::GameCenter;
        // Plain types and None are their own plain form.
        default: return type;
    }
}

std::string AuthController::CustomId() { return Preferences::GetText(kLoginArg); }
void AuthController::SetCustomId(const std::string& id) {
    if (!id.empty()) Preferences::Set(kLoginArg, id);
}

std::string AuthController::GetDeviceId() {
    std::string id = Preferences::GetText(kDeviceId);
    if (id.empty()) {
        std::random_device random;  // the game's own numbers repeat with their seed
        // Two numbers of eight hex digits each, and the closing zero.
        char text[17];
        std::snprintf(text, sizeof text, "%08x%08x", random(), random());
        // Stores the new id and sets the return value in one step, so the next call finds the same
        // id.
        Preferences::Set(kDeviceId, id = text);
    }
    return id;
}

// Whoever takes their files along to a new machine has the id on both.
std::string AuthController::GetDeviceMark() {
    static std::string id, mark;  // a digest takes a while, and every upload wants it
    // The digest is made again only when the id or the machine differs from the last call. The
    // first call always makes it, because the stored text starts empty and the id never is.
    if (const std::string now = GetDeviceId() + Platform::Get().machine; now != id) mark = DigestOf(id = now);
    return mark;
}

// Older saves know nothing of the machine, or hold the id itself.
bool AuthController::IsThisDevice(const std::string& mark) {
    const std::string id = GetDeviceId();
    // Accepts three forms: the present mark, the digest of the id alone, and the bare id.
    return mark == GetDeviceMark() || mark == DigestOf(id) || mark == id;
}

bool AuthController::IsOlder(const std::string& installed, const std::string& required) {
    const int have = MiddleNumber(installed), need = MiddleNumber(required);
    // An installed version that can't be read gives 0 and never counts as older; an unreadable
    // requirement gives 0 and is never greater. As the first part is ignored, 2.5.0 is older than
    // 1.9.0.
    return have != 0 && have < need;
}

bool AuthController::NeedAppUpdate(bool showInformUpdate, bool needKick) {
    if (!IsOlder(kAppVersion, ZO_GameData::GameContents.appVersion_android)) return false;
    if (showInformUpdate || needKick) GameHost::showUpdate();
    // The five seconds leave the player time to read the notice. The stored login is read when
    // they are over, not now.
    if (needKick) ZO_Coroutine::WaitTime([] { ZO_GamePlay::DoLogout(GetStoredLogin()); }, 5);
    return true;
}

bool GameServicesController::IsAuthenticated() { return Services::Get().games->IsAuthenticated(); }

void GameServicesController::AuthenticateGoogleUser(std::function<void(const std::string&)> callback) {
    Services::Get().games->Authenticate(std::move(callback));
}

void GameServicesController::GameCenterAuthenticationCredentials(
    std::function<void(const GamesService::GameCenterIdentity&)> callback) {
    // The callback gets an answer on this path as well, an empty identity, so the caller isn't
    // left waiting.
    if (!IsAuthenticated()) return callback({});
    Services::Get().games->GenerateIdentitySignature(callback, [callback](const std::string&) { callback({}); });
}

void GameServicesController::KeepChoice() { Services::Get().games->KeepChoice(); }
void GameServicesController::SignOut() { Services::Get().games->SignOut(); }
