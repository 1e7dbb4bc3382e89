#pragma once
#include "events/hub/EventPage.h"
#include "events/hub/RewardStep.h"

// The page that explains the phrase of the week, and that of the day.
class EventChat_Week : public EventContent {
    COMPONENT(EventChat_Week, EventContent)

public:
    Part<RewardStep> _gift;
    Part<Text> _resetTime;
    FIELDS(_gift, _resetTime)

private:
    void UpdateData() override;
};
