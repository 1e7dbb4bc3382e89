#pragma once
#include "engine/widgets/Text.h"

struct ZO_EventTimeItemInfo {
    std::string sDate, eDate;  // without a zone: where the player lives
    std::string content;       // the key of a text
};

// Windows of time, for the two widgets below.
struct ZO_EventTimeInfo {
    enum class PrintType { List, Table };  // by the hours of a day, or by days

    PrintType printType = PrintType::List;
    std::vector<ZO_EventTimeItemInfo> time;

    std::string PeriodOf(size_t window) const;  // by the clock that the player sees
};

// The hours of three windows of a day.
class EventTimeList : public Component {
    COMPONENT(EventTimeList, Component)

public:
    static constexpr size_t TIME_COUNT = 3;

    std::vector<Part<Text>> _textTimes;
    FIELDS(_textTimes)

    void SetTime(const ZO_EventTimeInfo& info);  // any other number of windows changes nothing
};

class EventTimeTableContentItem : public Component {
    COMPONENT(EventTimeTableContentItem, Component)

public:
    Part<Text> _textPeriod, _textContent;
    FIELDS(_textPeriod, _textContent)

    void UpdateData(const ZO_EventTimeItemInfo& window, std::string period);
};

// Windows of days, as many as it has rows; the one that is open now stands out.
class EventTimeTable : public Component {
    COMPONENT(EventTimeTable, Component)

public:
    std::vector<Part<EventTimeTableContentItem>> _items;
    FIELDS(_items)

    void SetTime(const ZO_EventTimeInfo& info);
};
