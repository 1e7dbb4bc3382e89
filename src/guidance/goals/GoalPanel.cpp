#include "guidance/goals/GoalPanel.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/scene/Time.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/widgets/BusyGuard.h"

void GoalPanel::DoComplete() {
    const auto busy = std::make_shared<BusyGuard>();
    _claim = busy;
    ZO_PlayerData::UpdateLoginTracker(true, [busy, me = Ref<GoalPanel>(this)] {
        busy->Lower();
        // The check calls back after a kick, too.
        if (!me || !me->readyToReceive || !ZO_PlayerData::CheckLoginTracket()) return;
        me->readyToReceive = false;
        me->DoRequestContents();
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
    const data_ItemType* item = data_ItemType::Find(reward.itemType);
    if (!item) return;
    if (item->category == data_ItemType::Category::PlayerData) ZO_PlayerData::AddMoney(item->vcKey, reward.amount);
    if (item->category == data_ItemType::Category::Wallet) ZO_PlayerData::AddWalletMoney(item->vcKey, reward.amount);
    if (item->type == ItemType::Gold) CanvasController::RaiseGameplayEvent(GameplayEventType::UpdateCoinGold);
    if (item->type == ItemType::Diamond) CanvasController::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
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
