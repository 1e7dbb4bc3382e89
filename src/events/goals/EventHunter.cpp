/*
 * Runs a ladder of rewards for team levels. The rungs are table rows, and newbieGrade in the
 * player data marks how far they have been taken; the list, the button and the static check all
 * derive their state from it and the team level. Taking rungs raises the grade and grants them in
 * one go, after which the page shows the gift, redraws and scrolls on.
 */
#include "events/goals/EventHunter.h"

#include <cmath>

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "events/hub/EventRewards.h"
#include "events/hub/RewardStep.h"
#include "hunter/training/HunterTeamInfo.h"
#include "ui/widgets/ItemLooks.h"
#include "ui/widgets/LoginCheck.h"

// Falls back to a static empty list, so the reference stays valid; the ladder then counts as
// finished.
static const std::vector<data_EventRewardInfo>& NewcomerRungs() {
    static const std::vector<data_EventRewardInfo> none;
    const auto* rungs = data_EventRewardInfo::FindAll("EventHunter");
    return rungs ? *rungs : none;
}

// Relies on the rungs being indexed from 1 up to their number.
bool EventHunter::IsFinished() { return ZO_PlayerData::gamePlayData.newbieGrade >= int(NewcomerRungs().size()); }

data_EventRewardInfo::List EventHunter::OpenRungs() {
    data_EventRewardInfo::List open;
    data_EventRewardInfo::GetRecieveEventRewardData(NewcomerRungs(), HunterTeamInfo::GetLv(),
                                                    ZO_PlayerData::gamePlayData.newbieGrade, open);
    return open;
}

data_EventRewardInfo::List EventHunter::TakeOpenRungs() {
    // Collected before the grade changes, because OpenRungs depends on it. With grade 3 and rungs
    // 4 to 6 open, the grade becomes 6.
    const data_EventRewardInfo::List open = OpenRungs();
    int& grade = ZO_PlayerData::gamePlayData.newbieGrade;
    for (const data_EventRewardInfo* rung : open) grade = std::max(grade, rung->index);
    if (!open.empty()) EventRewards::Grant(open);
    return open;
}

void EventHunter::Build() {
    _eventHunterList->Show<RewardStep>(NewcomerRungs().size(), [](RewardStep& step, int position) {
        constexpr float YOFFSET = 35;
        const data_EventRewardInfo& rung = NewcomerRungs()[position];
        auto state = rung.condition <= HunterTeamInfo::GetLv() ? RewardStep::State::Open : RewardStep::State::Ahead;
        // Comes second because a taken rung meets its level too and would otherwise show as Open.
        if (rung.index <= ZO_PlayerData::gamePlayData.newbieGrade) state = RewardStep::State::Received;
        step.UpdateData({rung.rewardType, 0, float(rung.amount)},
                        Localisation::Translate("Popup/str_LvPrefix") + std::to_string(rung.condition), state);
        // Lays the steps out in a wave: positions 0 to 4 get heights of about 0, 29, 32, 5 and
        // -26.
        step.SetHeight(std::sin(float(position)) * YOFFSET);
    });
    DoJump();
}

// Positions start at 0 and rungs at 1, so grade 4 leads to rung 5, the next to be taken.
void EventHunter::DoJump() { _eventHunterList->JumpTo(ZO_PlayerData::gamePlayData.newbieGrade, 0.5f); }

void EventHunter::UpdateData() {
    _eventHunterList->Refresh();
    _buttonReceiveAll->SetGrey(!CheckGetEventRewardData());
    _textLevel->text = ItemLooks::LevelText(HunterTeamInfo::GetLv());
    _banner->SetNote(Format("{0} / {1}", ZO_PlayerData::gamePlayData.newbieGrade, NewcomerRungs().size()));
}

void EventHunter::OnClickAllReceive() {
    if (!CheckGetEventRewardData()) return EventRewards::SayNothingToTake(IsFinished());
    AfterLoginCheck([page = Ref<EventHunter>(this)] {
        // The rungs are worked out only after the login check, and are given even if the page has
        // been closed meanwhile.
        EventRewards::ShowGift(EventRewards::Merged(TakeOpenRungs()));
        if (!page) return;
        page->OnChanged();
        page->DoJump();
    });
}
