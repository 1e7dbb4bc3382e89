#pragma once
#include "records/Calendar.h"

// The clock on the player's wall. It may be wrong: the rules of the game go by ServerClock.
namespace DeviceClock {

Ticks Now();
Calendar LocalTime(Ticks moment = Now());
int MinutesAhead(Ticks moment = Now());  // of Greenwich; summer time counts
std::string ZoneName();                  // "CEST"

}  // namespace DeviceClock
