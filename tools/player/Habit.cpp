/*
 * Habits enter themselves in a shared list when constructed. It is sorted again each time, as
 * statics of different files are constructed in no fixed order.
 */
#include "tools/player/Habit.h"

#include <algorithm>

Habit::Habit(std::string name, Turn turn, double restMinutes, Deed deed)
    : name(std::move(name)), turn(turn), restMinutes(restMinutes), deed(std::move(deed)) {
    Registered().push_back(this);
    std::ranges::sort(Registered(), {}, [](const Habit* habit) { return std::tie(habit->turn, habit->name); });
}

std::vector<const Habit*>& Habit::Registered() {
    static std::vector<const Habit*> all;
    return all;
}
