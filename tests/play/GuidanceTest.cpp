/*
 * Plays a scripted game against a backend opened for each test and checks the tutorial, the guide
 * missions, the daily and season missions, and the reports sent about them. Guided supplies the
 * game, the service and a way to read back reports. TutorialSteps starts from a new player,
 * GuideMissions jumps past the tutorial, and GuideAtAnotherDevice and MissionClaims build on that.
 * Tests mix script steps given to Do with direct writes to the shared ZO_PlayerData, so a write
 * usually needs a raised event, a console command or some game time after it before the screen is
 * looked at. Most rules are checked from both sides: what must pay or advance, and what must not.
 */
#include <numeric>

#include "NewPlayer.h"
#include "backend/Staging.h"
#include "backend/ZO_PlayerData.h"
#include "battle/combat/BotHunter.h"
#include "battle/stage/BattleReport.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/guide/PanelGuideMission.h"
#include "guidance/guide/ZO_GuideMissionController.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/telemetry/ZO_Events.h"
#include "guidance/tutorial/PanelTutorial.h"
#include "guidance/tutorial/TutorialIndicator.h"
#include "guidance/tutorial/ZO_TutorialController.h"
#include "hunter/training/Zo_HunterUpgradeManager.h"
#include "modes/dungeon/Dungeon.h"
#include "program/InReach.h"
#include "records/tables/GameData.h"
#include "shop/summon/PopupGachaShop.h"
#include "shop/summon/Summoning.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"

namespace {

// Members are set up in order before the body runs, so the service is already open when the game
// gets its first two seconds. Derived fixtures rely on this: their own constructors and member
// initialisers find a game that is already running.
struct Guided : NewPlayer {
    // A reference and not a copy, so an expectation after Do reads the value that the steps have
    // left.
    const ZO_MainStoryPlayData& progress = ZO_PlayerData::gamePlayData;
    BackendServer service = OpenOwnService();

    Guided() { Do("wait 2"); }

    // Static and without arguments, so that MissionClaims can take the starting balance in a
    // member initialiser.
    static double Diamonds() { return Staging::Balance(ItemType::Diamond); }

