#pragma once
#include "records/Calendar.h"

// The backend's clock, by which all rules of the game run. It is set at sign-in and goes on in whole seconds of real
// time, so that turning the device's clock changes nothing. Where the backend's own is put right, it follows
// (`GameController::KeepClockRight`).
class ServerClock {
public:
    static void Set(Ticks now);
    static Ticks Now();
    static bool IsSet() { return _set != 0; }
    static Calendar Today() { return Calendar(Now()); }
    static Calendar LocalDateTime();  // where the player lives
    static int MinutesAhead();        // of Greenwich, there and now
    // How long ago that was. A moment that lies ahead was noted under a wrong clock: like none, it is ages ago.
    static Ticks Since(Ticks moment);
    // Whether it lay behind on each of the last days on which the game was started, too. What has run out only now is
    // still needed if it is today's clock that is wrong.
    static bool IsLongPast(Ticks moment);
    static void NoteStart();  // at the first entry into play, and whenever the clock is put right

    static inline Ticks shift = 0;  // a developer's wish to live in another time

private:
    static inline Ticks _set = 0;
    static inline double _setAt = 0;
};
