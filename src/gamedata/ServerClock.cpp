#include "gamedata/ServerClock.h"

#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"

void ServerClock::Set(Ticks now) {
    _set = now;
    _setAt = Platform::Get().Seconds();
}

Ticks ServerClock::Now() { return shift + _set + Ticks(Platform::Get().Seconds() - _setAt) * kTicksPerSecond; }
Calendar ServerClock::LocalDateTime() { return Calendar(Now() + ZO_PlayerData::gamePlayData.tOffset * kTicksPerHour); }