    // The body of the last event of that name that the services hold.
    std::optional<std::string> Reported(const std::string& name) {
        game.Advance(31);  // they are sent in batches
        // Newest row first, so a single Next() yields the last report even when the same name was
        // sent several times.
        auto rows = service.db.Ask("SELECT body FROM event WHERE name = ? ORDER BY rowid DESC", name);
        // No row gives nullopt, which a plain EXPECT_TRUE turns into a failure. Callers that look
        // into the body use value_or, so that a missing report fails the comparison and is not
        // dereferenced.
        return rows.Next() ? std::optional(rows.Text(0)) : std::nullopt;
    }
};

struct TutorialSteps : Guided {};

// Taps the finished first step three times on a slow line. Only one claim may count, so the player
// goes from 1 to 2 and not to 4.
TEST_F(TutorialSteps, AreClaimedOnceAndReported) {
    Do("within 40 see Tutorial/str_TutorialDone; network slow");
    PanelTutorial& banner = *World::FindComponent<PanelTutorial>();
    // Called directly, with no game time between the taps, so all three come before an answer can
    // be handled.
    for (int tap = 0; tap < 3; ++tap) banner.OnClickContents();
    Do("network good; wait 8");
    EXPECT_EQ(progress.tutorial, 2);
    EXPECT_TRUE(Reported("Tutorial_01_MonsterKill_1"));
    // The report carries the step that was left, 1, although progress already stands at 2. The
    // number is sent as text here, while the guide mission's report has it without quotes.
    EXPECT_TRUE(Reported("Change_Tutorial").value_or("").starts_with(R"({"tutorial":"1")"));
}

TEST_F(TutorialSteps, WaitForAGoodLineAndPayNothingAfterAKick) {
    // A claim without a line fails with a dialog that has to be accepted, and the step stays at 1.
    // The next part then shows that the failure has not left the banner locked.
    Do("within 40 see Tutorial/str_TutorialDone; network off; press banner; press acceptButton; wait 1");
    EXPECT_EQ(progress.tutorial, 1);
    Do("network good; press banner; wait 5");
    EXPECT_EQ(progress.tutorial, 2) << "the banner takes taps again";

    // Fulfils the second step, so that a claim is due when the account is kicked. Without that,
    // the unchanged number at the end would prove nothing.
    Do("console AddMoney GD 100; press banner; follow; repeat 3 press ButtonAttack; back; wait 1");
    service.accounts.Kick("");
    Do("press banner; wait 1");
    EXPECT_EQ(progress.tutorial, 2);
}

// Covers two kinds of state: a partial count, 3 of 5 in step 10, and a finished step without a
// count shown, step 13. Both must outlive a reload of the scene as well as a restart of the game.
TEST_F(TutorialSteps, KeepTheirCountAndTheirCompletionThroughAReloadAndARestart) {
    Do("console Tutorial 10");
    ZO_TutorialController::RaiseGameplayEvent(GameplayEventType::EnchantWeapon, 3);
    Do("console ScGame; wait 5; see 3/5");
    // Saved by hand before the restart, so that the new run has the count to read and the test
    // does not depend on when the game next saves by itself.
    ZO_PlayerData::SaveLocalData();
    Do("restart; within 20 expect BattleHUD; wait 8; see 3/5; console Tutorial 13");
    ZO_TutorialController::RaiseGameplayEvent(GameplayEventType::OpenMonsterRelation);
    Do("console ScGame; wait 5; see Tutorial/str_TutorialDone");
    ZO_PlayerData::SaveLocalData();
    Do("restart; within 20 expect BattleHUD; wait 8; see Tutorial/str_TutorialDone");
}

// A kill may have taken the answer, but not what was paid for.
TEST_F(TutorialSteps, AskForNothingThatIsOwned) {
    Do("console Tutorial 19; wait 4");
    // One artifact is owned before step 20 begins. The step must then pass by itself: no press
    // comes between the console command and the check for 21.
    ZO_PlayerData::artifactInventory.artifacts = {{}};
    Do("console Tutorial 20; wait 4");
    EXPECT_EQ(progress.tutorial, 21);
}

TEST_F(TutorialSteps, AskNobodyToPayForABlessingWhoHasHadTheFreeOne) {
    Do("press ButtonBlessings; press ButtonBuy[1]; press acceptButton; wait 1; back; expect Soul_Mirrowel_AttackPower");
    // 1850 seconds outlast the blessing, which the absent step confirms. Step 11 must nevertheless
    // show as done at once, because the free blessing was already taken and another would cost
    // something.
    Do("wait 1850; absent Soul_Mirrowel_AttackPower; console Tutorial 11; within 10 see Tutorial/str_TutorialDone");
}

TEST_F(TutorialSteps, EndWithTwoMailsAndTheGuideAlsoWhenTheSceneReloads) {
    Do("wait 3; console Tutorial 39; wait 1");
    // Counted after step 39 has begun and before it is fulfilled, so that the difference holds
    // just the mails which its end brings.
    const size_t mails = ZO_PlayerData::mailBox.mailList.size();
    // The event alone is not the whole state of a changed costume, so one slot with one ability is
    // put in place before it is raised.
    ZO_PlayerData::hunterData.costumeAbility.slots = {{.abilities = {{}}}};
    ZO_TutorialController::RaiseGameplayEvent(GameplayEventType::ChangeCostume);
    // The scene is reloaded while the present is still on the screen. The end of the tutorial must
    // survive that: the guide's first goal, out of 50, takes the banner's place and both mails
    // arrive.
    Do("expect PopupNewPresent; console ScGame; wait 5; see Tutorial/str_Guide_StageClear; see /50");
    EXPECT_EQ(progress.tutorial, 1000);
    EXPECT_EQ(ZO_PlayerData::mailBox.mailList.size(), mails + 2);
}

// The page need not stay open for a late answer.
TEST_F(TutorialSteps, EndWithACostumeThatChangesBehindTheClosedPage) {
    Do("console Tutorial 39; console AddWalletMoney GC 100; wait 1; press banner; wait 2");
    // Longer than the 7 seconds for which the page stays open after the finger is followed, so the
    // answer finds the page closed. The 25 seconds after that leave room for it to come and for
    // the step to end.
    Services::Get().network.delay = 12;
    Do("follow; wait 7; back; absent PopupCostumeList; wait 25");
    EXPECT_EQ(progress.tutorial, ZO_Constants::TUTORIAL_DONE);
}

TEST_F(TutorialSteps, MakeATeamThatWinsItsFirstDungeon) {
    // A script step of its own and not the console command, which the other tests use to jump. The
    // cleared gold dungeon checked below has to come from what happens on the way to 1000.
    Do("tutorial 1000");
    EXPECT_EQ(progress.dungeonGoldClearId, 1);
}

TEST_F(TutorialSteps, LeaveATeamWhoseMonstersFight) {
    Do("tutorial 1000");
    const BattleReport& report = *World::FindComponent<BattleReport>();
    // Two values for each place in the team: the sum so far, and the last reading of the stage
    // that is being played.
    std::array<double, 4> dealt{}, ofStage{};
    for (int second = 0; second < 120; ++second) {
        game.Advance(1);
        for (size_t i = 0; i < dealt.size(); ++i) {
            const double damage = report.battleReportItem.at(i)->_damage;
            // The report starts again with a new stage, which shows as a reading below the last
            // one; the whole reading is then new damage. Readings of 40, 100 and 30 add 40, 60 and
            // 30, which makes 130. A reset within a second that already passes the old value is
            // counted too low, so sampling must stay frequent.
            dealt[i] += damage < ofStage[i] ? damage : damage - ofStage[i];
            ofStage[i] = damage;
        }
    }
    const double ofAll = std::accumulate(dealt.begin(), dealt.end(), 0.0);
    // The hunter has a place among the bots, and its sequence id is the index into the same four
    // places.
    const double ofHunter = dealt.at(World::FindComponent<BotHunter>()->botSequenceId());
    // The monsters must deal more than a twentieth of the whole. With 1000 in all and 940 from the
    // hunter the share is 0.06, which passes. If nobody dealt any damage, 0 / 0 is not a number,
    // the comparison is false and the test fails as it should.
    EXPECT_GT(1 - ofHunter / ofAll, 0.05) << "before anything is collected";
}

TEST_F(TutorialSteps, ChangeADeckEvenWithNobodyNew) {
    Do("console Tutorial 6; wait 1; press banner; repeat 3 follow; within 10 see Tutorial/str_TutorialDone");
    // Compared as a vector, so the order of the two monsters in the deck counts as well as their
    // ids.
    EXPECT_EQ(ZO_PlayerData::hunterData.deckContainer.GetDecK(ZO_Deck::Type::MainStory1).botList,
              (std::vector{3011, 3001}));
}

TEST_F(TutorialSteps, LeadToAMonsterThatCanBeTrained) {
    // Leaves tusk_chief as the monster last picked on the page. The guide must not simply return
    // to that choice but has to lead to one on which two presses of Penetration work.
    Do("console Tutorial 21; console AddMoney HC 1000; wait 1; press MenuMonster; press Menu_Monster; press GoSS;"
       "press tusk_chief; back; wait 1");
    Do("press banner; follow; repeat 2 press Penetration; back; within 10 see Tutorial/str_TutorialDone");

    // The same step again in the same game, now with another obstacle: the monster itself has no
    // training left.
    Do("wait 5; console Tutorial 21; console AddMoney HC 1000; wait 1");
    ZO_PlayerData::monsterInventory.GetMonster(3001)->ptLv = 20;  // as far as its grade allows
    Do("press banner; follow; repeat 2 press Penetration; back; within 10 see Tutorial/str_TutorialDone");
}

TEST_F(TutorialSteps, LeadToWhatCanBePaidFor) {
    Do("console Tutorial 7; console AddMoney MS 200; wait 1");
    // At level 250 the next level of this monster is meant to cost more than the 200 MS just
    // given, so the guide has to pick another one for the four presses to succeed.
    ZO_PlayerData::monsterInventory.GetMonster(3001)->level = 250;
    Do("press banner; follow; repeat 4 press ButtonEnchant; back; within 10 see Tutorial/str_TutorialDone; wait 5");

    // The same rule for weapons. All weapons are handed out first, so that there is something
    // cheaper to lead to once the selected one has been raised out of reach of the 1000 ES.
    Do("console AllWeapon 1 0; console Tutorial 16; console AddMoney ES 1000; wait 1");
    ZO_PlayerData::weaponInventory.Find(ZO_PlayerData::hunterData.selectedWeaponID)->level = 400;
    Do("press banner; follow; repeat 9 press ButtonEnchant; back; within 10 see Tutorial/str_TutorialDone");
}

TEST_F(TutorialSteps, LetTheFingerGoWithoutAPress) {
    Do("console Tutorial 2; console AddMoney GD 100; wait 1");
    // Two ways to leave the led page without pressing the button: going back, and a reload of the
    // scene. In both the finger has to let go, or it would go on pointing at something that is no
    // longer there.
    for (const char* way : {"back", "console ScGame"}) {
        Do(Format("press banner; wait 2; expect finger; {0}; wait 4", way));
        EXPECT_FALSE(World::FindComponent<TutorialIndicator>()->IsLeading()) << way;
        // Still at its first level, so the led button was neither pressed by the test nor by the
        // guide itself.
        EXPECT_EQ(ZO_PlayerData::hunterData.lvAttack, 1);
    }
}

// Who has lost to the stage behind a boss repeats that boss, and has no button for another.
TEST_F(TutorialSteps, AndGuideMissionsLeadFromARepeatedBossToTheNext) {
    // These strings are spliced in after the word console, so only their beginning is a console
    // command; what follows the first semicolon are further script steps. One entry comes in
    // through the tutorial banner, the other through the guide's strip.
    for (const char* goal :
         {"Tutorial 14; wait 1; press banner", "Tutorial 1000; console GuideMission 5; wait 2; press strip"}) {
        SCOPED_TRACE(goal);
        Do("console hlevel 50; console GoStage 9; wait 6");
        ZO_GamePlay::repeatPlay = true;
        // The dungeon of the next boss is refused first, with a notice. The guide then has to
        // bring the player to a stage where bossChallenge appears, for which it gets up to 60
        // seconds.
        Do(Format("console {0}; see Notice/str_DontEnterTutorialBossStage; within 60 press bossChallenge", goal));
        Do("within 10 see Tutorial/str_TutorialDone");
    }
}

// The base has already started the game. Here the tutorial is set to the value in which it ends,
// so that the guide takes over in the tests below.
struct GuideMissions : Guided {
    GuideMissions() { Do("console Tutorial 1000; wait 2"); }
};

TEST_F(GuideMissions, PayOnceOnASlowLine) {
    const double before = Diamonds();
    // Stage 50 fulfils the first mission, and the strip is pressed a second time while the first
    // claim may still be on its way. The second press is a maybe, because the strip need not be
    // there to be pressed at that moment.
    Do("console SetStageClear 50; console GuideMission 1; network slow; press strip; wait 8.5; maybe press strip");
    Do("network good; wait 15");
    EXPECT_EQ(progress.guideMission, 2);
    // Exactly one payment: a second claim that got through would make it 200 more than before.
    EXPECT_EQ(Diamonds(), before + 100);
    EXPECT_TRUE(Reported("Change_GuideMission").value_or("").starts_with(R"({"guideMission":1,)"));
    EXPECT_TRUE(Reported("guide_mission"));
}

TEST_F(GuideMissions, StayFoldedAndShowThereWhatIsDone) {
    Do("press fold; wait 1; restart; within 20 expect fold; wait 3; unseen Tutorial/str_Guide_StageClear");
    // Written straight into the data, which tells nobody. The event raised on the next line is
    // what makes the folded strip look again.
    ZO_PlayerData::gamePlayData.clearStageId = 50;
    ZO_GuideMissionController::RaiseGameplayEvent(GameplayEventType::ClearStage);
    const PanelGuideMission& strip = *World::FindComponent<PanelGuideMission>();
    EXPECT_TRUE(strip.goRewardNoticefold->IsActive());
    EXPECT_FALSE(strip.goRewardNoticeUnfold->IsActiveSelf());
}

// Goes through the whole table of guide missions, so a new row is covered without a change here as
// long as its event is in the map below.
TEST_F(GuideMissions, EachSayWhatToDoAndOpenTheirScreen) {
    using enum GameplayEventType;
    // Read with at(), which throws for an event that is not listed. A mission that opens a new
    // kind of screen therefore fails the test until its dialog is entered here.
    const std::map<GameplayEventType, std::string> screens = {{OpenHunterManager, "PopupHunterManager"},
                                                              {OpenMonsterList, "PopupMonsterList"},
                                                              {OpenWeaponList, "PopupWeaponList"},
                                                              {OpenPopupGachaShop, "PopupGachaShop"},
                                                              {OpenPopupShop, "PopupShop"},
                                                              {OpenPopupMedal, "PopupMedalList"},
                                                              {OpenDeckCollection, "PopupDeckCollection"},
                                                              {OpenCostume, "PopupCostumeList"},
                                                              {OpenLaboratory, "PopupLaboratory"},
                                                              {OpenRune, "PopupRune"},
                                                              {OpenDungeon, "PopupDungeonLevelList"},
                                                              {OpenWorldBoss, "PopupWorldBossInfo"},
                                                              {OpenTribeTower, "PopupTribeTower"},
                                                              {OpenAdventure, "PopupAdventure"},
                                                              {OpenPetDragon, "PopupPetDragonSkillList"}};
    // Keys are the event's name and the mission's sub string with a space between them. A mission
    // with OpenMonsterList and Skill gives "OpenMonsterList Skill" and so expects MonsterSkill in
    // view. Pairs that are not listed are not checked any further.
    const std::map<std::string, std::string> tabs = {
        {"OpenHunterManager Enchant", "ButtonAttack"}, {"OpenHunterManager Skill", "ButtonSkill"},
        {"OpenMonsterList Enchant", "MonsterEnchant"}, {"OpenMonsterList Skill", "MonsterSkill"},
        {"OpenLaboratory Range", "Node201"},           {"OpenLaboratory Tanker", "Node302"},
        {"OpenPopupShop Item", "item_item_01"},        {"OpenPopupShop WorldBoss", "item_world_03"}};
    // Far enough for the modes behind the screens to be open; a locked one would show no dialog,
    // as OpenNoLockedMode checks.
    Do("console SetStageClear 2900");
    for (const data_GuideMissionInfo& mission : Tables().guideMissionInfoList) {
        SCOPED_TRACE(mission.id);
        Do(Format("console GuideMission {0}; inspect", mission.id));
        // Missions without a screen of their own are still shown and inspected; only the part
        // about the dialog is left out.
        if (mission.popupGameEvent == No) continue;
        ZO_GuideMissionController::OpenPopup(mission);
        game.Advance(0.6);
        EXPECT_TRUE(ZO_DialogManager::Instance()->GetDialog(screens.at(mission.popupGameEvent)));
        if (const auto tab = tabs.find(Format("{0} {1}", NameOf(mission.popupGameEvent), mission.popupSubString));
            tab != tabs.end())
            EXPECT_TRUE(FindInView(tab->second)) << tab->second;
        // One dialog serves several categories of summoning, so finding it open is not enough: it
        // must stand on the category that the mission names.
        if (mission.popupGameEvent == OpenPopupGachaShop)
            EXPECT_EQ(NameOf(World::FindComponent<PopupGachaShop>()->GetGachaCategory()), mission.popupSubString);
        // Several missions open the same screen. Without closing it and letting the time for that
        // pass, the next round could find the dialog of the last one and pass by mistake.
        ZO_DialogManager::Instance()->CloseAllPopUp();
        game.Advance(0.6);
    }
}

// Plays the missions themselves: the strip opens the screen, the work is done there with real
// presses, and the mission must be done afterwards with no other navigation in between.
TEST_F(GuideMissions, AreFulfilledOnTheScreenThatTheyOpen) {
    using enum data_GuideMissionInfo::Types;
    // The rows share one game, so their order matters. The monsters given at the Penetration row
    // are what the deck and medal rows after it live on, and what one row spends is gone for the
    // next.
    const struct {
        data_GuideMissionInfo::Types type;
        const char* work;
    } cases[] = {
        {HunterStatEnchantAtk, "repeat 6 press ButtonAttack10"},
        {HunterSkillEnchant, "repeat 10 press ButtonSkill"},
        {MonsterEnchant, "repeat 5 press ButtonEnchantTen"},
        {MonsterSkillPt, "repeat 9 press Penetration"},
        {MonsterSkillcc, "repeat 4 press CrowdControl"},  // the first monster of the list has no such skill
        {DeckCollection, "press Deck_Fighter"},
        {MedalOpen, "press Medal_01/ButtonReceive"},
        {PurchaseDungeonTicket, "press item_item_01/ButtonBuy; press acceptButton"},
        {PurchaseTribeTowerTicket,
         "scroll to item_item_04/ButtonBuy; press item_item_04/ButtonBuy; press acceptButton"},
        {LaboratoryLevelUp_RangeAttack, "repeat 5 press Node201/ButtonUpgrade"},
        {LaboratoryLevelUp_TankerDefence, "repeat 5 press Node302/ButtonUpgrade"},
        {RuneUpgrade, "press ButtonEnchant"},
        {RuneDecompose, "press RunePrime; press ButtonGrind; press ButtonDecompos; press acceptButton"},
        {Runecompose, "press RunePrime; press ButtonMake; press ButtonCreate; press acceptButton"},
        {PetDragonEnchant, "press ButtonEnchant"},
        {DungeonStageGold,
         "press ButtonEnter; press acceptButton; within 70 see Notice/str_PlayNextDungeon; "
         "press confirmButton; wait 3"},
    };
    // Given once for all the rows, so these amounts have to cover the sum of what the work costs.
    Do("console SetStageClear 2800; console ChangeExp 500000; console AddWalletMoney DA 50000");
    Do("console AddMoneyBil GD 1; console AddMoneyBil MS 1; console AddMoneyBil HC 1; console AddMoney RUR 500");
    Do("console AddWalletMoney DT 1; console AddWalletMoney PC 5000; console ChangePetLevel 12001 1");
    for (const auto& c : cases) {
        SCOPED_TRACE(NameOf(c.type));
        if (c.type == MonsterSkillPt)
            Do("console AllMonster 60 0");  // for album and medal, once this screen has closed
        const int id = data_GuideMissionInfo::FindByType(c.type)->id;
        // The mission must be open before the work begins. If it were fulfilled already by an
        // earlier row, the check at the end would pass whatever the presses did.
        Do(Format("console GuideMission {0}; wait 2; unseen Tutorial/str_TutorialDone; press strip; {1}", id, c.work));
        // Looks again a second after each closing, since one call need not leave the list empty at
        // once. The strip is only looked at when no dialog is left.
        for (game.Advance(3); !ZO_DialogManager::Instance()->OpenNames().empty(); game.Advance(1))
            ZO_DialogManager::Instance()->CloseAllPopUp();
        Do("see Tutorial/str_TutorialDone");
    }
}

// New points come with team levels alone, a few a day.
TEST_F(GuideMissions, AskForNoResearchOfWhoeverHasNoPointLeft) {
    using enum data_GuideMissionInfo::Types;
    // The two missions after this one in the table are reached by claiming, so the test depends on
    // their ids following each other.
    const int first = data_GuideMissionInfo::FindByType(LaboratoryLevelUp_RangeAttack)->id;
    Do("console SetStageClear 200; console ChangeExp 20000; wait 1");
    // Spends all but two points on another node, at one point a level: with team level 12, node
    // 101 goes to 10. The two presses on Node201 then use up the rest, while the full mission
    // takes five of them in the test above.
    ZO_PlayerData::laboratoryData.SetLevel(101, ZO_PlayerData::gamePlayData.GetTeamLevel() - 2);
    Do(Format("console GuideMission {0}; wait 2; unseen Tutorial/str_TutorialDone; press strip", first));
    Do("repeat 2 press Node201/ButtonUpgrade; back; within 5 see Tutorial/str_TutorialDone; press strip; wait 4");
    EXPECT_EQ(progress.guideMission, first + 1);
    // No point is left now, so the mission that comes next shows as done without a single press.
    Do("see Tutorial/str_TutorialDone; press strip; wait 4");
    EXPECT_EQ(progress.guideMission, first + 2);
}

// One player in a hundred has one or none among the pets that the guide's tickets bring.
TEST_F(GuideMissions, AskForNoPetWhoseCopiesHaveNotCome) {
    const int id = data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::PetDragonEnchant)->id;
    Do("console SetStageClear 2800; console AddWalletMoney PC 10; console AddPet 12001 1");
    // While one raise is still possible the mission is asked for. After that single press nothing
    // more can be done with the copies at hand, and it has to end instead of waiting.
    Do(Format("console GuideMission {0}; wait 2; unseen Tutorial/str_TutorialDone; press strip", id));
    Do("press ButtonEnchant; back; within 5 see Tutorial/str_TutorialDone");
}

