/*
 * Plays the story's battles frame by frame and compares the outcome with saved player data, the
 * data tables and the objects in the scene. Counted hub events tell how far a fight has come, so a
 * test typically sets levels or a team, loads a stage, steps frames until a count is reached and
 * then looks at the state. Player and stage data are static and outlive a scene, so the fixture
 * resets them, and tests with several cases set them anew and forget the counts.
 */
#include <malloc.h>

#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "battle/combat/BotHunter.h"
#include "battle/scenery/BotProfile.h"
#include "battle/scenery/CameraController.h"
#include "battle/stage/BossChallenge.h"
#include "battle/stage/GamePlayController.h"
#include "battle/stage/LevelHunterManager.h"
#include "battle/stage/PopupStageDefeat.h"
#include "engine/physics/Physics.h"
#include "engine/routines/Delayed.h"
#include "engine/routines/Routine.h"
#include "engine/routines/Tween.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/text/Localisation.h"
#include "engine/widgets/Button.h"
#include "foundation/app/GameContainer.h"
#include "gamedata/DataTable.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/tutorial/ZO_TutorialController.h"
#include "program/Game.h"
#include "records/tables/GameData.h"
#include "tests/game/HubEvents.h"

using enum GameplayEventType;

namespace {

// The main story, played without a window. Counts what its hub tells.
struct Story : testing::Test {
    Game game{{.seed = 1, .firstScene = "scLogin"}};
    HubEvents<> told;

    // The two flags and the challenge stage are static, so values left by an earlier test in the
    // same process would otherwise decide how this one starts.
    Story() {
        GameContainer::Get().LoadCanvas();
        DataTable::Instance().LoadData();
        game.Advance(0.1);
        ZO_PlayerData::ResetPlayerData();
        ZO_GamePlay::firstEnter = ZO_GamePlay::repeatPlay = false;  // nobody has signed in
        ZO_GamePlay::challengeStage = 0;
    }

    // Makes the current and the cleared stage the same, loads the battle scene and returns one
    // second into it. Objects found before the call may be gone, so look them up again after it.
    void Enter(int stage = 0) {
        ZO_PlayerData::gamePlayData.curStageId = ZO_PlayerData::gamePlayData.clearStageId = stage;
        Scenes::Load("scGame");
        game.Advance(1);
    }
    static void Strengthen(int attack, int defense) {
        ZO_HunterData& hunter = ZO_PlayerData::hunterData;
        hunter.lvAttack = attack;
        hunter.lvDefense = hunter.lvHp = defense;
    }
    // Plays on until that has happened so often, or for too long.
    bool PlayUntil(GameplayEventType what, int count, double seconds) {
        // The count is the total since the last Forget, so waiting for a second defeat means
        // passing 2. A count already reached returns true without stepping a frame; the deadline
        // is in game time.
        for (const double end = Time::now + seconds; told[what] < count && Time::now < end;) game.Frame();
        return told[what] >= count;
    }
};

// Doubles, because the sums are compared exactly: whole numbers add up without error in a double
// while they stay below 2^53.
struct Takings {
    double kills = 0, gold = 0, monsterStone = 0, enchantStone = 0, hunterCoin = 0;

