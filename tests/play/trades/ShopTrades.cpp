#include <set>

#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"

// What the shop sells, and the passes.

using Product = data_ShopProductInfo;

namespace {

// What a product without a currency brings, and its price.
Reckoning ForGood(const std::string& productId) {
    return [=](int) {
        Goods goods = Bought(productId)(1).sure;
        goods["bought for good"] = 1;
        return goods;
    };
}

std::string Purchase(const Product& product) {
    const std::string press = "press " + product.productId + "/ButtonBuy; ";
    if (product.priceType == ItemType::RM)
        return press + "press acceptButton; see Notice/str_SingleBuyItem; wait 1; back";
    const bool isBulk = product.salesMethod == Product::SalesMethod::Bulk;
    return press + (isBulk ? "press ButtonAccept; wait 1.5" : "press acceptButton; wait 1.5; back; wait 0.5");
}

std::string ShopTab(const Product& product) {
    return "press BigSale; press Tab" + std::string(NameOf(product.category));
}

// Some deals are for those who have not come so far, and some steps need the one before.
std::string WhatComesFirst(const Product& product) {
    if (product.stageLimite > 0) return Format("console SetStageClear {0}", product.stageLimite - 1);
    std::string steps;
    for (const Product* step = &product; !step->conditionId.empty();) {
        step = BuiltTables().shopProductInfoList.Find(step->conditionId);
        steps = "; " + Purchase(*step) + steps;
    }
    return steps.empty() ? "" : ShopTab(product) + steps;
}

Trade OfShelf(const Product& product) {
    const std::string& id = product.productId;
    Trade trade{.name = "buy " + id,
                .first = WhatComesFirst(product),
                .way = ShopTab(product) + "; scroll to " + id + "/ButtonBuy",
                .one = Purchase(product),
                .moves = product.category == Product::Category::Buff ? ForGood(id) : Bought(id)};
    if (product.salesMethod == Product::SalesMethod::Bulk)
        trade.several = "press " + id + "/ButtonBuy; repeat 2 press plus; press ButtonAccept; wait 1.5";
    if (product.priceType != ItemType::RM) trade.uses = {"PurchaseProduct_Item"};
    const data_ItemType* price = BuiltTables().itemTypeList.Find(product.priceType);
    if (price && price->category == data_ItemType::Category::Wallet)
        trade.way = Format("console AddWalletMoney {0} {1}; wait 1; ", price->vcKey, 5 * product.price) + trade.way;

    constexpr int kFew = 4;
    const int limit = product.limitQuantity;
    if (limit == 0 || limit > kFew) return trade;
    trade.isOnce = true;  // of what is sold so rarely, all is bought at once, and there is no more
    for (int i = 1; i < limit; ++i) trade.one += "; " + Purchase(product);
    if (limit > 1) trade.moves = [=](int) { return Bought(id)(limit); };
    return trade;
}

// A row for each product that the table puts on these shelves. One of each is cut short, too.
Trades Shelves() {
    using enum Product::Category;
    Trades trades;
    std::set<Product::Category> cut;
    for (const Product& product : BuiltTables().shopProductInfoList) {
        static const std::set kShelves{Diamond, Item, Cube, LimitedPackage, Buff, BigDeal, WorldBoss, EventShop};
        if (!product.isShow || !kShelves.contains(product.category) || product.rewardType == ItemType::None) continue;
        Trade trade = OfShelf(product);
        const bool isPlain = trade.first.empty() && (product.limitQuantity == 1 || !trade.isOnce);
        trade.isVariant = !isPlain || !cut.insert(product.category).second;
        trades.push_back(std::move(trade));
    }
    return trades;
}

int Measure(const std::string& bundle) {
    const ZO_MainStoryPlayData& progress = ZO_PlayerData::gamePlayData;
    if (bundle == "bd_bp_01") return progress.clearStageId;
    if (bundle == "bd_bp_02") return progress.psCount;
    return bundle == "bd_bp_03" ? progress.GetTeamLevel() : progress.adventureData.adventureId;
}

// All tiers of a pass, the gold ones, too.
Trades WholePasses() {
    Trades trades;
    for (const data_BattlePassBundleInfo& row : BuiltTables().battlePassbundleInfoList) {
        const std::string bundle = row.bundleId, way = "press battlePass; press " + bundle;
        const std::string stones = bundle == "bd_bp_02" ? "console AddpsCount 1000; " : "";
        trades.push_back({.name = "claim all of " + bundle,
                          .first = stones + way + "; press ButtonGoldPass; press acceptButton; wait 2; back",
                          .way = way,
                          .one = "press ButtonReceiveAll; expect PopupRewardItem; wait 1",
                          .isOnce = true,
                          .isVariant = !trades.empty(),
                          .moves = [=](int) {
                              Goods goods;
                              for (const data_BattlePassInfo& tier : *data_BattlePassInfo::Find(bundle)) {
                                  if (tier.condition > Measure(bundle)) continue;
                                  Add(goods, tier.rewardFree, tier.rewardFreeAmount);
                                  Add(goods, tier.rewardGold, tier.rewardGoldAmount);
                              }
                              return goods;
                          }});
    }
    return trades;
}

// What stones for legends bring: 1000 to 5000 of each crystal and three times as much powder; or 100 to 500 of one kind
// of stone and 50 to 150 souls.
Reckoning Crystals(const char* productId) {
    return [=](int n) {
        Goods goods = Bought(productId)(n).sure;
        for (const char* crystal : {"MonsterMagicCrystal", "MonsterTeardropCrystal", "MonsterTreeCrystal"})
            goods[crystal] = Amount(1000 * n, 5000 * n);
        goods["MonsterMagicPowder"] = Amount(3000 * n, 15000 * n);
        return goods;
    };
}
Reckoning Stones(const char* productId) {
    return [=](int n) {
        Goods goods = Bought(productId)(n).sure;
        for (const char* stone :
             {"MonsterFireStone", "MonsterDarkStone", "MonsterIceStone", "MonsterMysteryStone", "MonsterLifeStone"})
            goods[stone] = Amount(0, 500 * n);
        goods["MonsterSoulStone"] = Amount(50 * n, 150 * n);
        return goods;
    };
}

}  // namespace

