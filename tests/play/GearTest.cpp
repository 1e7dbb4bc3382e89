/*
 * Plays the game through scripted presses, waits and restarts, then checks what the weapon,
 * costume and artifact screens did to the player's data, buffs and coins. The tests share one
 * fixture, which skips the tutorial and hands out money before the body runs. They read the static
 * state of ZO_PlayerData and ZO_BuffManager directly, and some write to it first to set up a case.
 * A restart between action and check shows what was really stored. Where timing matters, a test
 * delays or cuts off the network, or sends raw touches, so that a press falls before an answer or
 * an animation is done.
 */
#include <cstring>

#include "NewPlayer.h"
#include "backend/Staging.h"
#include "backend/ZO_PlayerData.h"
#include "battle/buffs/ZO_BuffManager.h"
#include "engine/data/CutPoint.h"
#include "engine/widgets/Touches.h"
#include "foundation/app/GameController.h"
#include "hunter/costumes/Zo_CostumeAbilityManager.h"
#include "program/InReach.h"
#include "records/tables/GameData.h"
#include "services/Services.h"
#include "ui/CanvasController.h"
#include "ui/widgets/PriceButton.h"

namespace {

struct Gear : NewPlayer {
    Gear() { Do("console Tutorial 1000; console AddMoney ES 100000; console AddWalletMoney GC 20000; wait 6"); }

    void OpenWeapons() { Do("press MenuHunter; press Menu_Weapon; wait 0.5"); }
    // Replaces all slots with a single one before the screen opens, so whatever the player owned
    // there is gone. The other sets then count as level 1, which makes set 1 the strongest for
    // every level passed here.
    void OpenCostumes(int level) {
        ZO_PlayerData::hunterData.costumeAbility.slots = {{.lv = level}};
        Do("press MenuHunter; press Menu_Costume; wait 0.5");
    }
    void Restart() { Do("wait 2; restart; within 20 expect BattleHUD; wait 1"); }
    // Returns a copy, so the result stays valid when the inventory changes. A weapon that isn't
    // owned comes back with level 0 instead of a null pointer, so a check on it fails or passes
    // normally and doesn't crash.
    static ZO_WeaponData Weapon(int id) {
        const ZO_WeaponData* weapon = ZO_PlayerData::weaponInventory.Find(id);
        return weapon ? *weapon : ZO_WeaponData{.level = 0};
    }
    static double Coins() { return ZO_PlayerData::GetWalletMoney("GC"); }
    static double Price(data_PriceInfo::Type type) { return data_PriceInfo::Find(type)->basePrice; }
};

}  // namespace

TEST_F(Gear, OneVisitMergesEnchantsAndEquips) {
    Do("console AddWeapon 21002 25");
    const float attack = ZO_BuffManager::specHunterBattle.attackPower;
    OpenWeapons();
    Do("press Weapon21002; press TabImprove; press ButtonImprove; press ButtonAccept; press acceptButton");
    Do("press Weapon22002; press TabEnchant; repeat 2 press ButtonEnchant; press ButtonEquip; press ButtonEnchant");
    Do("press back; wait 1");
    EXPECT_GT(ZO_BuffManager::specHunterBattle.attackPower, attack);
    EXPECT_GT(ZO_BuffManager::buffWeapon.skillCoolTimeBonus, 0) << "what it gives only in the hand";
    Restart();
    // Ten parts make one of the next weapon, so 25 parts of 21002 give 2 of 22002. Its level is 1
    // plus the three enchants, two before equipping and one after, which shows that equipping
    // doesn't interrupt the series.
    EXPECT_EQ(ToJson(Weapon(22002)), ToJson(ZO_WeaponData{.level = 4, .id = 22002, .parts = 2}));
    EXPECT_EQ(ZO_PlayerData::hunterData.selectedWeaponID, 22002);
}

// There is no "press back" here. The commit names only hunterData, yet after the restart the two
// merged parts must be there as well, or the selected ID would point to a weapon the player
// doesn't own.
TEST_F(Gear, AWeaponMadeAndEquippedIsOwnedEvenIfTheVisitNeverEnds) {
    Do("console AddWeapon 21002 25");
    OpenWeapons();
    Do("press Weapon21002; press TabImprove; press ButtonImprove; press ButtonAccept; press acceptButton");
    Do("press Weapon22002; press TabEnchant; press ButtonEquip");
    ZO_PlayerData::Commit({.hunterData = true}, ZO_PlayerData::WalletChange::Stays);  // as the timed save does
    Restart();
    EXPECT_EQ(ZO_PlayerData::hunterData.selectedWeaponID, 22002);
    EXPECT_EQ(Weapon(22002).parts, 2);
}

