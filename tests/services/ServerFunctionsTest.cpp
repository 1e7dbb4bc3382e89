/*
 * Calls the service's functions by name with JSON arguments, as a logged-in game would, and checks
 * the wallet, limits, mails, artifacts and store purchases that follow. Two clocks are at work:
 * now is the services' UTC time and moves when a test changes it, while Pass advances the device's
 * own seconds, in which answers arrive. Prices, limits and events come from the tables and JSON
 * files that ServiceTest sets up, so changing a row there changes the numbers expected here.
 */
#include <fstream>

#include "ServiceFixture.h"
#include "records/saved/ZO_HunterData.h"
#include "records/saved/ZO_MailBox.h"

class ServerFunctions : public ServiceTest {
protected:
    // The base class is built first, so tables and title data exist before NewDevice opens the
    // services, and the member device exists before this body logs in.
    ServerFunctions() { device.Play("me"); }

    // The amount is a change, not a new balance. Pay makes a refused change fail the test instead
    // of passing unnoticed.
    void Earn(const std::string& code, int amount) {
        device.Pay("UpdateWT", R"({"LocalWallet":{"vC":{")" + code + "\":" + std::to_string(amount) + "}}}");
    }
    double Money(const char* code) { return device.Wallet().GetWalletMoney(code); }
    std::string Refusal(const std::string& function, const std::string& arguments) {
        return RefusalOf(device.Call(function, arguments));
    }

    Device device = NewDevice("a");
};

TEST_F(ServerFunctions, TheWalletTakesChangesButNeverGoesBelowNothing) {
    // The rows share one wallet, so each builds on those before: 100 - 30 = 70, and -71 would then
    // leave -1, so it changes nothing. From there on 70 DA and 20 GC must stay.
    struct {
        const char* change;
        double diamonds;
    } cases[] = {
        {R"({"DA":100,"GC":20})", 100},
        {R"({"DA":-30})", 70},
        {R"({"DA":-71})", 70},
        {R"({"DA":5,"GC":-21})", 70},  // all or nothing
        {R"({"GD":5})", 70},           // gold is not a wallet's
        {R"({"DA":0.5})", 70},
        {R"({"DA":1e300})", 70},
        {R"({"DA":null})", 70},
        {"{}", 70},
    };
    for (const auto& c : cases) {
        device.Call("UpdateWT", std::string(R"({"LocalWallet":{"vC":)") + c.change + R"(,"sP":["bd_step_00"]}})");
        EXPECT_EQ(Money("DA"), c.diamonds) << c.change;
        EXPECT_EQ(Money("GC"), 20) << c.change;
    }
    EXPECT_TRUE(device.Wallet().sP.empty());  // only amounts are the game's to change
}

TEST_F(ServerFunctions, ARepeatedRequestCountsOnce) {
    const std::string change = R"({"LocalWallet":{"vC":{"DA":10}}})";
    ASSERT_TRUE(device.Call("UpdateWT", change, "request-1")->result);
    Earn("DA", 5);
    // The same request id adds nothing to 10 + 5, yet the repeated answer shows the wallet as it
    // is now, 15, not the 10 of the first time. Under a new id the same change counts.
    const auto again = device.Call("UpdateWT", change, "request-1");
    EXPECT_EQ(Device::FromText<ZO_Result_Wallet>(*again->result).resultWallet.GetWalletMoney("DA"), 15);
    EXPECT_EQ(Money("DA"), 15);
    device.Call("UpdateWT", change, "request-2");
    EXPECT_EQ(Money("DA"), 25);
}

TEST_F(ServerFunctions, ADrawIsChargedCountedAndRaisesTheLevel) {
    Earn("DA", 2500);
    const std::string draw = R"({"VcKey":"DA","PriceType":12,"GCBonus":9,"Time":0})";
    // The row costs 1000 DA for 11 draws, and SpinData pays 10 coins a draw, hence 110 whatever
    // GCBonus says.
    const auto result = Device::FromText<ZO_Result_Gacha>(*device.Call("GrantMonsterSpawnItem", draw)->result);
    EXPECT_TRUE(result.levelUp);  // 11 draws pass the 10 that lead to level 2
    EXPECT_EQ(result.rewardCoin, 110);
    EXPECT_EQ(result.resultWallet.GetWalletMoney("DA"), 1500);
    EXPECT_EQ(result.resultWallet.gachaLevelData.gachaMonsterLevel, 2);
    // 22 draws in all are still short of the 30 that the next level needs.
    EXPECT_FALSE(Device::FromText<ZO_Result_Gacha>(*device.Call("GrantMonsterSpawnItem", draw)->result).levelUp);
    EXPECT_NE(Refusal("GrantMonsterSpawnItem", draw), "");  // 500 are left
    EXPECT_NE(Refusal("GrantWeaponSpawnItem", draw), "");   // no such price there
}

