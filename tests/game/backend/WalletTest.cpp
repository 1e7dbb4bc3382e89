/*
 * Checks that the money a player sees and the money the service holds agree, whatever happens to
 * the requests between them. A change counts in the game's balance at once, waits in a local
 * wallet and travels with UpdateWT or along with another request. Time is moved on by hand with
 * Pass, so a test can stop in the middle of a request, call Start() to let the game die there and
 * SignIn() to see what has survived. The Network() settings decide how late an answer comes, or
 * whether it comes at all.
 */
#include <random>

#include "PlayerFixture.h"
#include "backend/BackendAuthentication.h"
#include "backend/Staging.h"
#include "backend/ZO_CloudScript.h"
#include "backend/login/LoginController.h"
#include "foundation/app/GameContainer.h"
#include "records/tables/Shop.h"

using PlayerWallet = PlayerTest;

// The balance the game shows, with changes that have yet to be sent; StoredMoney is the service's
// side of the same sum.
static double Diamonds() { return ZO_PlayerData::GetWalletMoney("DA"); }

TEST_F(PlayerWallet, SpendsAndEarnsWholeAmounts) {
    SignIn();
    // Fractions are cut off both ways: 12.9 adds 12 and 3.7 takes 3, which leaves 9. The infinite
    // amount adds nothing, and the price of 10 is refused without touching the 9.
    ZO_PlayerData::AddWalletMoney("DA", 12.9);
    ZO_PlayerData::AddWalletMoney("GD", 5);
    ZO_PlayerData::AddWalletMoney("DA", std::numeric_limits<float>::infinity());
    EXPECT_TRUE(ZO_PlayerData::SpendWalletMoney("DA", 3.7));
    EXPECT_FALSE(ZO_PlayerData::SpendWalletMoney("DA", 10));
    EXPECT_EQ(Diamonds(), 9);
    EXPECT_EQ(ZO_PlayerData::GetMoney("GD"), 0) << "gold is not in the wallet";
}

TEST_F(PlayerWallet, ACompoundCurrencyIsSpentWholeOrNotAtAll) {
    // The play money goes first and the wallet pays the rest: with 20 and 40, a price of 50 takes
    // the 20 and then 30, leaving 0 and 10. A price of 61 is more than the 60 there are, so
    // neither part is touched.
    const struct {
        double play, wallet, price;
        bool paid;
        double leftPlay, leftWallet;
    } cases[] = {
        {50, 50, 30, true, 20, 50},  {20, 40, 50, true, 0, 10}, {0, 40, 40, true, 0, 0},
        {20, 40, 61, false, 20, 40}, {0, 0, 1, false, 0, 0},
    };
    for (const auto& c : cases) {
        ZO_PlayerData::ResetPlayerData();
        if (c.play > 0) ZO_PlayerData::AddMoney("PSG", c.play);
        ZO_PlayerData::AddWalletMoney("PSW", c.wallet);
        EXPECT_EQ(ZO_PlayerData::SpendMoney("PSG", c.price), c.paid) << c.price;
        EXPECT_EQ(ZO_PlayerData::gamePlayData.GetMoney("PSG"), c.leftPlay) << c.price;
        EXPECT_EQ(ZO_PlayerData::GetWalletMoney("PSW"), c.leftWallet) << c.price;
        // Both names read the same total, but a price can be paid under "PSG" alone: "PSW" is
        // refused even where the total would cover it.
        EXPECT_EQ(ZO_PlayerData::GetMoney("PSW"), ZO_PlayerData::GetMoney("PSG"));
        EXPECT_FALSE(ZO_PlayerData::SpendMoney("PSW", 1));
    }
}

