#include <SDL.h>
#include <gtest/gtest.h>

#include <chrono>
#include <clocale>
#include <csignal>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <set>
#include <thread>

#include "engine/data/WholeFile.h"
#include "engine/drawing/DrawList.h"
#include "engine/drawing/Sprites.h"
#include "engine/platform/Platform.h"

// As X11 and Wayland answer for projectors, some televisions and virtual machines.
int SDL_GetDisplayDPI(int, float* diagonal, float*, float*) {
    *diagonal = 0;
    return -1;
}

// A screen that is switched off: its refreshes take a second.
static int refreshesToWaitFor = 0;
int SDL_GL_SetSwapInterval(int refreshes) {
    refreshesToWaitFor = refreshes;
    return 0;
}
void SDL_GL_SwapWindow(SDL_Window*) { std::this_thread::sleep_for(std::chrono::seconds(refreshesToWaitFor)); }

static int screens = 1;
int SDL_GetNumVideoDisplays() { return screens; }

static uint32_t windowFlags = 0;
uint32_t SDL_GetWindowFlags(SDL_Window*) { return windowFlags; }

TEST(Platform, TimeMovesOnlyWithItsOwner) {
    Platform platform;
    platform.SetUtcMicroseconds(1'000'000);
    platform.NextFrame();
    EXPECT_DOUBLE_EQ(platform.FrameSeconds(), 1 / 60.0);
    platform.Advance(8 * 3600);
    platform.SetStep(0.5);
    platform.NextFrame();
    EXPECT_DOUBLE_EQ(platform.FrameSeconds(), 0.5);
    EXPECT_NEAR(platform.Seconds(), 8 * 3600 + 0.5 + 1 / 60.0, 1e-9);
    EXPECT_NEAR(double(platform.UtcMicroseconds()), 1e6 + platform.Seconds() * 1e6, 2);
}

// However fast a finger is, every state of it is seen in a frame of its own; only moves may melt together.
TEST(Platform, AQuickTapIsSeenFromDownToUp) {
    Platform platform;
    platform.Touch(Phase::Down, {10, 10});
    platform.Touch(Phase::Moved, {20, 10});
    platform.Touch(Phase::Moved, {30, 10});
    platform.Touch(Phase::Up, {30, 10});
    platform.Touch(Phase::Down, {5, 5}, 1);
    platform.Touch(Phase::Down, {50, 50});
    platform.Touch(Phase::Up, {9, 9}, 7);  // was never down

    std::string seen;
    for (int frame = 0; frame < 6; ++frame) {
        platform.NextFrame();
        for (const Pointer& p : platform.input.pointers)
            if (p.id == 0) seen += "DMSUC"[int(p.phase)] + std::to_string(int(p.at.x)) + ' ';
    }
    EXPECT_EQ(seen, "D10 M30 U30 D50 S50 S50 ");
    EXPECT_EQ(platform.input.pointers.size(), 2u);
}

TEST(Platform, KeysAndTextLastOneFrame) {
    Platform platform;
    platform.Press(Key::Back);
    platform.Type("한");
    platform.Scroll({0, 1});
    platform.NextFrame();
    EXPECT_TRUE(platform.input.WentDown(Key::Back));
    EXPECT_EQ(platform.input.typed, "한");
    EXPECT_EQ(platform.input.wheel, (Vec2{0, 1}));
    platform.NextFrame();
    EXPECT_FALSE(platform.input.WentDown(Key::Back));
    EXPECT_EQ(platform.input.typed + platform.input.composing, "");
    EXPECT_EQ(platform.input.wheel, Vec2{});
}

// Who lowers an amount by some quick clicks and then hits Enter pays for what they chose, also on a slow machine.
TEST(Platform, AKeyWaitsForTheTapsBeforeIt) {
    Platform platform;
    const auto tap = [&] {
        platform.Touch(Phase::Down, {10, 10});
        platform.Touch(Phase::Up, {10, 10});
    };
    tap();
    tap();
    platform.Press(Key::Enter);
    platform.Type("a");
    tap();
    std::string seen;
    for (int frame = 0; frame < 6; ++frame) {
        platform.NextFrame();
        for (const Pointer& p : platform.input.pointers) seen += "DMSUC"[int(p.phase)];
        if (platform.input.WentDown(Key::Enter)) seen += "enter" + platform.input.typed;
    }
    EXPECT_EQ(seen, "DUDUenteraDU");
}

