#pragma once
#include <string>

#include "foundation/utils/DeviceClock.h"
#include "gamedata/ServerClock.h"

// Days and weeks turn at midnight in Greenwich. These say when that is on a clock that is so many minutes ahead.
namespace ResetTime {

// By the device's clock, not by the whole hours that the account remembers from the day it was made.
std::string AtMidnight(const char* key, int minutesAhead = DeviceClock::MinutesAhead());  // a text with the hour in it
std::string OfDay(int minutesAhead = DeviceClock::MinutesAhead());
std::string OfWeek(int minutesAhead = DeviceClock::MinutesAhead());  // in the west it is still Sunday

Ticks NextDay();
Ticks NextWeek();                     // Monday
std::string TimeUntil(Ticks moment);  // in days, hours and minutes

}  // namespace ResetTime
