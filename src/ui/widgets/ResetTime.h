#pragma once
#include <string>

#include "gamedata/ServerClock.h"

// Days and weeks turn at midnight in Greenwich. These say when that is on a clock that is so many minutes ahead.
namespace ResetTime {

// Of this device, today: not the whole hours that the account remembers from the day it was made.
int MinutesAhead();

std::string OfDay(int minutesAhead = MinutesAhead());
std::string OfWeek(int minutesAhead = MinutesAhead());  // in the west it is still Sunday

Ticks NextDay();
Ticks NextWeek();                     // Monday
std::string TimeUntil(Ticks moment);  // in days, hours and minutes

}  // namespace ResetTime