TEST(Random, ReachesItsEndsAndRepeats) {
    Random random(5), again(5);
    std::set<int> seen;
    for (int i = 0; i < 1000; ++i) {
        const int n = random.Int(-2, 3);
        EXPECT_EQ(n, again.Int(-2, 3));
        seen.insert(n);
        const float f = random.Float();
        EXPECT_EQ(f, again.Float());
        EXPECT_TRUE(f >= 0 && f <= 1);
    }
    EXPECT_EQ(seen, (std::set{-2, -1, 0, 1, 2}));
    EXPECT_EQ(random.Int(4, 4), 4);
}

TEST(Platform, ASleepOfTheMachineIsAPause) {
    struct Machine : Platform {
        double now = 0;
        double RealSeconds() const override { return now; }
    } machine;
    machine.SetStep(0);
    machine.now = 3600;
    machine.NextFrame();
    EXPECT_TRUE(machine.input.paused);
    EXPECT_EQ(machine.Seconds(), 0) << "the pause begins when the sleep did";
    machine.NextFrame();
    EXPECT_FALSE(machine.input.paused);
    EXPECT_EQ(machine.Seconds(), 3600);
}

// Unasked, the system would kill the game, and with it what is not saved yet.
TEST(Platform, ASessionThatEndsClosesTheWindow) {
    std::signal(SIGHUP, SIG_DFL);  // whoever outlives the terminal on purpose ignores it, and so may this run
    for (const int signal : {SIGTERM, SIGHUP}) {
        const auto window = OpenWindow({.offScreen = true, .drawing = Drawing::Processor});
        ASSERT_TRUE(window);
        std::raise(signal);
        window->NextFrame();
        EXPECT_TRUE(window->input.quit) << signal;
    }
}

// None where no X server is installed.
static std::optional<pid_t> StartXServer() {
    FILE* const server = popen("Xvfb -displayfd 1 2>/dev/null & echo $!", "r");
    int process = 0, display = 0;
    if (std::fscanf(server, "%d %d", &process, &display) != 2) return {};
    setenv("SDL_VIDEODRIVER", "x11", 1);
    setenv("DISPLAY", (":" + std::to_string(display)).c_str(), 1);
    return process;
}

static bool HoldsUnderX11(bool (*holds)(pid_t server)) {
    const std::optional<pid_t> server = StartXServer();
    if (!server) return true;
    const bool does = holds(*server);
    kill(*server, SIGKILL);
    return does;
}

// In a process of its own, as SDL keeps the driver of the first window.
static void ExpectUnderX11(bool (*holds)(pid_t server)) {
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    EXPECT_EXIT(_exit(HoldsUnderX11(holds) ? 0 : 1), testing::ExitedWithCode(0), "");
}

static bool OutlastsItsServer(pid_t server) {
    const auto window = OpenWindow({.folders = {.device = testing::TempDir()}, .drawing = Drawing::Processor});
    kill(server, SIGKILL);
    for (int frame = 0; window && !window->input.quit && frame < 300; ++frame) {
        DrawList list;
        window->Show(list);
        window->NextFrame();
    }
    return window && window->input.quit;
}

// Xlib ends a program whose server does, before its last save.
TEST(Platform, ALogoutUnderX11ClosesTheWindow) { ExpectUnderX11(OutlastsItsServer); }

// A machine that shuts down tells all programs to end at once.
static bool ClosesAfterServer(pid_t server) {
    auto window = OpenWindow({.folders = {.device = testing::TempDir()}, .drawing = Drawing::Processor});
    window->NextFrame();
    kill(server, SIGKILL);
    alarm(20);
    window.reset();
    return true;
}

// A game that goes on closing for ever keeps the next one from starting.
TEST(Platform, AWindowClosesThoughItsX11ServerHasGone) { ExpectUnderX11(ClosesAfterServer); }

static bool OpensWithSettingsOfWayland(pid_t) {
    setenv("SDL_VIDEODRIVER", "wayland", 1);
    return OpenWindow({.folders = {.device = testing::TempDir()}, .drawing = Drawing::Processor}) != nullptr;
}

