/*
 * Checks lookups, sums and random draws over small tables made by hand. A test fills the fixture's
 * data and calls Use, which builds the indexes and puts the tables in force for the static
 * functions of the row types. Those functions are given no table, so rows changed afterwards need
 * another call of Use. Tables that a test doesn't fill stay empty, and some checks rely on that.
 */
#include <gmock/gmock.h>

#include "engine/platform/Platform.h"
#include "records/ZO_Constants.h"
#include "records/battle/Buckets.h"
#include "records/tables/GameData.h"

namespace {

// Rows as tests write them: a field that isn't named keeps its default.
struct TablesTest : testing::Test {
    // The tables in force are shared by all tests, so without this the next one would find the
    // rows of the last.
    ~TablesTest() override { UseTables({}); }

    void Use() {
        // An index has to be built after the last row is added and before the tables are put to
        // use, so it is made anew at each call.
        data.monsterInfoList.BuildIndex();
        data.stepInfoList.BuildIndex();
        data.passiveDataList.BuildIndex();
        data.adventureRewardInfoList.BuildIndex();
        UseTables(data);
    }
    data_GameData data;
};

using Rating = data_MonsterInfo::Rating;

}  // namespace

TEST_F(TablesTest, LookupsAnswerTheFirstRowThatMatches) {
    // 3001 stands twice with different ratings. Find answers the first, A, while the search for S
    // and SS still meets the later row.
    for (const auto& [id, rating] :
         std::initializer_list<std::pair<int, Rating>>{{3001, Rating::A}, {2001, Rating::B}, {3001, Rating::S}}) {
        data_MonsterInfo row;
        row.monsterId = id;
        row.rating = rating;
        data.monsterInfoList.push_back(row);
    }
    // Both bands include level 10, and the earlier one wins, with the rate 1.
    data.monsterEnchantInfoList = {{.requireLevel = 1, .maxLevel = 10, .passiveRate = 1},
                                   {.requireLevel = 10, .maxLevel = 20, .passiveRate = 2}};
    Use();
    EXPECT_EQ(data_MonsterInfo::Find(3001)->rating, Rating::A);
    EXPECT_EQ(data_MonsterInfo::Find(3002), nullptr);
    EXPECT_THAT(data_MonsterInfo::FindBySAndSSRating(), testing::ElementsAre(3001));
    EXPECT_THAT(data_MonsterInfo::FindAllByRating(Rating::U), testing::IsEmpty());
    EXPECT_EQ(data_MonsterEnchantInfo::Find(10)->passiveRate, 1);
    EXPECT_EQ(data_MonsterEnchantInfo::Find(11)->passiveRate, 2);
    EXPECT_EQ(data_MonsterEnchantInfo::Find(21), nullptr);
    // These tables are empty: the answers are an empty list, 0, and the largest double, so that a
    // missing price can't pass for a free one.
    EXPECT_TRUE(data_EggWeightInfo::Find(data_EggWeightInfo::EggType::God).empty());
    EXPECT_EQ(data_SkillInfo::GetSkillId(PassiveType::Skill_Faith), 0);
    EXPECT_EQ(data_HunterSuperSkillPriceInfo::GetSkillEnchantPrice(3), std::numeric_limits<double>::max());
}

