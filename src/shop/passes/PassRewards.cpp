#include "shop/passes/PassRewards.h"

#include "engine/text/Localisation.h"
#include "records/tables/GameData.h"
#include "ui/rewards/PopupRewardItem.h"

std::vector<const data_BattlePassBundleInfo*> PassRewards::Bundles() {
    std::vector<const data_BattlePassBundleInfo*> bundles;
    for (const data_BattlePassBundleInfo& bundle : Tables().battlePassbundleInfoList)
        if (bundle.position == data_BattlePassBundleInfo::Position::Pass) bundles.push_back(&bundle);
    return bundles;
}

void PassRewards::ShowRewardItem(std::string_view passAlias, RewardList rewards) {
    PopupRewardItem::Show({.strTitle = Localisation::Translate(passAlias) + Localisation::Translate("Popup/str_Reward"),
                           .rewardList = std::move(rewards)});
}
