#include "Whole.h"

#include "Bench.h"
#include "engine/scene/World.h"
#include "engine/view/SceneView.h"
#include "gamedata/ZO_GamePlay.h"
#include "program/PlayScript.h"
#include "services/local/Wire.h"
#include "ui/ZO_DialogManager.h"

void PlaySteps(Game& game, const std::string& steps) {
    if (!PlayScript(steps).Run(game)) std::exit(1);
}

void BeginLateGame(Game& game) {
    if (!PlayScript::FromFile(DataFolder() + "/../../tools/late-game.txt").Run(game)) std::exit(1);
    game.Advance(10);
    ZO_DialogManager::Instance()->CloseAllPopUp();
}

void Onlooker::Look() {
    struct Taken : Page::Texture {
        void Leave(uint8_t) override {}
    };
    static const auto taken = std::make_shared<Taken>();
    SceneView::Draw(_list);
    _list.EachPage([this](const Page& page) {
        page.texture = taken;
        const bool wasLoaded = page.IsLoaded();
        if (unpacks && page.HasNews()) {
            pixels.push_back(page.TakeNews());
            arrivals += pixels.back().size();
        }
        arrivals += page.IsLoaded() != wasLoaded;  // its pixels may come some frames later
    });
    worldQuads = 0;
    for (const DrawList::Batch& batch : _list.Sort(_quads.data()))
        if (batch.space == Space::World) worldQuads += batch.count;
}

namespace {

constexpr int kFramesOfAMinute = 3600;

void Watch(Game& game, Onlooker& onlooker, int frames) {
    for (int frame = 0; frame < frames; ++frame) {
        game.Frame();
        onlooker.Look();
    }
}

size_t CountBelow(const Object& object) {
    size_t count = object.Children().size();
    for (const auto& child : object.Children()) count += CountBelow(*child);
    return count;
}

size_t StockOf(const Onlooker& onlooker) {
    return CountBelow(World::SceneRoot()) + CountBelow(World::KeptRoot()) + onlooker.arrivals;
}

// The tower asks after each floor whether to go on.
void GoOnWhenAsked(Game& game, Onlooker& onlooker) {
    if (ZO_DialogManager::Instance()->IsEmpty()) return;
    PlaySteps(game, "maybe press acceptButton");
    Watch(game, onlooker, 120);
}

// A save or a server call takes memory, and so does the last of the warm-up: a pool that meets a greater crowd than
// ever, a picture or a letter that is drawn for the first time. Nothing else may.
void MeasureMemoryOfFrames(Game& game, Onlooker& onlooker, const std::string& fight) {
    // After some 16 minutes the team has run so far that its scene is loaded anew, and warms up again.
    for (int second = 0; second < 20 * 60; ++second) {
        Watch(game, onlooker, 60);
        GoOnWhenAsked(game, onlooker);
    }
    int taking = 0, growing = 0;
    for (int frame = 0; frame < 3 * kFramesOfAMinute; ++frame) {
        GoOnWhenAsked(game, onlooker);
        const size_t stock = StockOf(onlooker);
        const size_t errands = DurableFile::writes + Wire::handled;
        if (Allocations([&] { Watch(game, onlooker, 1); }) == 0) continue;
        if (errands != DurableFile::writes + Wire::handled) continue;
        if (StockOf(onlooker) > stock) {
            ++growing;
            continue;
        }
        // It may have asked for a dialog, which comes in the next frame.
        const size_t more = Allocations([&] { Watch(game, onlooker, 1); });
        if (ZO_DialogManager::Instance()->IsEmpty()) taking += more ? 2 : 1;
    }
    Measure((fight + ": frames of three minutes that still warm up").c_str(), 30, growing);
    Measure((fight + ": other frames that take memory, but for saves and calls").c_str(), 0, taking);
}

void MeasureFight() {
    Game game({.seed = 1});
    BeginLateGame(game);
    Onlooker onlooker;
    ZO_GamePlay::repeatPlay = true;  // another stage brings other creatures, which is another warm-up
    MeasureMemoryOfFrames(game, onlooker, "story");
    Measure("a minute of play without drawing, in ms", 40, Milliseconds([&] { game.Advance(60); }));
    Measure("a frame with everything to see, in ms", 0.25,
            Milliseconds([&] { Watch(game, onlooker, kFramesOfAMinute); }) / kFramesOfAMinute);

    PlaySteps(game, "press MenuMonster; press Menu_Monster; wait 1");
    onlooker.Look();
    Measure("quads of the fight that are drawn behind a full page", 0, double(onlooker.worldQuads));
    PlaySteps(game, "back; wait 1");

    PlaySteps(game,
              "press MenuBattle; press Menu_TribeTower; press ButtonChallenge; press monsterList/Monster1021;"
              "press ButtonEnter; maybe press acceptButton; expect ModeHUD; wait 3");
    MeasureMemoryOfFrames(game, onlooker, "tower");
}

}  // namespace

MEASURES(whole) {
    MeasureFight();
    MeasureWithoutCard();
    MeasureScreens();
}
