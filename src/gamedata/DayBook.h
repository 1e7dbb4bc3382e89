#pragma once
#include "records/Calendar.h"

// The last days of play, as this device has left them: what is counted anew each day (missions, battles against the
// world boss) and each week (the tower). A start with a wrong clock begins another day; once the clock is right again,
// today goes on from here.
namespace DayBook {

void NoteToday();
void TakeUpToday();             // at the first entry into play, and before a new day or tower is begun
void PutClockRight(Ticks now);  // in the midst of play
// A battle against the world boss ends today, and its score counts for today. If it was begun by a clock that was
// ahead, on a day that is yet to come, it is today's first one rather than that day's.
void TakeBattleFrom(int64_t day);

}  // namespace DayBook
