#pragma once
#include "events/hub/EventPage.h"
#include "events/hub/EventTimes.h"
#include "events/hub/RewardStep.h"
#include "records/tables/Shop.h"

// The page of the day's three meals.
class EventThreeMeals : public EventPage {
    COMPONENT(EventThreeMeals, EventPage)

public:
    static bool CheckThreeMealProduct();  // the meal of this hour has been taken
    static bool CheckVisible();           // there is a meal or a buff to point at
    static const data_ShopProductInfo* FindWaitingMeal();
    static Ticks NextMeal();  // when one can be had again
    static ZO_EventTimeInfo Hours();

    std::vector<Part<RewardStep>> _meals;
    std::vector<Part<Image>> _tables;
    Part<EventTimeList> _eventTimeList;
    Part<Button> _buttonGetMeal;
    FIELDS(_meals, _tables, _eventTimeList, _buttonGetMeal)
    HANDLERS(OnClickGetMeal)

    void TakeGift() override { OnClickGetMeal(); }

private:
    static const data_ShopProductInfo* FindMeal(int slot);
    static bool IsTaken(const data_ShopProductInfo& meal);

    void Build() override;
    void UpdateData() override;
    void OnClickGetMeal();
};