    void Add(const Takings& before, const Takings& after) {
        kills += after.kills - before.kills;
        gold += after.gold - before.gold;
        monsterStone += after.monsterStone - before.monsterStone;
        enchantStone += after.enchantStone - before.enchantStone;
        hunterCoin += after.hunterCoin - before.hunterCoin;
    }
};

// What the tables say about the stages before this one, for whatever bonuses the player has.
Takings ByTheTables(int stages) {
    using Role = data_MonsterInfo::Role;
    const ZO_Spec_Money& money = ZO_BuffManager::specMoney;
    Takings sum;
    for (int stage = 0; stage < stages; ++stage) {
        // The rows repeat every hundred stages while the reward goes by the full number: stage 130
        // has the waves of row 30 but is paid as 130.
        const data_StageData& row = *data_StageData::Find(stage % 100);
        for (size_t wave = 0; wave < row.waveList.size(); ++wave) {
            for (const Role role : row.waveList[wave]) sum.kills += role == Role::BOSS ? 2 : 1;
            float ms, es, hc, gd;
            data_StepInfo::CalcReward(stage, ms, es, hc, gd);
            // Ids start at 0, so a remainder of 9 is the last of ten stages. If stage 19 has three
            // waves, waves 0 and 1 get factor 1 and wave 2 gets waveBonus.
            const float bonus = stage % 10 == 9 && wave + 1 == row.waveList.size() ? row.waveBonus : 1;
            // Each wave is rounded down for itself: two waves worth 10.6 pay 10 + 10 = 20, while
            // rounding their sum would give 21. Factoring the product could change the float
            // slightly and shift a floor by one.
            sum.gold += std::floor(money.total_mul_Gold * (gd * bonus + gd * bonus * money.gold_Stage));
            sum.monsterStone +=
                std::floor(money.total_mul_MonsterStone * (ms * bonus + ms * bonus * money.monsterStone_Stage));
            sum.enchantStone +=
                std::floor(money.total_mul_EnchantStone * (es * bonus + es * bonus * money.enchantStone_Stage));
            sum.hunterCoin +=
                std::floor(money.total_mul_HunterCoin * (hc * bonus + hc * bonus * money.hunterCoin_Stage));
        }
    }
    return sum;
}

// Those that wait in pools don't live.
size_t CountLiving(const Object& object) {
    // The bool adds 1 or 0 for the object itself. An inactive child is skipped with everything
    // beneath it, so active objects under a pooled parent don't count.
    size_t count = object.IsActive();
    for (const auto& child : object.Children())
        if (child->IsActive()) count += CountLiving(*child);
    return count;
}

}  // namespace

TEST_F(Story, TwoHundredStagesKillAndPayWhatTheTablesSay) {
    const auto now = [&] {
        return Takings{double(told[KillMonster]), ZO_PlayerData::GetMoney("GD"), ZO_PlayerData::GetMoney("MS"),
                       ZO_PlayerData::GetMoney("ES"), ZO_PlayerData::GetMoney("HC")};
    };
    Strengthen(9000, 9000);
    Enter();
    Takings won;
    // Only a win advances the stage. Counts are not forgotten in this test, so the number of
    // ClearStage events equals the stage being played, and the inner loop ends as soon as that
    // count or the defeats change.
    for (int stage = 0; stage < 200;) {
        const Takings before = now();
        const int defeats = told[DefeatStage];
        while (told[ClearStage] == stage && told[DefeatStage] == defeats) game.Frame();
        if (told[DefeatStage] == defeats) {
            // The snapshot dates from the start of this attempt, so what lost attempts brought in
            // stays out of the sum.
            won.Add(before, now());
            ++stage;
        } else {  // it has paid its waves, and pays them once more when it is won
            // These are the defeats from before this attempt, so two losses in the whole run are
            // accepted and the third, with defeats at 2, fails.
            ASSERT_LT(defeats, 2) << "at stage " << stage;
            // After a defeat the game may go on at the stage before. Loading the same one again
            // keeps the stage number and the ClearStage count in step.
            Enter(stage);
        }
    }
    game.Frame();
    EXPECT_EQ(ZO_PlayerData::gamePlayData.clearStageId, 200);
    EXPECT_EQ(ZO_PlayerData::gamePlayData.curStageId, 200);
    // The mission counts kills from lost attempts too, so it is compared with the event count and
    // not with won.kills.
    EXPECT_EQ(ZO_PlayerData::missionData.GetMissionCount(int(data_MissionInfo::Type::KillMonster)), told[KillMonster]);
    const Takings expected = ByTheTables(200);
    EXPECT_EQ(won.kills, expected.kills);
    EXPECT_EQ(won.gold, expected.gold);
    EXPECT_EQ(won.monsterStone, expected.monsterStone);
    EXPECT_EQ(won.enchantStone, expected.enchantStone);
    EXPECT_EQ(won.hunterCoin, expected.hunterCoin);
}

