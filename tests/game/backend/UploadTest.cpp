/*
 * Checks how changed sections reach the service and what becomes of them when an upload fails, its
 * answer is lost or the game dies on the way. Changes are made directly in ZO_PlayerData, marked
 * in reservePacket and sent by UpdatePlayerData, while localData holds the device's copy and the
 * missions not yet confirmed. At sign-in the versions of both sides decide which copy is used.
 * After a failure the login tracker is what sets waiting requests going again, so several tests
 * call it in place of a second upload. The tests of the device copy itself need no service.
 */
#include <random>

#include "PlayerFixture.h"
#include "backend/SavedSections.h"

using PlayerUpload = PlayerTest;

constexpr int kKillMonster = 33, kWorldBossPlay = 102;

// Counts in both places that the tests look at: the missions still waiting in localData, and the
// total in missionData. With one of the two calls missing, the total and what is owed to the
// service would drift apart.
static void Count(int mission, int count = 1) {
    ZO_PlayerData::AddMissionData(mission, count);
    ZO_PlayerData::missionData.AddMission(mission, count);
}

TEST_F(PlayerUpload, WhatChangesMeanwhileGoesWithTheNextOne) {
    SignIn();
    ZO_PlayerData::reservePacket.gamePlayData = ZO_PlayerData::reservePacket.mission = true;
    Count(kKillMonster, 10);
    std::vector<int> order;
    ZO_PlayerData::UpdatePlayerData([&](bool) { order.push_back(1); });
    // Ten milliseconds put the first upload on its way without an answer, so the changes below
    // fall in the middle of it.
    Pass(0.01);
    ZO_PlayerData::hunterData.lvAttack = 7;
    ZO_PlayerData::reservePacket.hunterData = true;
    Count(kKillMonster, 5);
    ZO_PlayerData::UpdatePlayerData([&](bool) { order.push_back(2); });
    EXPECT_TRUE(PassUntil([&] { return order.size() == 2; }));
    EXPECT_EQ(order, (std::vector{1, 2}));
    EXPECT_EQ(Stored<ZO_HunterData>("HunterData").lvAttack, 7);
    // The 10 kills of the first upload and the 5 made meanwhile add up to 15: none dropped when
    // the first answer clears what was sent, and none sent twice.
    EXPECT_EQ(Stored<ZO_MissionData>("MissionData").GetMissionCount(kKillMonster), 15);
    EXPECT_TRUE(ZO_PlayerData::localData.local_missionData.localMissions.empty());
    EXPECT_FALSE(ZO_PlayerData::reservePacket.hunterData);
    // The mission flag is still set after both uploads, unlike the one for hunterData. That
    // nothing is left to send shows in the empty localMissions.
    EXPECT_TRUE(ZO_PlayerData::reservePacket.mission);
}

TEST_F(PlayerUpload, AFailedOneLeavesEverythingForTheNext) {
    SignIn();
    ZO_PlayerData::AddMoney("GD", 70);
    Count(kKillMonster, 3);
    ZO_PlayerData::reservePacket.gamePlayData = ZO_PlayerData::reservePacket.mission = true;
    Network().reachable = false;
    EXPECT_FALSE(Upload());
    EXPECT_TRUE(ZO_PlayerData::reservePacket.gamePlayData);
    EXPECT_EQ(ZO_PlayerData::localData.local_missionData.localMissions.size(), 1u);
    Network().reachable = true;
    // The flags are not set again here. That the 70 arrive proves that the failed upload left its
    // marks in place.
    EXPECT_TRUE(Upload());
    EXPECT_EQ(Stored<ZO_MainStoryPlayData>("GamePlayData").GetMoney("GD"), 70);
}