// Of the players who summon ten monsters a day, one in twenty lacks one of the two when the guide comes to them.
TEST_F(GuideMissions, AskForNoBonusOfMonstersThatHaveNotCome) {
    const int id = data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::DeckCollection)->id;
    auto& monsters = ZO_PlayerData::monsterInventory.monsters;
    // One of the two monsters alone leaves the bonus out of reach, so the mission must show as
    // done. The second one, added further down, makes it possible and the same mission is then
    // asked for. The command is given again each time so that the new state is judged afresh.
    monsters.push_back({.id = 1001});
    Do(Format("console GuideMission {0}; wait 2; see Tutorial/str_TutorialDone", id));
    monsters.push_back({.id = 2002});
    Do(Format("console GuideMission {0}; wait 2; unseen Tutorial/str_TutorialDone", id));
}

TEST_F(GuideMissions, TrainNobodyWhoHasNotCome) {
    using enum data_GuideMissionInfo::Types;
    const struct {
        data_GuideMissionInfo::Types type;
        // The console command that brings the missing monster or weapon.
        const char* luck;
    } cases[] = {{MonsterEnchantSLevel, "console AddMonster 4001 1 1"},
                 {WeaponEnchantSSLevel, "console AddWeapon 24001 1"}};
    for (const auto& [type, luck] : cases) {
        SCOPED_TRACE(NameOf(type));
        const int id = data_GuideMissionInfo::FindByType(type)->id;
        // The mission is waived while nobody of that grade is owned, and asked for as soon as one
        // is. What is checked therefore turns round between these two lines.
        Do(Format("console GuideMission {0}; wait 2; see Tutorial/str_TutorialDone", id));
        // The arguments are numbered, since the command that hands out the piece has to run before
        // the mission is set, although it is passed after the id.
        Do(Format("{1}; console GuideMission {0}; wait 2; unseen Tutorial/str_TutorialDone", id, luck));
    }
}

