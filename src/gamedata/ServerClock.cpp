#include "gamedata/ServerClock.h"

#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "foundation/utils/DeviceClock.h"
#include "settings/SystemOption.h"

static constexpr int kStartsNoted = 5;

// The last first, each player's own: whoever plays on this device in another world is away from this one's mails.
static std::string KeyOfStart(int number) { return "Start" + std::to_string(number) + ZO_PlayerData::playerId; }

void ServerClock::Set(Ticks now) {
    _set = now;
    _setAt = Platform::Get().Seconds();
}

void ServerClock::NoteStart() {
    if (SystemOption::GetSaveTime(KeyOfStart(0)) / kTicksPerDay == Now() / kTicksPerDay) return;
    for (int i = kStartsNoted - 1; i > 0; --i)
        SystemOption::SaveTime(KeyOfStart(i), SystemOption::GetSaveTime(KeyOfStart(i - 1)));
    SystemOption::SaveTime(KeyOfStart(0), Now());
}

bool ServerClock::IsLongPast(Ticks moment) {
    for (int i = 0; i < kStartsNoted; ++i)
        if (moment >= SystemOption::GetSaveTime(KeyOfStart(i))) return false;
    return moment < Now();
}

Ticks ServerClock::Now() { return shift + _set + Ticks(Platform::Get().Seconds() - _setAt) * kTicksPerSecond; }

Ticks ServerClock::Since(Ticks moment) {
    constexpr Ticks kCorrection = 10 * kTicksPerMinute;  // slow answers and good clocks set it back a little
    return moment > Now() + kCorrection ? Now() : std::max<Ticks>(0, Now() - moment);
}

Calendar ServerClock::LocalDateTime() { return Calendar(Now() + MinutesAhead() * kTicksPerMinute); }

// The account keeps the whole hours of the day that it was made on. Where that was the device's zone, in summer or in
// winter, the device knows better; any other difference is a journey.
int ServerClock::MinutesAhead() {
    const int home = ZO_PlayerData::gamePlayData.tOffset;
    const Ticks winter = Now() - Today().dayOfYear * kTicksPerDay, summer = winter + 182 * kTicksPerDay;
    const auto isHome = [&](Ticks moment) { return DeviceClock::MinutesAhead(moment) / 60 == home; };
    return isHome(winter) || isHome(summer) ? DeviceClock::MinutesAhead(Now()) : home * 60;
}
