#include <ctime>

#include "Bench.h"
#include "engine/view/SceneView.h"
#include "gamedata/ZO_GamePlay.h"
#include "program/Game.h"
#include "program/PlayScript.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"

namespace {

// The longest of the frames in which a screen comes and is filled.
double LongestFrameOfOpening(Game& game, GameplayEventType opener, const std::function<void()>& look) {
    double longest = 0;
    for (int frame = 0; frame < 10; ++frame) {
        const std::clock_t start = std::clock();
        if (frame == 0) CanvasController::RaiseGameplayEvent(opener);
        game.Frame();
        look();
        longest = std::max(longest, double(std::clock() - start) * 1e3 / CLOCKS_PER_SEC);
    }
    ZO_DialogManager::Instance()->CloseAllPopUp();
    game.Advance(1);
    return longest;
}

}  // namespace

// The real game, late in it, with the whole main screen.
MEASURES(whole) {
    Game game({.seed = 1, .date = "2026-06-01T12:00:00Z"});
    if (!PlayScript::FromFile(DataFolder() + "/../../tools/late-game.txt").Run(game)) std::exit(1);
    game.Advance(10);
    ZO_DialogManager::Instance()->CloseAllPopUp();
    DrawList list;
    std::vector<DrawList::Quad> quads(100'000);
    const auto look = [&] {
        SceneView::Draw(list);
        list.Sort(quads.data());
    };
    const auto watch = [&](int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            game.Frame();
            look();
        }
    };
    watch(5 * 3600);
    Measure("a minute of play without drawing, in ms", 40, Milliseconds([&] { game.Advance(60); }));
    Measure("a frame with everything to see, in ms", 0.25, Milliseconds([&] { watch(3600); }) / 3600);
    // The end of a wave or a stage saves and tells the services; the frames between must take nothing.
    int taking = 0;
    for (int frame = 0; frame < 3600; ++frame) taking += Allocations([&] { watch(1); }) > 0;
    Measure("frames of a minute that take memory, in percent", 5, taking / 36.0);

    if (!PlayScript("console Tribe; wait 30").Run(game)) std::exit(1);
    taking = 0;
    for (int frame = 0; frame < 1800; ++frame) taking += Allocations([&] { watch(1); }) > 0;
    Measure("frames of a floor of the tower that take memory, in percent", 5, taking / 18.0);
    if (!PlayScript("console ScGame; wait 5").Run(game)) std::exit(1);

    for (const auto& [name, number] : NamesOf(GameplayEventType{}).All()) {
        if (!name.starts_with("Open") || name == "OpenChatBox") continue;
        const double first = LongestFrameOfOpening(game, GameplayEventType(number), look);
        const double again = LongestFrameOfOpening(game, GameplayEventType(number), look);
        Measure((std::string(name) + ": its longest frame at first, in ms").c_str(), 12, first);
        Measure((std::string(name) + ": and afterwards").c_str(), 3, again);
    }
}
