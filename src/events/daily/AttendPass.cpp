/*
 * Shows the attendance pass as a track with a gold and a free reward for each day, and hands out
 * what is due. UpdateData rebuilds the track from the player's record, or gives a notice and hides
 * the hub. DoShow has to run before Init, which starts the countdown only if an end date has been
 * found. A successful claim or purchase ends in OnChanged, which runs both callbacks and rebuilds
 * the track.
 */
#include "events/daily/AttendPass.h"

#include "backend/RewardList.h"
#include "engine/text/Localisation.h"
#include "events/hub/EventRewards.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GameData.h"
#include "shop/store/CashPurchase.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/LoginCheck.h"
#include "ui/widgets/ResetTime.h"

void AttendPass::DoShow(const data_EventInfo&) {
    // Stays 0 if UpdateData fails, so that Init starts no countdown for a page that was not
    // filled.
    _endDateTick = 0;
    if (UpdateData()) _track->DoJump(0.5f);
}

void AttendPass::Init(Action needUpdateCallback, Action onClickItemCallback) {
    _needUpdateCallback = std::move(needUpdateCallback);
    _onClickItemCallback = std::move(onClickItemCallback);
    if (_endDateTick != 0) _IERestTimer.Restart(IERestTimer());
}

bool AttendPass::UpdateData() {
    const ZO_PlayerEventData* record = AttendPassMonth::FindRecord();
    if (!record || ZO_GameData::CheckLimitedGoods()) {
        _IERestTimer.Stop();
        ShowNoticePopup();
        return false;
    }
    const Calendar today = ServerClock::Today();
    _condition = today.day;
    _endDateTick = FromIsoText(record->eDate).value_or(0);
    PassTrack::Pass pass{.title = Localisation::Translate("Event/str_AttendPassEvent"),
                         .progress = ResetTime::TimeUntil(_endDateTick),
                         .goldPicture = "AttendPass_Gold",
                         .freePicture = "AttendPass_Free",
                         .goldPass = AttendPassMonth::FindGoldPass(),
                         .hasGoldPass = AttendPassMonth::HasGoldPass()};
    const AttendPassMonth::Track gold = AttendPassMonth::TrackOf(EventSub::Gold);
    const AttendPassMonth::Track free = AttendPassMonth::TrackOf(EventSub::Free);
    // The shortest of the three keeps gold[i] and free[i] in range: with 31 days but 30 free
    // rewards, 30 tiers are shown.
    const int days = std::min({AttendPassMonth::DaysOfMonth(), int(gold.size()), int(free.size())});
    // Here i counts from 0. On the 10th, i = 0 to 9 are reached, and part is 1 up to i = 8 but 0
    // for the 10th itself. A mainCount of 4 marks the gold rewards of days 1 to 4 as received, so
    // each track is taken in order, without gaps.
    for (int i = 0; i < days; ++i)
        pass.tiers.push_back({.label = Localisation::Translate("Common/str_MonthAndDay", today.month, i + 1),
                              .gold = {{gold[i]->rewardType, 0, float(gold[i]->amount)}, i < record->mainCount},
                              .free = {{free[i]->rewardType, 0, float(free[i]->amount)}, i < record->subCount},
                              .isReached = i < today.day,
                              .part = i + 1 < today.day ? 1.f : 0.f});
    _track->Build(std::move(pass));
    return true;
}

void AttendPass::ShowNoticePopup() {
    PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_NoticeResetTime"});
    ZO_DialogManager::Instance()->DoHideMe("PopupEvent");
}

// The end is the month's last second, which has to pass as well.
Routine AttendPass::IERestTimer() {
    while (ServerClock::Now() < _endDateTick + kTicksPerSecond) {
        // UpdateData stores the new day in _condition, so this rebuilds once for each change of
        // day, not every second. If it fails, the hub has been hidden and the countdown ends.
        if (ServerClock::Today().day != _condition && !UpdateData()) co_return;  // midnight brings a reward
        _track->SetProgress(ResetTime::TimeUntil(_endDateTick));
        co_await UnscaledSeconds(1);
    }
    UpdateData();
}

// Rules out, in this order, a missing gold pass, a day still to come and a reward already
// received. With _condition at 10 and a mainCount of 4, gold days 5 to 10 get through to the
// question.
void AttendPass::OnClickItem(int day, bool isGold) {
    const ZO_PlayerEventData* record = AttendPassMonth::FindRecord();
    if (!record) return ShowNoticePopup();
    if (isGold && !AttendPassMonth::HasGoldPass()) return PopupInstanceToast::Show("Notice/str_NotBuyBattlePass");
    if (day > _condition) return PopupInstanceToast::Show("Notice/str_NotReceiveItem");
    if (day <= (isGold ? record->mainCount : record->subCount))
        return PopupInstanceToast::Show("Notice/str_isReceivedItem");
    // The day is not passed on: a tap on one reward leads to the same claim as the button for all.
    DoAllReceive();
}

void AttendPass::DoAllReceive() {
    // The page may be gone by the time the question is answered, so the Ref is tested first.
    const auto accept = [me = Ref(this)] {
        if (me) me->AllReceive();
    };
    PopupToast::Show(
        {.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_ReceiveReward", .onAcceptCallback = accept});
}

void AttendPass::OnClickAllReceive() {
    const ZO_PlayerEventData* record = AttendPassMonth::FindRecord();
    if (!record) return ShowNoticePopup();
    if (!AttendPassMonth::RewardsDue(AttendPassMonth::MakeClaim()).empty()) return AllReceive();
    // Nothing is due here. If the gold count still lags behind today, the missing gold pass is
    // given as the reason; otherwise there is just no reward left.
    PopupInstanceToast::Show(record->mainCount < _condition ? "Notice/str_NotBuyBattlePass"
                                                            : "Popup/str_AchieveEventNoReward");
}

// What is due is worked out after the answer, and shown once it is given.
void AttendPass::AllReceive() {
    // The claim is made now, before the login check, and granted after it even if the page has
    // gone by then. Only the refresh needs the page.
    AfterLoginCheck([me = Ref(this), claim = AttendPassMonth::MakeClaim()] {
        const RewardList rewards = AttendPassMonth::Grant(claim);
        if (rewards.empty()) return;
        EventRewards::ShowGift(rewards, PassTrack::RewardTitle("Event/str_AttendPassEvent"));
        if (me) me->OnChanged();
    });
}

void AttendPass::OnChanged() {
    if (_needUpdateCallback) _needUpdateCallback();
    if (_onClickItemCallback) _onClickItemCallback();
    if (UpdateData()) _track->DoJump(0.5f);
}

void AttendPass::OnClickDetail() {
    PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Popup/str_AttendPassDesc"});
}

void AttendPass::OnClickPurchaseGoldPass() {
    const data_ShopProductInfo* product = AttendPassMonth::FindGoldPass();
    if (!product) return;
    CashPurchase::Buy(*product, [me = Ref<AttendPass>(this)](bool bought) {
        // A purchase that did not go through leaves the page as it is.
        if (me && bought) me->OnChanged();
    });
}

void AttendPassIcon::OnClickIcon() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupEvent, int(data_EventInfo::Type::AttendPassEvent));
}
