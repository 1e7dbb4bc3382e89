/*
 * Decides which events the hub lists, in which order and with which subtitle, by joining the rows
 * of the event table with a fixed table of function pointers. Listed filters the rows, and
 * SetPriority asks CanReceive about each and sorts them. FindGift and FindNews walk the function
 * table instead, so they may name an event that isn't listed. No answer is kept: it can differ
 * from one call to the next.
 */
#include "events/hub/EventEntries.h"

#include "backend/Purse.h"
#include "engine/text/Localisation.h"
#include "events/chat/ZO_ChatEvent.h"
#include "events/daily/EventThreeMeals.h"
#include "events/daily/StampCard.h"
#include "events/goals/EventHunter.h"
#include "events/goals/ReachGoals.h"
#include "events/schedule/ZO_EventManager.h"
#include "events/trade/EventExchange.h"
#include "events/wheel/Roulette.h"
#include "foundation/utils/DeviceClock.h"
#include "gamedata/ThreeMealTime.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/GameData.h"
#include "shop/passes/AttendPassMonth.h"
#include "ui/widgets/ResetTime.h"

namespace {

using EventKind = data_EventInfo::Type;

constexpr const char* kSeeYouTomorrow = "Event/str_Day30_Done";

// A template, so that each card yields a function without parameters, as the plain pointers in the
// table need.
template <EventKind card>
bool CanStamp() {
    return StampCard::CanAttend(card);
}

template <EventKind card>
bool IsCardFull() {
    return StampCard::Of(card).IsFull();
}

// Full is asked first, or a finished card would promise something for tomorrow. Null leaves the
// choice to SubtitleAlias.
template <EventKind card>
const char* SubtitleOfCard() {
    if (IsCardFull<card>()) return "Event/str_AllTaken";
    return CanStamp<card>() ? nullptr : kSeeYouTomorrow;
}

const char* SubtitleOfDaysPhrase() {
    return ZO_ChatEvent::IsGiftTaken(EventKind::ChatEvent) ? kSeeYouTomorrow : nullptr;
}

const char* SubtitleOfWeeksPhrase() {
    return ZO_ChatEvent::IsGiftTaken(EventKind::ChatEvent_Week) ? "Event/str_NextWeek" : nullptr;
}

// Its bonus acts only then.
bool IsForMealTimes(const data_EventInfo& row) { return row.isBuff || row.eventType == EventKind::GemCoinBonusEvent; }

bool IsMealWaiting() { return EventThreeMeals::FindWaitingMeal(); }
bool CanSpinWheel() { return Roulette::CanPay(Roulette::RouletteIndex::Five); }

bool CanBuyWithDrops() {
    constexpr int kCheapestDropProduct = 10;
    return ZO_EventManager::GetEventDataMainCount(EventKind::DropEvent) >= kCheapestDropProduct;
}

// The reference stays good after the call, as both the table and the empty row are static. The
// empty row holds null pointers, so callers test them first.
const EventEntries::Functions& FunctionsOf(EventKind type) {
    static constexpr EventEntries::Functions kOnlyTells{};
    const auto all = EventEntries::All();
    const auto found = std::ranges::find(all, type, &EventEntries::Functions::eventType);
    return found == all.end() ? kOnlyTells : *found;
}

// The order of the table decides when several wait. canReceive is called untested, so a row marked
// Gift or Trade must have one.
EventKind FirstWith(EventEntries::News news) {
    for (const EventEntries::Functions& event : EventEntries::All())
        if (event.news == news && event.canReceive()) return event.eventType;
    return EventKind::None;
}

// Those of newcomers go when all has been taken.
bool IsListed(const data_EventInfo& row) {
    if (!row.isBasic) return ZO_GameData::IsInEventByType(row.eventType);
    // A basic row without isFinished, such as one for Day30, is listed only if it is marked
    // isAlways.
    const auto isFinished = FunctionsOf(row.eventType).isFinished;
    return row.isAlways || (isFinished && !isFinished());
}

}  // namespace

