/*
 * Turns event rows into reward lists, pays them into the purse and shows them. Grant only pays and
 * saves; the dialog is a separate call to Show or ShowGift, which also have the coin displays
 * updated.
 */
#include "events/hub/EventRewards.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "events/hub/PopupEvent.h"
#include "foundation/app/GameplayEventHub.h"
#include "guidance/telemetry/ZO_Events.h"
#include "ui/Screens.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/rewards/GiftPlace.h"

data_RewardInfo EventRewards::Of(const std::string& vcKey, int amount) {
    const data_ItemType* item = vcKey.empty() ? nullptr : data_ItemType::Find(vcKey);
    return {item ? item->type : ItemType::None, 0, float(amount)};
}

// Two eggs, five coins and one egg become three eggs and five coins.
RewardList EventRewards::Merged(const RewardList& rewards) {
    RewardList merged;
    for (const data_RewardInfo& reward : rewards)
        if (data_ItemType::Find(reward.rewardType)) AddReward(merged, reward);
    return merged;
}

RewardList EventRewards::Merged(const data_EventRewardInfo::List& rows) {
    RewardList rewards;
    for (const data_EventRewardInfo* row : rows) rewards.push_back({row->rewardType, 0, float(row->amount)});
    return Merged(rewards);
}

// The purse is filled first, so that the wallet update and the commit find the new amounts.
void EventRewards::Grant(const data_EventRewardInfo::List& rows) {
    for (const data_EventRewardInfo* row : rows) Purse::Add(row->rewardType, row->amount);
    // The list is copied because the answer may come after the return. It holds pointers, so the
    // rows themselves must stay in place until then.
    ZO_CloudScript::UpdateWT([rows](bool success) {
        if (success) ZO_Events::EventRewardChange(rows);
    });
    ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::Stays);
}

static PopupRewardItem::PopupData DialogOfEvent(const RewardList& rewards, std::string title) {
    if (title.empty()) title = Localisation::Translate("Popup/str_AchieveEventGet");
    return {.strTitle = std::move(title), .rewardList = rewards};
}

void EventRewards::Show(const RewardList& rewards, std::string title) {
    if (!rewards.empty()) PopupRewardItem::Show(DialogOfEvent(rewards, std::move(title)));
    UpdateCoins();
}

// The same dialog as Show, but deferred through Screens::AfterRun, and with onLapse leading to the
// next gift.
void EventRewards::ShowGift(const RewardList& rewards, std::string title) {
    PopupRewardItem::PopupData dialog = DialogOfEvent(rewards, std::move(title));
    dialog.onLapse = PopupEvent::ShowNextGift;
    const auto show = [dialog] {
        // Looked up when the dialog is due, not when the gift was taken, as the hub may have been
        // closed in between.
        const bool isInHub = ZO_DialogManager::Instance()->GetDialog("PopupEvent");  // an answer may come later
        (isInHub ? GiftPlace::ShowReward : PopupRewardItem::Show)(dialog);
    };
    if (!rewards.empty()) Screens::AfterRun(show);
    UpdateCoins();
}

void EventRewards::SayNothingToTake(bool isFinished) {
    PopupInstanceToast::Show(isFinished ? "Popup/str_AchieveEventAllRecieve" : "Popup/str_AchieveEventNoReward");
}

void EventRewards::UpdateCoins() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinGemCoin);
}
