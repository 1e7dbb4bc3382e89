#pragma once
#include "community/ranking/RankingList.h"
#include "community/ranking/RankingMyInfo.h"
#include "engine/widgets/Toggle.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/UnreadList.h"

// The ranking screen. A list is read when its tab is opened, unless the last reading is still good.
class PopupRankingList : public ZO_Dialog {
    COMPONENT(PopupRankingList, ZO_Dialog)

public:
    static void Open();

    Part<PageTitle> _pageTitle;
    Part<Toggle> toggleStage, togglePvp;
    Part<RankingList> _list;
    Part<Object> _goEmpty;
    Part<Countdown> _remainTime;
    Part<RankingMyInfo> _myInfo;
    Part<UnreadList> _unread;
    FIELDS(_pageTitle, toggleStage, togglePvp, _list, _goEmpty, _remainTime, _myInfo, _unread)
    HANDLERS(OnClickToggleStage, OnClickTogglePvp, OnClickMyInfo, OnClickBlock)

    void OnEnableFS() override;
    void OnShow() override;

private:
    void OnClickToggleStage(bool isOn);
    void OnClickTogglePvp(bool isOn);
    void OnClickMyInfo() { _list->JumpToMe(); }

    void OnClickBlock();  // for a control that the template shows before its ranking exists
    void OnChangeTab(Ranking tab);
    void UpdateTopPlayerInfo();
    void OnTopPlayerOk();
    void ShowMyInfo();
    // The step, if this screen still shows the same tab when the service has answered.
    std::function<void()> OnThisTab(void (PopupRankingList::*step)());

    std::optional<Ranking> tabType;
};
