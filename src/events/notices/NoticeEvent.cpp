/*
 * Fills the page of a multiplying event from the running events and from the timetable in the
 * title data. The texts for the hours, the list of buffs and the timetable are optional parts, so
 * each is tested before it is filled.
 */
#include "events/notices/NoticeEvent.h"

#include "engine/text/Localisation.h"
#include "events/daily/EventThreeMeals.h"
#include "records/tables/Buffs.h"

void NoticeEvent::UpdateData() {
    const ZO_ClientEventData* event = FindEvent();
    _textFactor->text = event ? Format("×{0}", event->eventData.val) : "";
    if (_textHours) {
        const ZO_EventTimeInfo meals = EventThreeMeals::Hours();
        _textHours->text =
            Localisation::Translate("Event/str_MealHours", meals.PeriodOf(0), meals.PeriodOf(1), meals.PeriodOf(2));
    }
    if (_subContent) _subContent->text = SubContentOfBuffEvents();
    if (_eventTimeTable) _eventTimeTable->SetTime(ComingBuffs());
}

// Each buff ends its own line, so the closing sentence starts on a new one, and stands alone if no
// buff runs.
std::string NoticeEvent::SubContentOfBuffEvents() {
    std::string text;
    for (const auto& [event, info] : ZO_GameData::clientEventDataList) {
        if (const data_EventBuffInfo* buff = info->isBuff ? data_EventBuffInfo::Find(info->eventType) : nullptr)
            text += Format("{0} ×{1}\n", Localisation::Translate(buff->alias), event.val);
    }
    return text + Localisation::Translate("Popup/str_EventBuffFinal");
}

ZO_EventTimeInfo NoticeEvent::ComingBuffs() {
    ZO_EventTimeInfo table{ZO_EventTimeInfo::PrintType::Table};
    // Reads the whole title list, not the running events, so buffs still to come are in the table.
    for (const ZO_EventData& event : ZO_GameData::GameContents.eventListData) {
        const data_EventInfo* info = data_EventInfo::FindByEventType(event.eventType);
        if (info && info->isBuff) table.time.push_back({event.sDate, event.eDate, info->titleAlias});
    }
    std::ranges::sort(table.time, {}, [](const ZO_EventTimeItemInfo& window) { return FromIsoText(window.sDate); });
    return table;
}
