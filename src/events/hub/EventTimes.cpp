#include "events/hub/EventTimes.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/DeviceClock.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ThreeMealTime.h"

static Ticks MomentOfEventTime(const std::string& text) {
    return FromIsoText(text, ServerClock::MinutesAhead() / 60.0).value_or(0);
}

// Since a journey, the player may see another clock than that of home, which the events go by.
static Calendar OnTheWall(Ticks moment) { return Calendar(moment + DeviceClock::MinutesAhead() * kTicksPerMinute); }

// What is told by days are bonuses, which act only at meals: a day on which they begin after dinner, as in New York, or
// end before breakfast, as in Berlin, has none of them.
static std::pair<Ticks, Ticks> FromMealToMeal(Ticks start, Ticks end) {
    constexpr Ticks kStep = 15 * kTicksPerMinute;  // zones are whole quarters of an hour apart
    const auto isMeal = [ahead = ServerClock::MinutesAhead() * kTicksPerMinute](Ticks moment) {
        return ThreeMealTime::ReadjustThreeMealTime(Calendar(moment + ahead).hour) != 0;
    };
    Ticks first = start, last = end;
    while (first < last && !isMeal(first)) first += kStep;
    while (first < last && !isMeal(last - kStep)) last -= kStep;
    return first < last ? std::pair(first, last) : std::pair(start, end);
}

std::string ZO_EventTimeInfo::PeriodOf(size_t window) const {
    const Ticks start = MomentOfEventTime(time[window].sDate), end = MomentOfEventTime(time[window].eDate);
    if (printType == PrintType::List)
        return Localisation::Translate("Common/str_Hours", OnTheWall(start).hour, OnTheWall(end).hour);
    const auto [from, until] = FromMealToMeal(start, end);
    // What ends at midnight doesn't touch the day that then begins.
    const Calendar first = OnTheWall(from), last = OnTheWall(until - kTicksPerSecond);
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