// The machine stood still for a moment, and both clicks are seen right after each other.
TEST_F(Gear, NoOtherWeaponIsBrokenDownThanTheQuestionNames) {
    Do("console AddWeapon 24002 9");
    // Tries every gap from no frame at all, where both clicks are waiting together, up to five
    // frames. The 24001 parts are added anew in each round because the round before broke them
    // down, while the nine of 24002 must last through all six.
    for (int framesBetween = 0; framesBetween < 6; ++framesBetween) {
        Do("console AddWeapon 24001 5");
        OpenWeapons();
        Do("press Weapon24001; press TabImprove; wait 1");
        // Both places are looked up before the first touch, since the question it opens may cover
        // the second weapon. The touches then go straight to the platform.
        const Vec2 first = FindInReach("ButtonDecomposition")->at, second = FindInReach("Weapon24002")->at;
        for (const Vec2 at : {first, second}) {
            for (const Phase phase : {Phase::Down, Phase::Up}) game.GetPlatform().Touch(phase, at);
            if (at == first)
                for (int i = 0; i < framesBetween; ++i) game.Frame();
        }
        Do("press ButtonAccept; press acceptButton; wait 1; press back; wait 1");
        EXPECT_EQ(Weapon(24001).parts, 0) << framesBetween;
        EXPECT_EQ(Weapon(24002).parts, 9) << framesBetween;
    }
}

TEST_F(Gear, MergingAllRunsUpTheRatingsAndEndsAtTheLastOne) {
    ZO_PlayerData::weaponInventory.weapons = {
        {.id = 21001}, {.id = 21002, .parts = 25}, {.id = 22002, .parts = 8}, {.id = 24001, .parts = 30}};
    OpenWeapons();
    Do("press ButtonImproveAll; wait 0.5; press ButtonEnchant; press back; wait 1");
    // 25 parts of 21002 leave 5 and add 2 to the 8 of 22002. That makes ten, which merge on into
    // one 23002. The 30 parts of 24001 stay whole, as its rating is the last.
    EXPECT_EQ(Weapon(21002).parts, 5);
    EXPECT_EQ(Weapon(23002).parts, 1);
    EXPECT_EQ(Weapon(24001).parts, 30);
    EXPECT_EQ(Weapon(22002).level, 2);
}

TEST_F(Gear, AHeldButtonSpeedsUpAndAReloadCommitsIt) {
    OpenWeapons();
    Do("hold ButtonEnchant 3");
    GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.1f);
    game.Advance(3);
    const int gained = Weapon(21001).level - 1;
    EXPECT_GT(gained, 30);
    // Holds when the levels gained are a multiple of five: 40 gives 25 % 5 = 0, while 37 gives 22
    // % 5 = 2 and fails.
    EXPECT_EQ((gained - 15) % 5, 0);
}

TEST_F(Gear, ATapDuringMergeAllMeansNoWeaponOnTheWay) {
    Do("console AllWeapon 1 30; wait 1");
    OpenWeapons();
    Do("press ButtonImproveAll; press ButtonEnchant; wait 1");
    // Read before leaving the screen, as this is the weapon selected after the tap. Its level must
    // have risen, so the enchant went to the weapon the player is left with and not to one that
    // the merging merely passed.
    const int chosen = ZO_GamePlay::gamePlayCache.selectWeaponId;
    Do("back; wait 1");
    EXPECT_GT(Weapon(chosen).level, 1);
}

TEST_F(Gear, APotentialStepNeedsTheLoginAndLeavesNoCover) {
    Do("console AddWeapon 24001 9; console AddMoney PSG 300; wait 1");
    OpenWeapons();
    Do(Format("press Weapon24001; press TabPoten; press ButtonPoten; see Popup/str_PotenLevel 1 {0}",
              Tables().constData.potenLevelS_Weapon));
    // Cut off only after the first step has succeeded. The second step then fails, and the final
    // poten of 1 shows both that the first was kept and that the second wasn't counted.
    Services::Get().network.reachable = false;
    Do("press ButtonPoten; within 15 see Notice/str_UnknownLoginTracker");
    EXPECT_FALSE(CanvasController::IsCovered());
    Do("press acceptButton; press back; wait 1");
    EXPECT_EQ(Weapon(24001).poten, 1);
}

