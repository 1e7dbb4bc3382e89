/*
 * Runs the ranking screen as a chain of requests for one tab. OnChangeTab empties the list and
 * asks for the player's rank, UpdateTopPlayerInfo reads the top and, if need be, the players
 * around this one, and OnTopPlayerOk builds the list from the caches. The steps are bound by
 * OnThisTab, so an answer for a tab that has been left does not touch the screen.
 */
#include "community/ranking/PopupRankingList.h"

#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "records/ZO_Constants.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"

// The list's own entry where there is one, so that the bar and the row agree.
static RankedPlayer MyPlaceOn(Ranking ranking) {
    const std::string key = StatisticOf(ranking);
    const LeaderboardEntry* listed = ZO_GameData::GetMyLBEntry(key);
    return {ranking, listed ? *listed : ZO_GameData::leaderboardController.GetMyEntry(key)};
}

void PopupRankingList::Open() { Screens::Open<PopupRankingList>(); }

void PopupRankingList::OnEnableFS() {
    // Without a tab, the next OnChangeTab loads its list even if that tab was the last one shown.
    tabType.reset();
    togglePvp->SetSilently(false);
    toggleStage->SetSilently(true);
    _list->Clear();
    _myInfo->UpdateData(MyPlaceOn(Ranking::Stage));
}

void PopupRankingList::OnShow() {
    _pageTitle->AddCloseEvent([this] { Close(); });
    OnChangeTab(Ranking::Stage);
}

void PopupRankingList::OnClickToggleStage(bool isOn) {
    if (isOn) OnChangeTab(Ranking::Stage);
}

void PopupRankingList::OnClickTogglePvp(bool isOn) {
    if (isOn) OnChangeTab(Ranking::WorldBoss);
}

void PopupRankingList::OnClickBlock() { PopupInstanceToast::Show("Notice/str_NotYet"); }

std::function<void()> PopupRankingList::OnThisTab(void (PopupRankingList::*step)()) {
    // The tab is remembered when the step is bound, not when it runs, so tabType must already be
    // set by then.
    return [me = Ref<PopupRankingList>(this), tab = tabType, step] {
        if (me && me->tabType == tab) (me.Get()->*step)();
    };
}

void PopupRankingList::OnChangeTab(Ranking tab) {
    // The exchange stores the new tab and compares the old one, so choosing the open tab again
    // ends here.
    if (std::exchange(tabType, tab) == tab) return;
    _list->Clear();
    _goEmpty->SetActive(false);
    // Empties tabType before passing its old value on; otherwise the check above would take this
    // for the tab already open and load nothing.
    _unread->Await([this] { OnChangeTab(*std::exchange(tabType, std::nullopt)); });
    _remainTime->GetObject().SetActive(false);
    ShowMyInfo();

    const std::string key = StatisticOf(tab);
    ZO_LeaderboardController& controller = ZO_GameData::leaderboardController;
    if (controller.GetNextUpdateTime(false, key) < ServerClock::Now()) ZO_GameData::ResetRecord(key, true);
    // The entry itself is ignored: only its arrival matters, as MyPlaceOn looks the place up
    // again.
    controller.GetMyRankInfo(
        key, [next = OnThisTab(&PopupRankingList::UpdateTopPlayerInfo)](const LeaderboardEntry*) { next(); });
}

void PopupRankingList::UpdateTopPlayerInfo() {
    const auto show = OnThisTab(&PopupRankingList::OnTopPlayerOk);
    const std::string key = StatisticOf(*tabType);
    ZO_GameData::GetLeaderboardTopPlayer(key, 0, ZO_Constants::MAX_TOP_LEADERBOARD_COUNT, [key, show] {
        const LeaderboardEntry* mine = ZO_GameData::GetMyLBEntry(key);
        if (mine && mine->position <= ZO_Constants::MAX_TOP_LEADERBOARD_COUNT) return show();
        ZO_GameData::GetLeaderboardAroundPlayer(key, show);
    });
}

void PopupRankingList::OnTopPlayerOk() {
    _unread->Arrived();
    _list->Build(*tabType);
    _goEmpty->SetActive(_list->IsEmpty());
    ShowMyInfo();

    Object& tag = _remainTime->GetObject();
    const Ticks next = ZO_GameData::leaderboardController.GetNextUpdateTime(false, StatisticOf(*tabType));
    // The tag is shown only for a time still to come, and the countdown hides it at the end.
    tag.SetActive(next > ServerClock::Now());
    _remainTime->Start(next, [&tag] { tag.SetActive(false); });
}

void PopupRankingList::ShowMyInfo() { _myInfo->UpdateData(MyPlaceOn(*tabType)); }
