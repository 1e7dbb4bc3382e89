/*
 * Plays the shop by scripted taps and compares balances, notices and stored data with the product
 * tables. A test opens a tab by a gameplay event, taps a product, answers the dialogs, waits and
 * then compares, because purchases are answered over simulated time. Tests about lost answers
 * change the shared network settings while a dialog is open and put them back later. Some tests
 * pass the shop by and ask the store, the purchase code or the purchase books directly.
 */
#include <gmock/gmock.h>

#include "Customer.h"
#include "RestFight.h"
#include "backend/Staging.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_PurchaseManager.h"
#include "hunter/runes/Zo_RuneUpgradeManager.h"
#include "records/tables/GameData.h"
#include "shop/store/CashPurchase.h"
#include "shop/store/PopupBulkPurchase.h"
#include "shop/store/ShopProductList.h"

namespace {

using ShopTab = data_ShopProductInfo::Category;

struct Shopper : Customer {
    void Open(ShopTab tab) {
        CanvasController::RaiseGameplayEvent(GameplayEventType::OpenPopupShop, int(tab));
        Do("expect PopupShop; wait 0.5");
    }
    // The product id is also the name of its entry in the list, as in bd_dia_0001/ButtonBuy.
    void Tap(const std::string& id) { Do("scroll to " + id + "/ButtonBuy; press " + id + "/ButtonBuy"); }
    // Two dialogs in a row share the name acceptButton. Looking for the text of each before
    // pressing keeps both presses from landing on the first.
    void BuyForCash(const std::string& id) {
        Tap(id);
        Do("see Shop/str_NoRealMoney; press acceptButton; see Notice/str_SingleBuyItem; press acceptButton; wait 0.5");
    }
    // What the store itself says, without the shop's own checks.
    bool StoreSells(const std::string& id) {
        // Stays false when no answer comes, so a refusal and silence count alike. The callback
        // writes to this local, so the answer has to arrive while the script below is running.
        bool bought = false;
        CashPurchase::Buy(Product(id), [&](bool is) { bought = is; });
        Do("press acceptButton; wait 2; press acceptButton; wait 0.5");
        return bought;
    }
    // A fingerprint for goods without a countable reward type: the battle data as JSON with the
    // sum of two balances behind it, so 3 and 4 append 7. It is meant for comparing before and
    // after.
    static std::string DrawnGoods() {
        return ToJson(ZO_PlayerData::battleData) +
               Number(ZO_PlayerData::GetMoney("SoulStone") + ZO_PlayerData::GetMoney("MagicPowder"));
    }
    static const data_ShopProductInfo& Product(const std::string& id) {
        return *data_ShopProductInfo::FindByProductId(id);
    }
};

}  // namespace

TEST_F(Shopper, EveryProductOfEveryTabCanBeBought) {
    for (const char* code : {"DA", "SP", "GP", "WC"}) Give(code, 10000);
    Do("console AddMoney RUP 1000");
    // An EventOnePlusOne entry would make first diamond packs count as doubled, and the exact
    // amounts checked below would no longer match.
    ZO_GameData::clientEventDataList.clear();
    Open(ShopTab::None);
    for (const data_ShopInfo& tab : Tables().shopInfoList) {
        Do("press Tab" + std::string(NameOf(tab.category)));
        for (const data_ShopProductInfo* product : ShopProductList::ShopProductDataSort(tab.category)) {
            SCOPED_TRACE(product->productId);
            if (product->productId == "bd_buff_02") continue;  // not beside bd_buff_01
            RestFight();
            const double money = Purse::Owned(product->priceType), goods = Purse::Owned(product->rewardType);
            const std::string drawn = DrawnGoods();
            Do("scroll start shopProductList");
            if (product->priceType == ItemType::RM) {
                BuyForCash(product->productId);
            } else {
                Tap(product->productId);
                Do(product->salesMethod == data_ShopProductInfo::SalesMethod::Bulk ? "press ButtonAccept"
                                                                                   : "press acceptButton");
                Do("wait 2; inspect; back; wait 0.5");
                EXPECT_EQ(Purse::Owned(product->priceType), money - product->price);
            }
            // Three kinds of proof: a blessing is checked by its purchase count, a product with a
            // reward type by its exact amount, and a pack without one by some change in the drawn
            // goods.
            if (product->category == ShopTab::Buff)
                EXPECT_EQ(ShopPurchase::OfferOf(*product).bought, 1);
            else if (product->rewardType != ItemType::None)
                EXPECT_EQ(Purse::Owned(product->rewardType), goods + product->amount);
            else
                EXPECT_NE(drawn, DrawnGoods());
        }
    }
    for (const int buff : {5, 6, 7, 8, 11}) EXPECT_TRUE(ZO_PlayerData::hunterData.buffData.IsBuff(buff)) << buff;
}

