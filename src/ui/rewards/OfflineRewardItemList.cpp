/*
 * Shows piled-up rewards after a short delay. Build clears the row and starts the routine that
 * fills it.
 */
#include "ui/rewards/OfflineRewardItemList.h"

void OfflineRewardItemList::Build(std::vector<data_RewardInfo> rewards) {
    DoHide();
    _building = IEBuidItem(std::move(rewards));
}

void OfflineRewardItemList::DoHide() {
    // Stopped first, or a routine still waiting would fill the row again.
    _building.Stop();
    GetObject().Get<RewardRow>().Show({});
}

// Takes the list by value, because it is still read after Build has returned.
Routine OfflineRewardItemList::IEBuidItem(std::vector<data_RewardInfo> rewards) {
    co_await Seconds(0.4f);
    RewardRow& row = GetObject().Get<RewardRow>();
    row.Show(rewards);
    for (size_t i = 0; i < rewards.size(); ++i) {
        if (onSelected) row.Cell(i).MakeTappable(onSelected);
        row.Cell(i).CountUp();
    }
}
