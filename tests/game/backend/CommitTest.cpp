/*
 * Checks how lists of upgrade jobs are booked on the player's data. The fixture signs in and hands
 * out money, monsters and weapons; a test then fills a job list, whose money holds costs as
 * negative amounts, and gives it to ZO_PlayerData. The result is compared on the spot, and often
 * once more with what the service has stored after some time has passed. A list is booked as a
 * whole or not at all.
 */
#include "PlayerFixture.h"
#include "backend/ZO_CloudScript.h"
#include "records/tables/GameData.h"

class Commits : public PlayerTest {
protected:
    // The sums in the tests count from here: 100 of each money, 10000 of each wallet money, and
    // two monsters and two weapons in place of whatever the account came with.
    Commits() {
        SignIn();
        for (const char* code : {"GD", "HC", "WES", "ES", "MS", "MES", "PSG"}) ZO_PlayerData::AddMoney(code, 100);
        for (const char* code : {"DA", "GC", "PC"}) ZO_PlayerData::AddWalletMoney(code, 10000);
        monsters = {{.id = 4001, .parts = 30}, {.id = 3001, .parts = 25}};
        weapons = {{.id = 24001, .parts = 30}, {.id = 21001, .parts = 25}};
    }
    // The section reaches the service, with what its commit has cost.
    template <class Section>
    void ExpectStored(const char* key, const Section& section) {
        // Replies are delivered only while time passes, so a second goes by first. Comparing as
        // JSON covers all written fields at once.
        Pass(1);
        EXPECT_EQ(ToJson(Stored<Section>(key)), ToJson(section));
        EXPECT_EQ(ToJson(Stored<ZO_MainStoryPlayData>("GamePlayData").virtualCurrency),
                  ToJson(ZO_PlayerData::gamePlayData.virtualCurrency));
        EXPECT_TRUE(ZO_PlayerData::GetLocalWallet().Empty());
    }

    // Bound before the constructor's body runs, so it can already fill the inventories through
    // them.
    std::vector<ZO_MonsterData>& monsters = ZO_PlayerData::monsterInventory.monsters;
    std::vector<ZO_WeaponData>& weapons = ZO_PlayerData::weaponInventory.weapons;
};

TEST_F(Commits, HunterLevelsStopAtTheTablesEnd) {
    const int skill = Tables().skillInfoList[0].id;
    // The cost is cut to whole coins: 60.7 takes 60 and leaves 40. Three attack levels on top of
    // the first make 4, while a million for health stops at 10000.
    HunterJobs jobs{.money = {{ItemType::Gold, -60.7}},
                    .attackCount = 3,
                    .hpCount = 1'000'000,
                    .enchantSkillJobList = {{skill, 2}}};
    ZO_PlayerData::UpgradeHunter(jobs);
    EXPECT_EQ(ZO_PlayerData::hunterData.lvAttack, 4);
    EXPECT_EQ(ZO_PlayerData::hunterData.lvDefense, 1);
    EXPECT_EQ(ZO_PlayerData::hunterData.lvHp, 10000);
    EXPECT_EQ(ZO_PlayerData::hunterData.GetSkillLevel(skill), 2);
    EXPECT_EQ(ZO_PlayerData::GetMoney("GD"), 40);
    // A booked list is emptied, so handing in the same object again cannot book it twice.
    EXPECT_EQ(jobs.attackCount, 0);

    // 41 is one more than is left, and the list after it names no money at all. Both are refused.
    jobs = {.money = {{ItemType::Gold, -41}}, .attackCount = 1};
    ZO_PlayerData::UpgradeHunter(jobs);
    jobs = {.attackCount = 1};
    ZO_PlayerData::UpgradeHunter(jobs);
    EXPECT_EQ(ZO_PlayerData::hunterData.lvAttack, 4) << "neither unpaid nor for nothing";
    Pass(1);
    EXPECT_EQ(Stored<ZO_HunterData>("HunterData").lvAttack, 4);
}

