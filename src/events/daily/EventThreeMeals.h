#pragma once

// The event of the three meals. At meal times all buff events run, too.
class EventThreeMeals {
public:
    static bool CheckThreeMealTime();  // by the player's own clock
};
