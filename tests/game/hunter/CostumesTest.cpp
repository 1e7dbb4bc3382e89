/*
 * Plays visits to the costume screen, where a change of ability lines shows and costs at once but
 * may reach the backend later. Changes are drawn on the device, some are held back, and closing
 * the visit sends what is left. The tests compare the lines shown, the lines stored and the coins
 * on both sides. They also cut the connection, restart, begin a maintenance or refuse a send, to
 * see what is kept and what is taken back.
 */
#include "backend/ZO_CloudScript.h"
#include "hunter/costumes/Zo_CostumeAbilityManager.h"
#include "records/tables/GameData.h"
#include "tests/game/backend/PlayerFixture.h"

namespace {

struct CostumeVisit : PlayerTest {
    using Manager = Zo_CostumeAbilityManager;
    static constexpr double kCoins = 1e6;
    static constexpr int kHighest = 18;  // never ranks up, and pays the full price

    const double price = data_PriceInfo::Find(data_PriceInfo::Type::AbilityChange)->basePrice;

    CostumeVisit() {
        SignIn();
        ZO_PlayerData::AddWalletMoney("GC", kCoins);
        Await([](auto done) { ZO_CloudScript::UpdateWT(done); });
    }
    void Open(ZO_CostumeSlot slot) {
        // The slot goes into the player data first, because Init takes the manager's lines from
        // there.
        ZO_PlayerData::hunterData.costumeAbility.slots = {slot};
        manager.Init();
    }
    void Begin(const Manager::Locks& locks = {}) {
        // Clearing the old report lets a caller tell a new answer from the previous one.
        report.reset();
        EXPECT_TRUE(manager.DoChangeAbility([this](Manager::Report result) { report = result; }, locks));
    }
    // Whether it was sent at once.
    bool Change(const Manager::Locks& locks = {}) {
        Begin(locks);
        // Has to be read before the wait below, during which a send would come to its end. A held
        // change also reports, but without sending.
        const bool sent = manager.IsSending();
        EXPECT_TRUE(PassUntil([&] { return report.has_value(); }));
        return sent;
    }
    bool Close() {
        return Await([&](auto done) { manager.UpdatePlayerData(done); });
    }
    std::string StoredLines() { return ToJson(Stored<ZO_HunterData>("HunterData").costumeAbility); }
    // A visit's first change is sent at once. Answers its lines; two more are held back then.
    std::string SendOneAndHoldTwo() {
        Open({.lv = kHighest});
        Change();
        // Taken before the two further changes, so this is the state the backend has confirmed.
        const std::string sent = StoredLines();
        Change();
        Change();
        return sent;
    }

    Manager& manager = ZO_GamePlay::costumeabilityManager;
    std::optional<Manager::Report> report;
};

// Puts small tables with round numbers in place for one test and empties them again when it goes
// out of scope.
struct TablesOfCostumes {
    TablesOfCostumes() {
        data_GameData data;
        data.priceInfoList = {{.type = data_PriceInfo::Type::AbilityChange, .basePrice = 1000}};
        data.constData.AbilityChangeStartRate = 0.2f;
        data.constData.AbilityLockBasePrice = 1.5f;
        data.constData.AbilityLockPriceCoef = 1.1f;
        data.costumeInfoList = {{.level = 2, .chance = 0.7f},
                                {.level = 17, .chance = 0.01f, .isPity = true, .pityBonus = 0.002f, .pityMax = 0.03f}};
        UseTables(std::move(data));
    }
    ~TablesOfCostumes() { UseTables({}); }
};

}  // namespace

TEST_F(CostumeVisit, PricesGrowWithLevelAndLocks) {
    const TablesOfCostumes tables;
    const struct {
        float level;
        int locks;
        double price;
    } cases[] = {{1, 0, 200}, {9, 0, 300}, {18, 0, 1000}, {40, 0, 1000}, {18, 1, 1650}, {18, 2, 2994}};
    for (const auto& c : cases) EXPECT_EQ(Manager::GetChangePrice(c.level, c.locks), c.price) << c.level;
}

TEST_F(CostumeVisit, PatienceCountsUpToItsCapAndEndsWithTheRankUp) {
    const TablesOfCostumes tables;
    ZO_CostumeSlot patient{.lv = 17}, plain{.lv = 2};
    int most = 0;
    for (int draw = 0; draw < 2000; ++draw) {
        if (Manager::RankUp(17, patient)) EXPECT_EQ(patient.cnt, 0);
        most = std::max(most, patient.cnt);
        Manager::RankUp(2, plain);
    }
    // The chance starts at 0.01 and grows by 0.002 per miss up to 0.03, which takes (0.03 - 0.01)
    // / 0.002 = 10 misses. Further misses are not counted, and a row without isPity counts none.
    EXPECT_EQ(most, 10);
    EXPECT_EQ(plain.cnt, 0);
}

TEST_F(CostumeVisit, SevenChangesAndClosingAreThreeCalls) {
    Open({.lv = kHighest});
    std::string sent;
    for (int change = 0; change < 7; ++change) sent += Change() ? 'S' : '-';
    // The first change goes out alone, the next four are held, and the sixth takes them along. The
    // seventh waits for the closing, which makes the third call.
    EXPECT_EQ(sent, "S----S-");
    // Held changes are already charged here, although the backend has not heard of the seventh.
    EXPECT_EQ(Staging::Balance(ItemType::GemCoin), kCoins - 7 * price);
    const std::string shown = ToJson(manager.costumeAbility());
    EXPECT_NE(StoredLines(), shown);
    EXPECT_TRUE(Close());
    EXPECT_EQ(StoredLines(), shown);
    EXPECT_EQ(StoredMoney("GC"), kCoins - 7 * price);
}

