#include "foundation/utils/DeviceClock.h"

#include <ctime>

#include "engine/platform/Platform.h"

namespace DeviceClock {

// The machine may have travelled since the last look: a laptop is closed in one zone and opened in another.
static std::tm InDevicesZone(Ticks moment) {
    const std::time_t seconds = ToUnixMilliseconds(moment) / 1000;
    std::tm local{};
    tzset();
    localtime_r(&seconds, &local);
    return local;
}

Ticks Now() { return FromUnixMilliseconds(Platform::Get().UtcMicroseconds() / 1000); }

Calendar LocalTime(Ticks moment) { return Calendar(moment + MinutesAhead(moment) * kTicksPerMinute); }

int MinutesAhead(Ticks moment) { return int(InDevicesZone(moment).tm_gmtoff / 60); }

std::string ZoneName() { return InDevicesZone(Now()).tm_zone; }

}  // namespace DeviceClock
