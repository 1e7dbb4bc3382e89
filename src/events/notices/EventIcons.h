#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "events/hub/EventEntries.h"
#include "ui/widgets/DotKeeper.h"

// The icon beside the battle at meal times: for the meal, and then for the buff that acts meanwhile.
class ThreeMeal : public Component {
    COMPONENT(ThreeMeal, Component)

public:
    Part<Image> _icon;
    Part<Text> _label;
    Part<RedDot> _dot;
    FIELDS(_icon, _label, _dot)
    HANDLERS(OnClickThreeMeal)

    void CheckVisibleThreeMeal();

private:
    void OnClickThreeMeal();
};

// The icon of the event shop.
class EventDay : public Component {
    COMPONENT(EventDay, Component)

public:
    HANDLERS(OnClickGoEventShop)

private:
    void OnClickGoEventShop();
};

// The icon that opens the hub: with a dot where something waits, else on the event of these days.
class RewardEventIcon : public DotKeeper {
    COMPONENT(RewardEventIcon, DotKeeper)

public:
    HANDLERS(OnClickGoEventReward)

    void Init(data_EventInfo::Type type) { eventType = type; }

private:
    bool HasNews() const override { return EventEntries::FindNews() != data_EventInfo::Type::None; }
    void OnClickGoEventReward();

    data_EventInfo::Type eventType = data_EventInfo::Type::None;
};