TEST_F(Shopper, WhatIsOfNoUseYetNamesItsStage) {
    const std::map<ItemType, GameplayEventType> uses = {
        {ItemType::PvpTicket, GameplayEventType::OpenPvp},
        {ItemType::AdventureTicket, GameplayEventType::OpenAdventure},
        {ItemType::TribeTowerTicket, GameplayEventType::OpenTribeTower},
        {ItemType::PetDragonCandy, GameplayEventType::OpenPetDragon},
        {ItemType::PetDragonGachaTicket, GameplayEventType::OpenPetDragon}};
    std::map<std::string, GameplayEventType> subtitles = {
        {"Shop/str_Sub_Advent", GameplayEventType::OpenMonsterAdvent},
        {"Shop/str_Sub_LegendLevels", GameplayEventType::OpenMonsterAdvent},
        {"Shop/str_Sub_SkillBook", GameplayEventType::OpenWorldBoss}};
    for (const data_ShopProductInfo* product : ShopProductList::ShopProductDataSort(ShopTab::Item))
        if (const auto use = uses.find(product->rewardType); use != uses.end())
            subtitles[product->subTitleAlias] = use->second;
    // Five uses and three fixed aliases must give eight keys. A use without a product, or two uses
    // sharing an alias, would make the map smaller.
    EXPECT_EQ(subtitles.size(), uses.size() + 3);

    for (const data_LanguageCodeInfo& language : Tables().languageCodeInfoList) {
        ASSERT_TRUE(Localisation::SetLanguage(language.name));
        for (const auto& [alias, menu] : subtitles) {
            // The condition counts stages while the name is looked up one lower, so a condition of
            // 31 asks for StageName(30).
            const int stages = data_BottomHudItemInfo::FindByPlayEventType(menu)->condition;
            EXPECT_THAT(Localisation::Translate(alias), testing::HasSubstr(ZO_GamePlay::StageName(stages - 1)));
        }
    }
    Localisation::SetLanguage("English");
}

TEST_F(Shopper, NothingSlidesUnderTheFingerThatBuysSomethingUp) {
    Give("DA", 10000);
    Open(ShopTab::Item);
    // Uses up the limit of item_item_01 by pressing the same position again and again, which works
    // only while the list keeps its order.
    for (int i = 0; i < Product("item_item_01").limitQuantity; ++i)
        Do("press ButtonBuy[1]; press acceptButton; see Notice/str_SingleBuyItem; press acceptButton; wait 1");
    // One press more meets the same product, now sold out: a notice must come, not a question
    // about whatever moved up.
    Do("press ButtonBuy[1]; see Notice/str_NotBuyLimitQuantity; absent PopupToast; wait 2");
    Do("press TabDiamond; press TabItem; see Shop/str_Title_item_item_04; press ButtonBuy[1]; expect PopupToast");
}

TEST_F(Shopper, CancellingShowsNothingAndBlocksNothing) {
    const double diamonds = Money("DA");
    Open(ShopTab::Diamond);
    Tap("bd_dia_0001");
    Do("press denyButton; wait 2; absent PopupToast");
    Tap("bd_dia_0001");
    Do("expect PopupToast; wait 0.5; back; wait 2; absent PopupToast");
    EXPECT_EQ(Money("DA"), diamonds);
    BuyForCash("bd_dia_0001");
    Do("wait 2; absent PopupToast");
    EXPECT_GT(Money("DA"), diamonds);
}

TEST_F(Shopper, IsAskedAgainWhenTheSceneEndsBeforeTheQuestionOpens) {
    // The change is requested and one frame run first, so that the store asks its question while
    // the old scene is about to go.
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0);
    game.Frame();
    EXPECT_TRUE(StoreSells("bd_dia_0001"));
}