// Uploads fail, or arrive without anybody knowing; the game dies in between.
TEST_F(PlayerUpload, MissionsAreCountedOnceWhateverHappens) {
    SignIn();
    ZO_PlayerData::reservePacket.gamePlayData = true;  // from now on the account knows this device
    ASSERT_TRUE(Upload());
    // The fixed seed gives the same sequence in each run, so a failure can be repeated.
    std::minstd_rand random(7);
    int kills = 0;
    for (int i = 0; i < 60; ++i) {
        const int now = 1 + int(random() % 5);
        Count(kKillMonster, now);
        kills += now;
        // The kills have to be in the file before the upload starts, as the game may be killed at
        // any moment after that.
        ZO_PlayerData::SaveLocalData();
        // Set in each round, because a restart in the round before may have brought other
        // conditions.
        Network() = {.loss = 0.4, .timeout = 1};
        ZO_PlayerData::reservePacket.mission = true;
        ZO_PlayerData::UpdatePlayerData();
        // Waits from 0 to 1.49 seconds against a timeout of 1, so that a restart can come before
        // the answer as well as after the upload was given up.
        Pass(0.01 * double(random() % 150));
        if (random() % 3 == 0) {
            Start();
            SignIn();
        }
        // If an upload of 4 kills arrived but its answer was lost, the service has them and the
        // device still lists them as owed. Adding both at sign-in would give 8; dropping the owed
        // ones without asking would lose those that did not arrive.
        ASSERT_EQ(ZO_PlayerData::missionData.GetMissionCount(kKillMonster), kills) << "after " << i << " uploads";
    }
}

TEST_F(PlayerUpload, ProgressThatWasNotUploadedSurvivesACrash) {
    SignIn();
    ZO_PlayerData::reservePacket.gamePlayData = ZO_PlayerData::reservePacket.hunterData = true;
    ASSERT_TRUE(Upload());
    ZO_PlayerData::gamePlayData.clearStageId = 120;
    ZO_PlayerData::AddMoney("GD", 900);
    ZO_PlayerData::hunterData.lvAttack = 9;
    ZO_PlayerData::weaponInventory.weapons[0].level = 5;
    // The level was changed by hand, so the version has to be raised by hand too. No flag is set
    // for the weapons, which leaves their new state on the device alone.
    ++ZO_PlayerData::weaponInventory.ver;
    ZO_PlayerData::KeepOnDevice();
    Pass(0.4);

    Start();
    SignIn();
    EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, 120);
    EXPECT_EQ(ZO_PlayerData::GetMoney("GD"), 900);
    EXPECT_EQ(ZO_PlayerData::hunterData.lvAttack, 9);
    EXPECT_EQ(ZO_PlayerData::weaponInventory.weapons[0].level, 5);

    // The weapons go up now, although nothing changes them again: another device would not find them otherwise.
    ZO_PlayerData::UpdateLoginTracker(false, {});
    Pass(2);
    // Empties the device's copy, so that level 5 can come from nowhere but the service after the
    // restart.
    ZO_PlayerData::localData.ResetLocalData();
    ZO_PlayerData::SaveLocalData();
    Start();
    SignIn();
    EXPECT_EQ(ZO_PlayerData::weaponInventory.weapons[0].level, 5);
}

TEST_F(PlayerUpload, TheDeviceOnlyKnowsBetterWhenItsCopyIsAsNew) {
    // An equal or higher version on the device wins, as with 5 and 6 against 5, and a lower one
    // loses, as with 4 against 5. Where the backend has version 0, progress and battle data stay
    // as the backend has them, though the device has version 1; hunter, weapons and pets are taken
    // from the device.
    const struct {
        int device, backend;
        bool hunter, progress, weapon, battle, pet;
    } cases[] = {
        {0, 0, false, false, false, false, false}, {1, 0, true, false, true, false, true},
        {5, 5, true, true, true, true, true},      {4, 5, false, false, false, false, false},
        {6, 5, true, true, true, true, true},
    };
    for (const auto& c : cases) {
        ZO_PlayerData::ResetPlayerData();
        ZO_LocalSaveData& local = ZO_PlayerData::localData;
        // The value 9 marks the device's copy throughout, so each check below tells which side was
        // taken.
        local.local_hunterData.lvAttack = local.local_gamePlaydata.clearStageId =
            local.local_battleData.worldBossData.battleCount = 9;
        local.local_weaponInventory.weapons = {{.level = 9, .id = 21001}};
        local.local_petDragonSkillData.skillData = {{5001, 9, 0}};
        ZO_PlayerData::weaponInventory.weapons = {{.level = 1, .id = 21001}};
        local.local_hunterData.ver = local.local_gamePlaydata.ver = local.local_weaponInventory.ver = c.device;
        local.local_battleData.ver = local.local_petDragonSkillData.ver = c.device;
        ZO_PlayerData::hunterData.ver = ZO_PlayerData::gamePlayData.ver = ZO_PlayerData::weaponInventory.ver =
            c.backend;
        ZO_PlayerData::battleData.ver = ZO_PlayerData::petDragonSkillInventory.ver = c.backend;
        // This call brings the two sides together, so both must be filled in and have their
        // versions before it.
        ZO_PlayerData::Thrmq();
        SCOPED_TRACE(testing::Message() << "device " << c.device << ", backend " << c.backend);
        EXPECT_EQ(ZO_PlayerData::hunterData.lvAttack == 9, c.hunter);
        EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId == 9, c.progress);
        EXPECT_EQ(ZO_PlayerData::weaponInventory.weapons[0].level == 9, c.weapon);
        EXPECT_EQ(ZO_PlayerData::battleData.worldBossData.battleCount == 9, c.battle);
        EXPECT_EQ(ZO_PlayerData::petDragonSkillInventory.FindSkill(5001) != nullptr, c.pet);
        EXPECT_TRUE(ZO_PlayerData::hunterData.buffData.IsBuff(10));
    }
}

