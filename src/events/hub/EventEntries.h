#pragma once
#include <span>

#include "records/tables/LiveEvents.h"

// What the hub lists, in which order, and what each entry says.
class EventEntries {
public:
    using Type = data_EventInfo::Type;
    // A gift lights the main screen's dot, and leads on to the next one. So does what drops and wheel tickets buy.
    enum class News { Gift, Trade, Quiet };

    // What the table can't know of an event. One without a row only tells.
    struct Functions {
        Type eventType;
        News news;
        bool (*canReceive)();                 // whether something can be taken now
        bool (*isFinished)() = nullptr;       // whether all has been taken
        const char* (*subtitle)() = nullptr;  // in place of the table's, or none
    };
    static std::span<const Functions> All();  // gifts stand in their order

    struct EventInfoData {
        const data_EventInfo* eventInfo = nullptr;
        bool isCanReceive = false;
        int priority = 0;
    };
    using List = std::vector<EventInfoData>;

    static List Listed();                    // sorted
    static void SetPriority(List& entries);  // what has been taken sinks to the end
    // Whether something can be taken now; none for an event that only tells.
    static std::optional<bool> CanReceive(Type type);
    static Type FindGift();  // the first that waits; None: there is none
    // Where the main screen's dot leads: to a gift, else to what drops and wheel tickets buy.
    static Type FindNews();
    static std::string Subtitle(const data_EventInfo& row);
    static std::string SubtitleAlias(const data_EventInfo& row);
};