Trades ShopTrades() {
    Trades trades = {
        {.name = "buy a skill book for boss coins",
         .uses = {"UpdateWT"},
         .way = "press BigSale; press TabWorldBoss",
         .one = "press item_world_03/ButtonBuy; press acceptButton; wait 2; back; wait 0.5",
         .moves =
             [](int n) {
                 // The first one brings its skill.
                 const bool isFirst = ZO_PlayerData::battleData.worldBossData.wb_SkillData.empty();
                 return Goods{{"WorldBossCoin", -data_PriceInfo::Find(PriceCurve::WorldBossSkill)->basePrice * n},
                              {"boss skill books", n},
                              {"boss skills", isFirst}};
             }},
        {.name = "buy crystals for runes once a day",
         .uses = {"PurchaseProduct_Item"},
         .way = "press BigSale; press TabRunePiece",
         .one = "press item_rune_01/ButtonBuy; press acceptButton; expect PopupRewardItem; wait 1; back",
         .isOnce = true,
         .moves = Crystals("item_rune_01")},
        {.name = "buy crystals for runes with pieces of the wallet",
         .way = "console ResetMoney RUP; console AddMoney RUP 3; console AddWalletMoney RUPW 9; wait 1; press BigSale;"
                "press TabRunePiece",
         .one = "press item_rune_01/ButtonBuy; press acceptButton; expect PopupRewardItem; wait 1; back",
         .isOnce = true,
         .moves = Crystals("item_rune_01")},
        {.name = "buy stones for runes once a day",
         .uses = {"PurchaseProduct_Item"},
         .way = "press BigSale; press TabRunePiece",
         .one = "press item_rune_02/ButtonBuy; press acceptButton; expect PopupRewardItem; wait 1; back",
         .isOnce = true,
         .isVariant = true,
         .moves = Stones("item_rune_02")},
        {.name = "buy crystals for runes",
         .way = "press BigSale; press TabRunePiece",
         .one = "press item_rune_03/ButtonBuy; press ButtonAccept; expect PopupRewardItem; wait 1",
         .several = "press item_rune_03/ButtonBuy; repeat 2 press plus; press ButtonAccept; expect PopupRewardItem;"
                    "wait 1",
         .isVariant = true,
         .moves = Crystals("item_rune_03")},
        {.name = "buy stones for runes",
         .way = "press BigSale; press TabRunePiece",
         .one = "press item_rune_04/ButtonBuy; press ButtonAccept; expect PopupRewardItem; wait 1",
         .several = "press item_rune_04/ButtonBuy; repeat 2 press plus; press ButtonAccept; expect PopupRewardItem;"
                    "wait 1",
         .moves = Stones("item_rune_04")},
        {.name = "buy a look",
         .uses = {"PurchaseProduct_Item"},
         .way = "press MenuHunter; press Menu_Hunter; press TabLooks",
         .one = "press ButtonBuy[3]; press acceptButton; see Notice/str_SingleBuyItem; wait 1",
         .isOnce = true,
         .moves = ForGood("bd_skin_03")},
        {.name = "buy a look in the event shop",
         .uses = {"PurchaseProduct_Item"},
         .way = "press EventDay",
         .one = "press bd_skin_04/ButtonBuy; press acceptButton; see Notice/str_SingleBuyItem; wait 1",
         .isOnce = true,
         .moves = ForGood("bd_skin_04")},
        {.name = "buy a look for money",
         .way = "press EventDay",
         .one = "press bd_skin_01/ButtonBuy; press acceptButton; see Notice/str_SingleBuyItem; wait 1",
         .isOnce = true,
         .moves = ForGood("bd_skin_01")},
        {.name = "claim from the battle pass",
         .way = "press battlePass",
         .one = "press tier1/free; expect PopupRewardItem; wait 1",
         .isOnce = true,
         .moves =
             [](int) {
                 Goods goods;
                 const data_BattlePassInfo& tier = *data_BattlePassInfo::Find("bd_bp_01", 0);
                 Add(goods, tier.rewardFree, tier.rewardFreeAmount);
                 return goods;
             }},
        {.name = "buy the gold pass",
         .way = "press battlePass",
         .one = "press ButtonGoldPass; press acceptButton; see Notice/str_SingleBuyItem; wait 1",
         .isOnce = true,
         .moves = ForGood("bd_bp_01")},
    };
    std::ranges::move(Shelves(), std::back_inserter(trades));
    std::ranges::move(WholePasses(), std::back_inserter(trades));
    return trades;
}
