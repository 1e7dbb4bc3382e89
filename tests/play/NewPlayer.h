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

    NewPlayer() {
        game.GetPlatform().SetUtcMicroseconds(1'780'315'200'000'000);  // noon of a Monday in June
        Do("newcomer Rowan");
    }

    void Do(const std::string& steps) { EXPECT_TRUE(PlayScript(steps).Run(game)); }
};
