/*
 * Shows the tracks of the reach event with a final reward, and claims all open steps together. A
 * panel copies its steps in Build and from then on refreshes only counts and states, so Build has
 * to run before UpdateData; the final reward is looked up anew on each update. The gift and the
 * redraw wait for a paid answer.
 */
#include "events/goals/ReachEvent1.h"

#include "backend/BackendLine.h"
#include "backend/ZO_PlayerData.h"
#include "engine/routines/Tween.h"
#include "events/goals/PopupEggRanking.h"
#include "events/hub/EventRewards.h"
#include "foundation/utils/ZO_Utils.h"
#include "ui/dialogs/PopupInstanceToast.h"

static void ShowReachStep(RewardStep& cell, const ReachGoals::Step& step) {
    auto state = ReachGoals::IsOpen(step) ? RewardStep::State::Open : RewardStep::State::Ahead;
    // IsOpen is false for a received step, so without this check it would show as Ahead.
    if (ReachGoals::IsReceived(step)) state = RewardStep::State::Received;
    cell.UpdateData(EventRewards::Of(step.rewardType, step.amount), ZO_Utils::ShortNotation(step.condition), state);
}

void ReachEventRewardPanel::Build() {
    achieveRewardList = ReachGoals::Track(track);
    _reachEventList->Show<RewardStep>(achieveRewardList.size(),
                                      [this](RewardStep& cell, int i) { ShowReachStep(cell, achieveRewardList[i]); });
    // Asks Reached at each call, so a count that changes during the 0.8 seconds still ends at the
    // right length.
    const auto fill = [this](float part) { amountEvent->Set(part * Reached()); };
    Tween::Value(GetObject(), 0, 1, 0.8f, fill).With(Ease::OutCubic).Unscaled();
}

float ReachEventRewardPanel::Reached() const {
    if (achieveRewardList.empty()) return 0;
    // Steps are sorted by condition, so the last is the full length. A count of 30 with a last
    // condition of 120 gives 0.25, and 150 gives 1; the lower bound of 1 prevents a division by
    // zero.
    return std::min(1.f, float(ReachGoals::CountOf(track)) / float(std::max(1, achieveRewardList.back().condition)));
}

void ReachEventRewardPanel::UpdateData() {
    const int maxCondition = achieveRewardList.empty() ? 0 : achieveRewardList.back().condition;
    // The count is not capped here, so it can read 150/120 while the bar stays full.
    textRewardValue->text = Format("{0}/{1}", ReachGoals::CountOf(track), maxCondition);
    amountEvent->Set(Reached());
    _reachEventList->Refresh();
}

void ReachEvent1::Build() {
    for (const auto& panel : _panels) panel->Build();
}

void ReachEvent1::UpdateData() {
    for (const auto& panel : _panels) panel->UpdateData();
    const ReachGoals::Steps last = ReachGoals::Track(EventSub::Final);
    _finalBlock->SetActive(!last.empty());
    if (!last.empty()) ShowReachStep(*_finalReward, last.front());
    receiveAll->SetGrey(!ReachGoals::CheckGetEventRewardData());
}

void ReachEvent1::OnClickAllReceive() {
    const ReachGoals::Steps steps = ReachGoals::OpenSteps();
    if (steps.empty()) return EventRewards::SayNothingToTake(ReachGoals::IsCompleteEvent());
    // One step still under way holds back the whole claim.
    if (std::ranges::any_of(steps, BackendLine::IsUnderWay, &ReachGoals::Step::productId))
        return PopupInstanceToast::Show("Notice/str_GiftLater");
    // The steps are copied, so the gift shown is what was requested, whatever has changed since.
    ReachGoals::RequestEvent(steps, [steps, page = Ref<ReachEvent1>(this)](bool paid) {
        if (!paid) return;
        RewardList rewards;
        for (const ReachGoals::Step& step : steps) rewards.push_back(EventRewards::Of(step.rewardType, step.amount));
        EventRewards::ShowGift(EventRewards::Merged(rewards));
        if (page) page->OnChanged();
    });
}

void ReachEvent1::OnClickRanking() { PopupEggRanking::Open(ZO_PlayerData::GetStatisticsKey_Event01_Mine()); }