TEST_F(PlayerWallet, AnOlderMailboxHidesNoNewMail) {
    SignIn();
    // The slow answer is due after 2 seconds and holds the mailbox as it was before the mail. The
    // quick request overtakes it: the mails are counted at 1.7 seconds, and by 2.7 the old answer
    // has come in and must not have replaced the newer list.
    Network().delay = 2;
    ZO_PlayerData::GetPlayerData({"MailBox"}, BackendApiMethods::GetPlayerData);
    Pass(1.2);  // it has been read there
    Network().delay = 0.05;
    ZO_CloudScript::SendM({13});
    Pass(0.5);
    const size_t mails = ZO_PlayerData::mailBox.mailList.size();
    EXPECT_GE(mails, 1u);
    Pass(1);
    EXPECT_EQ(ZO_PlayerData::mailBox.mailList.size(), mails);
}

TEST_F(PlayerWallet, CallsInARowSendAChangeOnce) {
    SignIn();
    ZO_PlayerData::AddWalletMoney("DA", 100);
    int answers = 0;
    // Adding a bool counts successes only, so 2 at the end means that both callers were told of
    // one, though they asked in the same step.
    ZO_CloudScript::UpdateWT([&](bool success) { answers += success; });
    ZO_CloudScript::UpdateWT([&](bool success) { answers += success; });
    Pass(0.03);
    ZO_PlayerData::AddWalletMoney("DA", 7);  // while the first is under way
    EXPECT_EQ(Diamonds(), 107);
    Pass(1);
    EXPECT_EQ(answers, 2);
    EXPECT_EQ(Diamonds(), 107);
    // The hundred sent twice would make 207 here, and the 7 forgotten behind the first request
    // would make 100.
    EXPECT_EQ(StoredMoney("DA"), 107);
    EXPECT_TRUE(ZO_PlayerData::GetLocalWallet().Empty());
}

TEST_F(PlayerWallet, AChangeStaysWhenItFailsOrARewardThatWentWithItIsRefused) {
    SignIn();
    const auto claim = [] {
        ZO_CloudScript::RewardEvent_Item({"reach_1"}, [](const ZO_Result_Wallet*) {}, {{"DA", 50}});
    };
    claim();
    Pass(0.5);
    // This reward has been given already, so the service refuses it the second time. The 7 earned
    // in the same step must not go down with it: 50 + 7 = 57, where a second reward would make
    // 107.
    claim();
    ZO_PlayerData::AddWalletMoney("DA", 7);
    Pass(0.5);
    EXPECT_EQ(Diamonds(), 57) << "the reward once, and what was earned beside it";
    EXPECT_EQ(StoredMoney("DA"), 57);

    const size_t mails = ZO_PlayerData::mailBox.mailList.size();
    claim();
    ZO_CloudScript::SendM({13});
    Pass(1);
    EXPECT_EQ(ZO_PlayerData::mailBox.mailList.size(), mails + 1) << "what was asked for in the same step";

    // From here on the service turns this session's changes down. The 3 stay in the local balance,
    // 57 + 3 = 60, while the stored sum remains 57.
    PlayElsewhere();
    ZO_PlayerData::AddWalletMoney("DA", 3);
    EXPECT_FALSE(Await([](auto done) { ZO_CloudScript::UpdateWT(done); }));
    EXPECT_EQ(Diamonds(), 60);
    EXPECT_EQ(StoredMoney("DA"), 57);
}

TEST_F(PlayerWallet, NoPageSpendsWhatANewNameWillCost) {
    SignIn();
    const double price = Tables().constData.CHANGE_NICKNAME_PRICE;
    ZO_PlayerData::AddWalletMoney("DA", price + 30);
    Await([](auto done) { ZO_CloudScript::UpdateWT(done); });
    // With each message lost, the new name is neither granted nor refused. Its price has to be
    // missing from the balance on the pages all the same, or the player could spend it a second
    // time; of price + 30, only 30 may show.
    Network().loss = 1;
    ZO_CloudScript::ChangeNickName("Hazel", {});
    EXPECT_EQ(Staging::Balance(ItemType::Diamond), 30);
}

