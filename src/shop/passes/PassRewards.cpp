#include "shop/passes/PassRewards.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "records/tables/GameData.h"
#include "ui/rewards/PopupRewardItem.h"

std::vector<const data_BattlePassBundleInfo*> PassRewards::Bundles() {
    std::vector<const data_BattlePassBundleInfo*> bundles;
    for (const data_BattlePassBundleInfo& bundle : Tables().battlePassbundleInfoList)
        if (bundle.position == data_BattlePassBundleInfo::Position::Pass) bundles.push_back(&bundle);
    return bundles;
}

void PassRewards::Merge(std::vector<data_RewardInfo>& rewards, ItemType type, int amount) {
    const auto known = std::ranges::find(rewards, type, &data_RewardInfo::rewardType);
    if (known == rewards.end())
        rewards.push_back({type, 0, float(amount)});
    else
        known->amount += float(amount);
}

data_ItemType::Category PassRewards::Grant(ItemType type, double amount) {
    const data_ItemType* item = data_ItemType::Find(type);
    if (!item) return data_ItemType::Category::No;
    if (item->category == data_ItemType::Category::Wallet)
        ZO_PlayerData::AddWalletMoney(item->vcKey, amount);
    else
        ZO_PlayerData::AddMoney(item->vcKey, amount);
    return item->category;
}

void PassRewards::ShowRewardItem(std::string_view passAlias, std::vector<data_RewardInfo> rewards) {
    PopupRewardItem::Show({.strTitle = Localisation::Translate(passAlias) + Localisation::Translate("Popup/str_Reward"),
                           .rewardList = std::move(rewards)});
}
