#pragma once
#include "engine/routines/Routine.h"
#include "events/hub/EventInterface.h"
#include "records/Calendar.h"
#include "shop/passes/AttendPassMonth.h"
#include "shop/passes/PassTrack.h"
#include "ui/widgets/DotKeeper.h"

// The event hub's page of the attendance pass. It closes the hub when the month or a purchase limit turns under it.
class AttendPass : public Component, public EventInterface {
    COMPONENT(AttendPass, Component)

public:
    Part<PassTrack> _track;
    FIELDS(_track)
    HANDLERS(OnClickGold, OnClickFree, OnClickAllReceive, OnClickDetail, OnClickPurchaseGoldPass)

    void DoShow(const data_EventInfo& eventInfo) override;
    void Init(Action needUpdateCallback, Action onClickItemCallback) override;
    void TakeGift() override { OnClickAllReceive(); }

private:
    bool UpdateData();  // false when it has closed the hub instead
    static void ShowNoticePopup();
    Routine IERestTimer();

    void OnClickGold(int index) { OnClickItem(index + 1, true); }
    void OnClickFree(int index) { OnClickItem(index + 1, false); }
    void OnClickItem(int day, bool isGold);
    void OnClickAllReceive();
    void DoAllReceive();  // asks first
    void AllReceive();
    void OnChanged();
    void OnClickDetail();
    void OnClickPurchaseGoldPass();

    Action _needUpdateCallback, _onClickItemCallback;
    Ticks _endDateTick = 0;
    int _condition = 0;  // the day of the month that is shown as today
    Routine _IERestTimer;
};

// The icon beside the battle that opens the hub on that page.
class AttendPassIcon : public DotKeeper {
    COMPONENT(AttendPassIcon, DotKeeper)

public:
    HANDLERS(OnClickIcon)

private:
    bool HasNews() const override { return AttendPassMonth::IsAnyDue(); }
    void OnClickIcon();
};
