#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Button.h"
#include "events/hub/EventBanner.h"
#include "events/hub/EventInterface.h"
#include "gamedata/ZO_GameData.h"

// A page of the hub under a banner. It keeps only the type of its event, and looks up all else whenever it is shown:
// the event may end, or the next run begin, while it is open.
class EventPage : public Component, public EventInterface {
    COMPONENT(EventPage, Component)

public:
    using Type = data_EventInfo::Type;

    Part<EventBanner> _banner;
    FIELDS(_banner)

    void DoShow(const data_EventInfo& eventInfo) final;
    void Init(Action needUpdateCallback, Action onClickItemCallback) final;
    void Refresh() final;

    void OnChanged();  // something has been taken: the page and the hub show it

protected:
    virtual void Build() {}       // once at each showing
    virtual void UpdateData() {}  // after it, after each change, and every second

    Type EventType() const { return _type; }
    const ZO_ClientEventData* FindEvent() const { return ZO_GameData::FindEventByType(_type); }
    bool ShowDaysLeft(int graceDays = 0);  // on the banner; false: it is over

private:
    Type _type = Type::None;
    Action _needUpdateCallback, _onClickItemCallback;
};

// The page of an event that counts until its end, and pays for some days more.
class EventCountPage : public EventPage {
    COMPONENT(EventCountPage, EventPage)

public:
    Part<Text> _rewardTimeText;
    FIELDS(_rewardTimeText)

    void SetLeftTime() override;
};

// The page of an event with nothing to take here. Its button leads to where the event matters.
class EventContent : public EventPage {
    COMPONENT(EventContent, EventPage)

public:
    Part<Button> _button;
    FIELDS(_button)
    HANDLERS(OnClickButton)

    void SetLeftTime() override;

protected:
    virtual int GraceDays(const ZO_EventData& event) const { return std::max(0, event.deleteDay); }

private:
    void OnClickButton();

    bool _isEvent = false;
};
