#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/data/DurableFile.h"
#include "engine/drawing/DrawList.h"
#include "engine/platform/FolderLock.h"
#include "engine/platform/Platform.h"

// The running game: window or none, services, and the world, one frame at a time. Its clock moves by frames, whatever
// they take; people play with GetPlatform().SetStep(0), in real time.
//
//     Game game;                         // no window, own clock, an empty device and services without other players
//     game.Advance(60);                  // a minute of play, in a moment
class Game {
public:
    enum class Screen { None, OffScreen, Window };
    struct Options {
        std::string data;      // this player's device; when empty, a new one that goes with the game
        std::string services;  // the hosted services; when empty, those of `data`
        Screen screen = Screen::None;
        uint64_t seed = 0;                    // 0: by the clock
        std::string firstScene = "scSplash";  // any other one finds the canvas and the tables there, and no player
        std::string language;  // of the device, "German"; when empty a window takes the desktop's, all others English
        std::string country;   // two letters; when empty a window takes the desktop's, all others "US"
        std::string date;      // where the clocks of device and services start, "2026-06-01T12:00:00Z"; when empty, now
        bool residents = false;  // a new device's services have other players, too, as all others do
        Drawing drawing = Drawing::Best;
    };

    Game() : Game(Options{}) {}
    explicit Game(Options options);
    virtual ~Game();
    Game(const Game&) = delete;

    // False once the player has quit.
    virtual bool Frame();
    bool HasEnded() const { return _hasEnded; }
    void Advance(double seconds);
    // Any scene. As the first thing of all it finds the canvas and the tables there, and no player.
    void OpenScene(const std::string& name);
    // The player leaves the game for so long: it stands still, and time goes on.
    void Leave(double seconds);
    // The player closes the game, and so much later starts it again on the same device.
    void Restart(double secondsAway = 0);
    // The same, but on another device of this player's, which is new when it is first named; "" is the first one.
    void RestartOnDevice(const std::string& name);
    const std::string& DeviceName() const { return _device; }
    // The player closes the window. Until it is started again, nothing of the game is left in this process: meanwhile
    // others may play in its folders.
    void Close();
    // From the next start on, device and services are copies in this folder: what happens there happens nowhere else.
    void MoveToCopy(const std::string& folder);
    bool restsFight = false;          // the story's fight stands still: nothing is earned but by the player
    std::function<void()> meanwhile;  // what others do, before each frame
    // From their next start on, the services take their title data from there; "" is those that ship.
    void UseTitleData(std::string folder) { _titleData = std::move(folder); }
    // As for a maintenance: from now on the services refuse every player.
    void CloseServices(bool areClosed);
    // What the screen shows, once every background has arrived.
    bool SavePicture(const std::string& file);
    // Works out what the screen would show, and shows nothing.
    void Look();
    Platform& GetPlatform() { return *_platform; }

private:
    const std::string& ServiceFolder() const { return _options.services.empty() ? _options.data : _options.services; }
    void SetUpDevice();
    void TakeUpDevice();
    void HoldFolder();
    void Start();
    void Stop();
    void BeginFrame();
    void Step();
    void RestFight();
    void End();

    Options _options;
    std::optional<FolderLock> _lock;
    std::optional<DurableFile::Syncing> _syncing;
    std::unique_ptr<Platform> _platform;
    DrawList _list;
    std::string _titleData;
    std::string _device;
    std::string _ownFolder;  // goes with the game
    double _played = 0;      // up to this moment of the platform's clock
    double _stumbled = -10;  // when a frame last took too long
    double _nextChores = 0;
    double _formed = 0;  // when the resting team was
    bool _paused = false;
    bool _hasEnded = false;
};
