#include "backend/AuthController.h"
#include "backend/BackendLine.h"
#include "backend/ExtractJson.h"
#include "backend/GameHost.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/GlobalStrings.h"
#include "records/saved/ZO_LoginTracker.h"
#include "services/Services.h"

namespace {

// The device copy stays, after another login, too: it may hold what the backend hasn't got. The next sign-in sees
// whether somebody has played on meanwhile.
Routine IELeaveKicked(Component& /*host*/) {
    // The next start hands in what a run has brought.
    const auto hasFought = [] { return !GameHost::isInSideMode(); };
    co_await Until(hasFought);
    GameHost::ShowToast("Notice/str_TitleNotifyUpdate", "Notice/str_NotifyContentsUpdate");
    co_await RealSeconds(3);
    co_await Until(hasFought);
    GameHost::quit();
}

void DetectKick() {
    if (ZO_Coroutine* host = ZO_Coroutine::Instance()) IELeaveKicked(*host);
}

void DetectMultiLogin() {
    GameHost::ShowToast("Notice/str_Notify", "Notice/str_MultiLogin");
    ZO_Events::ApplicationQuit("multi_login");
    const auto leave = [] { GameHost::goTitleScene("Notice/str_MultiLogin"); };
    ZO_Coroutine::WaitTime(BackendBridge::ForThisLogin(leave), 1);
}

}  // namespace

void ZO_PlayerData::UpdateLoginTracker(bool showMessage, std::function<void()> callback) {
    const auto read = [callback](const DataMap& data) {
        GameHost::EndMaintenance();
        ZO_LoginTracker tracker;
        if (!ExtractJson(data, GlobalStrings::KEY_PLAYERDATA_LOGIN, tracker)) {
            if (callback) loginTrackerState = LoginTrackerState::Unknown;
        } else if (tracker.loginTracker == loginTracker) {
            loginTrackerState = LoginTrackerState::Valid;
            BackendLine::Repeat();
            if (callback) callback();
        } else if (tracker.loginTracker == ZO_LoginTracker::kKick) {
            if (std::exchange(loginTrackerState, LoginTrackerState::Kick) != LoginTrackerState::Kick) DetectKick();
            if (callback) callback();
        } else if (std::exchange(loginTrackerState, LoginTrackerState::MultiLogin) != LoginTrackerState::MultiLogin) {
            DetectMultiLogin();
        }
    };
    const auto failed = [showMessage](const BackendError& error) {
        loginTrackerState = LoginTrackerState::Unknown;
        if (error.code == BackendError::kNotSignedIn) return GameHost::goTitleScene("Notice/str_SignInExpired");
        if (showMessage) CheckLoginTracket();
        if (error.code == BackendError::kMaintenance) GameHost::TellOfMaintenance([] { UpdateLoginTracker(false); });
        CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
    };
    Services::Get().backend->GetUserReadOnlyData(playerId, {GlobalStrings::KEY_PLAYERDATA_LOGIN},
                                                 BackendBridge::ForThisLogin(read),
                                                 BackendBridge::ForThisLogin(failed));
}

bool ZO_PlayerData::CheckLoginTracket() {
    if (loginTrackerState == LoginTrackerState::Valid) return true;
    if (IsOutOfReach()) GameHost::ShowToast("Notice/str_Notify", "Notice/str_UnknownLoginTracker");
    return false;
}

void ZO_PlayerData::TellIfItWaits() {
    const bool waits = loginTrackerState != LoginTrackerState::Valid && IsOutOfReach();
    if (!std::exchange(_state.knowsThatItWaits, waits) && waits)
        GameHost::ShowToast("Notice/str_Notify", "Notice/str_SavedLater");
}

bool ZO_PlayerData::IsOutOfReach() {
    return loginTrackerState == LoginTrackerState::Unknown || !Services::Get().network.reachable;
}

// A new account has none yet.
static bool IsProgressReadable(const DataMap& data) {
    const auto json = data.find(GlobalStrings::PLAYER_DATA_GAME_PLAY);
    ZO_MainStoryPlayData progress;
    return json == data.end() || FromJson(json->second, progress);
}

// The other device may have played on while the player was asked.
static void TakeOver() {
    ZO_PlayerData::GetPlayerData({GlobalStrings::PLAYER_DATA_GAME_PLAY}, BackendApiMethods::GetPlayerData,
                                 [](const DataMap&) { ZO_PlayerData::DoChangeDevice(); });
}

void ZO_PlayerData::CheckDevice(bool newlyCreate) {
    GetPlayerData({GlobalStrings::PLAYER_DATA_GAME_PLAY}, BackendApiMethods::GetPlayerData,
                  [newlyCreate](const DataMap& data) {
                      if (!IsProgressReadable(data))
                          return BackendBridge::RaiseCallbackSuccess("Failed to parsing gamePlayData",
                                                                     BackendApiMethods::GameLogicError);
                      ZO_Events::PlayerLogin("GAME_PLAY_DATA");
                      if (gamePlayData.deleteAccountData.requestDate != 0)
                          return BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::DoCheckAccount);
                      if (gamePlayData.ghost) BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::ShowConsole);
                      if (!newlyCreate) {
                          if (gamePlayData.ver == 0)
                              return ShowToastPopupInvalidData(GlobalStrings::PLAYER_DATA_GAME_PLAY);
                          // Nobody has ever saved: the device copy may be all that there is.
                          if (gamePlayData.device.empty()) return ClaimProgress();
                          if (!AuthController::IsThisDevice(gamePlayData.device)) {
                              if (HasCopyOfLastDevice()) return ClaimProgress();
                              return GameHost::askDeviceChange({.saveTime = gamePlayData.gameSaveTime,
                                                                .clearStage = gamePlayData.clearStageId,
                                                                .accept = TakeOver,
                                                                .deny = GameHost::quit});
                          }
                      }
                      BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::CheckDevice);
                  });
}

void ZO_PlayerData::DoChangeDevice() {
    DropOutdatedCopy();
    ClaimProgress();
}

void ZO_PlayerData::ClaimProgress() {
    gamePlayData.device = AuthController::GetDeviceMark();
    ZO_Events::PlayerLogin("ChangeDevice");
    UpdateUserData({{GlobalStrings::PLAYER_DATA_GAME_PLAY, ToJson(gamePlayData)}}, false, [](bool written) {
        if (!CheckValidationByChangeDevice()) {
            localData.ResetLocalData();
            SaveLocalData();
            return;
        }
        if (written) BackendBridge::RaiseCallbackSuccess("", BackendApiMethods::CheckDevice);
    });
}