// An hour at the same wall, through many new scenes.
TEST_F(Story, HoursLeaveNothingBehind) {
    Strengthen(300, 300);
    ZO_GamePlay::repeatPlay = true;
    Enter(30);
    // The least of a minute: what is always there.
    struct Rest {
        size_t objects = ~0u, memory = ~0u;
        int routines = 1 << 30, delayed = 1 << 30, tweens = 1 << 30;
    };
    const auto rest = [&] {
        Rest least;
        for (int i = 0; i < 3600; ++i) {
            game.Frame();
            // Objects and routines come and go during a fight, so the minimum over 3600 frames
            // drops the peaks. uordblks is the number of bytes that glibc malloc has handed out
            // and not got back.
            least = {std::min(least.objects, CountLiving(World::SceneRoot()) + CountLiving(World::KeptRoot())),
                     std::min(least.memory, mallinfo2().uordblks), std::min(least.routines, Routines::Count()),
                     std::min(least.delayed, Delayed::Count()), std::min(least.tweens, Tween::Count())};
        }
        return least;
    };
    // Time for whatever is loaded or pooled on first use, so that it belongs to the early figure
    // and doesn't look like growth.
    game.Advance(5 * 60);
    const Rest early = rest();
    game.Advance(54 * 60);
    const Rest late = rest();
    EXPECT_GT(told[EnterGamePlay], 2);
    EXPECT_LE(late.objects, early.objects + 3);
    EXPECT_LE(late.routines, early.routines + 1);  // some minutes are never without a blow; a leak leaves dozens
    EXPECT_LE(late.delayed, early.delayed);
    EXPECT_LE(late.tweens, early.tweens);
    EXPECT_LE(late.memory, early.memory * 1.03);  // which monsters walk about makes two or three hundredths
}

TEST_F(Story, ADefeatGoesOnWhereThePlayerWants) {
    for (const bool triesAgain : {true, false}) {
        ZO_GamePlay::repeatPlay = false;
        told.Forget();
        Enter(60);
        ASSERT_TRUE(PlayUntil(HunterTeamAllDead, 1, 60));
        game.Advance(0.5);
        ASSERT_TRUE(World::Find("PopupStageDefeat"));
        // Without the click the popup goes on by itself within six seconds, to stage 59 with
        // repeatPlay on. With it, stage 60 starts again and repeatPlay stays off.
        if (triesAgain) World::Find("tryAgain")->Get<Button>().Click();
        ASSERT_TRUE(PlayUntil(DefeatStage, 1, 6));
        game.Advance(1);
        const int stage = triesAgain ? 60 : 59;
        EXPECT_EQ(ZO_PlayerData::gamePlayData.curStageId, stage);
        EXPECT_EQ(ZO_GamePlay::curStageId(), stage);
        EXPECT_EQ(ZO_GamePlay::repeatPlay, !triesAgain);
        EXPECT_TRUE(World::FindComponent<LevelHunterManager>()->IsHunterAlive());
        ASSERT_TRUE(PlayUntil(HunterTeamAllDead, 2, 40)) << "only the clock ends the stage";
    }
}

