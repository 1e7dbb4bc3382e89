/*
 * Checks the bookkeeping of sounds against a small index of lengths, and how the sound device
 * behaves when the server behind it hangs or ends. Three SDL functions are defined here in place
 * of the library's own, so a test can make closing slow, report a stopped device and count
 * openings. Their flags are atomic, since opening and closing may go on in another thread while a
 * test waits. Time for the sounds themselves passes only through World::Frame.
 */
#include <SDL.h>
#include <SDL_mixer.h>

#include <atomic>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <functional>
#include <thread>

#include "engine/platform/Platform.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "tests/TemporaryFolder.h"

// The first thing that a device calls when it is closed.
static std::atomic<bool> serverHangs = false;
int Mix_HaltChannel(int) {
    // Holds on for up to 300 * 10 ms, three seconds, which is longer than the two that closing is
    // allowed to take. Lowering the flag lets it go sooner.
    for (int moment = 0; serverHangs && moment < 300; ++moment)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    return 0;
}

static std::atomic<bool> serverHasEnded = false;
SDL_AudioStatus SDL_GetAudioDeviceStatus(SDL_AudioDeviceID) {
    return serverHasEnded ? SDL_AUDIO_STOPPED : SDL_AUDIO_PLAYING;
}

static std::atomic<int> openings = 0;
int Mix_AllocateChannels(int count) {
    ++openings;
    return count;
}

namespace {

void Await(const std::function<bool()>& isSo) {
    // Gives up after about ten seconds without failing by itself, so a test should check what it
    // waited for.
    for (int moment = 0; !isSo() && moment < 1000; ++moment) std::this_thread::sleep_for(std::chrono::milliseconds(10));
}

namespace fs = std::filesystem;

struct SoundsTest : testing::Test {
    // Declared before the platform, which takes its path when it is built. The index is written
    // afterwards, in the constructor's body, so it must not be needed while the platform is being
    // made.
    const TemporaryFolder assets;
    SoundsTest() {
        fs::create_directories(assets / "sounds");
        std::ofstream(assets / "sounds/index.json") << R"({"sounds":{
            "Click":{"category":"UISound","takes":[0.5]}, "Hit":{"category":"Hunter","takes":[0.5,0.5,0.5]},
            "Walk":{"category":"Music","takes":[60]}, "Boss":{"category":"Music","takes":[60]}}})";
    }
    // Runs before the members are destroyed, so the world is cleared while the platform and the
    // folder still exist.
    ~SoundsTest() override { World::Reset(); }
    Platform platform{{.assets = assets.path}};
};

}  // namespace

TEST_F(SoundsTest, CountsWhatPlaysWithoutBeingHeard) {
    EXPECT_FALSE(Sounds::Play("Nothing"));
    // A piece of music is refused here, though the index knows it; it plays through PlayMusic.
    EXPECT_FALSE(Sounds::Play("Walk"));
    EXPECT_TRUE(Sounds::Play("Hit"));
    // Held back by a quarter of a second, it ends after 0.25 + 0.5 = 0.75 seconds, so one of the
    // two is left after the first two frames.
    EXPECT_TRUE(Sounds::Play("Hit", 1, 0.25f));
    EXPECT_TRUE(Sounds::Play("Click"));
    EXPECT_EQ(Sounds::Count("Hit"), 2);
    World::Frame(0.25f);
    World::Frame(0.25f);
    EXPECT_EQ(Sounds::Count("Hit"), 1);
    EXPECT_EQ(Sounds::Count("Click"), 0);

    Sounds::PauseEffects();
    // Nine seconds pass, but paused effects don't age: the quarter that was left is still left
    // afterwards.
    World::Frame(9);
    EXPECT_EQ(Sounds::Count("Hit"), 1);
    Sounds::ResumeEffects();
    World::Frame(0.25f);
    EXPECT_EQ(Sounds::Count("Hit"), 0);

    Sounds::Play("Hit");
    Sounds::Play("Click");
    Sounds::Stop("Hit");
    EXPECT_EQ(Sounds::Count("Hit") + Sounds::Count("Click"), 1);
}

TEST_F(SoundsTest, PlaysOnePieceOfMusic) {
    Sounds::PlayMusic("Nothing");
    EXPECT_FALSE(Sounds::IsMusicPlaying());
    Sounds::PlayMusic("Walk");
    Sounds::PauseMusic();
    EXPECT_FALSE(Sounds::IsMusicPlaying());
    // A new piece plays at once and doesn't inherit the pause of the one before.
    Sounds::PlayMusic("Boss");
    EXPECT_TRUE(Sounds::IsMusicPlaying());
    Sounds::StopAll();
    EXPECT_FALSE(Sounds::IsMusicPlaying());
}

// Minimised, or once it saved power, the game stood still for good.
TEST_F(SoundsTest, ASoundServerThatHangsHoldsNoGame) {
    SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
    Sounds::OpenDevice();
    // Opening goes on in the background. Without the wait, there might be no device yet whose
    // closing could hang.
    Await([] { return SDL_WasInit(SDL_INIT_AUDIO) != 0; });
    serverHangs = true;
    const auto begin = std::chrono::steady_clock::now();
    Sounds::CloseDevice();
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(2));
    // Released before waiting, or the device could close only after the full three seconds.
    serverHangs = false;
    Await([] { return SDL_WasInit(SDL_INIT_AUDIO) == 0; });
    SDL_ResetHint(SDL_HINT_AUDIODRIVER);
}

// The game was mute until it was minimised, or closed.
TEST_F(SoundsTest, AreHeardAgainOnceTheSoundServerIsBack) {
    SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
    // The count runs on through the tests of this program, so only the difference to it means
    // something.
    const int before = openings;
    Sounds::OpenDevice();
    Await([=] { return openings > before; });
    // A long frame with a healthy device must not open it again.
    World::Frame(60);
    EXPECT_EQ(openings, before + 1);
    serverHasEnded = true;
    // The loss is noticed within these twelve seconds of game time and answered with one new
    // opening, not with one for each second.
    for (int second = 0; second < 12; ++second) World::Frame(1);
    serverHasEnded = false;
    Await([=] { return openings > before + 1; });
    EXPECT_EQ(openings, before + 2);
    Sounds::CloseDevice();
    Await([] { return SDL_WasInit(SDL_INIT_AUDIO) == 0; });
    SDL_ResetHint(SDL_HINT_AUDIODRIVER);
}