TEST_F(Shopper, ReadsWhatABlessingGivesBeforePayingForIt) {
    Open(ShopTab::Buff);
    Do("see ×1.02; scroll end shopProductList; see ×2; see ×3");
}

TEST_F(Shopper, ReadsWhereverAPriceIsInDollarsThatNoRealMoneyIsTaken) {
    Do("console SetStageClear 150");
    for (const char* page : {"press BigSale", "press EventDay", "press battlePass; press tier1/gold",
                             "press attendPass; press tier1/gold"})
        Do(std::string(page) + "; see real money; wait 3; back; wait 1");
}

TEST_F(Shopper, NeitherShopNorStoreSellsWhatIsNotOnOffer) {
    Do("console SetStageClear 300; wait 1");
    Open(ShopTab::Buff);
    Tap("bd_step_02");
    Do("wait 0.5; absent PopupToast; wait 2");
    EXPECT_FALSE(StoreSells("bd_step_02"));
    EXPECT_TRUE(StoreSells("bd_step_01"));
    // Buying bd_step_01 settles two others: bd_step_00 is refused and bd_step_02, refused a moment
    // ago, is sold. In the same way bd_buff_02 shuts out bd_buff_01.
    EXPECT_FALSE(StoreSells("bd_step_00")) << "the same blessing";
    EXPECT_TRUE(StoreSells("bd_step_02"));
    EXPECT_TRUE(StoreSells("bd_buff_02"));
    EXPECT_FALSE(StoreSells("bd_buff_01"));
    EXPECT_FALSE(StoreSells("bd_big_01"));
    EXPECT_TRUE(StoreSells("bd_start_01"));
    const auto deals = ShopProductList::ShopProductDataSort(ShopTab::BigDeal);
    // What can no longer be had goes to the end of the list: the deal just bought comes last, and
    // bd_big_01, refused at this progress, right before it.
    EXPECT_EQ(deals.back()->productId, "bd_start_01");
    EXPECT_EQ(deals.rbegin()[1]->productId, "bd_big_01");
}

TEST_F(Shopper, ADealIsHadThoughTheTeamWinsItsLastStageBehindTheSheet) {
    Do("console SetStageClear 200; wait 1");
    Open(ShopTab::BigDeal);
    Tap("bd_big_01");
    // Progress goes from 200 to 203 while the question is open. The offer has to be honoured as it
    // stood at the tap.
    Do("wait 1; console SetStageClear 203; wait 2; press acceptButton; see Notice/str_SingleBuyItem");
}

TEST_F(Shopper, OnlyFirstPacksOfDiamondsAreAnnouncedAsDoubled) {
    ZO_GameData::clientEventDataList.push_back(
        {{.eventType = "EventOnePlusOne"}, data_EventInfo::FindByEventType("EventOnePlusOne")});
    EXPECT_TRUE(CashPurchase::IsDoubled(Product("bd_dia_0002")));
    for (const char* id : {"bd_dia_0006", "bd_big_03", "bd_bp_01"}) EXPECT_FALSE(CashPurchase::IsDoubled(Product(id)));
}

TEST_F(Shopper, LostAnswersNeitherLoseNorDoubleAPurchase) {
    Give("DA", 1000);
    Open(ShopTab::LimitedPackage);
    const double coins = Money("GC"), diamonds = Money("DA");
    Tap("bd_pack_03");  // may be bought twice
    // Set after the tap, so the question is already open and it is the purchase itself that gets
    // no answer. Meanwhile no toast may claim success or failure.
    Network().loss = 1;
    Do("press acceptButton; wait 120; absent PopupToast");
    Network() = {.delay = 6};
    Do("within 30 see Notice/str_SingleBuyItem; press acceptButton; wait 30");
    // Exactly one pack: as two are allowed, the purchase limit would not hide a second delivery.
    EXPECT_EQ(Money("GC"), coins + Product("bd_pack_03").amount);

    Do("press TabItem");
    Tap("item_item_02");
    Do("press plus");
    Network().loss = 1;
    Do("press ButtonAccept; wait 15");
    EXPECT_FALSE(CanvasController::IsCovered());
    Network().loss = 0;
    Do("within 60 see Notice/str_PluralBuyItem");
    EXPECT_EQ(Money("GC"), coins + Product("bd_pack_03").amount + 2000);
    EXPECT_EQ(Money("DA"), diamonds - 2 * Product("item_item_02").price);
}