// The last stages of a region are harder than the first ones of the next, and those of another tribe. Who can't win the
// first one any more tries the one before, now and then.
TEST_F(Story, WhoFallsBackToARegionsBeginningStaysUnlessTheRegionBeforeSuitsTheTeam) {
    const std::vector<int> dark = {1021, 1022, 1023}, life = {1011, 1012, 1013}, mixed = {1001, 1011, 1021};
    ASSERT_EQ(ZO_GamePlay::TribeOfEnemies(600), data_MonsterInfo::TribeType::Prime);
    ASSERT_EQ(ZO_GamePlay::TribeOfEnemies(599), data_MonsterInfo::TribeType::Dark);
    // Stage, best stage, defeats already counted, team, and the stage expected after one more
    // defeat. At 600 the dark team stays, the life team drops to 599, and the mixed team stays
    // with 0 or 4 defeats but drops with 1. From 599 the mixed team returns to 600 if that was
    // reached (best 600 or 650), else it falls to 598; the life team falls to 598 even with best
    // 650.
    const struct {
        int stage, best, defeats;
        const std::vector<int>& team;
        int after;
    } cases[] = {{600, 650, 0, dark, 600},  {600, 650, 0, mixed, 600},      {600, 650, 0, life, 599},
                 {600, 600, 0, dark, 600},  {600, 650, 1, mixed, 599},      {599, 650, 2, mixed, 600},
                 {600, 650, 4, mixed, 600}, {599, 650, 0, life, 598},       {599, 600, 0, mixed, 600},
                 {599, 599, 0, mixed, 598}, {20999, 21000, 0, mixed, 20998}};  // the world's end
    for (const auto& c : cases) {
        for (const int id : c.team) ZO_PlayerData::monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(id));
        ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::MainStory1).botList = c.team;
        ZO_PlayerData::UpdateHunterDataForStageDeck();
        told.Forget();
        Enter(c.stage);
        // Must follow Enter, which has just set the best stage to the current one, 600 instead of
        // 650 in the first case.
        ZO_PlayerData::gamePlayData.clearStageId = c.best;
        ZO_GamePlay::gamePlayCache.defeats = c.defeats;
        ASSERT_TRUE(PlayUntil(DefeatStage, 1, 70));
        EXPECT_EQ(ZO_PlayerData::gamePlayData.curStageId, c.after)
            << c.stage << ", " << c.best << ", " << c.team.front();
    }
}

TEST_F(Story, TheRightTeamIsAdvisedBeforeABlessing) {
    for (const bool isRightTeam : {true, false}) {
        const int first = isRightTeam ? 1021 : 1011;  // against the Prime
        auto& team = ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::MainStory1).botList;
        team = {first, first + 1};
        for (const int id : team) ZO_PlayerData::monsterInventory.AddMonster(ZO_MonsterData::NewMonsterData(id));
        ZO_PlayerData::UpdateHunterDataForStageDeck();
        told.Forget();
        Enter(605);
        ZO_PlayerData::gamePlayData.clearStageId = 650;
        ZO_GamePlay::gamePlayCache.isBlessingOver = true;
        ASSERT_TRUE(PlayUntil(HunterTeamAllDead, 1, 70));
        game.Advance(0.5);
        EXPECT_EQ(World::FindComponent<PopupStageDefeat>()->_textTip->text ==
                      Localisation::Translate("Notice/str_BlessingOverTip"),
                  isRightTeam);
    }
}

// The way back of a blow: from the enemy over the stage to who dealt it.
TEST_F(Story, WhatTheHunterTakesFromEnemiesHealsIt) {
    const data_WeaponInfo& fang =
        *std::ranges::find(Tables().weaponInfoList, PassiveType::Weapon_HPVamp_U, &data_WeaponInfo::passiveUse);
    ZO_PlayerData::weaponInventory.AddWeapon({.level = 1000, .id = fang.id});
    ZO_PlayerData::hunterData.selectedWeaponID = fang.id;
    Enter(20);
    game.Advance(1);
    BotHunter& hunter = *World::FindComponent<BotHunter>();
    hunter.Revive(0.5f);
    hunter.OnUpdateBattleSpec();
    const double before = hunter.CurHealth();
    std::vector<Bot*> bots;
    World::SceneRoot().CollectInChildren(bots);
    // Any enemy of the stage will do. Its damage notice is called by hand with the hunter's id,
    // and no frame runs between reading the health and checking it, so the fight can't disturb the
    // result.
    const auto enemy = std::ranges::find_if(bots, [](const Bot* bot) { return IsStageEnemy(bot->GetBotType()); });
    ASSERT_NE(enemy, bots.end());
    (*enemy)->onReceiveDamageNotify(hunter.botSequenceId(), 0, 100);
    EXPECT_GT(hunter.CurHealth(), before);
}