TEST_F(PlayerUpload, EmptiedDataStopsTheGameAndIsNotSent) {
    // The values of an account that has been played for long. On a new one, empty lists and low
    // levels could be genuine, so each case starts from here and then breaks one thing.
    const auto veteran = [] {
        ZO_PlayerData::gamePlayData.tutorial = 1000;
        ZO_PlayerData::hunterData.lvAttack = 50;
        ZO_PlayerData::missionData.seasonMissions = {{kKillMonster, 100}};
    };
    const struct {
        const char* what;
        void (*breakIt)();
        ZO_ReservePacket packet;
    } cases[] = {
        {"progress", [] { ZO_PlayerData::gamePlayData.ver = 0; }, {.gamePlayData = true}},
        {"runes",
         [] {
             ZO_PlayerData::hunterData.runeDataList = {{1, 0}, {2, 0}};
         },
         {.hunterData = true}},
        {"attack", [] { ZO_PlayerData::hunterData.lvAttack = 0; }, {.hunterData = true}},
        {"costume", [] { ZO_PlayerData::hunterData.costumeAbility.slots = {{.lv = 0}}; }, {.hunterData = true}},
        {"monsters", [] { ZO_PlayerData::monsterInventory.monsters.clear(); }, {.monsterInventory = true}},
        {"weapons", [] { ZO_PlayerData::weaponInventory.weapons.clear(); }, {.weaponInventory = true}},
        {"missions", [] { ZO_PlayerData::missionData.seasonMissions.clear(); }, {.mission = true}},
        {"a pet",
         [] {
             ZO_PlayerData::petDragonSkillInventory.skillData = {{5001, 0, 0}};
         },
         {.petDragonSkill = true}},
        {"world boss",
         [] {
             // The missions now say that the world boss was fought, while the battle data has
             // version 0; the two contradict each other.
             Count(kWorldBossPlay);
             ZO_PlayerData::battleData.ver = 0;
         },
         {.battleData = true}},
    };
    SignIn();
    int stops = 0;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        veteran();
        c.breakIt();
        ZO_PlayerData::reservePacket = c.packet;
        ZO_PlayerData::UpdatePlayerData([](bool) { ADD_FAILURE() << "it was sent"; });
        ZO_PlayerData::KeepOnDevice();  // the fight goes on until the app ends
        Pass(5);
        // The fixture's counter runs on across Start, so each case must add exactly one stop.
        EXPECT_EQ(quits, ++stops);
        Start();
        SignIn();
        // Level 1 instead of 50 shows that nothing of the broken state was kept on the device
        // either, although KeepOnDevice was called after the stop.
        EXPECT_EQ(ZO_PlayerData::hunterData.lvAttack, 1);
    }
    EXPECT_EQ(Stored<ZO_HunterData>("HunterData").lvAttack, 1);
}

