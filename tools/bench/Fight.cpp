#include <filesystem>

#include "Bench.h"
#include "battle/attacks/Effects.h"
#include "battle/scenery/effects/DamageText.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/view/SceneView.h"
#include "program/Game.h"
#include "settings/developer/Arena.h"

// Ten of the player's side against waves of eight, all as quick as they can be, and more to see than they make.
MEASURES(fight) {
    Game game({.data = std::filesystem::temp_directory_path() / "wildpact-bench", .seed = 1, .firstScene = "scEmpty"});
    Scenes::Load("scArena");
    game.Frame();
    Arena& arena = *World::FindComponent<Arena>();
    arena.team = {6401, 4002, 3002, 3011};
    arena.pets = {12001, 12002, 12003, 13001, 13002, 14001};
    arena.wave = {1021, 4021, 1022, 3023, 4022, 3024, 1024, 2021};
    arena.attackSpeed = 5;
    arena.level = 600;
    arena.stage = 600;
    int most = 0;
    const auto play = [&](int frames, int effects = 3) {
        for (int frame = 0; frame < frames; ++frame) {
            for (int i = 1; i < effects; ++i) DamageText::ShowText("1.2K", {}, 0);
            for (int i = 0; i < effects; ++i) ShowEffect("Fx_Hit_Dark", {}, false, 0.4f);
            game.Frame();
            most = std::max(most, Pool::Find("GameEffect")->CountLive());
        }
    };
    const auto minute = [&] { play(3600); };
    play(25 * 3600, 4);  // fills every pool more than it will be later
    Measure("a minute in full swing, in ms", 60, Milliseconds(minute));
    Measure("memory taken by it", 0, double(Allocations(minute)));

    // What a window adds to that on our side: the list of what it shows, in its order.
    DrawList list;
    std::vector<DrawList::Quad> quads(50'000);
    const auto look = [&] {
        SceneView::Draw(list);
        list.Sort(quads.data());
    };
    const auto lookOn = [&] {
        for (int frame = 0; frame < 600; ++frame) {
            play(1);
            look();
        }
    };
    for (int i = 0; i < 30; ++i) lookOn();
    Measure("a frame of it with everything to see, in ms", 1, Milliseconds(lookOn) / 600);
    Measure("memory taken by 600 of those", 0, double(Allocations(lookOn)));
    Measure("numbers and effects missing to 250 at once", 0, std::max(0, 250 - most));
}
