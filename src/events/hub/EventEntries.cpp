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
#include "gamedata/ThreeMealTime.h"
#include "gamedata/ZO_GameData.h"
#include "shop/passes/AttendPassMonth.h"

namespace {

using EventKind = data_EventInfo::Type;

// Two for one has no page: it shows in the shop.
constexpr EventEntries::EventObject eventTemplateList[] = {
    {EventKind::EventHunter, "EventHunter", "Symbol_Hunter"},
    {EventKind::EventRoulette, "EventRoulette", "emblem_wheel"},
    {EventKind::Day30, "EventAttendation30", "emblem_calendar"},
    {EventKind::Day7, "EventAttendation7", "emblem_week"},
    {EventKind::Event7, "EventAttend", "emblem_star"},
    {EventKind::DropEvent, "EventDrop", "pumpkin"},
    {EventKind::ReachEvent1, "ReachEvent1", "emblem_banner"},
    {EventKind::BuffEvent_MS, "NoticeBuff", "monster_stone"},
    {EventKind::BuffEvent_GD, "NoticeBuff", "gold_sack"},
    {EventKind::BuffEvent_Attack, "NoticeBuff", "emblem_sword"},
    {EventKind::BuffEvent_AttackSpeed, "NoticeBuff", "stopwatch"},
    {EventKind::BuffEvent_PotenStone, "NoticeBuff", "potential_stone"},
    {EventKind::EventShop, "EventShopEvent", "emblem_hood"},
    {EventKind::ChatEvent, "EventChat_Day", "emblem_speech"},
    {EventKind::ChatEvent_Week, "EventChat_Week", "emblem_letter"},
    {EventKind::GemCoinBonusEvent, "NoticeGemCoin", "gem_coin"},
    {EventKind::ThreeMeals, "EventThreeMeals", "emblem_stew"},
    {EventKind::Exchange, "EventExchange", "emblem_scales"},
    {EventKind::MissionEvent, "NoticeMission", "emblem_tasks"},
    {EventKind::AttendPassEvent, "AttendPass", "emblem_month"},
};

// Its bonus acts only then.
bool IsForMealTimes(const data_EventInfo& row) { return row.isBuff || row.eventType == EventKind::GemCoinBonusEvent; }

}  // namespace

EventEntries::List EventEntries::Listed() {
    List entries;
    bool isBuffEvent = false;  // one page tells of all buffs
    for (const EventObject& look : eventTemplateList) {
        const data_EventInfo* row = data_EventInfo::FindByEventType(look.eventType);
        if (!row || !IsListed(*row) || (row->isBuff && std::exchange(isBuffEvent, true))) continue;
        entries.push_back({row, &look});
    }
    SetPriority(entries);
    return entries;
}

bool EventEntries::IsListed(const data_EventInfo& row) {
    if (!row.isBasic || row.eventType == Type::Event7) return ZO_GameData::IsInEventByType(row.eventType);
    if (row.eventType == Type::EventHunter) return row.isAlways || !EventHunter::IsFinished();
    if (row.eventType == Type::Day7) return row.isAlways || !StampCard::Of(Type::Day7).IsFull();
    return row.isAlways;
}

void EventEntries::SetPriority(List& entries) {
    constexpr int kNothingToTake = 1000;
    for (EventInfoData& entry : entries) {
        const std::optional<bool> canReceive = CanReceive(entry.eventInfo->eventType);
        entry.isCanReceive = canReceive == true;
        entry.priority = entry.eventInfo->priority - (canReceive == false ? kNothingToTake : 0);
    }
    std::ranges::stable_sort(entries, std::greater(), &EventInfoData::priority);
}

std::optional<bool> EventEntries::CanReceive(Type type) {
    constexpr int kCheapestDropProduct = 10;
    switch (type) {
        case Type::EventHunter: return EventHunter::CheckGetEventRewardData();
        case Type::EventRoulette: return Roulette::CanPay(Roulette::RouletteIndex::Five);
        case Type::Day30:
        case Type::Day7:
        case Type::Event7: return StampCard::CanAttend(type);
        case Type::DropEvent: return ZO_EventManager::GetEventDataMainCount(type) >= kCheapestDropProduct;
        case Type::ReachEvent1: return ReachGoals::CheckGetEventRewardData();
        case Type::ThreeMeals: return EventThreeMeals::FindWaitingMeal() != nullptr;
        case Type::Exchange: return EventExchange::CanExchange();
        case Type::AttendPassEvent: return AttendPassMonth::IsAnyDue();
        default: return std::nullopt;
    }
}

EventEntries::Type EventEntries::FindGift() {
    const Type* gift = std::ranges::find_if(kGifts, [](Type type) { return CanReceive(type) == true; });
    return gift == std::end(kGifts) ? Type::None : *gift;
}

EventEntries::Type EventEntries::FindNews() {
    if (const Type gift = FindGift(); gift != Type::None) return gift;
    for (const Type type : {Type::DropEvent, Type::EventRoulette})
        if (CanReceive(type) == true) return type;
    return Type::None;
}

std::string EventEntries::Subtitle(const data_EventInfo& row) {
    const std::string alias = SubtitleAlias(row);
    if (row.eventType != Type::Exchange) return Localisation::Translate(alias);
    return Localisation::Translate(alias, Purse::Owned(ItemType::MonsterEggMystery), EventExchange::EggsForOne());
}

std::string EventEntries::SubtitleAlias(const data_EventInfo& row) {
    const auto doneIf = [&](bool isDone) { return isDone ? row.doneAlias : row.subAlias; };
    switch (const Type type = row.eventType) {
        case Type::EventHunter: return doneIf(EventHunter::IsFinished());
        case Type::EventRoulette:
        case Type::DropEvent:
        case Type::AttendPassEvent: return row.subAlias;
        case Type::Day7:
        case Type::Event7:
            if (StampCard::Of(type).IsFull()) return "Event/str_AllTaken";
            [[fallthrough]];
        case Type::Day30:
        case Type::ThreeMeals:
        case Type::Exchange: return doneIf(CanReceive(type) == false);
        case Type::ReachEvent1: return doneIf(ReachGoals::IsCompleteEvent());
        case Type::ChatEvent:
        case Type::ChatEvent_Week:
            if (ZO_ChatEvent::IsGiftTaken(type))
                return type == Type::ChatEvent ? "Event/str_Day30_Done" : "Event/str_NextWeek";
            [[fallthrough]];
        default:
            if (IsForMealTimes(row) && !ThreeMealTime::CheckThreeMealTime()) return "Event/str_AtMeals";
            return doneIf(ZO_GameData::IsInEventByType(type));  // the table has "On now" there
    }
}