TEST_F(PlayerWallet, AChangeThatIsRefusedForGoodTakesNothingEarnedAndBlocksNoLaterOne) {
    SignIn();
    // Makes the game believe in 100 diamonds that the service does not have. The spending passes
    // the local check and is refused only there, which is final: sending it again could not help.
    // It has to be dropped, and the "GC" earned beside it still has to arrive.
    ZO_Wallet believed = ZO_PlayerData::GetWalletForReadOnly();
    believed.vC["DA"] = 100;
    ZO_PlayerData::SetWallet(believed);
    ASSERT_TRUE(ZO_PlayerData::SpendWalletMoney("DA", 100));
    ZO_PlayerData::AddWalletMoney("GC", 50);
    EXPECT_FALSE(Await([](auto done) { ZO_CloudScript::UpdateWT(done); }));
    Pass(1);
    EXPECT_EQ(Diamonds(), 0) << "what the service holds";
    EXPECT_EQ(StoredMoney("GC"), 50);

    ZO_PlayerData::AddWalletMoney("DA", 7);
    EXPECT_TRUE(Await([](auto done) { ZO_CloudScript::UpdateWT(done); }));
    EXPECT_EQ(StoredMoney("DA"), 7);
}

// Whenever the game dies, the service has all of a change or nothing of it.
TEST_F(PlayerWallet, ACrashNeitherLosesNorDoublesWhatWasSent) {
    SignIn();
    double expected = 0;
    // The game dies 0 to 0.11 seconds after sending, a hundredth later each round, so the crash
    // falls before, during and after the exchange. What the service holds then becomes the
    // starting point of the next round.
    for (int moment = 0; moment < 12; ++moment) {
        ZO_PlayerData::AddWalletMoney("DA", 10);
        ZO_CloudScript::UpdateWT();
        ZO_CloudScript::UpdateWT();
        Pass(moment * 0.01);
        Start();
        SignIn();
        const double now = StoredMoney("DA");
        EXPECT_TRUE(now == expected || now == expected + 10) << now << " after " << expected;
        EXPECT_EQ(Diamonds(), now);
        expected = now;
    }
    EXPECT_GE(expected, 50) << "most crashes came after the change had arrived";
}

// What a price has bought comes with it, or neither does: in the moments around the answer, and without a line.
TEST_F(PlayerWallet, ACrashPartsNoPriceFromItsGoods) {
    SignIn();
    ZO_PlayerData::AddWalletMoney("WC", 1000);
    ASSERT_TRUE(Await([](auto done) { ZO_CloudScript::UpdateWT(done); }));
    const int level = ZO_PlayerData::hunterData.lvAttack;
    for (const bool isReachable : {true, false})
        for (double moment = 0; moment < 0.4; moment += 0.03) {
            Network().reachable = isReachable;
            ASSERT_TRUE(ZO_PlayerData::SpendWalletMoney("WC", 10));
            // The lambda is the purchase itself and travels with the price. After three purchases
            // that went through, the level is up by 3 and the wallet must say 970.
            ZO_CloudScript::UpdateWT({}, {{.hunterData = true}, [] { ++ZO_PlayerData::hunterData.lvAttack; }});
            Pass(moment);
            if (!isReachable) ZO_PlayerData::SaveLocalData();
            Start();
            SignIn();
            const int bought = ZO_PlayerData::hunterData.lvAttack - level;
            EXPECT_EQ(ZO_PlayerData::GetWalletMoney("WC"), 1000 - 10 * bought) << isReachable << ", " << moment;
        }
    EXPECT_GT(ZO_PlayerData::hunterData.lvAttack, level);
}