TEST(Platform, AnX11DesktopShowsTheGameThoughTheSettingsNameWayland) { ExpectUnderX11(OpensWithSettingsOfWayland); }

static bool KeepsFolderAsItWas(pid_t) {
    const std::string folder = testing::TempDir() + "failed-start";
    std::filesystem::remove_all(folder);
    std::filesystem::create_directory(folder);
    try {
        const auto window = OpenWindow({.folders = {.device = folder}, .drawing = Drawing::Processor});
        throw std::runtime_error("This folder may not be read.");
    } catch (const std::runtime_error&) {
    }
    return std::filesystem::is_empty(folder);
}

// The settings know a guest's account. Those of such a start would replace them.
TEST(Platform, AStartThatFailsWritesNoSettings) { ExpectUnderX11(KeepsFolderAsItWas); }

// As when it answers a program that asks for the clipboard, and is closed at once.
static bool OutlastsAnothersWindow(pid_t) {
    auto window = OpenWindow({.folders = {.device = testing::TempDir()}, .drawing = Drawing::Processor});
    void* const library = SDL_LoadObject("libX11.so.6");
    const auto find = [library](const char* name) { return SDL_LoadFunction(library, name); };
    void* const display = reinterpret_cast<void* (*)(const char*)>(find("XOpenDisplay"))(nullptr);
    constexpr unsigned long kGone = 1;
    reinterpret_cast<int (*)(void*, unsigned long)>(find("XDestroyWindow"))(display, kGone);
    reinterpret_cast<int (*)(void*, int)>(find("XSync"))(display, 0);
    window->NextFrame();
    return !window->input.quit;
}

TEST(Platform, AnotherProgramsWindowMayGoUnderX11) { ExpectUnderX11(OutlastsAnothersWindow); }

// As after its upgrade, until the machine starts anew.
static bool OutlastsBrokenDriver(pid_t server) {
    static const pid_t last = server;
    std::atexit([] { kill(last, SIGKILL); });
    setenv("LIBGL_DRIVERS_PATH", "/nowhere", 1);
    OpenWindow({.folders = {.device = testing::TempDir()}, .drawing = Drawing::Card}).reset();
    return true;
}

// Xlib ended the program before it could draw without the card.
TEST(Platform, ABrokenGraphicsDriverEndsNothing) { ExpectUnderX11(OutlastsBrokenDriver); }

// Nobody tells a window that the mouse was let go over another one, or that the desktop has taken a touch over.
TEST(Platform, WhoeverTurnsToAnotherWindowHoldsNothingAnyMore) {
    const auto window = OpenWindow({.offScreen = true, .drawing = Drawing::Processor});
    ASSERT_TRUE(window);
    const auto phaseAfter = [&](uint32_t type) {
        SDL_Event event{};
        event.type = type;
        if (type == SDL_MOUSEBUTTONDOWN) event.button.button = SDL_BUTTON_LEFT;
        if (type == SDL_WINDOWEVENT) event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
        SDL_PushEvent(&event);
        window->NextFrame();
        return window->input.pointers.size() == 1 ? window->input.pointers[0].phase : Phase::Still;
    };
    for (const uint32_t press : {SDL_MOUSEBUTTONDOWN, SDL_FINGERDOWN}) {
        EXPECT_EQ(phaseAfter(press), Phase::Down);
        EXPECT_EQ(phaseAfter(SDL_WINDOWEVENT), Phase::Cancelled);
    }
    EXPECT_EQ(phaseAfter(SDL_FINGERDOWN), Phase::Down);
    window->NextFrame();
    EXPECT_EQ(phaseAfter(SDL_FINGERDOWN), Phase::Cancelled) << "it can't go down twice";
    window->NextFrame();
    EXPECT_EQ(window->input.pointers.at(0).phase, Phase::Down);
}

// Alt and Enter bought what a dialog had just asked about.
TEST(Platform, WhoeverAsksForAFullScreenAnswersNoQuestion) {
    const auto window = OpenWindow({.offScreen = true, .drawing = Drawing::Processor});
    ASSERT_TRUE(window);
    const auto answers = [&](uint16_t with) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym = {.sym = SDLK_RETURN, .mod = with};
        SDL_PushEvent(&event);
        window->NextFrame();
        return window->input.WentDown(Key::Enter);
    };
    EXPECT_FALSE(answers(KMOD_LALT));
    EXPECT_TRUE(answers(KMOD_NONE));
    EXPECT_TRUE(answers(KMOD_RALT)) << "a line may end in an @";
}