TEST_F(Shopper, PaidGoodsArriveThoughTheFirstLookIntoTheWalletIsLost) {
    Open(ShopTab::LimitedPackage);
    const double coins = Money("GC");
    // The listener runs when the store reports its outcome, so what gets lost is the talk with the
    // server that follows the payment.
    Services::Get().store->AddListener([](StoreService::Outcome, const std::string&) { Network().loss = 1; });
    BuyForCash("bd_pack_03");
    Do("wait 15");
    Network().loss = 0;
    Do("wait 30");
    EXPECT_EQ(Money("GC"), coins + Product("bd_pack_03").amount);
}

TEST_F(Shopper, PaidGoodsArriveThoughTheServiceHasJustClosed) {
    Open(ShopTab::LimitedPackage);
    const double coins = Money("GC");
    Services::Get().store->AddListener([this](StoreService::Outcome, const std::string&) { game.CloseServices(true); });
    BuyForCash("bd_pack_03");
    Do("wait 15");
    game.CloseServices(false);
    Do("maybe press acceptButton; wait 60");
    EXPECT_EQ(Money("GC"), coins + Product("bd_pack_03").amount);
}

TEST_F(Shopper, TheCountIsWhatMoneyLimitAndServerAllow) {
    const int coins = int(Product("item_item_02").price), tickets = int(Product("item_item_01").price);
    // With a price of 50, 49 diamonds buy none and 199 buy 3. Money for 8 tickets still gives 5
    // and nine million gives 10,000, so there the other bounds decide.
    struct {
        const char* id;
        int diamonds, accepted;
    } cases[] = {{"item_item_02", coins - 1, 0},
                 {"item_item_02", 4 * coins - 1, 3},
                 {"item_item_01", 8 * tickets, 5},
                 {"item_item_02", 9'000'000, 10'000}};
    for (const auto& c : cases) {
        // Gives the difference, which may be negative, so the balance is exactly that of the case.
        Give("DA", c.diamonds - int(Money("DA")));
        int accepted = 0, denied = 0;
        PopupBulkPurchase::Open({.productInfo = &Product(c.id),
                                 .valueType = CountDialog::ValueType::Max,
                                 .onShopProductAcceptAction = [&](const auto&, int count) { accepted = count; },
                                 .onDenyAction = [&] { ++denied; }});
        // With nothing affordable the accept button does not finish the dialog, and closing it
        // must report one denial. In the other cases it is gone already, hence the maybe.
        Do("press ButtonAccept; wait 2; maybe press PopupBulkPurchase/close; wait 0.5");
        EXPECT_EQ(accepted, c.accepted);
        EXPECT_EQ(denied, c.accepted == 0);
    }
}

TEST_F(Shopper, RunePacksStayWithinTheirBoundsAndAreNotGivenUnpaid) {
    // The amounts are drawn at random, so the bounds are tried 200 times. EXPECT_NEAR takes centre
    // and distance: 3000 and 2000 allow 1000 to 5000.
    for (int i = 0; i < 200; ++i) {
        const auto enchant = ShopPurchase::RandomEnchant(1), advent = ShopPurchase::RandomAdvent(1);
        ASSERT_EQ(enchant.size(), 4u);
        ASSERT_EQ(advent.size(), 2u);
        EXPECT_NEAR(enchant[0].amount, 3000, 2000);
        EXPECT_NEAR(enchant[3].amount, 9000, 6000);
        EXPECT_NEAR(advent[0].amount, 300, 200);
        EXPECT_NEAR(advent[1].amount, 100, 50);
    }
    // One piece short: a pack costs 20, so two need 40. Buy must refuse at once and hand out no
    // powder.
    Do("console AddMoney RUP 39");
    EXPECT_FALSE(ShopPurchase::Buy(Product("item_rune_03"), 2, [](const auto&) {}));
    EXPECT_EQ(ZO_PlayerData::GetMoney("MagicPowder"), 0);
}

TEST_F(Shopper, WhoBuysARunePackWithoutALineIsToldThatItIsThere) {
    Do("console AddMoney RUP 40");
    Open(ShopTab::RunePiece);
    Tap("item_rune_03");
    Do("network off; press ButtonAccept; expect PopupRewardItem; network good");
    EXPECT_EQ(Purse::Owned(ItemType::RunePiecePurple), 20);
    EXPECT_GT(Purse::Owned(ItemType::MonsterMagicPowder), 0);
}

TEST_F(Shopper, ASkillBookIsPaidAndGivenHoweverLateTheAnswerComes) {
    Give("WC", 150);
    Open(ShopTab::WorldBoss);
    Tap("item_world_03");
    Network().loss = 1;
    Do("press acceptButton; wait 60; absent PopupNewArtifact");
    Network().loss = 0;
    Do("within 60 expect PopupNewArtifact; press PopupNewArtifact/button; wait 1");
    const auto books = [] {
        int books = 0;
        for (const ZO_WorldBossSkillData& skill : ZO_PlayerData::battleData.worldBossData.wb_SkillData)
            books += skill.parts;
        return books;
    };
    EXPECT_EQ(Money("WC"), 50);
    const int owned = books();
    EXPECT_GT(owned, 0);
    Restart();
    EXPECT_EQ(Money("WC"), 50);
    EXPECT_EQ(books(), owned);
}

TEST_F(Shopper, NoPageSpendsWhatAPackWithoutAnAnswerWillTake) {
    const double price = Product("item_rune_01").price;
    // Owns five pieces more than the pack costs. With a price of 20 that is 25: the pending pack
    // holds 20, so decomposing 20 is refused, 5 goes through, and the late answer takes the rest
    // to 0.
    Do(Format("console AddMoney RUP {0}", price + 5));
    Open(ShopTab::RunePiece);
    Tap("item_rune_01");
    Network().loss = 1;
    Do("press acceptButton; wait 60; back; wait 1");

    Zo_RuneUpgradeManager& runes = ZO_GamePlay::runeUpgradeManager;
    runes.Init();
    EXPECT_FALSE(runes.DoDecomposition({{ItemType::RunePiecePurple, price}}));
    EXPECT_TRUE(runes.DoDecomposition({{ItemType::RunePiecePurple, 5}}));
    EXPECT_TRUE(ZO_PlayerData::UpgradeRune(runes.jobInfo).applied);

    Network().loss = 0;
    Do("wait 60");
    EXPECT_EQ(Purse::Owned(ItemType::RunePiecePurple), 0);
    EXPECT_GT(Purse::Owned(ItemType::MonsterMagicPowder), 0);
}

TEST_F(Shopper, TheBooksHoldOneVisit) {
    const int price = int(Product("item_item_01").price);
    Give("DA", 30 + 2 * price - int(Money("DA")));
    Open(ShopTab::Item);
    for (int i = 0; i < 2; ++i) {
        Tap("item_item_01");
        Do("press acceptButton; see Notice/str_SingleBuyItem; press acceptButton");
    }
    Do("press back; wait 0.5");
    const ZO_PurchaseManager::JobInfo& books = ZO_GamePlay::purchaseManager.jobInfo;
    // The text contains a bracket followed by a quote, which would end a plain raw string, hence
    // the delimiter x. Purchases are listed singly, the limited goods summed.
    EXPECT_EQ(ToJson(books.productIdList), R"x(["item_item_01(1)","item_item_01(1)"])x");
    EXPECT_EQ(ToJson(books.addLimitedGoods), R"([{"productId":"item_item_01","buyCount":2}])");
    // The balance after the visit with the change behind it: at a price of 50 this reads DA :
    // 30(-100).
    EXPECT_EQ(books.addVc.at(0), Format("DA : 30(-{0})", 2 * price));
}

TEST_F(Shopper, TheBooksTakeGiftsAndCanBeginTheirBalanceAnew) {
    ZO_PurchaseManager& books = ZO_GamePlay::purchaseManager;
    books.Init();
    Give("DA", 50);
    // The diamonds are given before the balance is noted, so CalcWallet finds no difference and
    // addVc stays empty.
    books.SetBeforeWallet();
    books.AddRewardItem({"gift_1", "gift_2"});
    books.jobInfo.AddShop({.id = "COUPON"});
    books.jobInfo.CalcWallet();
    EXPECT_EQ(ToJson(books.jobInfo.productIdList), R"(["gift_1","gift_2"])");
    EXPECT_TRUE(books.jobInfo.addVc.empty());
    books.Init();
    EXPECT_TRUE(books.jobInfo.jobItemList_shop.empty());
}
