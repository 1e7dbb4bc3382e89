#include "events/daily/EventThreeMeals.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "events/hub/EventPurchase.h"
#include "gamedata/ThreeMealTime.h"
#include "ui/dialogs/PopupInstanceToast.h"

const data_ShopProductInfo* EventThreeMeals::FindMeal(int slot) {
    return data_ShopProductInfo::FindByCommonData(data_ShopProductInfo::Category::ThreeMeals, slot);
}

bool EventThreeMeals::CheckThreeMealProduct() {
    const data_ShopProductInfo* meal = FindMeal(ThreeMealTime::CurrentSlot());
    return meal && ZO_PlayerData::GetLimitedGoolds(meal->productId);
}

bool EventThreeMeals::CheckVisible() {
    return FindMeal(ThreeMealTime::CurrentSlot()) && (ZO_GameData::IsInBuffEvent() || !CheckThreeMealProduct());
}

const data_ShopProductInfo* EventThreeMeals::FindWaitingMeal() {
    const data_ShopProductInfo* meal = FindMeal(ThreeMealTime::CurrentSlot());
    const ZO_LimitedGoods* taken = meal ? ZO_PlayerData::GetLimitedGoolds(meal->productId) : nullptr;
    return taken && taken->buyCount >= meal->limitQuantity ? nullptr : meal;
}

void EventThreeMeals::Build() {
    _isAsked = false;
    const auto at = [](int hour) { return Format("2000-01-01T{0:00}:00:00", hour); };
    ZO_EventTimeInfo hours{ZO_EventTimeInfo::PrintType::List};
    for (const int start : ThreeMealTime::kMealHours)
        hours.time.push_back({at(start), at(start + ThreeMealTime::CONST_OFFSET_BETWEEN_TIME)});
    _eventTimeList->SetTime(hours);
}

void EventThreeMeals::UpdateData() {
    using State = RewardStep::State;
    const data_ShopProductInfo* waiting = FindWaitingMeal();
    for (size_t i = 0; i < _meals.size(); ++i) {
        const data_ShopProductInfo* meal = FindMeal(ThreeMealTime::kMealHours[i]);
        if (!meal) continue;
        const State other = ZO_PlayerData::GetLimitedGoolds(meal->productId) ? State::Received : State::Ahead;
        _meals[i]->UpdateData({meal->rewardType, 0, float(meal->amount)}, "", meal == waiting ? State::Open : other);
        _tables[i]->sprite = meal == waiting ? "StampDay_Due" : "StampDay";
    }
    _buttonGetMeal->SetGrey(!waiting);

    const int hour = ServerClock::LocalDateTime().hour;
    const int* next = std::ranges::upper_bound(ThreeMealTime::kMealHours, hour);
    const int nextHour = next == std::end(ThreeMealTime::kMealHours) ? ThreeMealTime::kMealHours[0] : *next;
    _banner->SetNote(waiting ? "" : Localisation::Translate("Event/str_NextMeal", nextHour));
}

void EventThreeMeals::OnClickGetMeal() {
    const data_ShopProductInfo* meal = FindWaitingMeal();
    if (!meal) return PopupInstanceToast::Show("Event/str_ThreeMeals_Done");
    if (_isAsked || !ZO_PlayerData::CheckLoginTracket()) return;
    _isAsked = true;
    const auto onDone = [this, from = meal->commonData] {
        _isAsked = false;
        PopupInstanceToast::Show({.msg = Localisation::Translate("Notice/str_GetThreeMeal", from,
                                                                 from + ThreeMealTime::CONST_OFFSET_BETWEEN_TIME)});
        OnChanged();
    };
    ZO_CloudScript::ThreeMeal(meal->iapId, GetObject().Get<EventPurchase>().Begin(1, onDone));
}