TEST_F(Commits, WeaponJobsAreAppliedInTheirOrder) {
    // The first job needs ten parts of 22001 where only eight lie; the second makes the missing
    // two out of 25 parts of 21001. Ten parts make one and the odd five are lost, so 22001 ends at
    // 8 + 2 - 10 = 0. Money is handed in as a net sum: 15 gained and 110 spent take 95 essences.
    WeaponJobs jobs{
        .money = {{ItemType::EnchantStone, -20}, {ItemType::GemCoin, -500}, {ItemType::WeaponEssence, 15 - 110}},
        .improveJobList = {{22001, 10, 23001}, {21001, 25, 22001}},
        .enchantJobList = {{24001, 9}},
        .potenJobList = {{24001, 2}},
        .decompositionJobList = {{24001, 5}}};
    weapons.push_back({.id = 22001, .parts = 8});
    ZO_PlayerData::UpgradeWeapon(jobs);
    // Of 24001, each of the two steps of potential takes two parts and taking apart takes five: 30
    // - 2 - 2 - 5 = 21. A weapon that is new to the player goes to the end of the list.
    EXPECT_EQ(ToJson(weapons),
              ToJson(std::vector<ZO_WeaponData>{{.level = 10, .id = 24001, .parts = 30 - 2 - 2 - 5, .poten = 2},
                                                {.id = 21001},
                                                {.id = 22001},
                                                {.id = 23001, .parts = 1}}));
    // The version goes up by one for the whole list, not for each job; a refused list leaves it at
    // 1.
    EXPECT_EQ(ZO_PlayerData::weaponInventory.ver, 2u);
    EXPECT_EQ(ZO_PlayerData::GetMoney("WES"), 5);
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("GC"), 9500);
    ExpectStored("WeaponInventory", ZO_PlayerData::weaponInventory);
}

TEST_F(Commits, AJobThatNoLongerFitsUndoesAllOfThem) {
    const std::string before = ToJson(monsters) + ToJson(weapons);
    const auto expectNothing = [&](const char* what) {
        EXPECT_EQ(ToJson(monsters) + ToJson(weapons), before) << what;
        // The 200 are the 100 of each stone from the constructor, so neither kind may have been
        // touched.
        EXPECT_EQ(ZO_PlayerData::GetMoney("MS") + ZO_PlayerData::GetMoney("ES"), 200) << what;
    };
    // Several cases put a job that fits before one that does not, so a list booked halfway would
    // show. In the first, 4001 has 30 parts and gains two from twenty of 3001, one short of the 33
    // asked for. In the fifth, twenty parts make two and three are to be taken apart.
    const struct {
        const char* what;
        WeaponJobs weapon;
        MonsterJobs monster;
    } cases[] = {
        {"more parts than there are",
         {.money = {{ItemType::EnchantStone, -1}}, .improveJobList = {{21001, 20, 22001}, {24001, 31, 25001}}},
         {.improveJobList = {{3001, 20, 4001}, {4001, 33, 5001}}}},
        {"no copy left over", {.potenJobList = {{24001, 10}}}, {.potenJobList = {{4001, 10}}}},
        {"potential of a rating without any", {.potenJobList = {{21001, 1}}}, {.potenJobList = {{3001, 1}}}},
        {"not owned", {.enchantJobList = {{24001, 1}, {25001, 1}}}, {.enchantJobList = {{4001, 1}, {5001, 1}}}},
        {"more than the same visit has made",
         {.improveJobList = {{24001, 20, 25001}}, .decompositionJobList = {{25001, 3}}},
         {.improveJobList = {{4001, 20, 5001}}, .decompositionJobList = {{5001, 3}}}},
        {"too little money",
         {.money = {{ItemType::EnchantStone, -101}}, .enchantJobList = {{24001, 1}}},
         {.money = {{ItemType::MonsterStone, -101}}, .enchantJobList = {{4001, 1}}}},
    };
    for (const auto& c : cases) {
        // Copies, because the upgrades take the lists by reference and may empty them.
        WeaponJobs weapon = c.weapon;
        MonsterJobs monster = c.monster;
        ZO_PlayerData::UpgradeWeapon(weapon);
        ZO_PlayerData::UpgradeMonster(monster);
        expectNothing(c.what);
    }
    EXPECT_EQ(ZO_PlayerData::weaponInventory.ver, 1u);
}

