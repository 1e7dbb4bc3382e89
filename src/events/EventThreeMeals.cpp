/*
 * Tells whether server time, shifted by tOffset hours, falls in a listed hour: 13:59 does, 14:00
 * does not.
 */
#include "events/EventThreeMeals.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"

bool EventThreeMeals::CheckThreeMealTime() {
    constexpr int kMealHours[] = {9, 10, 12, 13, 18, 19};
    const Calendar local(ServerClock::Now() + ZO_PlayerData::gamePlayData.tOffset * kTicksPerHour);
    return std::ranges::count(kMealHours, local.hour) > 0;
}