// The device copy was made while the service had yet to refuse a reward.
TEST_F(PlayerWallet, WhatFollowsARefusedRequestIsNotTakenForIt) {
    SignIn();
    const auto claim = [] {
        const auto add = [] { ZO_PlayerData::AddMoney("GD", 500); };
        ZO_CloudScript::RewardEvent_Item({"reach_1"}, {}, {{"DA", 50}}, {{.gamePlayData = true}, add});
    };
    claim();
    Pass(0.5);
    Network().delay = 0.2;
    claim();
    Pass(0.05);
    // The second claim is still unanswered here, so this copy holds it as pending. The refusal
    // comes later and is not in the copy; the next start finds a claim whose outcome it has to
    // work out.
    ZO_PlayerData::SaveLocalData();
    Pass(0.5);
    const int level = ZO_PlayerData::hunterData.lvAttack;
    ASSERT_TRUE(ZO_PlayerData::SpendWalletMoney("DA", 30));
    ++ZO_PlayerData::hunterData.lvAttack;
    ZO_PlayerData::Commit({.hunterData = true});
    // Long enough for the spending to reach the service, too short for the answer at 0.2 seconds.
    // The next sign-in must see that this later request arrived and not the claim: 50 - 30 = 20
    // diamonds, and 500 gold, not 1000.
    Pass(0.15);
    Start();
    SignIn();
    EXPECT_EQ(Diamonds(), 20);
    EXPECT_EQ(ZO_PlayerData::hunterData.lvAttack, level + 1);
    EXPECT_EQ(ZO_PlayerData::GetMoney("GD"), 500);
}

// It was lost, the game died, and the next one died as soon as the service had what followed.
TEST_F(PlayerWallet, WhatFollowsALostRequestIsNotTakenForIt) {
    SignIn();
    ZO_PlayerData::AddWalletMoney("DA", 100);
    ASSERT_TRUE(Await([](auto done) { ZO_CloudScript::UpdateWT(done); }));
    Network().reachable = false;
    const auto add = [] { ZO_PlayerData::AddMoney("GD", 500); };
    ZO_CloudScript::RewardEvent_Item({"reach_1"}, {}, {{"DA", 50}}, {{.gamePlayData = true}, add});
    Pass(0.05);
    ASSERT_TRUE(ZO_PlayerData::SpendWalletMoney("DA", 30));
    const int level = ++ZO_PlayerData::hunterData.lvAttack;
    ZO_PlayerData::SaveLocalData();
    Start();
    // The sign-in is done step by step, so that the second crash can fall 0.15 seconds after the
    // records are complete, before an answer that takes 0.2. The reward stays lost, while the
    // spending counts: 100 - 30 = 70.
    Network().delay = 0.2;
    ASSERT_TRUE(Await([](auto done) { BackendAuthentication::LoginWithCustomId("mona", false, done); }));
    LoginController::IEReadPlayer(GameContainer::Get());
    ASSERT_TRUE(PassUntil(ZO_PlayerData::IsComplete));
    Pass(0.15);
    Start();
    SignIn();
    EXPECT_EQ(Diamonds(), 70);
    EXPECT_EQ(ZO_PlayerData::hunterData.lvAttack, level);
    EXPECT_EQ(ZO_PlayerData::GetMoney("GD"), 0);
}

// Requests and answers get lost; nobody has to know whether a change has arrived.
TEST_F(PlayerWallet, ABadNetworkCostsTimeButNoMoney) {
    SignIn();
    Network() = {.delay = 0.05, .jitter = 0.2, .loss = 0.3, .timeout = 2};
    // Seeded by default, so the same 150 changes come in each run and a failure can be repeated.
    std::minstd_rand random;
    double balance = 0;
    for (int i = 0; i < 150; ++i) {
        const int amount = int(random() % 100);
        if (random() % 2) {
            ZO_PlayerData::AddWalletMoney("DA", amount);
            balance += amount;
        } else if (ZO_PlayerData::SpendWalletMoney("DA", amount)) {
            balance -= amount;
        }
        ZO_CloudScript::UpdateWT();
        // A wallet read in the middle of the changes may bring an older balance; it must not undo
        // what is still waiting to be sent.
        if (i == 60) ZO_PlayerData::GetWallet([](bool) {});
        Pass(0.01 * double(random() % 200));
        ASSERT_EQ(Diamonds(), balance) << "after " << i << " changes";
    }
    Network() = {};
    Pass(10);
    EXPECT_TRUE(Await([](auto done) { ZO_CloudScript::UpdateWT(done); }));
    EXPECT_EQ(StoredMoney("DA"), balance);
    EXPECT_TRUE(ZO_PlayerData::GetLocalWallet().Empty());
}

