/*
 * Builds the game around a platform and runs it frame by frame, either in real time in a window or
 * on a clock that the caller moves. The constructor brings up platform, services, assets and the
 * first scene in that order, and the destructor takes down the world before the services it may
 * use. Each frame passes from input and service answers through the world to layout and drawing.
 */
#include "foundation/Game.h"

#include <filesystem>

#include "engine/animation/Figures.h"
#include "engine/drawing/Sprites.h"
#include "engine/layout/Layout.h"
#include "engine/platform/DataFolder.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Localisation.h"
#include "engine/view/SceneView.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Touches.h"
#include "services/local/LocalServices.h"
#include "settings/AudioManager.h"

Game::Game(Options options) {
    std::filesystem::create_directories(options.data);
    const Folders folders{options.data, DataFolder()};
    if (options.screen == Screen::None) _platform = std::make_unique<Platform>(folders);
    else _platform = OpenWindow({.title = "Wildpact", .folders = folders, .offScreen = options.screen == Screen::OffScreen});
    if (!_platform) throw std::runtime_error("there is no screen to draw on");
    // A fixed seed makes the random draws repeatable; 0 takes the clock instead.
    _platform->random.Seed(options.seed ? options.seed : uint64_t(_platform->UtcMicroseconds()));

    // In a window real time passes; everybody else owns the clock, the services' too.
    const bool isWatched = options.screen == Screen::Window;
    // Reads the platform through `this`, so the services must be gone before the platform is.
    const auto ownTime = [this] { return FromUnixMilliseconds(_platform->UtcMicroseconds() / 1000); };
    Services::Set(OpenLocalServices({.serviceFolder = options.services.empty() ? options.data : options.services,
                                     .deviceFolder = options.data,
                                     .utc = isWatched ? std::function<Ticks()>(SystemTime) : ownTime,
                                     .ownThread = isWatched}));

    Sprites::All().Load(folders.assets + "/pictures");
    Figures::All().Load(folders.assets + "/pictures");
    Localisation::Load(folders.assets + "/text/texts.bin");
    Scenes::SetOrder({"scSplash", "scLogin", "scEmpty", "scGame", "scDungeon", "scWorldBoss", "scTribe", "scAdventure", "scPvp"});
    Scenes::Load(options.firstScene);
    Button::sounded.AddStatic(this, [](const std::string& sound) { AudioManager::PlaySound(sound); });
}

Game::~Game() {
    // The handler is registered under this object's address and must not outlive it.
    Button::sounded.RemoveStatic(this);
    World::Reset();
    Services::Set(nullptr);
    Sounds::CloseDevice();
}

bool Game::Frame() {
    _platform->NextFrame();
    if (_platform->input.quit) {
        World::Quit();
        return false;
    }
    // Answers and touches come before the world's step, so the world sees them in the same frame.
    Services::Get().Deliver(_platform->Seconds());
    Touches::Frame();
    // When the machine stumbles, the game waits for it instead of leaping ahead; only real time goes on.
    const float seconds = float(_platform->FrameSeconds()), played = std::min(seconds, 0.1f);
    // A frame of 0.25 seconds plays 0.1, and the other 0.15 goes to real time alone.
    Time::real += seconds - played;
    World::Frame(played);
    Layout::Settle();
    if (_platform->HasWindow() && !_platform->IsStepped()) {
        SceneView::Draw(_list);
        _platform->Show(_list);
    }
    return true;
}

void Game::Advance(double seconds) {
    // Whole frames are run, so the end may be passed by part of one. Quitting stops it early.
    for (const double end = _platform->Seconds() + seconds; _platform->Seconds() < end;)
        if (!Frame()) return;
}

bool Game::SavePicture(const std::string& file) {
    // Drawn here because Frame skips drawing without a window or when stepped.
    SceneView::Draw(_list);
    _list.EachPage([](const Page& page) { page.HasNews(); });  // asks for those that are not there yet
    // Waits for the requested pictures, so the saved image isn't missing them.
    Sprites::All().Settle();
    return _platform->SavePicture(_list, file);
}