// No single one brings as much as they ask for.
TEST_F(GuideMissions, LeadToWhatStillRaisesTheirBonus) {
    using enum data_GuideMissionInfo::Types;
    Do("console SetStageClear 300; console AddMoneyBil MS 1; console AddMoneyBil ES 1; console AllMonster 1 0;"
       "console AllWeapon 1 0");
    for (const auto type : {MonsterEnchantBuffHp, MonsterEnchantBuffAtk, MonsterEnchantBuffDef, WeaponEnchantBuffHp,
                            WeaponEnchantBuffDef}) {
        SCOPED_TRACE(NameOf(type));
        const int id = data_GuideMissionInfo::FindByType(type)->id;
        // The rounds share one game and what was trained for one bonus stays. Each mission must
        // still be open here, or the visits below would have nothing to show.
        Do(Format("console GuideMission {0}; wait 2; unseen Tutorial/str_TutorialDone", id));
        // The id in localData marks the mission as fulfilled. The strip may lead to something else
        // on each visit, and up to eight visits of twelve seconds on the button must be enough to
        // reach the goal.
        for (int visit = 0; visit < 8 && ZO_PlayerData::localData.guideMission != id; ++visit)
            Do("press strip; hold ButtonEnchant 12; back; wait 1");
        EXPECT_EQ(ZO_PlayerData::localData.guideMission, id);
    }
}

TEST_F(GuideMissions, LeadToAWeaponWithCopiesToBreakDown) {
    using enum data_GuideMissionInfo::Types;
    // Three weapons, of which only one is right. 24001 is trained but has no copies, 25001 has one
    // copy but is rarer, and 24002 has three to spare. The presses below follow whatever the strip
    // has selected.
    ZO_PlayerData::weaponInventory.weapons = {
        {.level = 90, .id = 24001}, {.id = 24002, .parts = 3}, {.id = 25001, .parts = 1}};
    const int id = data_GuideMissionInfo::FindByType(WeaponDecomposition)->id;
    Do(Format("console GuideMission {0}; wait 2; unseen Tutorial/str_TutorialDone; press strip", id));
    Do("press ButtonDecomposition; press ButtonAccept; press acceptButton; wait 1; back; see "
       "Tutorial/str_TutorialDone");
    EXPECT_EQ(ZO_PlayerData::weaponInventory.Find(25001)->parts, 1) << "the rarer one is kept";
}