TEST_F(ServerFunctions, AdvertDrawsComeHourlyStepByStep) {
    const auto draw = [&](int step) {
        return Refusal("GrantMonsterSpawnItem",
                       R"({"VcKey":"DA","PriceType":)" + std::to_string(step) + R"(,"GCBonus":1,"Time":0})");
    };
    EXPECT_NE(draw(1), "");
    EXPECT_EQ(draw(0), "");
    EXPECT_NE(draw(1), "");
    now += kTicksPerHour;
    EXPECT_EQ(draw(1), "");
    EXPECT_EQ(device.Wallet().limitedGoodsData.Find("ad_mon")->buyCount, 2);
    now += kTicksPerDay;
    EXPECT_EQ(draw(0), "");  // a new day starts over
    // now % kTicksPerDay is the time of day, so this lands at 2:00 after the next UTC midnight.
    // Step 0 was watched at 4:00 the day before; step 1 passes only if it is still counted to that
    // day, as a new day would ask for step 0 first.
    now += kTicksPerDay - now % kTicksPerDay + 2 * kTicksPerHour;
    EXPECT_EQ(draw(1), "") << "it was watched before midnight, and then the line was dead";
}

// A machine may take local time for that of Greenwich, until it has a line.
TEST_F(ServerFunctions, AdvertDrawsStayCountedThoughTheClockWasHoursAheadAtAStart) {
    const auto draw = [&](int step) {
        return Refusal("GrantMonsterSpawnItem",
                       R"({"VcKey":"DA","PriceType":)" + std::to_string(step) + R"(,"GCBonus":1,"Time":0})");
    };
    // Logs in and makes a first call with now set too far ahead, optionally draws step 1 under
    // that wrong clock, then sets it right again.
    const auto start = [&](int hoursAhead, bool isDrawnAtOnce) {
        now += hoursAhead * kTicksPerHour;
        device.Play("me");
        Earn("GC", 1);
        if (isDrawnAtOnce) EXPECT_EQ(draw(1), "");
        now -= hoursAhead * kTicksPerHour;
    };
    for (const bool isDrawnAtOnce : {false, true}) {
        now += kTicksPerDay - now % kTicksPerDay + 3 * kTicksPerHour;
        device.Play("me");
        EXPECT_EQ(draw(0), "");
        start(6, isDrawnAtOnce);
        now += kTicksPerHour;
        if (!isDrawnAtOnce) EXPECT_EQ(draw(1), "");
        // At 11:00, a clock 20 hours ahead shows 7:00 of the next day, when the daily count would
        // start over. With the clock right again the count must still be 2, and stay so after a
        // later start that is on time.
        for (const int hoursAhead : {20, 0}) {
            now += 7 * kTicksPerHour;
            start(hoursAhead, false);
            device.Play("me");
            EXPECT_EQ(device.Wallet().limitedGoodsData.Find("ad_mon")->buyCount, 2) << isDrawnAtOnce << hoursAhead;
        }
    }
}