TEST_F(Gear, LinesThatWereKeptBackArePaidOnce) {
    OpenCostumes(18);
    Do("press ButtonChange; wait 1.5; press ButtonChange; wait 1.5");
    EXPECT_FALSE(Staging::KeptBack().empty());
    Do("restart");
    EXPECT_TRUE(Staging::KeptBack().empty()) << "the next sign-in has them in the device copy, and would add these";
}

// The fight behind sends the progress.
TEST_F(Gear, LinesThatWereKeptBackOutliveAKillBeforeTheNextAnswer) {
    OpenCostumes(18);
    Do("press ButtonChange; wait 1.5; press ButtonChange; wait 1.5");
    // Stops the test here if nothing was kept back, since the checks at each arrival would then
    // prove nothing.
    ASSERT_FALSE(Staging::KeptBack().empty());
    int uploads = 0;
    onCutPoint = [&](CutPoint point) {
        if (point != CutPoint::Arrived) return;
        ++uploads;
        EXPECT_TRUE(IsDeviceCopyCurrent()) << "a kill would take the lines";
    };
    ZO_PlayerData::UpdatePlayerData();
    Do("wait 0.2");
    // The hook holds a reference to the local uploads, so it has to go before this body ends. The
    // count checked afterwards makes sure that the hook ran at all.
    onCutPoint = nullptr;
    EXPECT_GT(uploads, 0);
}

TEST_F(Gear, TheLinesShownLastSurviveARestartEvenWithANewLook) {
    const double coins = Coins();
    OpenCostumes(18);
    for (int change = 0; change < 7; ++change) Do("press ButtonChange; wait 1.5");
    const std::string shown = ToJson(ZO_GamePlay::costumeabilityManager.costumeAbility());
    Services::Get().network.delay = 0.5;
    Do("press Costume4018/ButtonWear; press back; wait 3");
    // Copies the buff as the visit left it, then has it worked out again from the current data.
    // Equal bytes mean that leaving the screen had already brought the buff up to date.
    const ZO_Buff_CostumeAbility buff = ZO_BuffManager::buffCostumeAbility;
    ZO_BuffManager::UpdateBuffForCostumeAbility(ZO_BuffManager::Specs::Keep);
    EXPECT_EQ(std::memcmp(&buff, &ZO_BuffManager::buffCostumeAbility, sizeof buff), 0) << "the last lines fight";

    ZO_PlayerData::localData.ResetLocalData();  // only the service remembers
    ZO_PlayerData::SaveLocalData();
    Restart();
    EXPECT_EQ(ToJson(ZO_PlayerData::hunterData.costumeAbility), shown);
    EXPECT_EQ(ZO_PlayerData::hunterData.selectedCostumeID, 4018);
    EXPECT_EQ(Coins(), coins - 7 * Price(data_PriceInfo::Type::AbilityChange));
}

TEST_F(Gear, LinesThatStandAreFoundElsewhereThoughTheirScreenStaysOpen) {
    OpenCostumes(18);
    // The screen is never left, so the second device can find the lines only if they were sent
    // while it was still open.
    Do("repeat 2 press ButtonChange; wait 9; press ButtonChange; wait 1.5; press ButtonChange; wait 9");
    const std::string shown = ToJson(ZO_GamePlay::costumeabilityManager.costumeAbility());
    Do("device second; wait 4; press Start; press Rowan; press GoOnHere; within 30 expect BattleHUD; wait 1");
    EXPECT_EQ(ToJson(ZO_PlayerData::hunterData.costumeAbility), shown);
}

TEST_F(Gear, EachSetKeepsItsOwnLocks) {
    // Compares the button's text with the price for a level and a number of locks. Set 2 must show
    // level 1 without locks, and set 1 its two locks again after the switch back.
    const auto expectPrice = [](int level, int locks) {
        const double price = Zo_CostumeAbilityManager::GetChangePrice(float(level), locks);
        EXPECT_EQ(World::Find("ButtonChange")->Get<PriceButton>()._price->text, Number(price, "#,##0"));
    };
    OpenCostumes(18);
    Do("press ButtonChange; wait 2; press Line1/lock; press Line3/lock; wait 0.5");
    expectPrice(18, 2);
    Do("press TabSet2; wait 0.5");
    expectPrice(1, 0);
    Do("press TabSet1; wait 0.5");
    expectPrice(18, 2);
}