TEST_F(TablesTest, PassivesGrowBandByBand) {
    data.monsterEnchantInfoList = {{.requireLevel = 1, .maxLevel = 10, .upgradeLevel = 10, .passiveRate = 1},
                                   {.requireLevel = 11, .maxLevel = 20, .upgradeLevel = 10, .passiveRate = 2}};
    data.weaponEnchantInfoList = {{.requireLevel = 1, .maxLevel = 10, .upgradeLevel = 10, .passiveRate = 1}};
    data.passiveDataList.push_back({.attribute = PassiveType::Monster_MonsterGold, .attributeValue = 0.5f});
    data.passiveDataList.push_back({.attribute = PassiveType::Weapon_AttackBonus, .attributeValue = 0.5f});
    data.passiveDataList.push_back({.attribute = PassiveType::Weapon_AttackBonus_B, .attributeValue = 0.5f});
    Use();
    // Each level adds 0.5 times the rate of its band: ten levels give 5, level 11 adds 0.5 * 2 =
    // 1, and level 20 reaches 5 + 10 = 15. Past the last band the sum stands still, as level 99
    // shows.
    const struct { float level, sum; } cases[] = {{0, 0}, {1, .5f}, {10, 5}, {11, 6}, {20, 15}, {99, 15}};
    for (const auto& c : cases) {
        EXPECT_FLOAT_EQ(data_MonsterEnchantInfo::CalculatePassive(c.level, 0.5f), c.sum) << c.level;
        ZO_Buff_Monster buff;
        data_PassiveData::Find(PassiveType::Monster_MonsterGold)->CalculateForMonster(c.level, buff);
        EXPECT_FLOAT_EQ(buff.monsterGold, c.sum) << c.level;
    }

    // Two equal calls bring 4 each, and the third, with the plain attack bonus, adds nothing to
    // the 8.
    ZO_Buff_Weapon weapons;
    for (int twice = 0; twice < 2; ++twice)
        data_PassiveData::Find(PassiveType::Weapon_AttackBonus_B)->CalculateForWeapon(4, 2, weapons);
    data_PassiveData::Find(PassiveType::Weapon_AttackBonus)->CalculateForWeapon(4, 2, weapons);
    EXPECT_FLOAT_EQ(weapons.attackBonus, 8) << "weapons add up, and the plain attack bonus is for none of them";
    // The table has three rows here, but the id 0 finds none of them.
    EXPECT_EQ(data_PassiveData::FindByBuffId(0), nullptr);
}

TEST_F(TablesTest, BucketsAddSetOrMultiply) {
    ZO_Buff_Soul soul;
    soul.Reset();
    const data_PassiveData endless{.attribute = PassiveType::Soul_Mirrowel_Infinity, .attributeValue = 1.5f};
    const data_PassiveData king{.attribute = PassiveType::Soul_King_Battle, .attributeValue = 2};
    endless.CalculateForSoulBuff(soul);
    king.CalculateForSoulBuff(soul);
    // Both souls act on attack, 1.5 * 2 = 3, but only the endless one on gold.
    EXPECT_EQ(soul.soul_AttackPower, 3);
    EXPECT_EQ(soul.soul_Gold, 1.5f);

    ZO_Buff_Artifact artifacts;
    const data_PassiveData attack{.attribute = PassiveType::Artifact_Attack, .attributeValue = 2};
    // The second call replaces the first and leaves 2 * 3 = 6; added up, the two would make 16.
    attack.CalculateForArtifact(5, artifacts);
    attack.CalculateForArtifact(3, artifacts);
    EXPECT_EQ(artifacts.attack, 6) << "the last one wins";

    data_monsterLapInfo node;
    node.maxLevel = 10;
    const data_PassiveData lab{.attribute = PassiveType::LAB_Melee_Attack, .attributeValue = 2};
    // The rate grows from nothing at level 0 to 10 * 2 = 20 at the highest level.
    EXPECT_FLOAT_EQ(lab.CalcRateMonsterLaboratory(0, node), 0);
    EXPECT_FLOAT_EQ(lab.CalcRateMonsterLaboratory(10, node), 20);
}

