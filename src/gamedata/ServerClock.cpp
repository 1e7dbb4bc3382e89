#include "gamedata/ServerClock.h"

#include "engine/platform/Platform.h"

void ServerClock::Set(Ticks now) {
    _set = now;
    _setAt = Platform::Get().Seconds();
}

Ticks ServerClock::Now() { return shift + _set + Ticks(Platform::Get().Seconds() - _setAt) * kTicksPerSecond; }
