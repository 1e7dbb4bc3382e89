#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Toggle.h"
#include "records/tables/Guidance.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/rewards/GiftPlace.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/RedDot.h"
#include "ui/widgets/Spark.h"
#include "ui/widgets/UITovik.h"

// The daily and the season missions.
class PopupMissionList : public ZO_Dialog, public IGiftPage {
    COMPONENT(PopupMissionList, ZO_Dialog)

public:
    Part<PageTitle> _pageTitle;
    Part<Toggle> _toggleDaily;
    Part<RedDot> _noticeDaily, _noticeSeason;
    Part<CellList> _missionList;
    Part<Button> _buttonReceiveAll;
    Part<Countdown> _resetTime;
    Part<Text> _textEvent, _textToday;
    Part<ProgressBar> _today;
    Part<Object> _goEvent;
    Part<Spark> _spark;
    Part<UITovik> _hunter;
    FIELDS(_pageTitle, _toggleDaily, _noticeDaily, _noticeSeason, _missionList, _buttonReceiveAll, _resetTime,
           _textEvent, _textToday, _today, _goEvent, _spark, _hunter)
    HANDLERS(OnToggleDaily, OnToggleSeason, OnClickReceiveAll)

    static void Open();

    void OnToggleDaily(bool on);
    void OnToggleSeason(bool on);
    void OnClickReceiveAll();

    void OnShow() override;
    void OnTurn(Turn turn) override;
    void TakeGift() override { OnClickReceiveAll(); }

private:
    Routine IEFollowFight();
    void OnClickCancel();
    void OnChangeTab(data_MissionInfo::IsDaily kind);
    bool DoClaim(const data_MissionInfo& mission);
    void OnClaimed();
    void CheckReceiveAll();
};