// Of the players who summon ten weapons a day, half lack them for days.
TEST_F(GuideMissions, AskForNoEssenceOfWhoeverHasTooFewCopies) {
    const int id = data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::WeaponDecomposition)->id;
    // Three copies of 24001 are enough for the mission to be asked for, two are not and it counts
    // as done. The nine copies of 23001 are there in both rounds and must not tip the result.
    for (const auto& [copies, step] : {std::pair(3, "unseen"), std::pair(2, "see")}) {
        ZO_PlayerData::weaponInventory.weapons = {{.id = 23001, .parts = 9}, {.id = 24001, .parts = copies}};
        Do(Format("console GuideMission {0}; wait 2; {1} Tutorial/str_TutorialDone", id, step));
    }
}

TEST_F(GuideMissions, StayDoneUntilTheyAreClaimedThoughTheDayTurns) {
    const int id = data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::PurchaseDungeonTicket)->id;
    // Either the shop is left and the mission is seen as done, or the game is ended with the shop
    // still open a second after the purchase.
    for (const char* end : {"back; see Tutorial/str_TutorialDone", "wait 1"}) {  // or the game ends in the shop
        SCOPED_TRACE(end);
        Do(Format("console AddWalletMoney DA 500; console GuideMission {0}; wait 2; press strip", id));
        Do("press item_item_01/ButtonBuy; press acceptButton; wait 3; press acceptButton; " + std::string(end));
        // 86400 seconds are a full day, so the daily purchases start anew. The popups that may
        // come up after such a pause are closed, or they would cover the strip.
        Do("restart 86400; within 30 expect BattleHUD; wait 8; maybe press PopupOfflineReward/close; wait 2;"
           "maybe press PopupEvent/back; wait 1");
        // The record of the purchase is gone with the old day. The claim below can therefore only
        // rest on the mission having been remembered as done.
        EXPECT_EQ(ZO_PlayerData::GetLimitedGoolds("item_item_01"), nullptr);
        Do("press strip; wait 4");
        EXPECT_EQ(progress.guideMission, id + 1);
    }
}

// Buys on one device and claims on another on the next day. What the first device has stored only
// for itself is of no use there, so the fulfilled mission has to travel through the service.
struct GuideAtAnotherDevice : GuideMissions {
    const int id = data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::PurchaseDungeonTicket)->id;

    void BuyTheTicket() {
        Do(Format("console AddWalletMoney DA 500; console GuideMission {0}; wait 2; press strip", id));
        Do("press item_item_01/ButtonBuy; press acceptButton; wait 3; press acceptButton; wait 1");
    }
    // Call this after BuyTheTicket. It changes the device, lets a day pass, signs in to the same
    // player and chooses to go on there, and then claims with a single press on the strip.
    void ClaimElsewhereTomorrow() {
        Do("device second; wait 4; restart 86400; wait 4; press Start; press Rowan; press GoOnHere;"
           "within 30 expect BattleHUD; wait 8; maybe press PopupOfflineReward/close; wait 2;"
           "maybe press PopupEvent/back; wait 1; press strip; wait 4");
        EXPECT_EQ(progress.guideMission, id + 1);
    }
};

TEST_F(GuideAtAnotherDevice, IsAsDoneAsItWas) {
    BuyTheTicket();
    game.GetPlatform().Quit();
    // Runs the game until it reports that it has ended, so that whatever it does on leaving is
    // finished before the other device starts.
    while (game.Frame()) {
    }
    ClaimElsewhereTomorrow();
}

TEST_F(GuideAtAnotherDevice, IsAsDoneAsItWasThoughNobodyHasClosedTheGame) {
    Do("console SetStageClear 200; wait 60");  // nothing else will be handed in for half an hour
    BuyTheTicket();
    // Nobody quits here. What the second device needs must have been handed in within these 20
    // seconds after the shop was left.
    Do("back; wait 20");
    ClaimElsewhereTomorrow();
}

TEST_F(GuideMissions, CountPowderThatIsUsedUpOnTheSameVisit) {
    const int id = data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::RuneDecompose)->id;
    // The rune pieces are limited on purpose. Grinding gives the powder and creating a rune uses
    // it up before the page closes, so comparing the stock before and after the visit would miss
    // it. The mission must count the grinding itself.
    Do(Format("console SetStageClear 2200; console AddMoney RUR 60; console GuideMission {0}; wait 2; press strip",
              id));
    Do("press RunePrime; press ButtonGrind; press ButtonDecompos; press acceptButton; press ButtonMake;"
       "press ButtonCreate; press acceptButton; wait 1; back; within 10 see Tutorial/str_TutorialDone");
}

TEST_F(GuideMissions, AskForNoPowderOfWhoeverHasTooFewPiecesLeft) {
    const int id = data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::RuneDecompose)->id;
    // Enough to grind at first, which the unseen step confirms. One upgrade of a rune then takes
    // the stock below what is needed, and the mission has to end although nothing was ground.
    Do("console SetStageClear 2200; console AddMoney RUR 45; console AddMoney RUD 5");
    Do(Format("console GuideMission {0}; wait 2; unseen Tutorial/str_TutorialDone; press strip", id));
    Do("press ButtonEnchant; back; within 5 see Tutorial/str_TutorialDone");
}

// Until the run ends, the day may turn.
TEST_F(GuideMissions, CountAPurchaseWhoseAnswerComesDuringARun) {
    const int id = data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::PurchaseDungeonTicket)->id;
    Do(Format("console SetStageClear 500; console AddWalletMoney DA 500; console GuideMission {0}; wait 2", id));
    // The purchase goes out on a slow line that is cut a second later, so its answer cannot come
    // while the shop is open. The line returns only after the world boss scene has been entered.
    Do("press strip; press item_item_01/ButtonBuy; wait 1; network slow; press acceptButton; wait 1; network off");
    Do("wait 9; back; wait 1; scene scWorldBoss; wait 2; network good; wait 40");
    // Makes sure that the run is still going on; otherwise the next check could be met by what
    // happens after its end.
    EXPECT_EQ(Scenes::Name(), "scWorldBoss");
    EXPECT_EQ(ZO_PlayerData::localData.guideMission, id);
}

TEST_F(GuideMissions, LeadFromTheWorldBossToItsBookAndItsSkill) {
    const int first = data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::WorldBossPlay)->id;
    // Begins with a semicolon because it is appended to the last steps of each part: see that the
    // mission is done, claim it and wait for the answer.
    const std::string claim = "; within 10 see Tutorial/str_TutorialDone; press strip; wait 4";
    Do(Format("console SetStageClear 500; console GuideMission {0}; wait 1", first));
    Do("press strip; press ButtonBattle; press acceptButton; within 120 see WorldBoss/str_Damage; press ButtonClose");
    Do("within 10 expect ButtonBattle; wait 2; back" + claim);
    Do("press strip; press item_world_03/ButtonBuy; press acceptButton; press PopupNewArtifact/button; wait 1; back" +
       claim);
    Do("console WorldBossSkillBook 101 1");  // the bought one may be for a skill far down the list
    Do("press strip; press TabSkills; press ButtonEnchant; wait 2; back" + claim);
    // The battle, the book and the skill are three missions with ids in a row, each claimed once.
    EXPECT_EQ(progress.guideMission, first + 3);
    EXPECT_TRUE(Reported("Change_WorldBoss"));
}

