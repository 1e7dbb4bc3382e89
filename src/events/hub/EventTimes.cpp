#include "events/hub/EventTimes.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/DeviceClock.h"
#include "gamedata/ServerClock.h"

static Ticks MomentOfEventTime(const std::string& text) {
    return FromIsoText(text, ServerClock::MinutesAhead() / 60.0).value_or(0);
}

// Since a journey, the player may see another clock than that of home, which the events go by.
static Calendar OnTheWall(Ticks moment) { return Calendar(moment + DeviceClock::MinutesAhead() * kTicksPerMinute); }

std::string ZO_EventTimeInfo::PeriodOf(size_t window) const {
    const Ticks start = MomentOfEventTime(time[window].sDate), end = MomentOfEventTime(time[window].eDate);
    const Calendar first = OnTheWall(start);
    if (printType == PrintType::List)
        return Localisation::Translate("Common/str_Hours", first.hour, OnTheWall(end).hour);
    // What ends at midnight doesn't touch the day that then begins.
    const Calendar last = OnTheWall(end - kTicksPerSecond);
    if (first.month == last.month && first.day == last.day)
        return Localisation::Translate("Common/str_PeriodOfOneDay", first.month, first.day);
    return Localisation::Translate("Common/str_Period", first.month, first.day, last.month, last.day);
}

void EventTimeList::SetTime(const ZO_EventTimeInfo& info) {
    if (info.time.size() != TIME_COUNT) return;
    for (size_t i = 0; i < TIME_COUNT; ++i) _textTimes[i]->text = info.PeriodOf(i);
}

void EventTimeTableContentItem::UpdateData(const ZO_EventTimeItemInfo& window, std::string period) {
    const Ticks start = MomentOfEventTime(window.sDate), end = MomentOfEventTime(window.eDate);
    _textPeriod->text = std::move(period);
    _textContent->text = window.content.empty() ? "" : Localisation::Translate(window.content);
    Graphic::Switch(GetObject(), start < ServerClock::Now() && ServerClock::Now() < end);
}

void EventTimeTable::SetTime(const ZO_EventTimeInfo& info) {
    for (size_t i = 0; i < _items.size(); ++i) {
        _items[i]->GetObject().SetActive(i < info.time.size());
        if (i < info.time.size()) _items[i]->UpdateData(info.time[i], info.PeriodOf(i));
    }
}
