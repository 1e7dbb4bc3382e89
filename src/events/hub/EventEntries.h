#pragma once
#include "records/tables/LiveEvents.h"

// What the hub lists, in which order, and what each entry says.
class EventEntries {
public:
    using Type = data_EventInfo::Type;

    // The page of a type, and the picture of its entry.
    struct EventObject {
        Type eventType;
        const char *goTemplate, *icon;
    };

    struct EventInfoData {
        const data_EventInfo* eventInfo = nullptr;
        const EventObject* look = nullptr;
        bool isCanReceive = false;
        int priority = 0;
    };
    using List = std::vector<EventInfoData>;

    static List Listed();                    // sorted
    static void SetPriority(List& entries);  // what has been taken sinks to the end
    // Whether something can be taken now; none for an event that only tells.
    static std::optional<bool> CanReceive(Type type);
    // Those that have something to take for nothing, in the order in which one leads on to the next. The meal comes
    // last: it ends in a notice, the others in the dialog that leads on.
    static constexpr Type kGifts[] = {Type::Day30,           Type::Day7,        Type::Event7,    Type::EventHunter,
                                      Type::AttendPassEvent, Type::ReachEvent1, Type::ThreeMeals};
    static Type FindGift();  // the first that waits; None: there is none
    // Where the main screen's dot leads: to a gift, else to what drops and wheel tickets buy.
    static Type FindNews();
    static std::string Subtitle(const data_EventInfo& row);
    static std::string SubtitleAlias(const data_EventInfo& row);

private:
    static bool IsListed(const data_EventInfo& row);
};