// Some players have ten minutes a day, always at the same hour.
TEST_F(GuideMissions, AskForNoBossBattleOfWhoeverComesWhileTheRanksAreCounted) {
    const int id = data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::WorldBossPlay)->id;
    // At the usual time the mission is asked for. This is the counterpart to the check after the
    // restart, where the same mission must count as done.
    Do(Format("console SetStageClear 500; console GuideMission {0}; wait 2; unseen Tutorial/str_TutorialDone", id));
    // 43500 seconds are 12 hours and 5 minutes, which brings the player back while the ranks are
    // being counted.
    Do("restart 43500; within 30 expect BattleHUD; wait 8; maybe press PopupOfflineReward/close; wait 2;"
       "maybe press PopupEvent/back; see Tutorial/str_TutorialDone");
}

TEST_F(GuideMissions, OpenNoLockedMode) {
    // No stage has been cleared by the console here, so runes are still locked. The guide is
    // called directly, past the strip, and must itself refuse to open the page.
    ZO_GuideMissionController::OpenPopup(*data_GuideMissionInfo::FindByType(data_GuideMissionInfo::Types::RuneUpgrade));
    Do("wait 1; absent PopupRune");
}

TEST_F(GuideMissions, MeasureWhatTheyName) {
    using enum data_GuideMissionInfo::Types;
    // The last of each grade is taken, one S and one SS, with different levels in the two so that
    // a value read from the wrong monster shows up.
    const int s = data_MonsterInfo::FindAllByRating(data_MonsterInfo::Rating::S).back();
    const int ss = data_MonsterInfo::FindAllByRating(data_MonsterInfo::Rating::SS).back();
    ZO_PlayerData::monsterInventory.AddMonster({.level = 20, .ptLv = 7, .skLv = 2, .id = s});
    ZO_PlayerData::monsterInventory.AddMonster({.level = 30, .skLv = 4, .ccLv = 5, .id = ss});
    ZO_PlayerData::gamePlayData.dungeonIceClearId = 6;
    ZO_PlayerData::battleData.worldBossData.battleCount = 1;
    ZO_PlayerData::battleData.worldBossData.dayOffset = 1;  // not today's
    // With subject 0 the best value among those concerned counts: skLv is 2 and 4, so
    // MonsterSkillSk gives 4, while ptLv 7 and ccLv 5 come from different monsters. With a subject
    // only that monster is asked, and one that is not owned, 1001, gives 0. The boss battle gives
    // 0 because it belongs to another day.
    const struct {
        data_GuideMissionInfo::Types type;
        int subject, expected;
    } cases[] = {{MonsterEnchantSLevel, 0, 20}, {MonsterEnchantSSLevel, 0, 30},
                 {MonsterEnchant, s, 20},       {MonsterEnchant, 1001, 0},
                 {MonsterSkillName, s, 2},      {MonsterSkillSk, 0, 4},
                 {MonsterSkillPt, 0, 7},        {MonsterSkillcc, 0, 5},
                 {WeaponEnchantSSLevel, 0, 0},  {DungeonStageIce, 0, 6},
                 {DungeonStageFire, 0, 0},      {WorldBossPlay, 0, 0},
                 {WorldBossSkillUp, 0, 0},      {PurchaseWorldBossSkillBook, 0, 0},
                 {PurchaseDungeonTicket, 0, 0}};
    // Only the type and the subject are set, and the controller is a fresh one, so the result
    // comes from the player's data and not from what the running guide has in hand.
    for (const auto& c : cases)
        EXPECT_EQ(ZO_GuideMissionController().Measure({.type = c.type, .gameEventSubId = c.subject}), c.expected)
            << NameOf(c.type);
}

struct MissionClaims : GuideMissions {
    using Type = data_MissionInfo::Type;
    // Taken after the tutorial has been skipped, so the expectations below only have to add what
    // the missions pay.
    const double before = Diamonds();

    // Works the standing out anew from the player's data at each call. Keep the result of a call
    // to compare with later ones, as some tests do with the count.
    static ZO_MissionController::Standing Saved(Type type) {
        return ZO_MissionController::StandingOf(ZO_PlayerData::missionData, *data_MissionInfo::Find(type));
    }
    // Worth 20 diamonds.
    void ClaimDaily() {
        // Meets the goal by count and then claims on the page, where the row may have to be
        // scrolled into view. The page is left open, which the tests about a kill and about a new
        // day depend on; others have to go back themselves.
        ZO_MissionController::AddMission(Type::Daliy_HunterEnchant, 30);
        Do("press Mission; wait 1; scroll to Daliy_HunterEnchant/ButtonReceive; "
           "press Daliy_HunterEnchant/ButtonReceive; wait 2");
    }
};

// Training and its mission belong together: a kill before the page closes must undo both, and
// closing it must keep both. Otherwise a player could train again and again for the same mission.
TEST_F(MissionClaims, AreForWhatIsHandedOverWhenItsPageCloses) {
    const struct {
        const char* steps;
        Type mission;
    } cases[] = {
        {"press MenuHunter; press Menu_Hunter; press ButtonAttack", Type::HunterEnchant},
        {"press MenuHunter; press Menu_Weapon; press ButtonEnchant", Type::WeaponEnchant},
        {"console AddWeapon 23001 50; wait 1; press MenuHunter; press Menu_Weapon; press Weapon23001; press TabImprove;"
         "press ButtonImprove; repeat 20 press minus; press ButtonAccept; press acceptButton",
         Type::WeaponImprove},
        {"press MenuMonster; press Menu_Monster; press ButtonEnchant", Type::MonsterEnchant},
        {"console AddMonster 1001 150 47; wait 1; press MenuMonster; press Menu_Monster; press GoC; press acornut;"
         "press TabImprove; press ButtonImprove; repeat 20 press minus; press ButtonAccept; press acceptButton",
         Type::MonsterImprove},
    };
    Do("console hlevel 100; console AddMoney GD 1e9; console AddMoney ES 1e9; console AddMoney MS 1e9; wait 1");
    for (const auto& c : cases) {
        const int counted = Saved(c.mission).count;
        // The page is still open when the game is killed, even after 20 seconds, so the count must
        // be the old one.
        Do(c.steps + std::string("; wait 20; restart; within 20 expect BattleHUD; wait 5"));
        EXPECT_EQ(Saved(c.mission).count, counted) << NameOf(c.mission) << ", undone by a kill";
        // The same steps work a second time because the first round was undone. Now the pages are
        // closed before the restart; the second back is a maybe, since not all of them lie equally
        // deep.
        Do(c.steps +
           std::string("; wait 1; repeat 2 maybe press back; wait 2; restart; within 20 expect BattleHUD; wait 5"));
        EXPECT_EQ(Saved(c.mission).count, counted + 1) << NameOf(c.mission);
    }
}

TEST_F(MissionClaims, ShowAtOnceLastAndLoseNoKill) {
    ClaimDaily();
    EXPECT_EQ(Diamonds(), before + 20);
    // The battle goes on behind the page. The kills of the 20 seconds must neither be lost when
    // the page closes nor when the claim is stored.
    const int atFirst = Saved(Type::KillMonster).count;
    Do("wait 20");
    const int kills = Saved(Type::KillMonster).count;
    EXPECT_GT(kills, atFirst);
    Do("back; wait 1");
    EXPECT_EQ(Diamonds(), before + 20);
    EXPECT_GE(Saved(Type::KillMonster).count, kills);
    EXPECT_TRUE(Reported("Change_Wallet"));
    Do("restart; within 20 expect BattleHUD");
    EXPECT_EQ(Diamonds(), before + 20);
    EXPECT_TRUE(Saved(Type::Daliy_HunterEnchant).isReceived);
    // A claimed daily mission counts towards the mission that counts claims, and this must have
    // survived the restart too.
    EXPECT_EQ(Saved(Type::Daliy_Complete1).count, 1);
}