TEST_F(Story, ATeamSkillHelpsUntilItsStageEnds) {
    Strengthen(9000, 9000);
    Enter();
    const auto attack = [] { return World::FindComponent<BotHunter>()->Stats().attackPower; };
    const double alone = attack();
    for (const bool isNewScene : {false, true}) {
        GamePlayHub::RaiseGameplayEvent(ActiveSkillBuff, int(PassiveType::SkillBuff_Attack), 1);
        EXPECT_GT(attack(), alone);
        // The first round ends the stage by winning it, the second by loading a new scene; the
        // bonus must be gone after either.
        if (isNewScene)
            Enter();
        else
            ASSERT_TRUE(PlayUntil(ClearStage, 1, 60));
        game.Advance(0.1);
        EXPECT_EQ(attack(), alone) << isNewScene;
    }
}

// They were stopped, not killed.
TEST_F(Story, WhoOutlivesTheTimeFightsOn) {
    Strengthen(1, 9000);
    Enter(300);
    // Enter has already played one second, so this reaches 59. Attack 1 is too weak to win by
    // then, and the end that follows within five seconds is the clock's.
    game.Advance(58);
    EXPECT_EQ(told[HunterTeamAllDead], 0);
    ASSERT_TRUE(PlayUntil(HunterTeamAllDead, 1, 5));
    Strengthen(9000, 9000);
    ASSERT_TRUE(PlayUntil(DefeatStage, 1, 7));
    EXPECT_TRUE(PlayUntil(ClearStage, 1, 55));
}

TEST_F(Story, ABossChallengeIsWonForGoodOrChangesNothing) {
    // From stage 43 the challenge leads to the boss at 49. A win moves the player on to 50, a loss
    // returns them to 43.
    const struct { int strength, after; } cases[] = {{9000, 50}, {1, 43}};
    for (const auto& c : cases) {
        told.Forget();
        Strengthen(c.strength, c.strength);
        Enter(43);
        ZO_PlayerData::gamePlayData.tutorial = 13;
        World::FindComponent<BossChallenge>()->OnCliackChallangeStage();
        game.Advance(1);
        EXPECT_EQ(ZO_GamePlay::curStageId(), 43) << "the tutorial comes first";
        ZO_PlayerData::gamePlayData.tutorial = 14;
        World::FindComponent<BossChallenge>()->OnCliackChallangeStage();
        game.Advance(2);
        EXPECT_EQ(ZO_GamePlay::curStageId(), 49);
        EXPECT_FALSE(World::FindComponent<BossChallenge>()) << "there is no other boss to go to";
        for (double end = Time::now + 60; Time::now < end && told[ClearStage] + told[DefeatStage] == 0;) game.Frame();
        game.Advance(1);
        EXPECT_FALSE(World::Find("PopupStageDefeat"));
        EXPECT_EQ(ZO_GamePlay::curStageId(), c.after);
        EXPECT_EQ(ZO_PlayerData::gamePlayData.curStageId, c.after);
    }
}

TEST_F(Story, AStageTakesAsLongAtAnyFrameRate) {
    constexpr int kScenes = 10, kStages = 4;  // a scene's first steps set the pace of its stages
    ZO_GamePlay::repeatPlay = true;
    for (const int attack : {1, 9000}) {  // the monsters' shots decide, or nothing but running
        std::map<int, double> seconds;
        // 60 must come first, because its total is the divisor for each rate. A total covers 10
        // scenes of 4 stages; if that takes 800 seconds at 60 frames, the other rates must land
        // between 720 and 880.
        for (const int rate : {60, 15, 30, 144}) {
            game.GetPlatform().SetStep(1.0 / rate);
            Strengthen(attack, 9000);
            for (int scene = 0; scene < kScenes; ++scene) {
                Enter(3);
                told.Forget();
                const double start = Time::now;
                ASSERT_TRUE(PlayUntil(ClearStage, kStages, kStages * 60)) << rate;
                seconds[rate] += Time::now - start;
            }
            EXPECT_NEAR(seconds[rate] / seconds[60], 1, 0.1) << rate << " frames a second, attack " << attack;
        }
    }
}

