#pragma once
#include "events/hub/EventPage.h"
#include "events/hub/EventTimes.h"
#include "events/hub/RewardStep.h"
#include "records/tables/Shop.h"

// The three meals of a day, by the player's own clock, and their page. At meal times all buff events act, too.
class EventThreeMeals : public EventPage {
    COMPONENT(EventThreeMeals, EventPage)

public:
    static constexpr int kMealHours[] = {9, 12, 18};
    static constexpr int CONST_OFFSET_BETWEEN_TIME = 2;  // so many hours a meal lasts

    static int ReadjustThreeMealTime(int hour);  // when the meal of that hour began; 0: there is none
    static bool CheckThreeMealTime();
    static bool CheckThreeMealProduct();  // the meal of this hour has been taken
    static bool CheckVisible();           // there is a meal or a buff to point at
    static const data_ShopProductInfo* FindWaitingMeal();

    std::vector<Part<RewardStep>> _meals;
    std::vector<Part<Image>> _tables;
    Part<EventTimeList> _eventTimeList;
    Part<Button> _buttonGetMeal;
    FIELDS(_meals, _tables, _eventTimeList, _buttonGetMeal)
    HANDLERS(OnClickGetMeal)

private:
    static const data_ShopProductInfo* FindMeal(int slot);
    static int CurrentSlot();

    void Build() override;
    void UpdateData() override;
    void OnClickGetMeal();

    bool _isAsked = false;  // and not answered yet
};