TEST_F(MissionClaims, RepeatInTheSeasonAndAnEventRaisesOnlyTheDaily) {
    // Static because the list keeps its address, and the list outlives this function.
    static const data_EventInfo kEvent{.eventType = data_EventInfo::Type::MissionEvent};
    ZO_GameData::clientEventDataList.push_back({{.val = 2}, &kEvent});
    ZO_MissionController::AddMission(Type::Daliy_HunterEnchant, 30);
    // 250 hold two full hundreds: 2 * 50 diamonds are paid, the next goal is 300 and the remaining
    // 50 are kept towards it.
    ZO_MissionController::AddMission(Type::WeaponImprove, 250);  // 50 diamonds for each 100
    ZO_MissionController::AddMission(Type::MonsterHave, 5);      // is only counted
    Do("press Mission; see ×2; press TabSeason; unseen ×2; press ButtonReceiveAll; wait 1; back; wait 1; back; wait 2");
    // The daily one is doubled by the event, 2 * 20, and the season's two payments are not, 2 *
    // 50, which makes 140. The button was pressed on the season's page but must take the daily one
    // as well.
    EXPECT_EQ(Diamonds(), before + 2 * 20 + 2 * 50);
    EXPECT_EQ(Saved(Type::WeaponImprove).target, 300);
    EXPECT_EQ(Saved(Type::MonsterHave).count, 5);
    EXPECT_FALSE(ZO_MissionController::CanReceiveAnything(ZO_PlayerData::missionData)) << "the toolbar's dot";
}

TEST_F(MissionClaims, AllAtOnceIncludeTheMissionsThatCountThem) {
    // Fulfils the daily missions except those that count the others. This relies on the order of
    // the enum, in which those come up to Daliy_Complete2.
    for (const data_MissionInfo* mission : ZO_MissionController::Listed(data_MissionInfo::IsDaily::Daily))
        if (mission->missionType > Type::Daliy_Complete2)
            ZO_MissionController::AddMission(mission->missionType, mission->condition);
    // The counting missions are only fulfilled by the claims that this same press makes, so it
    // must look again after paying the others.
    Do("press Mission; press ButtonReceiveAll; expect PopupRewardItem; wait 1; back; wait 1; back; wait 2");
    EXPECT_TRUE(Saved(Type::Daliy_Complete1).isReceived && Saved(Type::Daliy_Complete2).isReceived);
}

TEST_F(MissionClaims, AskNobodyToTrainWhatHasNoLevelLeft) {
    ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    const struct {
        Type mission;
        std::function<void(int)> lack;  // so many levels of the last one
    } cases[] = {
        {Type::Daliy_HunterEnchant,
         [&](int lack) {
             // Two of the three levels stand at their limit and the third lacks the given number,
             // so lack(1) leaves exactly one level to buy and lack(0) none.
             hunter.lvAttack = hunter.lvDefense = 10000;
             hunter.lvHp = 10000 - lack;
         }},
        {Type::Daliy_WeaponEnchant,
         [](int lack) {
             // Only 25001 decides here: once it is at 7000 the daily mission can be claimed,
             // though 26001 has hardly begun. The season's mission in the next test waits for
             // 26001 too.
             ZO_PlayerData::weaponInventory.weapons = {{.level = 7000 - lack, .id = 25001}, {.level = 1, .id = 26001}};
         }},
        {Type::Daliy_MonsterEnchant,
         [](int lack) {
             ZO_PlayerData::monsterInventory.monsters = {{.level = 5000 - lack, .id = 5001}, {.level = 1, .id = 6001}};
         }},
    };
    for (const auto& [mission, lack] : cases) {
        // One level left means that the mission can still be played and must not be given away.
        // With none left it has to be claimable without any count.
        lack(1);
        EXPECT_FALSE(Saved(mission).CanReceive()) << NameOf(mission);
        lack(0);
        EXPECT_TRUE(Saved(mission).CanReceive()) << NameOf(mission);
    }
    Do("press Mission; press ButtonReceiveAll; expect PopupRewardItem; wait 1; back; wait 1; back; wait 2");
    EXPECT_EQ(Diamonds(), before + 3 * 20);
    Do("check");
}

TEST_F(MissionClaims, OfTheSeasonEndWithTheLastLevel) {
    ZO_HunterData& hunter = ZO_PlayerData::hunterData;
    auto& weapons = ZO_PlayerData::weaponInventory.weapons;
    hunter.lvAttack = hunter.lvDefense = hunter.lvHp = 10000;
    weapons = {{.level = 7000, .id = 25001}, {.level = 6999, .id = 26001}};
    ZO_PlayerData::monsterInventory.monsters = {{.level = 5000, .id = 5001}, {.level = 5000, .id = 6001}};
    const Type missions[] = {Type::HunterEnchant, Type::WeaponEnchant, Type::MonsterEnchant};
    // One short of the goal of 500, so that the claim cannot come from the count but only from the
    // lack of levels.
    for (const Type mission : missions) ZO_MissionController::AddMission(mission, 499);
    EXPECT_FALSE(Saved(Type::WeaponEnchant).CanReceive());
    // The last open level is gone now, and with it the reason to wait.
    weapons.back().level = 7000;

    const double gems = ZO_PlayerData::GetWalletMoney("GC");
    Do("press Mission; press TabSeason; press ButtonReceiveAll; expect PopupRewardItem; wait 1; back; wait 1; back;"
       "wait 2; check");
    EXPECT_EQ(ZO_PlayerData::GetWalletMoney("GC"), gems + 3 * 200);
    for (const Type mission : missions) EXPECT_TRUE(Saved(mission).isReceived) << NameOf(mission);
    // A new weapon with room to grow opens the season's mission again, and its goal moves on from
    // 500 to 1000.
    weapons.push_back({.level = 1, .id = 26002});
    EXPECT_EQ(Saved(Type::WeaponEnchant).target, 1000);
}

TEST_F(MissionClaims, AskForNoMoreLevelsThanADayPays) {
    // Half a year in, levels are at their dearest for what there is to earn. Whoever plays for an hour a day then has
    // what about five nights bring.
    constexpr int kStage = 9830, kLevel = 7470;
    constexpr float kBonusOfArtifacts = 32.5f;
    ZO_PlayerData::gamePlayData.clearStageId = kStage;
    // Eight hours given in minutes, that is 480, as the measure of one night.
    const auto night = ZO_PlayerData::OfflineReward(8 * 60, kBonusOfArtifacts);
    // The reward is a list of kinds and amounts. Gold must be among them, since the entry found is
    // read without a check.
    const double gold =
        std::ranges::find(night, ItemType::Gold, [](const auto& earned) { return earned.first; })->second;
    const int levels = data_MissionInfo::Find(Type::Daliy_HunterEnchant)->condition;
    // Takes the price of one level at kLevel for all the levels of the mission. The total has to
    // stay below the gold of five nights.
    EXPECT_LT(Zo_HunterUpgradeManager::GetHunterSpecEnchantPrice(kLevel, 1) * levels, 5 * gold);
}