TEST_F(TablesTest, SideModesPay) {
    data.stepInfoList.push_back({.stepIndex = 1, .gd = 10});
    data.stepInfoList.push_back({.stepIndex = 2, .gd = 20});
    data.tribeTowerRewardInfoList = {{.gradeLevel = 1, .da = 100, .psw = 50, .pc = 10}};
    data.adventureRewardInfoList.push_back({.stage = 5, .red = 10, .purple = 1, .da = 30});
    data.tribeTowerInfoList = {{.tribeIndex = 0}, {.tribeIndex = 1}};
    Use();
    float gold = 0;
    // The cases fit 100 stages to a step: 199 is still in step 1, and 200 begins step 2. Stage 300
    // has no step and sets gold to 0 instead of leaving the 20 from the call before.
    data_StepInfo::CalcStageRewardOnlyGold(199, gold);
    EXPECT_FLOAT_EQ(gold, 10.99f);
    data_StepInfo::CalcStageRewardOnlyGold(200, gold);
    EXPECT_FLOAT_EQ(gold, 20);
    data_StepInfo::CalcStageRewardOnlyGold(300, gold);
    EXPECT_EQ(gold, 0);

    // Floor 50 pays 54 in 100 of the row: 54 of 100 da and 27 of 50 psw. The last argument, 3,
    // multiplies psw but not da.
    const auto floor50 = data_TribeTowerRewardInfo::CalculateReward(false, 1, 50, 3);
    EXPECT_EQ(floor50.da, 54) << "diamonds come once";
    EXPECT_EQ(floor50.psw, 3 * 27);
    // With true as the first argument no da is paid at all, while pc is still paid.
    EXPECT_EQ(data_TribeTowerRewardInfo::CalculateReward(true, 1, 500, 1).da, 0);
    EXPECT_EQ(data_TribeTowerRewardInfo::CalculateReward(true, 1, 500, 1).pc, 10);

    const data_AdventureRewardInfo::SearchData weak{0}, strong{36000};
    // The search data moves red from half of the row's 10 to one and a half times it, and the 2
    // doubles that. The 30 da are changed by neither.
    EXPECT_EQ(data_AdventureRewardInfo::CalculateReward(false, 5, 2, &weak).runePieceRed, 2 * 5);
    EXPECT_EQ(data_AdventureRewardInfo::CalculateReward(false, 5, 2, &strong).runePieceRed, 2 * 15);
    EXPECT_EQ(data_AdventureRewardInfo::CalculateReward(false, 5, 2, &strong).da, 30);

    // The rows repeat in turn: 53 % 2 = 1 picks the second. With no rows that remainder can't be
    // taken, so the empty table below has to answer null.
    EXPECT_EQ(data_TribeTowerInfo::Find(53)->tribeIndex, 1);
    data.tribeTowerInfoList.clear();
    Use();
    EXPECT_EQ(data_TribeTowerInfo::Find(53), nullptr);

    using Tier = data_PvpIfo::TierType;
    // The points lie on the edges of tiers, and a bound belongs to the higher one: 1299 is still
    // Bronze, 1300 already Silver.
    const std::pair<int, Tier> tiers[] = {
        {1299, Tier::Bronze}, {1300, Tier::Silver}, {1400, Tier::Gold}, {2499, Tier::Dia}, {2500, Tier::Challenger}};
    for (const auto& [points, tier] : tiers) EXPECT_EQ(data_PvpIfo::GetTierType(points), tier) << points;
}

TEST_F(TablesTest, AbilitiesAreDrawnOnceEach) {
    Platform platform{{}};
    for (int id = 1; id <= 5; ++id) data.abilityInfoList.push_back({.id = id});
    data.constData.MaxAbilityPerCostume = 10;
    Use();
    // The draws are random, so they are repeated to catch a double that turns up only now and
    // then.
    for (int again = 0; again < 50; ++again) {
        std::set<int> ids;
        for (const ZO_Ability& line : data_AbilityInfo::RandAbility(2, 4)) {
            ids.insert(line.id);
            EXPECT_TRUE(line.lv >= 10 && line.lv <= 20) << line.lv;
        }
        EXPECT_EQ(ids.size(), 4u);
        // The two lists rule out 1, 2, 3 and 5, so 4 is the one kind left to draw.
        EXPECT_EQ(data_AbilityInfo::RandAbility(1, {1, 2}, {3, 5})->id, 4);
    }
    EXPECT_FALSE(data_AbilityInfo::RandAbility(1, {1, 2}, {3, 4, 5})) << "no kind is left";
    // Nine are asked for and only five kinds exist: the drawing has to end there rather than look
    // for a sixth.
    EXPECT_EQ(data_AbilityInfo::RandAbility(1, 9).size(), 5u);
}

TEST_F(TablesTest, TribesBeatEachOtherInACircle) {
    using enum data_MonsterInfo::TribeType;
    // The stronger tribe gets 3 plus the bonus and equals get 1 plus the bonus, but the weaker
    // side gets 1 without it. Hunter stands outside the circle and gets 1, too.
    EXPECT_EQ(ZO_Constants::GetAdvantageBonus(Prime, Life, 0.5f), 3.5f);
    EXPECT_EQ(ZO_Constants::GetAdvantageBonus(Life, Dark, 0), 3);
    EXPECT_EQ(ZO_Constants::GetAdvantageBonus(Dark, Prime, 0), 3);
    EXPECT_EQ(ZO_Constants::GetAdvantageBonus(Prime, Prime, 0.5f), 1.5f);
    EXPECT_EQ(ZO_Constants::GetAdvantageBonus(Life, Prime, 0.5f), 1);
    EXPECT_EQ(ZO_Constants::GetAdvantageBonus(Hunter, Life, 0.5f), 1);
}