TEST_F(PlayerTest, AFailedUploadIsRepeatedOnceTheServiceAnswersAgain) {
    SignIn();
    ZO_PlayerData::attendationData.mainAttendCount = 3;
    ZO_PlayerData::reservePacket.attendation = true;
    Network().reachable = false;
    EXPECT_FALSE(Upload());
    Network() = {};
    // No second upload is asked for. The tracker's answer alone has to send what the failed one
    // left behind.
    ZO_PlayerData::UpdateLoginTracker(false);  // as every 20 seconds
    Pass(1);
    EXPECT_EQ(Stored<ZO_AttendationData>("Attendation").mainAttendCount, 3);
}

TEST_F(PlayerTest, AnUploadThatFoundTheLoginInDoubtGoesOnceItIsConfirmed) {
    SignIn();
    Network().reachable = false;
    ZO_PlayerData::UpdateLoginTracker(false);
    // Without a line the tracker's question stays open, and the login is in doubt when Commit is
    // called, even though the line works again by then.
    Pass(15);
    Network() = {};
    ZO_PlayerData::attendationData.mainAttendCount = 3;
    ZO_PlayerData::Commit({.attendation = true});
    ZO_PlayerData::UpdateLoginTracker(false);
    Pass(1);
    EXPECT_EQ(Stored<ZO_AttendationData>("Attendation").mainAttendCount, 3);
}

// The larger use time counts: 90 in the copy beats 60, 120 beats the 90, and buff 3, which the
// copy lacks, keeps the 60 passed in.
TEST(DeviceCopy, ABuffIsUsedAsFarAsEitherSideKnows) {
    ZO_LocalSaveData copy;
    copy.local_hunterData.buffData.AddBuff({.buffId = 2, .useTime = 90});
    EXPECT_EQ(copy.GetBuffUseTime(2, 60), 90);
    EXPECT_EQ(copy.GetBuffUseTime(2, 120), 120);
    EXPECT_EQ(copy.GetBuffUseTime(3, 60), 60);
}

TEST(DeviceCopy, HoldsEverySection) {
    ZO_LocalSaveData copy;
    const auto each = [](ZO_LocalSaveData& of, auto visit) {
        EachSavedSection([&](const auto& section) {
            // Sections without a copy on the device, or whose copy has no version, are passed
            // over. The requires makes that choice at compile time, since the access would not
            // compile for them.
            if constexpr (requires { (of.*section.copy).ver; })
                if (section.copy) visit(section.key, (of.*section.copy).ver);
        });
    };
    // A section that is left out of the writing or the reading would come back without the 7, and
    // its key is named in the failure.
    each(copy, [](const char*, auto& version) { version = 7; });
    ZO_LocalSaveData read;
    ASSERT_TRUE(FromJson(ToJson(copy), read));
    each(read, [](const char* key, auto version) { EXPECT_EQ(version, 7) << key; });
}

// The service counts no duel of somebody without points.
TEST_F(PlayerTest, WhatAClosedServiceRefusedGoesBeforeWhatCameLater) {
    SignIn();
    const std::string title = Services::Get().backend->titleId;
    Network().delay = 0.4;
    ZO_PlayerData::UpdatePvpPoint(ZO_Constants::DEFALUT_PVP);
    // The service closes after 0.1 seconds, before the delay of 0.4 has let the points arrive, so
    // they are refused while the 12 are asked for.
    Pass(0.1);
    Operator().accounts.SetMaintenance(title, true);
    ZO_PlayerData::UpdateUserStatistics(true, GlobalStrings::KEY_STATISTICS_PVP, 12);
    Pass(1);
    Operator().accounts.SetMaintenance(title, false);
    ZO_PlayerData::UpdateLoginTracker(false);
    Pass(2);
    // Clears what the game remembers, so that the sum below comes from the service. It is reached
    // if the points go first again; sent before them, the 12 would not count.
    ZO_PlayerData::userStatistics.clear();
    ZO_PlayerData::GetUserAccountInfo();
    Pass(1);
    EXPECT_EQ(ZO_PlayerData::GetStatistics(GlobalStrings::KEY_STATISTICS_PVP), ZO_Constants::DEFALUT_PVP + 12);
}
