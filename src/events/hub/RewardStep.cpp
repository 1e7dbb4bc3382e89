/*
 * Fills one reward cell: Received marks the cell itself, Open shows goAbleGetReward, and Ahead
 * leaves both of them off.
 */
#include "events/hub/RewardStep.h"

#include "ui/widgets/ButtonItemInfo.h"

void RewardStep::UpdateData(const data_RewardInfo& reward, std::string label, State state) {
    _reward->Show(reward);
    _reward->SetReceived(state == State::Received);
    _reward->GetObject().Get<ButtonItemInfo>().SetItemType(reward.rewardType);
    _textLabel->text = std::move(label);
    goAbleGetReward->SetActive(state == State::Open);
}