// In Korean, each word's last letter is open until something else is done. A name was taken without it, and paid for.
TEST(Platform, WhatAnInputMethodHasOpenCountsAsItIsSeen) {
    const auto window = OpenWindow({.offScreen = true, .drawing = Drawing::Processor});
    ASSERT_TRUE(window);
    window->BeginTyping({});
    window->NextFrame();
    const auto push = [](const char* composing, SDL_Event next) {
        SDL_Event open{};
        open.type = SDL_TEXTEDITING_EXT;  // as what is long comes
        open.editExt.text = SDL_strdup(composing);
        SDL_PushEvent(&open);
        SDL_PushEvent(&next);
    };
    const auto typedWith = [&](const char* text) {
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        std::strcpy(event.text.text, text);
        SDL_PushEvent(&event);
        window->NextFrame();
        return window->input.typed;
    };
    SDL_Event tap{}, key{};
    tap.type = SDL_MOUSEBUTTONDOWN;
    tap.button.button = SDL_BUTTON_LEFT;
    key.type = SDL_KEYDOWN;

    push("이", tap);
    window->NextFrame();
    EXPECT_EQ(window->input.typed, "이");
    EXPECT_EQ(window->input.composing, "");
    EXPECT_EQ(typedWith("이"), "") << "some input methods bring it now";

    push("とうきょう", tap);
    window->NextFrame();
    EXPECT_EQ(typedWith("とう"), "") << "or bring it in pieces";
    EXPECT_EQ(typedWith("きょう"), "");

    key.key.keysym.sym = SDLK_SPACE;
    push("녕", key);
    EXPECT_EQ(typedWith(" "), "녕 ");
    EXPECT_EQ(typedWith("녕"), "") << "SDL brings it after the key that has ended it";

    key.key.keysym.sym = SDLK_KP_1;
    push("사", key);
    EXPECT_EQ(typedWith("1"), "사1");

    key.key.keysym.sym = SDLK_LSHIFT;
    push("아", key);
    window->NextFrame();
    EXPECT_EQ(window->input.composing, "아") << "the next letter may belong to it";
}

// X11 walks through what an input method has open by such steps. One backwards kept it there for ever.
TEST(Platform, EachLetterOfAnInputMethodHasALength) {
    std::setlocale(LC_CTYPE, "C");
    const auto window = OpenWindow({.offScreen = true, .drawing = Drawing::Processor});
    const std::string open = "chào";
    for (const size_t at : {0, 2, 4}) EXPECT_GT(std::mblen(open.data() + at, MB_CUR_MAX), 0) << at;
}

// Who pasted a gift code got the letter of that key.
TEST(Platform, ShortcutsWorkOnKeyboardsWithoutLatinLetters) {
    const auto window = OpenWindow({.offScreen = true, .drawing = Drawing::Processor});
    ASSERT_TRUE(window);
    const auto push = [](uint16_t with) {
        SDL_Event key{}, text{};
        key.type = SDL_KEYDOWN;
        key.key.keysym = {.scancode = SDL_SCANCODE_V, .sym = 0x43c, .mod = with};
        text.type = SDL_TEXTINPUT;
        std::strcpy(text.text.text, "м");
        SDL_PushEvent(&key);
        SDL_PushEvent(&text);
    };
    window->BeginTyping({});
    push(KMOD_LCTRL);
    window->NextFrame();
    EXPECT_TRUE(window->input.WentDown(Key('v')));
    EXPECT_EQ(window->input.typed, "");

    push(KMOD_NONE);
    window->NextFrame();
    EXPECT_FALSE(window->input.WentDown(Key('v')));
    EXPECT_EQ(window->input.typed, "м");
}

// With nothing to an inch, a click was a drag as soon as the mouse moved at all.
TEST(Platform, AScreenOfUnknownSizeIsAUsualOne) {
    const auto window = OpenWindow({.offScreen = true, .drawing = Drawing::Processor});
    ASSERT_TRUE(window);
    EXPECT_EQ(window->DotsPerInch(), 96);
}