TEST_F(Gear, WhoeverOnlyLookedAtAWeakerSetIsToldThatItFights) {
    OpenCostumes(18);
    Do("press TabSet2; wait 2; press back; wait 3; see Notice/str_WeakCostumeSet 2 1; press acceptButton; wait 1");
    Do("press MenuHunter; press Menu_Costume; press TabSet3; press TabSet2; wait 2; press back; wait 2");
    Do("absent acceptButton; press MenuHunter; press Menu_Costume; press TabSet1; wait 2; press back; wait 2");
    Do("absent acceptButton");

    // Goes through set 1 first, so that opening set 3 is a real switch each time, even when the
    // last visit ended there.
    const auto leaveOnThirdSetAt = [this](int level) {
        ZO_PlayerData::hunterData.costumeAbility.GetSlot(2, 3)->lv = level;
        Do("press MenuHunter; press Menu_Costume; press TabSet1; press TabSet3; wait 2; press back; wait 2");
    };
    leaveOnThirdSetAt(10);  // twenty changes get there
    Do("see Notice/str_WeakCostumeSet 3 1; press acceptButton; wait 1");
    leaveOnThirdSetAt(15);  // raised, too: chosen on purpose
    Do("absent acceptButton");
}

// Rebuilds all buffs, so it gives the costume attack that a stage starting now would get, without
// playing one. The call changes the shared buffs too.
static float AttackOfNextStage() {
    ZO_BuffManager::UpdateAll();
    return ZO_BuffManager::buffCostumeAbility.attackPower;
}

// All sets hold the same ability and differ in its strength, 100, 10 and 90, so the attack alone
// tells which set is fighting: set 1 is best, then 3, then 2.
static std::vector<ZO_CostumeSlot> ThreeSets() {
    return {{.lv = 18, .abilities = {{.id = 1, .lv = 100}}},
            {.lv = 10, .abilities = {{.id = 1, .lv = 10}}},
            {.lv = 17, .abilities = {{.id = 1, .lv = 90}}}};
}

TEST_F(Gear, TheFightGoesOnWithTheSetBeforeWhileAWeakerOneIsLookedAt) {
    ZO_PlayerData::hunterData.costumeAbility.slots = ThreeSets();
    const float first = AttackOfNextStage();
    Do("press MenuHunter; press Menu_Costume; press TabSet2; wait 1");
    EXPECT_EQ(AttackOfNextStage(), first);
    Do("press TabSet3; wait 1");  // chosen on purpose
    const float third = AttackOfNextStage();
    EXPECT_LT(third, first);
    Do("press TabSet2; wait 1");
    // Expects the attack of set 3 and not of set 1: the set that goes on fighting is the last one
    // in force, not the strongest.
    EXPECT_EQ(AttackOfNextStage(), third);
}

TEST_F(Gear, AWeakerSetFightsOnceItsPlayerHasReadSo) {
    ZO_PlayerData::hunterData.costumeAbility.slots = ThreeSets();
    const float best = AttackOfNextStage();
    for (const char* way : {"press back", "restart"}) {
        // Set 1 comes first because the round before ended with set 2 fighting. Without it, the
        // second round wouldn't start from the best attack.
        Do("press MenuHunter; press Menu_Costume; press TabSet1; press TabSet2; wait 2");
        Do(way);
        Do("within 30 see Notice/str_WeakCostumeSet 2 1");
        EXPECT_EQ(AttackOfNextStage(), best) << way;
        Do("press acceptButton; wait 3");
        EXPECT_LT(AttackOfNextStage(), best) << way;
    }
}

TEST_F(Gear, WhoeverLeftTheGameAfterALookAtAWeakerSetIsToldAtTheNextStart) {
    OpenCostumes(18);
    Do("press TabSet2; wait 2; restart; within 30 see Notice/str_WeakCostumeSet 2 1; press acceptButton; wait 3");
    Do("press MenuHunter; press Menu_Costume; press TabSet1; wait 2; back; wait 2");
    Do("restart; within 30 expect BattleHUD; wait 8; absent acceptButton");
}

