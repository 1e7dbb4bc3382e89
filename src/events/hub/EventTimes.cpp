#include "events/hub/EventTimes.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "gamedata/ServerClock.h"

static Ticks MomentOfEventTime(const std::string& text) {
    return FromIsoText(text, ZO_PlayerData::gamePlayData.tOffset).value_or(0);
}

static Calendar WhereThePlayerLives(Ticks moment) {
    return Calendar(moment + ZO_PlayerData::gamePlayData.tOffset * kTicksPerHour);
}

void EventTimeList::SetTime(const ZO_EventTimeInfo& info) {
    if (info.time.size() != TIME_COUNT) return;
    for (size_t i = 0; i < TIME_COUNT; ++i) {
        const int from = WhereThePlayerLives(MomentOfEventTime(info.time[i].sDate)).hour;
        const int to = WhereThePlayerLives(MomentOfEventTime(info.time[i].eDate)).hour;
        const std::string& half = Localisation::Translate(from > 11 ? "common/str_PM" : "common/str_AM");
        _textTimes[i]->text = Format("{0} {1:00}:00 ~ {2:00}:00", half, from, to);
    }
}

void EventTimeTableContentItem::UpdateData(const ZO_EventTimeItemInfo& window) {
    const Ticks start = MomentOfEventTime(window.sDate), end = MomentOfEventTime(window.eDate);
    // What ends at midnight doesn't touch the day that then begins.
    const Calendar first = WhereThePlayerLives(start), last = WhereThePlayerLives(end - kTicksPerSecond);
    _textPeriod->text = Localisation::Translate("Common/str_Period", first.month, first.day, last.month, last.day);
    _textContent->text = window.content.empty() ? "" : Localisation::Translate(window.content);
    Graphic::Switch(GetObject(), start < ServerClock::Now() && ServerClock::Now() < end);
}

void EventTimeTable::SetTime(const ZO_EventTimeInfo& info) {
    for (size_t i = 0; i < _items.size(); ++i) {
        _items[i]->GetObject().SetActive(i < info.time.size());
        if (i < info.time.size()) _items[i]->UpdateData(info.time[i]);
    }
}
