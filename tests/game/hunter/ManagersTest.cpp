/*
 * Checks how hunter levels, skills and runes are bought in two steps. Purchases are first staged
 * in a manager's jobInfo, where they already count against balances and conditions, and are
 * written to the player's record when that jobInfo is handed to ZO_PlayerData. The managers and
 * staged amounts are shared, so the fixture clears the staging before and after each test. The
 * last test, on team levels, is plain arithmetic.
 */
#include "hunter/runes/Zo_RuneUpgradeManager.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "records/saved/TeamLevel.h"
#include "records/tables/GameData.h"
#include "tests/game/backend/PlayerFixture.h"

namespace {

constexpr int kQuickHands = 63, kAwakening = 65, kMeditation = 69;

struct HunterManagers : PlayerTest {
    Zo_HunterUpgradeManager& hunter = ZO_GamePlay::hunterUpgradeManager;
    Zo_RuneUpgradeManager& runes = ZO_GamePlay::runeUpgradeManager;
    ZO_HunterData& record = ZO_PlayerData::hunterData;

    HunterManagers() {
        SignIn();
        Staging::ResetAll();
    }
    ~HunterManagers() override { Staging::ResetAll(); }

    // Sets the amount outright instead of adding to it, and bypasses staging.
    static void Own(const char* code, double amount) { ZO_PlayerData::gamePlayData.virtualCurrency[code] = amount; }
    bool Enchant(data_RuneInfo::Type type) { return runes.DoEnchant(*runes.FindCurrent(type)); }
};

TEST_F(HunterManagers, LevelsAreStagedUntilTheCommit) {
    const double price = hunter.GetHunterSpecEnchantPrice(1, 10);
    Own("GD", price);
    EXPECT_FALSE(hunter.DoEnchantHunterAttack(10)) << "some gold must stay";
    Own("GD", std::ceil(price) + 1);
    // Ten single steps must add up to the price of ten levels bought at once.
    for (int i = 0; i < 10; ++i) EXPECT_TRUE(hunter.DoEnchantHunterAttack(1));
    EXPECT_NEAR(hunter.jobInfo.money[ItemType::Gold], -price, 1e-6);
    EXPECT_FALSE(hunter.DoEnchantHunterHp(1)) << "staged gold is spent gold";
    EXPECT_EQ(record.lvAttack, 1);

    ZO_PlayerData::UpgradeHunter(hunter.jobInfo);
    EXPECT_EQ(record.lvAttack, 11);
    EXPECT_EQ(record.lvHp, 1);
    // Between 1 and 2 gold is left, a fraction that GetMoney reports rounded up.
    EXPECT_EQ(ZO_PlayerData::GetMoney("GD"), 2);
}

TEST_F(HunterManagers, NothingIsSoldBeyondTheHighestLevel) {
    Own("GD", 1e300);
    Own("HC", 1e300);
    record.lvDefense = 9995;
    record.skillDataList = {{kQuickHands, 98}};
    // Init must follow the edits above, so that the manager works from the changed levels.
    hunter.Init();
    // 9995 + 10 would pass 10000, and the request is refused whole rather than cut to the 5 that
    // fit. Likewise a skill at 98 takes 2 more levels but not 5.
    EXPECT_FALSE(hunter.DoEnchantHunterDefense(10));
    EXPECT_TRUE(hunter.DoEnchantHunterDefense(5));
    EXPECT_FALSE(hunter.DoEnchantSkill(kQuickHands, 5));
    EXPECT_TRUE(hunter.jobInfo.enchantSkillJobList.empty());
    EXPECT_TRUE(hunter.DoEnchantSkill(kQuickHands, 2));
}

TEST_F(HunterManagers, ASuperSkillOpensOnTheSameVisitAndTakesTheLastEssence) {
    Own("HC", 1e6);
    Own("WES", 20);  // the curve says 20.6
    record.skillDataList = {{kAwakening, 99}};
    hunter.Init();
    EXPECT_FALSE(hunter.DoEnchantSkill(kMeditation, 1));
    // Reaching level 100 here is merely staged, yet it opens the next skill, which was refused a
    // line earlier.
    EXPECT_TRUE(hunter.DoEnchantSkill(kAwakening, 1));
    EXPECT_TRUE(hunter.DoEnchantSkill(kMeditation, 1));

    ZO_PlayerData::UpgradeHunter(hunter.jobInfo);
    EXPECT_EQ(record.GetSkillLevel(kAwakening), 100);
    EXPECT_EQ(record.GetSkillLevel(kMeditation), 1);
    EXPECT_EQ(ZO_PlayerData::GetMoney("WES"), 0);
}

TEST_F(HunterManagers, RunesGrowInStepToTheEndOfTheChain) {
    using enum data_RuneInfo::Type;
    for (const char* code : {"RUR", "RUB", "RUG", "RUY", "RUP"}) Own(code, 1e6);
    for (int level = 1; level <= 21; ++level) {
        for (const auto type : {Atk, Def, Hp, AtkSpeed, Skill, Cri}) {
            ASSERT_FALSE(Enchant(Prime01)) << "not before all six, at " << level;
            ASSERT_TRUE(Enchant(type)) << level;
            ASSERT_FALSE(Enchant(type)) << "not two ahead, at " << level;
        }
        // The prime rune needs the other six one level ahead. It ends at 20, so at 21 the six
        // still rise and this one is refused.
        ASSERT_EQ(Enchant(Prime01), level <= 20) << level;
    }
    const double green = Staging::Balance(ItemType::RunePieceGreen);
    EXPECT_TRUE(ZO_PlayerData::UpgradeRune(runes.jobInfo).applied);
    runes.Init();
    EXPECT_EQ(runes.GetLevelByType(Prime01), 20);
    EXPECT_EQ(runes.GetLevelByType(Cri), 21);
    // The balance shown while staging must match the money left after the commit.
    EXPECT_EQ(ZO_PlayerData::GetMoney("RUG"), green);
}

TEST_F(HunterManagers, GroundPiecesMakePurpleOnes) {
    using enum ItemType;
    Own("RUR", 35);
    Own("RUB", 6);
    // Seven blue pieces are asked for and six are there, so the red ones are not taken either.
    EXPECT_FALSE(runes.DoDecomposition({{RunePieceRed, 35}, {RunePieceBlue, 7}}));
    EXPECT_EQ(Staging::Balance(RunePieceRed), 35) << "all or nothing";
    EXPECT_TRUE(runes.DoDecomposition({{RunePieceRed, 35}, {RunePieceBlue, 4}, {Gold, 5}}));
    // 35 + 4 = 39 pieces are not enough for two purple ones; the fortieth makes it possible and
    // leaves no RUD over.
    EXPECT_FALSE(runes.DoCreate(2));
    EXPECT_TRUE(runes.DoDecomposition({{RunePieceBlue, 1}}));
    EXPECT_TRUE(runes.DoCreate(2));

    EXPECT_TRUE(ZO_PlayerData::UpgradeRune(runes.jobInfo).applied);
    for (const auto& [code, left] : {std::pair{"RUR", 0}, {"RUB", 1}, {"RUD", 0}, {"RUP", 2}})
        EXPECT_EQ(ZO_PlayerData::GetMoney(code), left) << code;
}

TEST_F(HunterManagers, TeamLevelsFollowFromTheTotal) {
    // Level 2 begins at 1000 and level 3 at 2002, so the second step costs 1002, a little more
    // than the first.
    for (const auto& [total, level] : {std::pair{999, 1}, {1000, 2}, {2001, 2}, {2002, 3}})
        EXPECT_EQ(TeamLevel::Of(total).level, level) << total;
    // The exact total for a level must already count as that level, also far up where rounding
    // could shift it.
    for (const int level : {1, 2, 48, 700, 2000}) EXPECT_EQ(TeamLevel::Of(TeamLevel::TotalExpFor(level)).level, level);
}

}  // namespace
