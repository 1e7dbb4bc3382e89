#pragma once
#include "events/hub/EventPage.h"
#include "ui/widgets/CellList.h"

// The newcomer's ladder: a reward for each of sixteen team levels. `newbieGrade` is the last rung that was taken.
class EventHunter : public EventPage {
    COMPONENT(EventHunter, EventPage)

public:
    static bool CheckGetEventRewardData() { return !OpenRungs().empty(); }
    static bool IsFinished();

    Part<CellList> _eventHunterList;
    Part<Button> _buttonReceiveAll;
    Part<Text> _textLevel;
    FIELDS(_eventHunterList, _buttonReceiveAll, _textLevel)
    HANDLERS(OnClickAllReceive)

    void TakeGift() override { OnClickAllReceive(); }

private:
    static data_EventRewardInfo::List OpenRungs();
    static data_EventRewardInfo::List TakeOpenRungs();

    void Build() override;
    void UpdateData() override;
    void DoJump();
    void OnClickAllReceive();
};