TEST_F(Commits, WhatMonstersAreTakenApartForPaysTheOthers) {
    // The 25 parts of 3001 are used up: 19 make one part of 4001 and six are taken apart. 4001
    // gains that one and pays two for its potential, 30 + 1 - 2 = 29. A million levels stop at
    // 7000, and 99.7 stones cost 99.
    MonsterJobs jobs{
        .money = {{ItemType::MonsterStone, -99.7}, {ItemType::MonsterEssence, 40 - 130}, {ItemType::PotenStone, -40}},
        .improveJobList = {{3001, 19, 4001}},
        .enchantJobList = {{4001, 1'000'000}},
        .penetrationJobList = {{4001, 2}},
        .ccJobList = {{3001, 4}},
        .potenJobList = {{4001, 1}},
        .decompositionJobList = {{3001, 6}}};
    ZO_PlayerData::UpgradeMonster(jobs);
    EXPECT_EQ(ToJson(monsters),
              ToJson(std::vector<ZO_MonsterData>{
                  {.level = 7000, .ptLv = 3, .id = 4001, .parts = 30 + 1 - 2, .poten = 1}, {.ccLv = 5, .id = 3001}}));
    EXPECT_EQ(ZO_PlayerData::GetMoney("MS"), 1);
    EXPECT_EQ(ZO_PlayerData::GetMoney("MES"), 10);
    ExpectStored("MonsterInventory", ZO_PlayerData::monsterInventory);
}

TEST_F(Commits, RunesPetsNodesAndBuffs) {
    // Gains and costs of one visit may come out positive: 35 - 30 adds five pieces to a purse that
    // had none. The second list is refused, as the player owns no red ones.
    RuneJobs runes{.money = {{ItemType::RunePiecePurple, 35 - 30}}, .enchantJobList = {{2001, 3}}};
    EXPECT_TRUE(ZO_PlayerData::UpgradeRune(runes).applied);
    EXPECT_EQ(ZO_PlayerData::hunterData.GetRuneData(2001)->level, 3);
    EXPECT_EQ(ZO_PlayerData::GetMoney("RUP"), 5);
    runes = {.money = {{ItemType::RunePieceRed, -1}}, .enchantJobList = {{2001, 3}}};
    EXPECT_FALSE(ZO_PlayerData::UpgradeRune(runes).applied);

    const int petId = Tables().petWeightInfoList[0].id;
    // Four parts at level 0: two levels for three parts leave one. The next job asks for two
    // parts, so it is refused and the 100 candies are taken only once.
    ZO_PlayerData::petDragonSkillInventory.skillData = {{petId, 0, 4}};
    PetJobs pets{.money = {{ItemType::PetDragonCandy, -100}}, .jobItemList = {{petId, 2, 3}}};
    ZO_PlayerData::UpgradePetDragonSkill(pets, false);
    EXPECT_EQ(ToJson(ZO_PlayerData::petDragonSkillInventory.skillData[0]), ToJson(ZO_PetDragonSkillData{petId, 2, 1}));
    pets = {.money = {{ItemType::PetDragonCandy, -100}}, .jobItemList = {{petId, 2, 2}}};
    ZO_PlayerData::UpgradePetDragonSkill(pets, false);
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("PC"), 9900);

    const data_monsterLapInfo& node = Tables().monsterLapInfoList[0];
    ZO_PlayerData::laboratoryData.monsterLabDataList = {{node.id, 5}, {node.id + 1, 5}};
    // A node set to 0 leaves the list, one raised far beyond its table stops at its highest level,
    // and one the player did not have yet is added at 2.
    const LaboratoryJobs nodes{
        .monsterLabJobItemList = {{node.id, 0, true}, {node.id + 1, 100000, false}, {node.id + 2, 2, true}},
        .money = {{ItemType::Diamond, -6000}}};
    ZO_PlayerData::UpgradeLaboratotyData(nodes);
    EXPECT_EQ(ToJson(ZO_PlayerData::laboratoryData.monsterLabDataList),
              ToJson(std::vector<ZO_MonsterLabData>{{node.id + 1, data_monsterLapInfo::Find(node.id + 1)->maxLevel},
                                                    {node.id + 2, 2}}));
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("DA"), 4000);

    // One diamond more than the 4000 left is refused; exactly 4000 is accepted and empties the
    // purse. Two purchases of the buff add up to twice its time.
    SoulBuffJobs buffs{.money = {{ItemType::Diamond, -4001}}, .jobList = {{1, 2}}};
    EXPECT_FALSE(ZO_PlayerData::ConfirmPurchaseSoulBuff(buffs, false));
    buffs.money[ItemType::Diamond] = -4000;
    EXPECT_TRUE(ZO_PlayerData::ConfirmPurchaseSoulBuff(buffs, false));
    EXPECT_EQ(ZO_PlayerData::hunterData.buffData.GetBuff(1)->expireTime, 2 * Tables().constData.buffTime);
    Pass(1);
    EXPECT_EQ(StoredMoney("DA"), 0);
    EXPECT_EQ(Stored<ZO_HunterData>("HunterData").buffData.GetBuff(1)->level, 1);
    EXPECT_EQ(Stored<ZO_PetDragonInventory>("Pet").skillData.size(), 1u);
    EXPECT_EQ(Stored<ZO_LaboratoryData>("Lab").monsterLabDataList.size(), 2u);
}

