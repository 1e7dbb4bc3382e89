#pragma once
#include "engine/widgets/ProgressBar.h"
#include "events/goals/ReachGoals.h"
#include "events/hub/EventPage.h"
#include "events/hub/RewardStep.h"
#include "ui/widgets/CellList.h"

// One track of the reach event: how far it is, and its steps.
class ReachEventRewardPanel : public Component {
    COMPONENT(ReachEventRewardPanel, Component)

public:
    EventSub track = EventSub::My;
    Part<ProgressBar> amountEvent;
    Part<Text> textRewardValue;
    Part<CellList> _reachEventList;
    FIELDS(track, amountEvent, textRewardValue, _reachEventList)

    void Build();  // the bar fills from nothing
    void UpdateData();

private:
    float Reached() const;

    ReachGoals::Steps achieveRewardList;
};

// The page of the reach event; its rules are ReachGoals.
class ReachEvent1 : public EventCountPage {
    COMPONENT(ReachEvent1, EventCountPage)

public:
    std::vector<Part<ReachEventRewardPanel>> _panels;
    Part<Object> _finalBlock;
    Part<RewardStep> _finalReward;
    Part<Button> receiveAll;
    FIELDS(_panels, _finalBlock, _finalReward, receiveAll)
    HANDLERS(OnClickAllReceive, OnClickRanking)

    void TakeGift() override { OnClickAllReceive(); }

private:
    void Build() override;
    void UpdateData() override;
    void OnClickAllReceive();
    void OnClickRanking();
};
