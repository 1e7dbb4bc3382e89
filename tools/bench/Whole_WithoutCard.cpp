/*
 * Measures what the game costs when the processor draws: cores in use, and memory. The program
 * starts itself again as "withoutCard", which prints five figures that MeasureWithoutCard reads
 * back in the same order, so a change to one side needs the other. In a process of its own, the
 * peak of memory holds nothing from other groups.
 */
#include <ctime>
#include <fstream>
#include <sstream>

#include "Bench.h"
#include "Whole.h"
#include "engine/view/SceneView.h"

namespace {

// The clock adds up all threads of the process: two that are busy for one second give 2.
double SecondsOfAllThreads() { return double(std::clock()) / CLOCKS_PER_SEC; }

// The kernel's high-water mark never falls, so it still covers the fights and the page shown
// before. Without such a line the result is 0.
double MostResidentMegabytes() {
    std::ifstream status("/proc/self/status");
    std::string word;
    while (status >> word && word != "VmHWM:") continue;
    double kilobytes = 0;
    status >> kilobytes;
    return kilobytes / 1024;
}

// At sixty frames a second.
double CoresOfShowing(Game& game, int seconds) {
    DrawList list;
    const double start = SecondsOfAllThreads();
    for (int frame = 0; frame < seconds * 60; ++frame) {
        game.Frame();
        SceneView::Draw(list);
        game.GetPlatform().Show(list);
    }
    // Divides by the seconds of play, not by the time that passed: 900 frames that take 22.5
    // processor seconds count as 1.5 cores.
    return (SecondsOfAllThreads() - start) / seconds;
}

// In real time: most of it is the price of waking up.
double CoresOfPlaying(Game& game, double seconds) {
    game.GetPlatform().SetStep(0);
    game.Leave(0);
    // Two seconds pass unmeasured, so that the change of mode is not counted.
    game.Advance(2);
    const double start = SecondsOfAllThreads();
    game.Advance(seconds);
    return (SecondsOfAllThreads() - start) / seconds;
}

}  // namespace

APART(withoutCard) {
    Game game(
        {.screen = Game::Screen::OffScreen, .seed = 1, .date = "2026-06-01T12:00:00Z", .drawing = Drawing::Processor});
    BeginLateGame(game);
    std::printf("%g ", CoresOfShowing(game, 15));
    PlaySteps(game, "console GoStage 2410; wait 3");
    std::printf("%g ", CoresOfShowing(game, 15));
    PlaySteps(game, "press MenuMonster; press Menu_Monster");
    std::printf("%g ", CoresOfShowing(game, 5));
    PlaySteps(game, "back; wait 1");
    std::printf("%g ", MostResidentMegabytes());
    PlaySteps(game, "press More; press SafeMode; see Label/str_PowerSavingOn");
    std::printf("%g ", CoresOfPlaying(game, 10));
}

void MeasureWithoutCard() {
    double boss = 0, plain = 0, page = 0, megabytes = 0, saving = 0;
    // RunApart ends the program if the other process fails, so these figures come from a run that
    // got to its end.
    std::istringstream(RunApart("withoutCard")) >> boss >> plain >> page >> megabytes >> saving;
    Measure("without a graphics card: a boss stage, in cores", 1.65, boss);
    Measure("without a graphics card: a stage of another region", 1.65, plain);
    Measure("without a graphics card: the page of the monsters", 1.65, page);
    Measure("without a graphics card: the most memory held, in MB", 223, megabytes);
    Measure("without a graphics card: power saving, in percent of a core", 1, saving * 100);
}
