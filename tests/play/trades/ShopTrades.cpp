#include "Reckoning.h"
#include "backend/ZO_PlayerData.h"

// What the shop sells, and the passes.

static Reckoning Pass(const char* bundle, bool isAll) {
    return [=](int) {
        Goods goods;
        for (const data_BattlePassInfo& tier : *data_BattlePassInfo::Find(bundle))
            if (tier.index == 0 || (isAll && tier.condition <= ZO_PlayerData::gamePlayData.clearStageId))
                Add(goods, tier.rewardFree, tier.rewardFreeAmount);
        return goods;
    };
}

static Reckoning Look(const char* productId) {
    return [=](int) {
        Goods goods = Bought(productId)(1).sure;
        goods["bought for good"] = 1;
        return goods;
    };
}

Trades ShopTrades() {
    return {
        {.name = "buy diamonds",
         .way = "press BigSale; press TabDiamond",
         .one = "press bd_dia_0002/ButtonBuy; press acceptButton; see Notice/str_SingleBuyItem; wait 1",
         .isOnce = true,
         .moves = Bought("bd_dia_0002")},
        {.name = "buy tickets",
         .uses = {"PurchaseProduct_Item"},
         .way = "press BigSale; press TabItem",
         .one = "press item_item_01/ButtonBuy; press acceptButton; wait 1.5; back; wait 0.5",
         .moves = Bought("item_item_01")},
        {.name = "buy supplies by the dozen",
         .uses = {"PurchaseProduct_Item"},
         .way = "press BigSale; press TabItem",
         .one = "press item_item_02/ButtonBuy; press ButtonAccept; wait 1.5",
         .several = "press item_item_02/ButtonBuy; repeat 2 press plus; press ButtonAccept; wait 1.5",
         .moves = Bought("item_item_02")},
        {.name = "buy a cube",
         .uses = {"PurchaseProduct_Item"},
         .way = "console AddWalletMoney SP 100; wait 1; press BigSale; press TabCube",
         .one = "press item_cube_01/ButtonBuy; press acceptButton; wait 1.5; back; wait 0.5",
         .moves = Bought("item_cube_01")},
        {.name = "buy a package",
         .way = "press BigSale; press TabLimitedPackage",
         .one = "press bd_pack_01/ButtonBuy; press acceptButton; see Notice/str_SingleBuyItem; wait 1",
         .isOnce = true,
         .moves = Bought("bd_pack_01")},
        {.name = "buy an endless blessing",
         .way = "press BigSale; press TabBuff",
         .one = "press bd_step_00/ButtonBuy; press acceptButton; see Notice/str_SingleBuyItem; wait 1",
         .isOnce = true,
         .moves = Each({{"bought for good", 1}})},
        {.name = "buy a skill book for boss coins",
         .uses = {"UpdateWT"},
         .way = "press BigSale; press TabWorldBoss",
         .one = "press item_world_03/ButtonBuy; press acceptButton; wait 2; back; wait 0.5",
         .moves =
             [](int n) {
                 return Goods{{"WorldBossCoin", -data_PriceInfo::Find(PriceCurve::WorldBossSkill)->basePrice * n},
                              {"boss skill books", n}};
             }},
        {.name = "buy stones for runes",
         .way = "press BigSale; press TabRunePiece",
         .one = "press item_rune_04/ButtonBuy; press ButtonAccept; expect PopupRewardItem; wait 1; back; wait 0.5",
         .several = "press item_rune_04/ButtonBuy; repeat 2 press plus; press ButtonAccept; expect PopupRewardItem;"
                    "wait 1",
         .moves =
             [](int n) {
                 // Each stone brings 100 to 500 of one kind, and 50 to 150 souls.
                 Goods goods{{"MonsterSoulStone", Amount(50 * n, 150 * n)}};
                 for (const char* stone : {"Fire", "Dark", "Ice", "Mystery", "Life"})
                     goods["Monster" + std::string(stone) + "Stone"] = Amount(0, 500 * n);
                 Add(goods, ItemType::RunePiecePurple,
                     -data_ShopProductInfo::FindByProductId("item_rune_04")->price * n);
                 return goods;
             }},
        {.name = "buy a look",
         .uses = {"PurchaseProduct_Item"},
         .way = "press MenuHunter; press Menu_Hunter; press TabLooks",
         .one = "press ButtonBuy[3]; press acceptButton; see Notice/str_SingleBuyItem; wait 1",
         .isOnce = true,
         .moves = Look("bd_skin_03")},
        {.name = "buy a look in the event shop",
         .uses = {"PurchaseProduct_Item"},
         .way = "press EventDay",
         .one = "press bd_skin_04/ButtonBuy; press acceptButton; see Notice/str_SingleBuyItem; wait 1",
         .isOnce = true,
         .moves = Look("bd_skin_04")},
        {.name = "claim from the battle pass",
         .way = "press battlePass",
         .one = "press tier1/free; expect PopupRewardItem; wait 1",
         .isOnce = true,
         .moves = Pass("bd_bp_01", false)},
        {.name = "buy the gold pass",
         .way = "press battlePass",
         .one = "press ButtonGoldPass; press acceptButton; see Notice/str_SingleBuyItem; wait 1",
         .isOnce = true,
         .moves = Each({{"bought for good", 1}})},
        {.name = "claim all of the pass",
         .way = "press battlePass",
         .one = "press ButtonReceiveAll; expect PopupRewardItem; wait 1",
         .isOnce = true,
         .moves = Pass("bd_bp_01", true)},
    };
}
