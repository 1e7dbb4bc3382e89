#include "foundation/app/GameController.h"

#include "backend/BackendBridge.h"
#include "backend/GameHost.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Scenes.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "records/GlobalStrings.h"

void GameController::OnWake() {
    ServerClock::shift = 0;
    Singleton::OnWake();
    sceneController = GetObject().Find<SceneController>();
    if (!sceneController) sceneController = &GetObject().Add<SceneController>();
}

void GameController::OnEnable() {
    Scenes::loaded.Add(this, &GameController::OnLevelLoad);
    ZO_GamePlay::firstEntered.Add(this, &GameController::OnFirstEnter);
    ZO_GamePlay::signedOut.Add(this, &GameController::DoLogOut);
}

void GameController::OnDisable() {
    Scenes::loaded.Remove(this);
    ZO_GamePlay::firstEntered.Remove(this);
    ZO_GamePlay::signedOut.Remove(this);
}

void GameController::OnLevelLoad(std::string scene) {
    SceneController::AnnounceEntry(SceneController::StringToGameScenes(scene));
}

void GameController::TitleDataRefresh() {
    ZO_GameData::GetTitleNews();
    ZO_GameData::GetTitleData([this, asked = Platform::Get().Seconds()] {
        GetServerTime([asked] {
            // It may have been yesterday when they were read.
            const Ticks since = Ticks((Platform::Get().Seconds() - asked) * kTicksPerSecond);
            SystemOption::SaveTime(GlobalStrings::TITLE_GAME_CONTENTS, ServerClock::Now() - since);
            SystemOption::SaveTime("MailBox", ServerClock::Now() + 30 * kTicksPerMinute);
        });
    });
}

void GameController::GetServerTime(std::function<void()> callback) {
    const auto set = [callback = std::move(callback)](Ticks now) {
        ServerClock::Set(now);
        if (callback) callback();
    };
    ZO_GameData::GetServerTime(set, [this] { OnGetServerTimeFail(); });
}

void GameController::OnGetServerTimeFail() {
    // Whoever signs in once more has a clock already, and may be in a battle by now.
    if (ServerClock::IsSet()) return;
    GameHost::ShowToast("Notice/str_InternetDisconntedTitle", "Notice/str_GetTimeFail");
    ZO_Events::ApplicationQuit("get_servertime_fail");
    // By then, the player may have signed in once more.
    const auto leave = [] { GameHost::goTitleScene("Notice/str_GetTimeFail"); };
    ZO_Coroutine::WaitTime(BackendBridge::ForThisLogin(leave), 3);
}
