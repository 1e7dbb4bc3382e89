#include "guidance/goals/GoalPanel.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/scene/Time.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Utils.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/LoginCheck.h"

void GoalPanel::DoComplete() {
    const auto claim = std::make_shared<bool>();
    _claim = claim;
    AfterLoginCheck(*this, [this, claim] {
        if (std::exchange(readyToReceive, false)) DoRequestContents();
    });
}

void GoalPanel::Request(std::vector<RewardInfo> rewards, std::function<void()> report) {
    ++_goalsPaid;
    plate->ShowBigbang();
    for (const RewardInfo& reward : rewards) GetRewardItem(reward);
    ZO_CloudScript::UpdateWT([report = std::move(report)](bool success) {
        if (success) report();
    });
    const auto isAnswered = std::make_shared<bool>();
    ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::Stays,
                          [isAnswered](bool) { *isAnswered = true; });
    IEAwaitUpload(std::move(rewards), isAnswered);
}

void GoalPanel::GetRewardItem(const RewardInfo& reward) {
    Purse::Add(reward.itemType, reward.amount);
    if (reward.itemType == ItemType::Gold) CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinGold);
    if (reward.itemType == ItemType::Diamond) CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
}

// An upload that waits for a valid login answers nobody; the reward is the player's all the same.
Routine GoalPanel::IEAwaitUpload(std::vector<RewardInfo> rewards, std::shared_ptr<bool> isAnswered) {
    constexpr float kPatience = 2;
    for (float waited = 0; !*isAnswered && waited < kPatience; waited += Time::delta) co_await Frames(1);
    rewardInfos.insert(rewardInfos.end(), rewards.begin(), rewards.end());
    if (!_IEShowReward.IsRunning()) _IEShowReward = IEShowReward();
    OnSaved();
}

Routine GoalPanel::IEShowReward() {
    while (!rewardInfos.empty()) {
        const RewardInfo reward = rewardInfos.front();
        rewardInfos.pop_front();
        const data_ItemType* item = data_ItemType::Find(reward.itemType);
        const std::string name = item ? Localisation::Translate(item->nameAlias) : "";
        if (name.empty()) continue;
        while (!ZO_DialogManager::CanShow("PopupInstanceToast")) co_await Frames(1);
        const std::string amount = ZO_Utils::ShortNotation(reward.amount);
        PopupInstanceToast::Show({.itemType = item->type,
                                  .showBigbang = true,
                                  .msg = Localisation::Translate("Tutorial/str_ReceiveMessage", name, amount)});
        co_await RealSeconds(1.8f);
    }
    OnAnnounced();
}