TEST_F(CostumeVisit, LockedLinesStayAndARankUpIsSentAtOnce) {
    Open({.lv = 5, .abilities = {{3, 41}, {7, 42}}});
    while (manager.GetCurSlot()->lv < 9) {
        // A copy, as the change overwrites the slot.
        const ZO_CostumeSlot before = *manager.GetCurSlot();
        const bool sent = Change({false, true});
        const ZO_CostumeSlot& after = *manager.GetCurSlot();
        ASSERT_EQ(after.abilities.size(), 2u);
        EXPECT_EQ(after.abilities[1].id, 7);
        // The redrawn line must not repeat the ability of the locked one.
        EXPECT_NE(after.abilities[0].id, 7);
        EXPECT_EQ(after.lv, before.lv + report->rankUp);
        if (report->rankUp)
            EXPECT_TRUE(sent && after.abilities[1].lv >= before.lv * 10);
        else
            EXPECT_EQ(after.abilities[1].lv, before.abilities[1].lv);
    }
}

TEST_F(CostumeVisit, ALineOfLevelZeroIsNoLostData) {
    ZO_PlayerData::hunterData.costumeAbility.slots = {{.abilities = {{1, 0}}}};
    ZO_PlayerData::reservePacket.hunterData = true;
    EXPECT_TRUE(Upload());
    EXPECT_TRUE(toasts.empty());
}

TEST_F(CostumeVisit, AnUnansweredChangeIsPaidOnceAndKept) {
    Open({.lv = kHighest});
    // All traffic is lost from here on, so the draw is made and shown but gets no answer.
    Network().loss = 1;
    Begin();
    const std::string drawn = ToJson(manager.costumeAbility());
    Pass(40);
    EXPECT_FALSE(report);
    EXPECT_FALSE(manager.DoChangeAbility({}, {})) << "one send at a time";
    Network().loss = 0;
    // Lets the waiting send go on. It must carry the lines drawn before, not a new draw, and
    // charge a single price.
    ZO_PlayerData::UpdateLoginTracker(false);
    EXPECT_TRUE(Close());
    EXPECT_EQ(StoredLines(), drawn);
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("GC"), kCoins - price);
    EXPECT_EQ(StoredMoney("GC"), kCoins - price);
}

TEST_F(CostumeVisit, NoKillTakesLinesThatWereShown) {
    const std::string sent = SendOneAndHoldTwo();
    const std::string shown = ToJson(manager.costumeAbility());
    Pass(1);
    ASSERT_EQ(StoredLines(), sent);
    // Starts the game anew with two changes unsent. Resetting the manager drops what it held in
    // memory, so the lines must come back from what was kept on the device.
    Start();
    manager.Reset();
    SignIn();
    EXPECT_EQ(ToJson(ZO_PlayerData::hunterData.costumeAbility), shown);
    EXPECT_TRUE(PassUntil([&] { return StoredLines() == shown; }));
    EXPECT_EQ(StoredMoney("GC"), kCoins - 3 * price);
}

TEST_F(CostumeVisit, WhatWasRolledAsAMaintenanceBeganIsKept) {
    Open({.lv = kHighest});
    Change();
    Change();
    const std::string shown = ToJson(manager.costumeAbility());
    Operator().db.Run("INSERT INTO maintenance VALUES (?)", Services::Get().backend->titleId);
    bool isSettled = false;
    manager.UpdatePlayerData([&](bool success) { isSettled = success; });
    Pass(5);
    // A maintenance is no refusal: the callback stays open instead of reporting failure, and the
    // lines are not taken back.
    EXPECT_FALSE(isSettled);
    Operator().db.Run("DELETE FROM maintenance");
    ZO_PlayerData::UpdateLoginTracker(false);
    EXPECT_TRUE(PassUntil([&] { return isSettled; }));
    EXPECT_EQ(StoredLines(), shown);
    EXPECT_EQ(StoredMoney("GC"), kCoins - 2 * price);
}

TEST_F(CostumeVisit, ARefusedSendGivesBackLinesAndCoins) {
    const std::string confirmed = SendOneAndHoldTwo();
    // Leaves the backend a single coin, so it cannot accept the payment for the two held changes.
    Operator().db.Run("UPDATE section SET value = json_set(value, '$.vC.GC', 1) WHERE key = 'WT'");
    EXPECT_FALSE(Close());
    EXPECT_EQ(ToJson(manager.costumeAbility()), confirmed);
    EXPECT_EQ(ToJson(ZO_PlayerData::hunterData.costumeAbility), confirmed);
    // The first change was confirmed and stays paid; the other two are refunded together with
    // their lines.
    EXPECT_EQ(Staging::Balance(ItemType::GemCoin), kCoins - price);
}

TEST_F(CostumeVisit, HeldChangesWaitForTheLogin) {
    Open({.lv = kHighest});
    Change();
    Change();
    const std::string shown = ToJson(manager.costumeAbility());
    // While the login state is unknown a new change is turned down, but closing is accepted and
    // waits.
    ZO_PlayerData::loginTrackerState = LoginTrackerState::Unknown;
    EXPECT_FALSE(manager.DoChangeAbility({}, {}));
    bool isSettled = false;
    manager.UpdatePlayerData([&](bool success) { isSettled = success; });
    Pass(5);
    EXPECT_FALSE(isSettled);
    ZO_PlayerData::UpdateLoginTracker(false);
    EXPECT_TRUE(PassUntil([&] { return isSettled; }));
    EXPECT_EQ(StoredLines(), shown);
    EXPECT_EQ(StoredMoney("GC"), kCoins - 2 * price);
}
