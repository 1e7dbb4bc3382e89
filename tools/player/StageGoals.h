#pragma once
#include "tools/player/Player.h"

// A stage that a player who pays nothing is to have cleared by some time.
struct StageGoal {
    const Player::Style* style;
    int stage;
    double within;  // by the calendar
    const char* promise;
};

inline const StageGoal kStageGoals[] = {
    {&Player::kKeen, 150, 3 * kHour, "stage 150 within three hours"},
    {&Player::kKeen, 500, 2 * kDay, "stage 500 on the second day"},
    {&Player::kKeen, 700, 3 * kDay, "stage 700 on the third day"},
    {&Player::kKeen, 1400, 10 * kDay, "stage 1400 within ten days"},
    {&Player::kKeen, 2800, 30 * kDay, "stage 2800 within thirty days"},
    {&Player::kCasual, 500, 10 * kDay, "stage 500 within ten days"},
    {&Player::kCasual, 1000, 30 * kDay, "stage 1000 within thirty days"},
};
