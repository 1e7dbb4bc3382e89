#include "shop/store/ShopPurchase.h"

#include "arena/worldboss/ZO_BattleDataManager.h"
#include "backend/BackendLine.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/platform/Platform.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "gamedata/ServerClock.h"
#include "guidance/telemetry/ZO_PurchaseManager.h"
#include "records/tables/GameData.h"

static float RollFromTo(int least, int most) { return float(Platform::Get().random.Int(least, most + 1)); }

ShopOffer ShopPurchase::OfferOf(const Product& product) {
    return ShopOffer::Of(product, {ZO_PlayerData::GetLimitedGooldsData(), ZO_PlayerData::GetTimeSubscribe(),
                                   ZO_PlayerData::gamePlayData.clearStageId, ServerClock::Now()});
}

bool ShopPurchase::CanPay(const Product& product, int count) {
    return BackendLine::FreeToSpend(product.priceType) >= double(product.price) * count;
}

std::string ShopPurchase::QuestionFor(const Product& product) {
    return WithPrice(Localisation::Translate("Notice/str_BuyItemContents", Localisation::Translate(product.titleAlias)),
                     product.priceType, product.price);
}

std::string ShopPurchase::WithPrice(const std::string& question, ItemType money, double price) {
    const data_ItemType* currency = data_ItemType::Find(money);
    if (!currency) return question;
    return question + Wording::Aside(Wording::Pair(Localisation::Translate(currency->nameAlias), Number(price, "N0")));
}

bool ShopPurchase::IsWeeksStockWaiting() {
    constexpr int kMany = 10;  // each day brings some coins
    return std::ranges::any_of(Tables().shopProductInfoList, [&](const Product& product) {
        if (product.category != Product::Category::WorldBoss || product.limitedType != LimitedType::Week) return false;
        const ShopOffer offer = OfferOf(product);
        return offer.state == ShopOffer::State::Open &&
               CanPay(product, std::min(kMany, product.limitQuantity - offer.bought));
    });
}

bool ShopPurchase::Buy(const Product& product, int count, OnReceipt done) {
    const ShopOffer offer = OfferOf(product);
    const bool withinLimit = product.limitedType == LimitedType::No || offer.bought + count <= product.limitQuantity;
    if (count < 1 || count > kMostAtOnce || offer.state != ShopOffer::State::Open || !withinLimit) return false;
    if (product.priceType == ItemType::RM || !CanPay(product, count) || IsWaiting()) return false;
    if (!ZO_PlayerData::CheckLoginTracket()) return false;

    // The wait ends with the answer, or when the last call that could bring one is dropped.
    const auto waiting = std::make_shared<OnReceipt>(std::move(done));
    _waiting = waiting;
    const auto answer = [waiting](const Receipt& receipt) {
        _waiting.reset();
        (*waiting)(receipt);
    };
    if (IsSkillBook(product)) return DoPurchaseWorldBossSkill(answer);
    if (product.category == Product::Category::RunePiece) return DoPurchaseRunePiece(product, count, answer);
    ZO_CloudScript::PurchaseProduct_Item(product.iapId, count,
                                         [answer](const ZO_Result_Wallet* reply) { answer({reply != nullptr}); },
                                         {.price = PriceOf(product, count)});
    return true;
}

bool ShopPurchase::DoPurchaseWorldBossSkill(OnReceipt done) {
    const int skillId = ZO_BattleDataManager::GetNewWorldBossSkill();
    if (skillId == 0) return false;
    const double price = data_PriceInfo::Find(data_PriceInfo::Type::WorldBossSkill)->basePrice;
    if (!Purse::Spend(ItemType::WorldBossCoin, price)) return false;
    const auto answered = [=](bool paid) {
        if (paid) {
            ZO_GamePlay::battleDataManager.ShowInLobby(skillId);
            ZO_GamePlay::purchaseManager.AddSpecialItem(NameOf(ZO_PurchaseManager::SpecialItemType::WorldBossSkillBook),
                                                        skillId);
        }
        done({.bought = paid, .skillId = skillId});
    };
    ZO_CloudScript::UpdateWT(
        answered, {{.battleData = true}, [skillId] { ZO_BattleDataManager::DoPurchaseWorldBossSkill(skillId); }});
    return true;
}

bool ShopPurchase::DoPurchaseRunePiece(const Product& product, int count, OnReceipt done) {
    Money money{{product.priceType, -double(product.price) * count}};
    if (!Purse::Covers(money)) return false;
    const RewardList drawn = product.draw == Product::Draw::Enchant ? RandomEnchant(count) : RandomAdvent(count);
    for (const data_RewardInfo& reward : drawn) money[reward.rewardType] += reward.amount;
    const auto trade = [money] { Purse::Pay(money); };
    const auto answered = [=](bool success) { done({success, drawn}); };
    if (product.limitedType == LimitedType::No) {
        trade();  // and whatever becomes of the upload, it was bought
        ZO_PlayerData::Commit({.gamePlayData = true}, ZO_PlayerData::WalletChange::IsSentIfAny,
                              [answered](bool) { answered(true); });
        return true;
    }
    ZO_CloudScript::PurchaseProduct_Item(  // the server only counts the limit
        product.iapId, count, [answered](const ZO_Result_Wallet* reply) { answered(reply != nullptr); },
        {.sections = {.gamePlayData = true}, .add = trade, .price = PriceOf(product, count)});
    return true;
}

RewardList ShopPurchase::RandomEnchant(int count) {
    RewardList rewards;
    for (const ItemType type : {ItemType::MonsterMagicCrystal, ItemType::MonsterTeardropCrystal,
                                ItemType::MonsterTreeCrystal, ItemType::MonsterMagicPowder}) {
        double total = 0;
        for (int i = 0; i < count; ++i) total += RollFromTo(1000, 5000);
        rewards.push_back({type, 0, float(type == ItemType::MonsterMagicPowder ? 3 * total : total)});
    }
    return rewards;
}

RewardList ShopPurchase::RandomAdvent(int count) {
    RewardList rewards = {{ItemType::MonsterFireStone},    {ItemType::MonsterDarkStone}, {ItemType::MonsterIceStone},
                          {ItemType::MonsterMysteryStone}, {ItemType::MonsterLifeStone}, {ItemType::MonsterSoulStone}};
    for (int i = 0; i < count; ++i) {
        const int stone = Platform::Get().random.Int(0, int(rewards.size()) - 1);
        rewards[stone].amount += RollFromTo(100, 500);
        rewards.back().amount += RollFromTo(50, 150);
    }
    std::erase_if(rewards, [](const data_RewardInfo& reward) { return reward.amount == 0; });
    return rewards;
}