// As a maintenance begins: the line goes with the answer, and then the service refuses.
TEST_F(PlayerWallet, WhatWasDoneBeforeTheServiceClosedIsNotDoneAgain) {
    SignIn();
    ZO_PlayerData::AddWalletMoney("DA", 100);
    ASSERT_TRUE(Await([](auto done) { ZO_CloudScript::UpdateWT(done); }));
    const std::string title = Services::Get().backend->titleId;
    double left = 100;
    // In the first round the game lives on, in the second it starts again from its device copy.
    // Each round spends 30 once: 70 are left, then 40.
    for (const bool isKilled : {false, true}) {
        ZO_PlayerData::SpendWalletMoney("DA", 30);
        left -= 30;
        ZO_CloudScript::UpdateWT();
        Pass(0.03);
        Network().reachable = false;
        Pass(1);
        Network().reachable = true;
        Operator().accounts.SetMaintenance(title, true);
        // The refusal of this request says nothing about the spending before it, which the service
        // has already carried out. Taking it as an answer to both would give the 30 back or send
        // them again.
        ZO_CloudScript::SendM({13});
        Pass(1);
        ZO_PlayerData::SaveLocalData();
        Operator().accounts.SetMaintenance(title, false);
        if (isKilled) {
            Start();
            SignIn();
        }
        ZO_PlayerData::UpdateLoginTracker(false);
        Pass(1);
        EXPECT_EQ(StoredMoney("DA"), left) << isKilled;
        EXPECT_EQ(Diamonds(), left) << isKilled;
    }
}

TEST_F(PlayerWallet, ADrawThatWasPaidIsGrantedHoweverLateTheAnswerComes) {
    SignIn();
    ZO_PlayerData::AddWalletMoney("DA", 100000);
    ASSERT_TRUE(Await([](auto done) { ZO_CloudScript::UpdateWT(done); }));
    const data_GachaShopInfo* row =
        data_GachaShopInfo::Find(GachaCategory::Monster, data_GachaShopInfo::GachaMoneyType::Dia);
    ASSERT_TRUE(row);

    const size_t owned = ZO_PlayerData::monsterInventory.monsters.size();
    std::vector<int> granted;
    Network() = {.timeout = 2, .reachable = false};
    ZO_CloudScript::GrantMonsterGachaItem(row->vcKey, int(row->gachaPriceType), 1, {3001, 4001, 999999},
                                          [&](bool, int, const std::vector<int>& ids) { granted = ids; });
    Pass(10);
    EXPECT_TRUE(granted.empty());
    EXPECT_EQ(ZO_PlayerData::monsterInventory.monsters.size(), owned);

    Network() = {};
    ZO_PlayerData::UpdateLoginTracker(false);  // as every 20 seconds
    Pass(1);
    // The callback gets the three ids once the service can be reached, but the inventory grows by
    // a single monster. The price has gone once, and the restart below must not grant anything
    // again.
    EXPECT_EQ(granted.size(), 3u);
    EXPECT_EQ(ZO_PlayerData::monsterInventory.monsters.size(), owned + 1);
    EXPECT_EQ(ZO_PlayerData::monsterInventory.GetMonster(3001)->parts, 1);
    EXPECT_EQ(Diamonds(), 100000 - row->price);
    Start();
    SignIn();
    EXPECT_EQ(ZO_PlayerData::monsterInventory.monsters.size(), owned + 1);
}
