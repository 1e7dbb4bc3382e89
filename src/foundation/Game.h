#pragma once
#include <memory>
#include <string>

#include "engine/drawing/DrawList.h"
#include "engine/platform/Platform.h"

// The running game: window or none, services, and the world, one frame at a time.
//
//     Game game({.data = folder});       // no window, own clock
//     game.Advance(60);                  // a minute of play, in a moment
class Game {
public:
    enum class Screen { None, OffScreen, Window };
    struct Options {
        std::string data;            // this player's device and, unless `services` names another folder, the hosted services
        std::string services;
        Screen screen = Screen::None;
        uint64_t seed = 0;           // 0: by the clock
        std::string firstScene = "scSplash";
    };

    explicit Game(Options options);
    ~Game();
    Game(const Game&) = delete;

    // False once the player has quit.
    bool Frame();
    void Advance(double seconds);
    // What the screen shows, once every background has arrived.
    bool SavePicture(const std::string& file);
    Platform& GetPlatform() { return *_platform; }

private:
    std::unique_ptr<Platform> _platform;
    DrawList _list;
};
