#pragma once
#include <gtest/gtest.h>

#include "program/Game.h"
#include "program/PlayScript.h"

// The whole game without a window, and somebody who plays it: scenarios begin here.
//
//     struct Story : NewPlayer {};
//     TEST_F(Story, …) { game.Advance(60); … }
struct NewPlayer : testing::Test {
    Game game;

    explicit NewPlayer(Game::Options options = {}) : game(std::move(options)) { Do("newcomer Rowan"); }

    void Do(const std::string& steps) { EXPECT_TRUE(PlayScript(steps).Run(game)); }
};
