#pragma once
#include "gamedata/ServerClock.h"

// The three meals of a day, by the player's own clock. At meal times all buff events act, too.
struct ThreeMealTime {
    static constexpr int kMealHours[] = {9, 12, 18};
    static constexpr int CONST_OFFSET_BETWEEN_TIME = 2;  // so many hours a meal lasts

    // When the meal of that hour began; 0: there is none.
    static int ReadjustThreeMealTime(int hour) {
        for (const int start : kMealHours)
            if (hour >= start && hour < start + CONST_OFFSET_BETWEEN_TIME) return start;
        return 0;
    }
    static int CurrentSlot() { return ReadjustThreeMealTime(ServerClock::LocalDateTime().hour); }
    static bool CheckThreeMealTime() { return CurrentSlot() != 0; }
};
