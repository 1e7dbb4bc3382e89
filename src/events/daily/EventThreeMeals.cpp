/*
 * Offers a meal at fixed hours of the server's day and claims the one being served. The current
 * slot selects the product and IsTaken looks for its mark in the player data; the page and the
 * static checks are both built on these two, so they agree. Nothing is cached: UpdateData works
 * out the state of each meal anew, and a claim redraws the page only when its callback runs.
 */
#include "events/daily/EventThreeMeals.h"

#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "events/hub/EventPurchase.h"
#include "foundation/utils/DeviceClock.h"
#include "gamedata/ThreeMealTime.h"
#include "records/ShopOffer.h"
#include "ui/dialogs/PopupInstanceToast.h"

// Turns an hour of the server's zone into the device's. With the server 540 minutes ahead and the
// device 60, `further` is -480, so hour 12 becomes 24 + 12 - 8 = 28, which reads as 4. The added
// day keeps the sum from going below zero for early hours.
static int HourOnTheWall(int hourAtHome) {
    const int further = DeviceClock::MinutesAhead() - ServerClock::MinutesAhead();
    return Calendar(kTicksPerDay + hourAtHome * kTicksPerHour + further * kTicksPerMinute).hour;
}

const data_ShopProductInfo* EventThreeMeals::FindMeal(int slot) {
    return data_ShopProductInfo::FindByCommonData(data_ShopProductInfo::Category::ThreeMeals, slot);
}

// False also when no meal belongs to the current slot, which is why CheckVisible looks for the
// meal itself first.
bool EventThreeMeals::CheckThreeMealProduct() {
    const data_ShopProductInfo* meal = FindMeal(ThreeMealTime::CurrentSlot());
    return meal && IsTaken(*meal);
}

bool EventThreeMeals::CheckVisible() {
    return FindMeal(ThreeMealTime::CurrentSlot()) && (ZO_GameData::IsInBuffEvent() || !CheckThreeMealProduct());
}

bool EventThreeMeals::IsTaken(const data_ShopProductInfo& meal) {
    const Ticks there = ServerClock::Now() + ServerClock::MinutesAhead() * kTicksPerMinute;
    return ZO_PlayerData::GetLimitedGoolds(ShopOffer::MarkOfMeal(meal, there));
}

const data_ShopProductInfo* EventThreeMeals::FindWaitingMeal() {
    const data_ShopProductInfo* meal = FindMeal(ThreeMealTime::CurrentSlot());
    return meal && !IsTaken(*meal) ? meal : nullptr;
}

// Gives the present moment if a meal can be had now, otherwise the start of the next one.
Ticks EventThreeMeals::NextMeal() {
    const Ticks now = ServerClock::Now(), ahead = ServerClock::MinutesAhead() * kTicksPerMinute;
    // Midnight in the server's zone: shift to local time, cut to whole days, shift back. With 9
    // hours ahead, 20:00 UTC is 05:00 of the next day there, and that day began at 15:00 UTC.
    const Ticks today = (now + ahead) / kTicksPerDay * kTicksPerDay - ahead;
    Ticks next = std::numeric_limits<Ticks>::max();
    // Tomorrow is needed when today's meals are all over or taken.
    for (const Ticks day : {today, today + kTicksPerDay})
        for (const int hour : ThreeMealTime::kMealHours) {
            const data_ShopProductInfo* meal = FindMeal(hour);
            // IsTaken answers for the current day alone, so it must not rule out tomorrow's meals.
            if (day == today && meal && IsTaken(*meal)) continue;
            const Ticks served = day + hour * kTicksPerHour;
            const Ticks over = served + ThreeMealTime::CONST_OFFSET_BETWEEN_TIME * kTicksPerHour;
            // The end is exclusive. A meal that has already begun counts from now, not from its
            // start in the past.
            if (now < over) next = std::min(next, std::max(served, now));
        }
    return next;
}

ZO_EventTimeInfo EventThreeMeals::Hours() {
    const auto at = [](int hour) { return Format("2000-01-01T{0:00}:00:00", hour); };
    ZO_EventTimeInfo hours{ZO_EventTimeInfo::PrintType::List};
    for (const int start : ThreeMealTime::kMealHours)
        hours.time.push_back({at(start), at(start + ThreeMealTime::CONST_OFFSET_BETWEEN_TIME)});
    return hours;
}

void EventThreeMeals::Build() { _eventTimeList->SetTime(Hours()); }

void EventThreeMeals::UpdateData() {
    using State = RewardStep::State;
    const data_ShopProductInfo* waiting = FindWaitingMeal();
    for (size_t i = 0; i < _meals.size(); ++i) {
        // _meals, _tables and kMealHours are matched by position, so the two lists of parts must
        // be of equal length and no longer than the hours.
        const data_ShopProductInfo* meal = FindMeal(ThreeMealTime::kMealHours[i]);
        if (!meal) continue;
        const State other = IsTaken(*meal) ? State::Received : State::Ahead;
        // An untaken meal outside its hours shows as Ahead, even when today's serving is over.
        _meals[i]->UpdateData({meal->rewardType, 0, float(meal->amount)}, "", meal == waiting ? State::Open : other);
        _tables[i]->sprite = meal == waiting ? "StampDay_Due" : "StampDay";
    }
    _buttonGetMeal->SetGrey(!waiting);

    const Calendar next = DeviceClock::LocalTime(NextMeal());
    _banner->SetNote(waiting ? "" : Localisation::Translate("Event/str_NextMeal", next.hour, next.minute));
}

void EventThreeMeals::OnClickGetMeal() {
    const data_ShopProductInfo* meal = FindWaitingMeal();
    if (!meal) return PopupInstanceToast::Show("Event/str_ThreeMeals_Done");
    if (BackendLine::IsUnderWay(meal->iapId)) return PopupInstanceToast::Show("Notice/str_GiftLater");
    if (!ZO_PlayerData::CheckLoginTracket()) return;
    // The page may be closed before the answer comes, so it is held by a Ref and tested; the toast
    // is shown either way.
    const auto onDone = [page = Ref(this), from = meal->commonData] {
        const int until = from + ThreeMealTime::CONST_OFFSET_BETWEEN_TIME;
        PopupInstanceToast::Show(
            {.msg = Localisation::Translate("Notice/str_GetThreeMeal", HourOnTheWall(from), HourOnTheWall(until))});
        if (page) page->OnChanged();
    };
    ZO_CloudScript::ThreeMeal(meal->iapId, GetObject().Get<EventPurchase>().Begin(1, onDone));
}
