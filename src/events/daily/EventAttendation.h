#pragma once
#include "events/daily/StampCard.h"
#include "events/hub/EventPage.h"
#include "records/tables/Monsters.h"
#include "ui/widgets/UIMonsterPlayer.h"

// A day of a calendar. While a stamp waits, a tap on any day takes it; otherwise it tells what the item is.
class EventAttendationListItem : public Component {
    COMPONENT(EventAttendationListItem, Component)

public:
    Part<Image> _plate, _icon;
    Part<Text> _textDay, _textAmount, _textName;
    Part<UIMonsterPlayer> _figure;  // these three only in the large cell
    Part<Image> _light, _rating;
    Part<Object> _glow, _stamp;
    FIELDS(_plate, _icon, _textDay, _textAmount, _textName, _figure, _light, _rating, _glow, _stamp)

    std::function<void()> onClickItem;

    void UpdateData(const StampCard& card, int day);
    void DropStamp();

    void OnStart() override;

private:
    void ShowInLarge(const data_RewardInfo& reward, const data_MonsterInfo* monster, bool isStamped);
    void OnClickItem() { onClickItem(); }
};

// The page of each of the three calendars: EventAttendation30, EventAttendation7 and EventAttend.
class EventAttendation : public EventPage {
    COMPONENT(EventAttendation, EventPage)

public:
    std::string cellTemplate, rewardTitle;
    Part<Object> _grid;
    FIELDS(cellTemplate, rewardTitle, _grid)

    void TakeGift() override { OnClickItem(); }

private:
    void UpdateData() override;
    void OnClickItem();
    EventAttendationListItem& CellOf(int day);
};