TEST_F(MissionClaims, OfStagesEndWithTheWorld) {
    // Sets the count to the last stage outright, where AddMission would add to what is there.
    ZO_MissionController::SetMission(Type::StageClear, ZO_Constants::MAX_STAGE_IN_WORLD);
    Do("press Mission; press TabSeason; expect StageClear/ButtonReceive; press ButtonReceiveAll; wait 1; back; wait 1");
    EXPECT_EQ(Diamonds(), before + ZO_Constants::MAX_STAGE_IN_WORLD);  // 100 for each 100
    // With the world at its end there is no further goal, so the row must lose its button and say
    // that it is completed.
    Do("absent StageClear/ButtonReceive; see Common/str_Completed");
}

TEST_F(MissionClaims, OfYesterdayLeaveTodaysMissionsAlone) {
    ZO_MissionController::AddMission(Type::Daliy_HunterEnchant, 30);
    Do("press Mission; wait 1; scroll to Daliy_HunterEnchant/ButtonReceive");
    // Makes the running mission data a day old and has it reset while the page still shows
    // yesterday's fulfilled row. The press that follows must pay for yesterday but leave today's
    // mission unclaimed.
    --ZO_GamePlay::missionController.missionData.dayOffset;
    ZO_MissionController::ResetDailyMission();
    Do("press Daliy_HunterEnchant/ButtonReceive; wait 2");
    EXPECT_EQ(Diamonds(), before + 20);
    EXPECT_FALSE(Saved(Type::Daliy_HunterEnchant).isReceived);
}

TEST_F(MissionClaims, CanBeMadeOnThePageOnWhichTheirEndWasAwaited) {
    // The page is opened before the goal is met, so its rows have to follow the count while it is
    // open for the button to appear.
    Do("press Mission; wait 1");
    ZO_MissionController::AddMission(Type::Daliy_HunterEnchant, 30);
    Do("wait 1; scroll to Daliy_HunterEnchant/ButtonReceive; press Daliy_HunterEnchant/ButtonReceive; wait 1");
    EXPECT_EQ(Diamonds(), before + 20);
}

TEST_F(MissionClaims, ArePaidThoughTheGameIsKilledOnThePageAndTheDayEnds) {
    ClaimDaily();
    // The kill comes with the page still open, and the next start is already on another day, when
    // the daily missions are new. The payment must have been kept by itself.
    Do("restart 86400; within 20 expect BattleHUD");
    EXPECT_EQ(Diamonds(), before + 20);
}

TEST_F(MissionClaims, ArePaidWhenANewDayClosesThePage) {
    ClaimDaily();
    // The page may not stay open across midnight: a notice closes it, and the claim made on it
    // must still be handed over.
    Do("console AddDay 1; within 12 see Notice/str_NewDayCloseMission; press acceptButton; absent PopupMissionList");
    EXPECT_EQ(Diamonds(), before + 20);
    Do("restart; within 20 expect BattleHUD");
    // Checked again after a restart, where a payment that was only shown would be missing and one
    // made twice would appear.
    EXPECT_EQ(Diamonds(), before + 20);
}

TEST_F(Guided, TheRichAreReportedInTensOfThousands) {
    // Tens of thousands are rounded to the nearest, with halves going to the even number: 11.5 and
    // 12.5 both give 12, and 13.5 gives 14. 10.5 would give 10, which does not count as rich yet,
    // so 0 stays.
    const struct { int diamonds, expected; } cases[] = {{105'000, 0}, {115'000, 12}, {125'000, 12}, {135'000, 14}};
    for (const auto& c : cases) {
        // Adds only the difference, so the balance is exactly that of the case whatever the player
        // had before.
        ZO_PlayerData::AddWalletMoney("DA", c.diamonds - Diamonds());
        ZO_Events::WalletChange("mission");
        Do("wait 2");
        EXPECT_EQ(ZO_PlayerData::GetStatistics("rich_da"), c.expected) << c.diamonds;
    }
}

TEST_F(Guided, ReportsReachTheServiceUnderTheirNames) {
    const data_DungeonInfo& fire = *data_DungeonInfo::Find(data_DungeonInfo::Type::Fire);
    // The rows are looked up once and read by the causes below, which run later in the loop.
    const data_EventRewardInfo* noRow = nullptr;
    const auto& hundredAndTwenty =
        *data_GachaShopInfo::Find(GachaType::Type_120, GachaCategory::Monster, GachaMoneyType::Ticket_Monster);
    // Each row has the name of the report, a piece that its body must contain and the call that
    // sends it. The piece is compared as text, so the order of the fields within it counts.
    const struct {
        const char *name, *part;
        std::function<void()> cause;
    } cases[] = {
        {"Fire_dungeon_1", "", [&] { Dungeon::PayEntry(fire, 1); }},
        {"Gacha", R"("Log":"Gacha_100")", [&] { Summoning::Draw(hundredAndTwenty, [](const Summoning::Result&) {}); }},
        {"Change_Search", R"("addedLand":[3],"clearedLand":[1],"reward":{"RUR":13})",
         [] {
             ZO_Events::ChangeSearch({3}, {1}, {{"RUR", 13}});
         }},
        {"Change_Wallet", R"("productId":"pack","amount":2)",
         [] { ZO_Events::WalletChangeForShop("shop", "pack", 2); }},
        {"EventPurchase", R"({"EventName":"fair"})", [] { ZO_Events::EventPurchase("fair"); }},
        {"Change_EventReward", R"({"eventResult":"Fail"})", [&] { ZO_Events::EventRewardChange(noRow); }},
        {"Change_AchieveEvent", R"("productId":["a","b"],"eventReward":{"DA":5})", [] {
             // Two rewards of the same kind are added up, 2 + 3 = 5, while the products are listed
             // one by one.
             ZO_Events::EventRewardAchieveEvent({{.productId = "a", .rewardType = "DA", .amount = 2},
                                                 {.productId = "b", .rewardType = "DA", .amount = 3}});
         }}};
    // The first two causes spend tickets, so they have to be in the wallet before the loop starts.
    Do("console AddWalletMoney DT 1; console AddWalletMoney MG 200; wait 1");
    for (const auto& c : cases) {
        c.cause();
        game.Advance(2);
        const std::optional<std::string> body = Reported(c.name);
        // An ASSERT and not an EXPECT, because the body is read on the next line.
        ASSERT_TRUE(body) << c.name;
        EXPECT_NE(body->find(c.part), std::string::npos) << *body;
    }
}

TEST_F(Guided, AReportThatIsTimedGoesOnceAMinute) {
    EXPECT_TRUE(ZO_Events::CheckTime("report"));
    game.Advance(59);
    // Asking too early must not start the minute again. If it did, only 2 seconds would have
    // passed at the next call and not 61, and that call would be refused.
    EXPECT_FALSE(ZO_Events::CheckTime("report"));
    game.Advance(2);
    EXPECT_TRUE(ZO_Events::CheckTime("report"));
}

TEST_F(Guided, ADrawIsReportedByWhatIsOwned) {
    ZO_PlayerData::monsterInventory.GetMonster(3011)->parts = 5;
    // 3011 comes twice in the draw and makes one entry with earn 2. Its total is the 5 copies now
    // held, to which the draw is not added again. 1001 is not owned and so has no entry.
    EXPECT_EQ(ToJson(ZO_Events::MakeGachaResults({3011, 1001, 3011}, ZO_Events::GachaType::Monster)),
              R"([{"id":3011,"earn":2,"total":5}])");
}

}  // namespace
