#include "foundation/Game.h"

#include <filesystem>

#include "engine/drawing/Sprites.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Localisation.h"
#include "engine/platform/DataFolder.h"

Game::Game(Options options) {
    std::filesystem::create_directories(options.data);
    const Folders folders{options.data, DataFolder()};
    if (options.screen == Screen::None) _platform = std::make_unique<Platform>(folders);
    else _platform = OpenWindow({.title = "Wildpact", .folders = folders, .offScreen = options.screen == Screen::OffScreen});
    if (!_platform) throw std::runtime_error("there is no screen to draw on");
    _platform->random.Seed(options.seed ? options.seed : uint64_t(_platform->UtcMicroseconds()));

    Sprites::All().Load(folders.assets + "/pictures");
    Scenes::SetOrder({"scSplash", "scLogin", "scEmpty", "scGame", "scDungeon", "scWorldBoss", "scTribe", "scAdventure", "scPvp"});
    Scenes::Load(options.firstScene);
}

Game::~Game() {
    World::Reset();
    Sounds::CloseDevice();
}

bool Game::Frame() {
    _platform->NextFrame();
    if (_platform->input.quit) {
        World::Quit();
        return false;
    }
    World::Frame(float(_platform->FrameSeconds()));
    return true;
}

void Game::Advance(double seconds) {
    for (const double end = _platform->Seconds() + seconds; _platform->Seconds() < end;)
        if (!Frame()) return;
}

bool Game::SavePicture(const std::string& file) {
    Sprites::All().Settle();
    return _platform->SavePicture(_list, file);
}
