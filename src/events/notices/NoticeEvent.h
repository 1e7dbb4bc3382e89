#pragma once
#include "events/hub/EventPage.h"
#include "events/hub/EventTimes.h"

// The page of an event that multiplies something: a buff, the gem coins of a summons, the rewards of missions.
class NoticeEvent : public EventContent {
    COMPONENT(NoticeEvent, EventContent)

public:
    Part<Text> _textFactor, _textHours, _subContent;
    Part<EventTimeTable> _eventTimeTable;
    FIELDS(_textFactor, _textHours, _subContent, _eventTimeTable)

    static std::string SubContentOfBuffEvents();  // a line for each that runs

private:
    void UpdateData() override;
    static ZO_EventTimeInfo ComingBuffs();
};
