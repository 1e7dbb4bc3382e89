#include <filesystem>

#include "Bench.h"
#include "battle/Arena.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "foundation/Game.h"

// Ten of the player's side against waves of eight, all of them as quick as they can be.
MEASURES(fight) {
    Game game({.data = std::filesystem::temp_directory_path() / "wildpact-bench", .seed = 1, .firstScene = "scEmpty"});
    Scenes::Load("scArena");
    game.Frame();
    Arena& arena = *World::FindComponent<Arena>();
    arena.team = {6401, 4002, 3002, 3011};
    arena.pets = {12001, 12002, 12003, 13001, 13002, 14001};
    arena.wave = {1021, 4021, 1022, 3023, 4022, 3024, 1024, 2021};
    arena.attackSpeed = 5;
    game.Advance(180);
    const int kills = arena.CountKills();
    Measure("a minute in full swing, in ms", 60, Milliseconds([&] { game.Advance(60); }));
    Measure("memory taken by it", 0, double(Allocations([&] { game.Advance(60); })));
    if (arena.CountKills() == kills) Measure("kills in that time", -1, 0);
}