TEST_F(Gear, NobodyPaysForAChangeThatCanChangeNothing) {
    OpenCostumes(18);
    Do("press ButtonChange; wait 2; press Line1/lock; press Line2/lock; press Line3/lock; press Line4/lock; wait 0.5");
    // Taken after the first change, which is paid for, so that only the refused press is measured.
    const double coins = Coins();
    Do("press ButtonChange; see Notice/str_CostumeAllLocked; press back; wait 2");
    EXPECT_EQ(Coins(), coins);
}

TEST_F(Gear, AChangeThatKeepsEveryLineSpeaksOfTheLevelAlone) {
    // One level below the test before, with three locks covering every line. Here the press is
    // carried out, since the level can still rise.
    OpenCostumes(17);
    Do("press ButtonChange; wait 2; press Line1/lock; press Line2/lock; press Line3/lock; wait 0.5");
    Do("press ButtonChange; wait 1.5; see Notice/str_CostumeNoLevelUp");
}

TEST_F(Gear, ALateChangeIsStillShownAndTheButtonLivesOn) {
    OpenCostumes(18);
    // The answer takes 8 while the script waits 7, so the change is still under way when the wait
    // ends.
    Services::Get().network.delay = 8;
    Do("press ButtonChange; wait 7; absent BlockList; see Notice/str_CostumeEnchant");
    Do("press ButtonChange; expect BlockList");
}

// Whoever clicks in time with the reels.
TEST_F(Gear, NoClickTakesLinesThatNobodyHasRead) {
    OpenCostumes(18);
    Do("press ButtonChange; expect BlockList; absent BlockList");
    const Object& button = *World::Find("ButtonChange");
    const Vec2 at = button.ToWorld()(button.FindRect()->Local().Centre());
    const std::string come = ToJson(ZO_GamePlay::costumeabilityManager.costumeAbility());
    // Tells whether a tap replaced the lines. It compares with the text taken as the reels
    // stopped, so the first tap must give false, and the one after a further 0.4 true.
    const auto click = [&] {
        Do(Format("tap {0} {1}; wait 0.2", at.x, at.y));
        return ToJson(ZO_GamePlay::costumeabilityManager.costumeAbility()) != come;
    };
    EXPECT_FALSE(click());
    game.Advance(0.4);
    EXPECT_TRUE(click());
}

// The next change would take the line.
TEST_F(Gear, TheClickThatBringsTheWindowToTheFrontOpensNoPadlock) {
    OpenCostumes(18);
    Do("press ButtonChange; wait 2; press Line1/lock; wait 1");
    const Vec2 lock = FindInReach("Line1/lock")->at;
    const auto isLockedAfterClick = [&] {
        Do(Format("tap {0} {1}; wait 1", lock.x, lock.y));
        return ZO_PlayerData::localData.local_costumeLockInfo.lockInfoList.at(0).at(0);
    };
    const auto comeBack = [&] {
        // Touches needs a frame in each state to notice the change; setting focus to true alone
        // would not look like a return.
        for (const bool isFocused : {false, true}) {
            game.GetPlatform().input.focused = isFocused;
            Touches::Frame();
        }
    };
    comeBack();
    EXPECT_TRUE(isLockedAfterClick());
    EXPECT_FALSE(isLockedAfterClick()) << "the next one is meant";

    // The clocks of other tests begin anew: there, it would seem to have been just now.
    game.GetPlatform().Advance(1e9);
    // Repeats the return at the advanced clock, so that this far-off moment is the one remembered.
    comeBack();
}

TEST_F(Gear, ADigCoversTheScreenUntilItsFindsAreShown) {
    const double coins = Coins(), price = Price(data_PriceInfo::Type::Artifact);
    Do("press More; press Artifact; press ButtonSearch; wait 1");
    Services::Get().network.delay = 2;
    Do("press ButtonAccept; wait 1; back; wait 0.5; expect PopupArtifactManager");
    Do("see Label/str_ArtifactFinds; press ButtonShow; absent goCover; press ButtonShow; press back");
    Restart();
    int levels = 0;
    for (const ZO_ArtifactData& artifact : ZO_PlayerData::artifactInventory.artifacts) levels += artifact.level;
    // One dig spends as many coins as make whole finds, and each find counts as one level. With
    // 20000 coins and a price of 300, say, that would be 66 levels and 200 coins left.
    EXPECT_EQ(levels, int(coins / price));
    EXPECT_EQ(Coins(), coins - levels * price);
}
