/*
 * Lays out the prices of one more level for a U monster and turns them into a single offer for the
 * button. The offer names the first item that the player lacks, and the reasons for a refusal are
 * added after the loop.
 */
#include "monster/upgrades/MonsterEnchantU.h"

#include "foundation/utils/ZO_Utils.h"
#include "monster/upgrades/MonsterNotices.h"
#include "monster/upgrades/Zo_MonsterUpgradeManager.h"
#include "ui/widgets/Amounts.h"

void MonsterEnchantU::UpdateData(const data_MonsterInfo& monsterInfo, const ZO_MonsterData* monsterData) {
    const int level = monsterData ? monsterData->level : 0;
    const bool isHighest = level >= Zo_MonsterUpgradeManager::GetLevelCap(level);
    const auto costs = Zo_MonsterUpgradeManager::GetEnchantCosts(monsterInfo, level, 1);
    PriceButton::Offer offer;  // of the three prices, the first that is out of reach
    // The index is shared with the icon and text lists, which need as many parts as there are
    // costs.
    for (size_t i = 0; i < costs.size(); ++i) {
        const auto [item, price] = costs[i];
        const bool isOffered = monsterData && !isHighest && price < data_PriceInfo::kNotForSale;
        const bool isCovered = Staging::CanPay(item, price);
        // With enough stones but too little powder and crystals, the offer keeps the powder. If
        // all are covered it keeps its default item.
        if (!isCovered && offer.item == ItemType::None) offer = {item, price};
        _icons[i]->sprite = data_ItemType::Find(item)->res;
        _textPrices[i]->text = isOffered ? Amounts::Price(item, price) : "0";
        _textPrices[i]->other = isOffered && !isCovered;
        _textBalances[i]->text = ZO_Utils::WithSmallRest(ZO_Utils::ShortNotationHud(Staging::Balance(item)));
    }

    if (isHighest) {
        // Replaces the price found in the loop, so that at the cap the offer is not for sale.
        offer.price = data_PriceInfo::kNotForSale;
        offer.atHighest = MonsterNotices::Highest(data_MaxLevelInfo::Contetns::MonsterLevel, level);
    }
    if (!monsterData) offer.refusal = MonsterNotices::NotOwned(monsterInfo);
    _button->label->text = Localisation::Translate("Popup/str_Strength", 1);
    _button->Set(std::move(offer));
}

void MonsterEnchantU::OnClickEnchant() {
    if (_onEnchantCallback) _onEnchantCallback();
}