TEST_F(ServerFunctions, ProductsAreChargedCountedAndGranted) {
    Earn("DA", 1000);
    const auto bought = device.Pay("PurchaseProduct_Item", R"({"IapId":"item_item_01","Count":2})");
    EXPECT_EQ(bought.resultAddVc.at("DT"), 20);
    EXPECT_EQ(bought.resultWallet.GetWalletMoney("DA"), 900);
    EXPECT_EQ(bought.resultWallet.limitedGoodsData.Find("item_item_01")->buyCount, 2);
    struct {
        const char* what;
        const char* arguments;
    } refused[] = {
        {"more than the day's limit", R"({"IapId":"item_item_01","Count":2})"},
        {"none", R"({"IapId":"item_item_01","Count":0})"},
        {"less than none", R"({"IapId":"item_item_01","Count":-1})"},
        {"for real money", R"({"IapId":"dia_1","Count":1})"},
        {"a meal", R"({"IapId":"","Count":1})"},
        {"unknown", R"({"IapId":"' OR 1=1 --","Count":1})"},
    };
    for (const auto& c : refused) EXPECT_NE(Refusal("PurchaseProduct_Item", c.arguments), "") << c.what;
    now += kTicksPerDay;
    // The day's count has started over, so the full three pass for 150 and leave 750 of the 900;
    // the skin then takes 300 once, giving 450. The refused purchases above must therefore have
    // cost nothing.
    EXPECT_EQ(Refusal("PurchaseProduct_Item", R"({"IapId":"item_item_01","Count":3})"), "");

    EXPECT_EQ(Refusal("PurchaseProduct_Item", R"({"IapId":"item_skin_01","Count":1})"), "");
    EXPECT_NE(Refusal("PurchaseProduct_Item", R"({"IapId":"item_skin_01","Count":1})"), "");
    EXPECT_TRUE(device.Wallet().IsItemdataInWallet("item_skin_01"));
    EXPECT_EQ(Money("DA"), 450);

    // A rune pack is paid for and opened by the game; only its limit counts here.
    EXPECT_EQ(
        device.Pay("PurchaseProduct_Item", R"({"IapId":"item_rune_03","Count":2})").resultWallet.GetWalletMoney("DA"),
        450);
    EXPECT_NE(Refusal("PurchaseProduct_Item", R"({"IapId":"item_rune_03","Count":1})"), "");
}

TEST_F(ServerFunctions, EventsPayOnce) {
    const std::string claim = R"({"EventId":["reach_0_1"],"LocalWallet":{"vC":{"DA":50}}})";
    EXPECT_EQ(Refusal("RewardEvent_Item", claim), "");
    EXPECT_EQ(Refusal("RewardEvent_Item", claim), "nothing");
    EXPECT_EQ(Money("DA"), 50);
    now += 14 * kTicksPerDay;  // the event is back, and its steps are new
    EXPECT_NE(Refusal("RewardEvent_Item", claim), "");
    EXPECT_EQ(Refusal("RewardEvent_Item", R"({"EventId":["reach_1_1"],"LocalWallet":{"vC":{"DA":50}}})"), "");
    // The chat and drop events have no repeatDays and end on 8 March, so the clock goes back into
    // their only run.
    now -= 14 * kTicksPerDay;

    EXPECT_EQ(Refusal("RequestEvent_Item", R"({"EventId":["chat_wed"],"Count":1})"), "");
    EXPECT_NE(Refusal("RequestEvent_Item", R"({"EventId":["chat_wed"],"Count":1})"), "");
    now += kTicksPerDay - now % kTicksPerDay + 2 * kTicksPerHour;
    EXPECT_EQ(Refusal("RequestEvent_Item", R"({"EventId":["chat_wed"],"Count":1})"), "") << "it was said in time";
    now += 12 * kTicksPerHour;
    EXPECT_NE(Refusal("RequestEvent_Item", R"({"EventId":["chat_wed"],"Count":1})"), "");  // it is Thursday

    EXPECT_EQ(device.Pay("EventProduct_Item", R"({"EventId":["drop_1"],"Count":5})").resultAddVc.at("GC"), 500);
    EXPECT_NE(Refusal("EventProduct_Item", R"({"EventId":["drop_1"],"Count":1})"), "");
}

TEST_F(ServerFunctions, MealsAreServedByThePlayersClockNotTheGames) {
    // 3:00 UTC is noon for this player, whatever hour the game says.
    EXPECT_EQ(Refusal("ThreeMeal_ForKor", R"({"Hours":9,"TOffset":0})"), "");
    EXPECT_NE(Refusal("ThreeMeal_ForKor", R"({"Hours":12,"TOffset":9})"), "");
    EXPECT_EQ(Money("DA"), 100);
    now += 2 * kTicksPerHour;
    EXPECT_NE(Refusal("ThreeMeal_ForKor", R"({"Hours":12,"TOffset":9})"), "");
    // Summer time may have ended since the account was made: then it is 13 o'clock.
    now += kTicksPerDay;
    EXPECT_EQ(Refusal("ThreeMeal_ForKor", R"({"Hours":13,"TOffset":8})"), "");
    // Or begun. No more than that is believed.
    now += 20 * kTicksPerHour;
    // It is 1:00 UTC. Offset 11 would make it noon, but the account was made with 9, and one hour
    // more gives only 11:00. An hour later, offset 10 does reach noon.
    EXPECT_NE(Refusal("ThreeMeal_ForKor", R"({"Hours":12,"TOffset":11})"), "");
    now += kTicksPerHour;
    EXPECT_EQ(Refusal("ThreeMeal_ForKor", R"({"Hours":12,"TOffset":10})"), "");
    now += kTicksPerDay + 40 * kTicksPerMinute;  // 11:40, but in Adelaide ten past twelve
    // The offset is sent in whole hours, so 9 may stand for nine and a half. At 2:40 UTC the Hours
    // value settles it: 11 is before the meal, 12 fits the half-hour zone.
    EXPECT_NE(Refusal("ThreeMeal_ForKor", R"({"Hours":11,"TOffset":9})"), "");
    EXPECT_EQ(Refusal("ThreeMeal_ForKor", R"({"Hours":12,"TOffset":9})"), "");
    // The line may have been dead since the tap.
    now += kTicksPerDay + 5 * kTicksPerHour;
    // It is 7:40 UTC, 16:40 for the player. A tap at 13 is still believed that late, one at 12 is
    // not.
    EXPECT_NE(Refusal("ThreeMeal_ForKor", R"({"Hours":12,"TOffset":9})"), "");
    EXPECT_EQ(Refusal("ThreeMeal_ForKor", R"({"Hours":13,"TOffset":9})"), "");
}

TEST_F(ServerFunctions, ACouponPaysOnceAndIsOtherwiseSilent) {
    EXPECT_EQ(Refusal("Redeem", R"({"Code":"welcome","End":"04-04-25"})"), "nothing");
    EXPECT_EQ(device.Pay("Redeem", R"({"Code":"WELCOME","End":"04-04-25"})").resultAddVc.at("DA"), 777);
    // Unlike an unknown code, a repeat does yield a result, just with nothing added; without one
    // Pay would fail the test.
    EXPECT_TRUE(device.Pay("Redeem", R"({"Code":"WELCOME","End":"04-04-25"})").resultAddVc.empty());
    EXPECT_EQ(Money("DA"), 777);
}

TEST_F(ServerFunctions, ACouponIsGoodAllOfItsLastDay) {
    // Replaces the fixture's coupon file while the services are already open, so the change has to
    // be noticed by them.
    std::ofstream(folder / "Coupons.json")
        << R"({"WELCOME":{"goods":[{"vcKey":"DA","amount":5}],"until":"2025-03-05"}})";
    // The test starts at 3:00 UTC, so this is 23:00 on 5 March; two hours more make it 1:00 on the
    // 6th.
    now += 20 * kTicksPerHour;
    EXPECT_EQ(Refusal("Redeem", R"({"Code":"WELCOME","End":"04-04-25"})"), "");
    now += 2 * kTicksPerHour;
    EXPECT_EQ(Refusal("Redeem", R"({"Code":"WELCOME","End":"04-04-25"})"), "nothing");
}

TEST_F(ServerFunctions, MailsAreNumberedForGood) {
    const auto box = [&](const char* function, const char* arguments) {
        const auto outcome = device.Call(function, arguments);
        return outcome->result ? Device::FromText<ZO_MailBox>(*outcome->result) : ZO_MailBox{.lastSeq = -1};
    };
    EXPECT_EQ(box("SdM", R"({"MailTypeList":[13,13]})").mailList.size(), 2u);
    // Mail 2 goes and the unknown 99 is passed over. The next mail gets number 3, not the freed 2,
    // so an old number does not come to mean another mail.
    EXPECT_EQ(box("RmM", R"({"MailList":[2,99]})").mailList.size(), 1u);
    const ZO_MailBox last = box("GenericMail_Number", R"({"Type":501,"Amount":300,"TitleAlias":"Mail/str_Thanks"})");
    EXPECT_EQ(last.lastSeq, 3);
    EXPECT_EQ(last.mailList.back().arg1, 300);
    EXPECT_EQ(FromUnixMilliseconds(last.mailList.back().date), now);
    for (const char* bad : {R"({"MailTypeList":[68]})", R"({"MailTypeList":[]})", R"({"MailTypeList":[-1]})"})
        EXPECT_EQ(box("SdM", bad).lastSeq, -1);
}

TEST_F(ServerFunctions, ArtifactsRiseByWhatWasFound) {
    Earn("GC", 1100);
    // Three levels at a base price of 360 cost 1080, which leaves 20 of 1100. TotalCount is the
    // sum of the counts, 2 + 1.
    const auto outcome = device.Call(
        "EnchantArtifact", R"({"TotalCount":3,"Jobs":[{"itemId":3001,"count":2},{"itemId":3002,"count":1}]})");
    const auto result = Device::FromText<ZO_Result_Artifacct>(*outcome->result);
    EXPECT_EQ(result.resultArtifact.GetArtifactLevel(3001), 2);
    EXPECT_EQ(result.resultWallet.GetWalletMoney("GC"), 20);
    // Coins in plenty, so the refusals are about the request: a total that does not match its
    // jobs, level 2 + 4 past the maximum of 5, and an id that the table lacks.
    Earn("GC", 36000);
    for (const char* bad : {R"({"TotalCount":1,"Jobs":[{"itemId":3001,"count":2}]})",
                            R"({"TotalCount":4,"Jobs":[{"itemId":3001,"count":4}]})",
                            R"({"TotalCount":1,"Jobs":[{"itemId":1,"count":1}]})"})
        EXPECT_NE(Refusal("EnchantArtifact", bad), "") << bad;
}

TEST_F(ServerFunctions, OfASentHunterOnlyTheCostumeAbilitiesCount) {
    Earn("GC", 100);
    device.Pay("UpdateCostumeAbility",
               R"({"LocalWallet":{"vC":{"GC":-40}},"HData":{"lvAttack":9999,"costumeAbility":{"slots":[{"lv":3}]}}})");
    const auto hunter = Device::FromText<ZO_HunterData>(device.Read("HunterData"));
    EXPECT_EQ(hunter.costumeAbility.slots.at(0).lv, 3);
    EXPECT_EQ(hunter.lvAttack, 1);
    EXPECT_EQ(Money("GC"), 60);
}

// The answer is lost as a maintenance begins, or the player goes on at another device: what was sold is never said to
// have failed.
TEST_F(ServerFunctions, TheStoreAsksOnUntilItKnowsWhatItSold) {
    std::string report;
    device.services->store->AddListener([&](StoreService::Outcome outcome, const std::string&) {
        report += outcome == StoreService::Outcome::Bought ? "sold;" : "not sold;";
    });
    BackendServer office = OpenServer();
    device.services->store->Buy("dia_1");
    // Long enough for the purchase to leave the device, too short for its answer, which the outage
    // then swallows.
    device.Pass(0.03);
    device.services->network.reachable = false;
    device.Pass(0.1);
    device.services->network.reachable = true;
    office.accounts.SetMaintenance(Deployment::kTitleLive, true);
    for (int i = 0; i < 50; ++i) device.Pass(0.1);
    EXPECT_EQ(report, "");
    office.accounts.SetMaintenance(Deployment::kTitleLive, false);
    Device tablet = NewDevice("b");
    tablet.Play("me");
    EXPECT_EQ(RefusalOf(tablet.Call("GoodMorning")), "");
    for (int i = 0; i < 50; ++i) device.Pass(0.1);
    EXPECT_EQ(report, "sold;");
    // One grant of 1000, doubled by the EventOnePlusOne event: asking again must not have granted
    // it a second time.
    EXPECT_EQ(tablet.Wallet().GetWalletMoney("DA"), 2000);
}

TEST_F(ServerFunctions, NorDoesTheStoreSayToWhoHasSignedOutThatItFailed) {
    std::string report;
    device.services->store->AddListener([&](StoreService::Outcome outcome, const std::string&) {
        report += outcome == StoreService::Outcome::Failed ? "failed;" : "over;";
    });
    device.services->store->Buy("dia_1");
    device.Pass(0.03);
    device.services->network.reachable = false;
    device.Pass(0.1);
    device.services->network.reachable = true;
    // Signing out ends the wait for the lost answer. The outcome must not be Failed, since the
    // diamonds were granted, as the 2000 after the next login show.
    device.services->backend->Logout();
    for (int i = 0; i < 50; ++i) device.Pass(0.1);
    EXPECT_EQ(report, "over;");
    device.Play("me");
    EXPECT_EQ(Money("DA"), 2000);
}

TEST_F(ServerFunctions, TheStoreGrantsWhatItSold) {
    std::string report;
    device.services->store->AddListener([&](StoreService::Outcome outcome, const std::string& id) {
        report += id + (outcome == StoreService::Outcome::Bought ? " sold;" : " not sold;");
    });
    // Pass moves the device's clock and not now, which is why the end date below is exactly 30
    // days from now.
    const auto buy = [&](const char* id) {
        device.services->store->Buy(id);
        device.Pass(1);
        device.Pass(1);
    };
    buy("dia_1");
    buy("dia_1");
    EXPECT_EQ(Money("DA"), 3000);  // the first one pays twice during the event, and counts once
    buy("bd_buff_01");
    EXPECT_EQ(FromIsoText(device.Wallet().timeSpData.at(0).endDate), now + 30 * kTicksPerDay);
    buy("bd_buff_01");
    // Priced in diamonds, not real money, so the store does not sell it.
    buy("item_item_01");
    EXPECT_EQ(report, "dia_1 sold;dia_1 sold;bd_buff_01 sold;bd_buff_01 not sold;item_item_01 not sold;");

    now += 31 * kTicksPerDay;
    device.Play("me");
    const auto outcome = device.Call("ResetTimeSpData");
    EXPECT_TRUE(Device::FromText<ZO_Wallet>(*outcome->result).timeSpData.empty());
}

TEST_F(ServerFunctions, ASubscriptionRunsAsLongAsItWasBoughtForThoughEachStartIsHoursAhead) {
    constexpr Ticks kAhead = 9 * kTicksPerHour;
    for (const bool isBoughtAtOnce : {true, false}) {
        Ticks end = 0;
        for (int start = 0; start < 6; ++start) {
            // Buys on the first start only, and at just one of its two calls: under the wrong
            // clock if isBoughtAtOnce, otherwise once the clock is right.
            const auto buy = [&](bool isNow) {
                if (start > 0 || !isNow) return;
                device.services->store->Buy("bd_buff_01");
                device.Pass(2);
            };
            now += kAhead;
            device.Play(isBoughtAtOnce ? "at once" : "later");
            buy(isBoughtAtOnce);
            now -= kAhead;
            Earn("DA", 1);
            buy(!isBoughtAtOnce);
            // Counted from the true time in both cases. An end bought nine hours ahead must come
            // back by nine hours, and only once: the five later starts, each ahead again, may not
            // move it.
            if (start == 0) end = now + 30 * kTicksPerDay;
            EXPECT_EQ(device.Wallet().timeSpData.at(0).endDate, ToIsoText(end)) << isBoughtAtOnce << start;
            now += kTicksPerDay;
        }
    }
}

TEST_F(ServerFunctions, WhatIsPaidForUnderAWrongClockIsKeptForNewPlayersAndThoseWhoReturn) {
    struct {
        const char* player;
        int daysAway, daysAhead;
    } cases[] = {{"back too early", 60, -365}, {"back too late", 60, 35}, {"new", 0, 35}};
    for (const auto& c : cases) {
        if (c.daysAway) device.Play(c.player);
        // For "back too early" this is 60 - 365 = -305 days, which puts the login before the
        // player's last one; taking daysAhead off again leaves 60 days truly gone by. The new
        // player first appears under the wrong clock.
        now += (c.daysAway + c.daysAhead) * kTicksPerDay;
        device.Play(c.player);
        for (const char* product : {"bd_buff_01", "bd_lpg_ps_01"}) {
            device.services->store->Buy(product);
            device.Pass(2);
        }
        now -= c.daysAhead * kTicksPerDay;
        device.Play(c.player);
        const ZO_Wallet wallet = device.Wallet();
        ASSERT_EQ(wallet.timeSpData.size(), 1u) << c.player;
        // Left alone, an end bought 365 days too early would lie 335 days in the past, and one
        // bought 35 days too late would be 65 days off.
        EXPECT_EQ(FromIsoText(wallet.timeSpData[0].endDate), now + 30 * kTicksPerDay) << c.player;
        EXPECT_TRUE(wallet.limitedGoodsData.Find("bd_lpg_ps_01")) << c.player;
    }
}