TEST_F(Commits, AnArtifactIsTheServersToGive) {
    // The server decides about this purchase, so the wallet is brought up to date there before
    // anything is bought.
    ASSERT_TRUE(Await([](auto done) { ZO_CloudScript::UpdateWT(done); }));
    const float price = data_PriceInfo::Find(data_PriceInfo::Type::Artifact)->basePrice;
    // Two levels and one level make three in all, so three times the base price is due.
    const ArtifactJobs jobs{
        .money = {{ItemType::GemCoin, -3 * price}}, .enchantArtifactList = {{3001, 2}, {3002, 1}}, .totalCount = 3};
    EXPECT_TRUE(Await([&](auto done) { ZO_PlayerData::UpgradeArtifact(jobs, done); }));
    EXPECT_EQ(ZO_PlayerData::artifactInventory.GetArtifactLevel(3001), 2);
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("GC"), 10000 - 3 * price);
    // A price beyond the purse has to answer as well, with false; without any answer the waiting
    // would fail in another way.
    EXPECT_FALSE(Await([&](auto done) {
        ZO_PlayerData::UpgradeArtifact({.money = {{ItemType::GemCoin, -1e9}}, .totalCount = 3}, done);
    }));
}

TEST_F(Commits, WorldBossSkillsRiseByTheirBooks) {
    ZO_WorldBossBattleData& boss = ZO_PlayerData::battleData.worldBossData;
    // Skill 101 has two books and 102 has none. The first list asks for one of 102, so nothing of
    // it counts, not even the new selection. The second raises 101 from 1 to 3 and uses both
    // books.
    boss.wb_SkillData = {{101, 1, 2}, {102, 1, 0}};
    JobList jobs{{101, 2}, {102, 1}};
    ZO_PlayerData::UpgradeWorldBoss(jobs, {103, 102, 101}, false);
    EXPECT_TRUE(boss.wb_SelectedSkills.empty()) << "a book is missing";
    jobs = {{101, 2}};
    ZO_PlayerData::UpgradeWorldBoss(jobs, {103, 102, 101}, false);
    EXPECT_EQ(ToJson(boss.wb_SkillData[0]), ToJson(ZO_WorldBossSkillData{101, 3, 0}));
    Pass(1);
    EXPECT_EQ(Stored<ZO_BattleData>("BattleData").worldBossData.wb_SelectedSkills, (std::vector{103, 102, 101}));
}

TEST_F(Commits, OfflineTimePaysUpToEightHours) {
    const auto earned = [](float minutes) {
        const double before = ZO_PlayerData::GetMoney("GD");
        ZO_PlayerData::OfflineResult(minutes, 0.5f);
        return ZO_PlayerData::GetMoney("GD") - before;
    };
    ZO_PlayerData::gamePlayData.clearStageId = 250;
    const double hour = earned(60);
    EXPECT_GT(hour, 0);
    // Each payment may lose a fraction of a coin to rounding, and for the single hour that counts
    // eightfold, hence the tolerance of 8. From 480 minutes on, nothing more is added.
    EXPECT_NEAR(earned(480), 8 * hour, 8);
    EXPECT_EQ(earned(600), earned(480));

    const char* codes[] = {"GD", "MS", "ES", "HC", "PSG", "RT"};
    double before[6];
    for (int i = 0; i < 6; ++i) before[i] = ZO_PlayerData::GetMoney(codes[i]);
    // The codes stand in the order of the amounts, so the code at i gains i + 1. The 1.9 pays 1,
    // and the 0 before the last amount keeps a sixth place from being mistaken for it.
    ZO_PlayerData::UpdateDataWaveReward({1.9, 2, 3, 4, 5, 0, 6});
    for (int i = 0; i < 6; ++i) EXPECT_EQ(ZO_PlayerData::GetMoney(codes[i]), before[i] + i + 1) << codes[i];
}