std::span<const EventEntries::Functions> EventEntries::All() {
    using enum EventKind;
    using enum News;
    // The leading :: names the class EventHunter, which the enumerator of the same name hides
    // here.
    static constexpr Functions kEvents[] = {
        {Day30, Gift, CanStamp<Day30>},
        {Day7, Gift, CanStamp<Day7>, IsCardFull<Day7>, SubtitleOfCard<Day7>},
        {Event7, Gift, CanStamp<Event7>, IsCardFull<Event7>, SubtitleOfCard<Event7>},
        {EventHunter, Gift, ::EventHunter::CheckGetEventRewardData, ::EventHunter::IsFinished},
        {AttendPassEvent, Gift, AttendPassMonth::IsAnyDue},
        {ReachEvent1, Gift, ReachGoals::CheckGetEventRewardData, ReachGoals::IsCompleteEvent},
        {ThreeMeals, Gift, IsMealWaiting},  // the last: it ends in a notice, the others in the dialog that leads on
        {DropEvent, Trade, CanBuyWithDrops},
        {EventRoulette, Trade, CanSpinWheel},
        {Exchange, Quiet, EventExchange::CanExchange},
        {ChatEvent, Quiet, nullptr, nullptr, SubtitleOfDaysPhrase},
        {ChatEvent_Week, Quiet, nullptr, nullptr, SubtitleOfWeeksPhrase},
    };
    return kEvents;
}

EventEntries::List EventEntries::Listed() {
    List entries;
    bool isBuffEvent = false;  // one page tells of all buffs
    for (const data_EventInfo& row : Tables().eventInfoList) {
        // The exchange must come last: it marks the one buff page as used, and a buff row that
        // fails an earlier test would otherwise keep out the next one that passes.
        if (row.goTemplate.empty() || !IsListed(row) || (row.isBuff && std::exchange(isBuffEvent, true))) continue;
        entries.push_back({&row});
    }
    SetPriority(entries);
    return entries;
}

void EventEntries::SetPriority(List& entries) {
    constexpr int kNothingToTake = 1000;
    for (EventInfoData& entry : entries) {
        // Only a plain "no" sinks an entry; one that just tells has no answer and keeps its place.
        // With nothing to take, priority 900 becomes -100 and falls below a telling entry of 50.
        // Equal priorities stay in the table's order.
        const std::optional<bool> canReceive = CanReceive(entry.eventInfo->eventType);
        entry.isCanReceive = canReceive == true;
        entry.priority = entry.eventInfo->priority - (canReceive == false ? kNothingToTake : 0);
    }
    std::ranges::stable_sort(entries, std::greater(), &EventInfoData::priority);
}

std::optional<bool> EventEntries::CanReceive(Type type) {
    const auto canReceive = FunctionsOf(type).canReceive;
    return canReceive ? std::optional(canReceive()) : std::nullopt;
}

EventEntries::Type EventEntries::FindGift() { return FirstWith(News::Gift); }

EventEntries::Type EventEntries::FindNews() {
    const Type gift = FindGift();
    return gift == Type::None ? FirstWith(News::Trade) : gift;
}

// "See you tomorrow", unless the next day begins while the player's own goes on: in America in the evening.
static std::string WhenToComeAgain() {
    // If the next day begins at 19:00 on the player's clock, both days are the same, and the text
    // gives the hour.
    const bool isToday = DeviceClock::LocalTime(ResetTime::NextDay()).day == DeviceClock::LocalTime().day;
    return isToday ? ResetTime::AtMidnight("Event/str_LaterToday") : Localisation::Translate(kSeeYouTomorrow);
}

std::string EventEntries::Subtitle(const data_EventInfo& row) {
    const std::string alias = SubtitleAlias(row);
    // This compares the text, not the pointer, so a row whose own alias is this key is treated
    // alike.
    if (alias == kSeeYouTomorrow) return WhenToComeAgain();
    if (row.eventType != Type::Exchange) return Localisation::Translate(alias);
    return Localisation::Translate(alias, Purse::Owned(ItemType::MonsterEggMystery), EventExchange::EggsForOne());
}

// The event's own subtitle goes first, then the hint about meals, then the table's pair. In that
// pair isFinished outranks canReceive: an event that has nothing to take now but isn't finished
// still shows subAlias. With neither function, doneAlias stands for an event that is running.
std::string EventEntries::SubtitleAlias(const data_EventInfo& row) {
    const Functions& event = FunctionsOf(row.eventType);
    if (const char* alias = event.subtitle ? event.subtitle() : nullptr) return alias;
    if (IsForMealTimes(row) && !ThreeMealTime::CheckThreeMealTime()) return "Event/str_AtMeals";
    const bool isDone = event.isFinished   ? event.isFinished()
                        : event.canReceive ? !event.canReceive()
                                           : ZO_GameData::IsInEventByType(row.eventType);  // "On now"
    return isDone ? row.doneAlias : row.subAlias;
}
