#include "StillGame.h"

#include "battle/stage/LevelHunterManager.h"
#include "battle/stage/LevelStageManager.h"
#include "battle/stage/PanelTimer.h"
#include "engine/scene/World.h"
#include "foundation/app/SceneController.h"
#include "program/InReach.h"
#include "program/PlayScript.h"
#include "services/Services.h"
#include "ui/ZO_DialogManager.h"

namespace fs = std::filesystem;

// Another device is new, but for the games account that the player has there, too.
static fs::path FolderOfDevice(const fs::path& folder, const std::string& device) {
    if (device.empty()) return folder;
    const fs::path other = folder / "devices" / device;
    fs::create_directories(other);
    if (fs::exists(folder / "qa")) fs::create_directories(other / "qa");
    fs::copy(folder / "platform.json", other / "platform.json", fs::copy_options::skip_existing);
    return other;
}

StillGame::StillGame(const fs::path& folder, const std::string& date, const std::string& device)
    : Game({.data = FolderOfDevice(folder, device), .services = folder, .date = date}) {}

bool StillGame::Frame() {
    if (auto* enemies = World::FindComponent<LevelStageManager>()) {
        enemies->OnCleanUpWaveList();
        enemies->OnCleanUpSpawnList();
    }
    if (auto* timer = World::FindComponent<PanelTimer>()) timer->TimeOff();
    // Nobody stops the team: it would soon be lost, and a new scene begin in the middle of a step.
    constexpr double kBetweenFormations = 20;
    auto* team = World::FindComponent<LevelHunterManager>();
    if (team && team->IsHunterAlive() && GetPlatform().Seconds() > _formed + kBetweenFormations) {
        team->ReformHunters();
        _formed = GetPlatform().Seconds();
    }
    if (_outageEnds > 0 && GetPlatform().Seconds() >= _outageEnds) EndOutage();
    return Game::Frame();
}

bool StillGame::Try(const std::string& steps) { return PlayScript(steps).Run(*this, "/dev/null"); }

void StillGame::Do(const std::string& steps) {
    if (!Try(steps)) throw std::runtime_error("a step can't be done of: " + steps);
}

void StillGame::SignIn() {
    Advance(2);
    for (int patience = 0; SceneController::NowScene() != GameScenes::scGame; ++patience) {
        if (patience > 600) throw std::runtime_error("nobody gets into the game");
        for (const char* button : {"GoOnHere", "Start", "toggleAllAgree", "startButton", "acceptButton"})
            if (FindInReach(button)) Try(Format("maybe press {0}", button));
        Advance(0.2);
    }
    Advance(6);
    Rest();
}

void StillGame::Rest() {
    for (int i = 0; i < 10 && !ZO_DialogManager::Instance()->IsEmpty(); ++i) {
        ZO_DialogManager::Instance()->CloseAllPopUp();
        Advance(1);
    }
    Advance(5);
    if (FindInReach("SafeMode")) Try("press More; wait 1");  // folds the second row of buttons
}

void StillGame::Close() {
    GetPlatform().Quit();
    while (Frame()) continue;
}

void StillGame::BeginOutage(double seconds) {
    Services::Get().network.reachable = false;
    _outageEnds = GetPlatform().Seconds() + seconds;
}

void StillGame::EndOutage() {
    Services::Get().network.reachable = true;
    _outageEnds = 0;
}

std::string StillGame::Date() { return ToIsoText(FromUnixMilliseconds(GetPlatform().UtcMicroseconds() / 1000)); }
