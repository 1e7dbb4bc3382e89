#include "gamedata/ZO_StageReward.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/rewards/OfflineRewardItemList.h"
#include "ui/rewards/RewardItemList.h"

// For developers: fills the list beside it with what a wave pays, and the one below with what many have piled up. A tap
// tells the cell's id.
class ShowcaseWaveReward : public Component {
    COMPONENT(ShowcaseWaveReward, Component)

public:
    void OnStart() override {
        RewardItemList& list = GetObject().Get<RewardItemList>();
        list.onSelected = [](int id) { PopupInstanceToast::Show({.msg = "#" + std::to_string(id)}); };
        list.Build(ZO_StageReward{.gold = 120.7f, .monsterStone = 8, .monsterIdList = {4001}});
        OfflineRewardItemList& pile = *GetObject().FindInChildren<OfflineRewardItemList>();
        pile.onSelected = list.onSelected;
        pile.Build(ZO_StageReward{.gold = 950, .hunterCoin = 77});
    }
};