TEST_F(Story, TheCameraStaysWithWhoeverTookItOver) {
    Strengthen(9000, 9000);
    Enter();
    const CameraController& camera = *World::FindComponent<CameraController>();
    const Object* hunter = camera.FollowTarget;
    hunter->Get<Bot>().Die();
    // Read without a frame in between: the camera has to find its new target while Die is still
    // running.
    const Object* heir = camera.FollowTarget;
    ASSERT_NE(heir, hunter);
    GamePlayController::RaiseGameplayEvent(DefeatStage);
    game.Advance(0.5);
    EXPECT_EQ(camera.FollowTarget.Get(), heir);

    ZO_GamePlay::stageCompleted = true;  // from now on nobody takes over
    heir->Get<Bot>().Die();
    GamePlayController::RaiseGameplayEvent(ClearStage);
    game.Advance(0.5);
    EXPECT_EQ(camera.FollowTarget.Get(), hunter);
    EXPECT_TRUE(camera.smooth);
}

TEST_F(Story, ATeamThatIsCleanedUpLeavesNeitherFightersNorCards) {
    Enter();
    ASSERT_TRUE(World::FindComponent<BotHunter>() && World::FindComponent<BotProfile>());
    World::FindComponent<LevelHunterManager>()->OnCleanUpStage();
    game.Advance(1);
    EXPECT_FALSE(World::FindComponent<BotHunter>() || World::FindComponent<BotProfile>());
}

TEST_F(Story, TheLowerACompanionIsTheNearerIsItsLane) {
    std::vector<int>& deck = ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::MainStory1).botList;
    deck.clear();
    for (const char* name : {"thornboar", "lily_sage", "gloomling"})
        deck.push_back(std::ranges::find(Tables().monsterInfoList, name, &data_MonsterInfo::monsterRes)->monsterId);
    Enter();
    std::vector<Bot*> bots;
    World::SceneRoot().CollectInChildren(bots);
    const auto lane = [&](std::string_view name) {
        for (const Bot* bot : bots)
            if (bot->monsterInfo()->monsterRes == name) return bot->GetObject().Position().y;
        // A missing companion gives 0, and the checks below catch it, since together they demand
        // three lanes below 0 in strict order.
        return 0.0f;
    };
    EXPECT_LT(lane("gloomling"), lane("thornboar"));
    EXPECT_LT(lane("thornboar"), lane("lily_sage"));
    EXPECT_LT(lane("lily_sage"), 0);
}

TEST_F(Story, ABossLooksLargerButReachesNoFurther) {
    Strengthen(9000, 9000);
    Enter(9);
    ASSERT_TRUE(PlayUntil(AlramBossWave, 1, 60));
    std::vector<Bot*> bots;
    World::SceneRoot().CollectInChildren(bots);
    float largest = 0;
    for (const Bot* bot : bots) {
        // The boss's collider has to be 0.9 wide like the others. The larger scale is read from
        // the animation's object, so only the picture may grow.
        EXPECT_NEAR(bot->GetObject().Get<Collider>().Bounds().Size().x, 0.9f, 1e-3);
        largest = std::max(largest, bot->anim->GetObject().ToWorld().d);
    }
    EXPECT_GT(largest, 1.2f);
}

TEST_F(Story, BackgroundsAreReleasedAfterManyKillsAndAtADefeat) {
    Strengthen(9000, 9000);
    Enter();
    int& kills = ZO_GamePlay::gamePlayCache.monsterKillCountForUnloadUnusedAssets;
    ASSERT_TRUE(PlayUntil(ClearStage, 1, 60));
    EXPECT_EQ(kills, told[KillMonster]);
    // The kills of the next stage carry the counter from 899 over its limit, and it must be back
    // at 0 once the win is told.
    kills = 899;
    ASSERT_TRUE(PlayUntil(ClearStage, 2, 60));
    EXPECT_EQ(kills, 0);
    game.Advance(1);
    kills = 5;
    GamePlayController::RaiseGameplayEvent(DefeatStage);
    EXPECT_EQ(kills, 0);
}