// At night, the desktop holds back each frame for a sixth of a second. The game counts no more than 0.3 of them.
TEST(Platform, ASleepingScreenSlowsNoFightInPowerSaving) {
    const auto pass = [](double seconds) { std::this_thread::sleep_for(std::chrono::duration<double>(seconds)); };
    const auto window = OpenWindow({.offScreen = true, .drawing = Drawing::Processor});
    window->SetFrameRate(15);
    window->NextFrame();  // takes what its opening has brought
    pass(2.1);
    double shortest = 1;
    for (int frame = 0; frame < 5; ++frame) {
        window->NextFrame();
        if (frame > 1) shortest = std::min(shortest, window->FrameSeconds());
        DrawList list;
        pass(0.166);
        window->Show(list);
    }
    EXPECT_LT(shortest, 0.3);
    EXPECT_GT(shortest, 0.2) << "it wakes up too often";
}

TEST(Platform, ASleepingScreenSlowsNoFightOnAGraphicsCard) {
    const auto window = OpenWindow({.offScreen = true, .drawing = Drawing::Card});
    ASSERT_TRUE(window) << "OpenGL 3.3 is missing; Debian's libgl1-mesa-dri has it";
    DrawList list;
    window->NextFrame();
    window->Show(list);  // waits, as only this tells
    window->NextFrame();
    EXPECT_GT(window->FrameSeconds(), 0.9);
    window->Show(list);
    window->NextFrame();
    EXPECT_LT(window->FrameSeconds(), 0.3);
}

// Under Wayland, SDL crashes when it hears of a window that has no screen to be on.
TEST(Platform, TheWindowGoesWithTheOnlyScreenAndComesBackWithTheNext) {
    for (const Drawing drawing : {Drawing::Card, Drawing::Processor}) {
        const auto window = OpenWindow({.offScreen = true, .drawing = drawing});
        ASSERT_TRUE(window) << "OpenGL 3.3 is missing; Debian's libgl1-mesa-dri has it";
        Sprites::All().Load(DataFolder() + "/pictures");
        const Sprite* const sprite = Sprites::All().Find("toggle_on");
        DrawList list;
        const auto draw = [&] {
            list.Clear({});
            list.BeginRun(Space::Interface);
            list.Add(sprite->region, Box{{0, 0}, {720, 720}});
            list.EachPage([](const Page& page) { page.HasNews(); });
            Sprites::All().Settle();
            const std::string file = testing::TempDir() + "/seen.png";
            EXPECT_TRUE(window->SavePicture(list, file));
            return ReadWholeFile(file);
        };
        window->SetStep(1.0 / 60);
        window->NextFrame();
        const auto seen = draw();

        SDL_Event unplugged{.type = SDL_DISPLAYEVENT};
        unplugged.display.event = SDL_DISPLAYEVENT_DISCONNECTED;
        SDL_PushEvent(&unplugged);
        screens = 0;
        window->NextFrame();
        EXPECT_TRUE(window->input.hidden) << "it plays on unseen";
        window->Show(list);

        screens = 1;
        for (int frame = 0; frame < 2; ++frame) window->NextFrame();
        EXPECT_FALSE(window->input.hidden);
        EXPECT_EQ(draw(), seen);
    }
}

// The minimised game went on playing its music, and drew on.
TEST(Platform, AMaximisedWindowCanBeMinimised) {
    const auto window = OpenWindow({.offScreen = true, .drawing = Drawing::Processor});
    window->SetStep(1.0 / 60);
    const auto isHiddenAfter = [&](SDL_WindowEventID what) {
        SDL_Event event{.type = SDL_WINDOWEVENT};
        event.window.event = uint8_t(what);
        SDL_PushEvent(&event);
        window->NextFrame();
        return window->input.hidden;
    };
    windowFlags = SDL_WINDOW_HIDDEN;
    EXPECT_TRUE(isHiddenAfter(SDL_WINDOWEVENT_MINIMIZED));
    EXPECT_TRUE(isHiddenAfter(SDL_WINDOWEVENT_MAXIMIZED));
    windowFlags = 0;
    EXPECT_FALSE(isHiddenAfter(SDL_WINDOWEVENT_MAXIMIZED));
}
