#include "events/daily/EventThreeMeals.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ServerClock.h"

bool EventThreeMeals::CheckThreeMealTime() {
    constexpr int kMealHours[] = {9, 10, 12, 13, 18, 19};
    const Calendar local = ServerClock::LocalDateTime();
    return std::ranges::count(kMealHours, local.hour) > 0;
}
