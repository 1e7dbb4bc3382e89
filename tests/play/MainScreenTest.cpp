/*
 * Plays the main screen as a new player and checks the money bar, the toolbar, the dialogs, power
 * saving and the icons at the left edge. Tests mostly write a state straight into the static
 * player data, then raise a gameplay event, reload the scene or press buttons, and look at what is
 * shown or stored. The order matters where a widget takes up new data on an event: the data has to
 * be in place before the event is raised.
 */
#include "NewPlayer.h"
#include "arena/worldboss/battle/WorldBossDamageText.h"
#include "backend/ZO_PlayerData.h"
#include "battle/stage/GamePlayController.h"
#include "battle/stage/Repeat.h"
#include "engine/scene/World.h"
#include "engine/view/Canvas.h"
#include "engine/view/SceneView.h"
#include "engine/widgets/Touches.h"
#include "foundation/app/GameController.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "hunter/training/HunterTeamInfo.h"
#include "monster/blessings/BuffContents.h"
#include "program/InReach.h"
#include "records/tables/GameData.h"
#include "shop/store/BigSale.h"
#include "tests/game/HubEvents.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/hud/GameScCanvasMiddleLeft.h"
#include "ui/hud/VCController.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/ToolbarIcons.h"
#include "ui/menu/ToolbarItem.h"
#include "ui/rewards/PopupRewardItem.h"
#include "ui/widgets/TopHudMoney.h"

namespace {

// The helpers look their component up at each call instead of keeping it, so they can be used
// again after ReloadScene. What they ask for must be in the scene, as nothing checks for null.
struct MainScreen : NewPlayer {
    using Tool = data_ToolbarItem::Type;
    using Cell = VCController::MoneyType;

    static void Tell(GameplayEventType type, int arg = 0) { CanvasController::RaiseGameplayEvent(type, arg); }
    static const TopHudMoney& Money(Cell cell) { return World::FindComponent<VCController>()->Cell(cell); }
    static bool HasDot(Tool tool) { return World::FindComponent<ToolbarIcons>()->FindToolbarIcons(tool)->HasNotice(); }

    // Changes to the same scene again while the game keeps running, so static player data written
    // before it is still there afterwards. The two seconds give the change time to finish.
    void ReloadScene() {
        GameController::Instance().sceneController->RequestSceneChange(GameScenes::scGame, 0.1f);
        game.Advance(2);
    }
};

}  // namespace

TEST_F(MainScreen, GoldAndLevelRiseWithTheWavesAndTheLevelStays) {
    game.Advance(40);
    EXPECT_GT(Money(Cell::Gold).Amount(), 0);
    // Bar and stored balance are compared after the same frame, so the bar may not lag behind the
    // waves' income.
    EXPECT_EQ(Money(Cell::Gold).Amount(), ZO_PlayerData::GetMoney("GD"));
    EXPECT_GT(ZO_PlayerData::gamePlayData.exp, 1);

    Tell(GameplayEventType::UpdateTeamExp, 3000);
    const int level = HunterTeamInfo::GetLv();
    EXPECT_GT(level, 2);
    // The level in the text is read before the forty seconds are played, so the label after the
    // restart is held against the level from before it.
    Do("wait 40; restart; within 20 expect BattleHUD; see Lv." + std::to_string(HunterTeamInfo::GetLv()));
    EXPECT_GE(HunterTeamInfo::GetLv(), level);
}

TEST_F(MainScreen, NoPieceIsShownThatCannotBeSpent) {
    // Adds the difference, which brings the balance to 72.6 whatever the player had: with 10 it
    // adds 62.6. Rounded to the nearest it would read 73, a piece that can't be paid with.
    ZO_PlayerData::gamePlayData.AddMoney("HC", 72.6 - ZO_PlayerData::GetMoney("HC"));
    Do("press MenuHunter; press Menu_Hunter; wait 0.5");
    EXPECT_EQ(Money(Cell::HunterCoin).Amount(), 72);
}

TEST_F(MainScreen, TheBarFollowsThePageInFrontAndLooksPastQuestions) {
    // Two things are followed here: which currencies the bar shows, and whether its canvas is
    // drawn above the dialogs.
    const auto isShown = [](Cell cell) { return Money(cell).GetObject().IsActive(); };
    const auto isOverDialogs = [] { return World::Find("currencies")->Get<Canvas>().order > 20; };
    Do("press MenuHunter; press Menu_Weapon; wait 0.5");
    EXPECT_TRUE(isShown(Cell::EnchantStone) && !isShown(Cell::Gold) && isOverDialogs());

    // A question in front isn't a page: the weapon page's currency has to stay, while the bar
    // drops below so as not to cover the question. The event makes the bar choose again with the
    // question still open.
    PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_UpdateFail"});
    game.Advance(0.5);
    Tell(GameplayEventType::UpdateTopContents);
    EXPECT_TRUE(isShown(Cell::EnchantStone) && !isOverDialogs());
    Do("back; wait 0.2");
    EXPECT_TRUE(isShown(Cell::EnchantStone) && isOverDialogs());

    // The general event follows the special one on purpose: it must not put the weapon page's
    // currencies back while the special contents are in front.
    Tell(GameplayEventType::UpdateSpecialTopContents, int(VCController::SpecialContentsType::HunterSkin));
    Tell(GameplayEventType::UpdateTopContents);
    EXPECT_TRUE(isShown(Cell::Diamond) && !isShown(Cell::EnchantStone));
    // This back leaves the page itself, so the bar returns to the currencies of the fight.
    Do("back; wait 0.2");
    EXPECT_TRUE(isShown(Cell::Gold) && isShown(Cell::Diamond) && !isOverDialogs());
}

TEST_F(MainScreen, TheMissionDotCountsOnlyWhatIsNotPaidYet) {
    const int season = int(data_MissionInfo::Type::KillMonster), daily = int(data_MissionInfo::Type::Daliy_StageClear);
    const int kills = data_MissionInfo::FindById(season)->condition;
    const int stages = data_MissionInfo::FindById(daily)->condition;
    // The seasonal rows fit a dot that appears once the count less the third number reaches the
    // condition: with a condition of 10, 11 - 2 = 9 shows none and 12 - 2 = 10 shows one. The
    // daily rows need the full count and a reward that isn't marked as taken.
    const std::pair<ZO_MissionData, bool> cases[] = {
        {{.seasonMissions = {{season, kills + 1, 2}}}, false},    {{.seasonMissions = {{season, kills + 2, 2}}}, true},
        {{.dailyMissions = {{daily, stages - 1, false}}}, false}, {{.dailyMissions = {{daily, stages, false}}}, true},
        {{.dailyMissions = {{daily, stages, true}}}, false},
    };
    for (const auto& [missions, dot] : cases) {
        // Replaces all the mission data, so nothing from the row before can light the dot.
        ZO_PlayerData::missionData = missions;
        Tell(GameplayEventType::CheckNoticeMission);
        EXPECT_EQ(HasDot(Tool::Mission), dot);
    }
}

TEST_F(MainScreen, ABlockedButtonSaysSoAndComesBack) {
    World::FindComponent<ToolbarIcons>()->SetDisableButton(Tool::Journal);
    Do("press Journal; see Notice/str_DoNotOpenPopupServerUpdate; absent PopupWorldMap");
    World::FindComponent<ToolbarIcons>()->FindToolbarIcons(Tool::Journal)->SetDisableIcon();  // a mark, no block
    // The block is over once the two seconds have passed. The lock is still to be seen, but the
    // press must go through it.
    Do("wait 2; expect Journal/goLock; inspect; press Journal; expect PopupWorldMap");
}

TEST_F(MainScreen, YesterdaysMissionsStayShutWhenTodaysCannotBeStored) {
    game.Advance(10);
    // Makes the stored missions a day old, so opening the list calls for a new day's, which can't
    // be stored without the network. The player must get a notice then, not the old list.
    --ZO_PlayerData::missionData.dayOffset;
    Do("network off; press Mission; within 40 see Notice/str_NewDaySceneReset; absent PopupMissionList");
}

TEST_F(MainScreen, TheWorldBossOpensOnceANewDaysBattlesAreStored) {
    game.Advance(10);
    // A reference into the player data, so the last check reads what the reset has written and not
    // a copy from before it.
    ZO_WorldBossBattleData& boss = ZO_PlayerData::battleData.worldBossData;
    --boss.dayOffset;
    boss.battleCount = 2;
    // Two battles of the day before are on record. The check has to set them to zero and open the
    // dialog without a press of any button.
    World::FindComponent<BottomHudController>()->CheckResetBattleDataBattleCount();
    Do("expect PopupWorldBossInfo");
    EXPECT_EQ(boss.battleCount, 0);
}

TEST_F(MainScreen, HoweverManyBuffsThereAreTheyEndBeforeThePanelBesideThem) {
    // Turns on all the tiles, whatever buffs are running, to get the longest bar there can be. The
    // event then lays them out, and the furthest right edge is returned: a tile at x 300 in a row
    // scaled by 0.5 ends at 311. The row is looked up inside, because the second call measures in
    // the boss battle.
    const auto endOfBar = [] {
        float end = 0;
        const Object& row = World::FindComponent<BuffContents>()->gridMainBuff->GetObject();
        for (const auto& tile : row.Children()) tile->SetActive(true);
        Tell(GameplayEventType::ChangeSkillBuff);
        for (const auto& tile : row.Children()) end = std::max(end, tile->Position().x + 22 * row.Scale().x);
        return end;
    };
    game.Advance(2);
    EXPECT_LT(endOfBar(), World::Find("guidePanel")->Position().x - 230);
    Do("console GoWorldBoss; within 10 expect ButtonRetreat; wait 1");
    EXPECT_LT(endOfBar(), World::FindComponent<WorldBossDamageText>()->GetObject().Position().x - 190);
}

TEST_F(MainScreen, TheNextPlayerFindsNothingOfTheLastOne) {
    // Leaves two traces of the last player, a forced dot and an unfolded toolbar, which have to be
    // gone after the login event and the reload.
    Tell(GameplayEventType::NoticeForce, int(Tool::Medal));
    Do("press More; wait 0.3");
    Tell(GameplayEventType::EnterLogin);
    // Written after the login event, so it belongs to the next player, whose level the label must
    // show.
    ZO_PlayerData::gamePlayData.exp = 1500;
    ReloadScene();
    EXPECT_FALSE(HasDot(Tool::Medal));
    Do("absent Medal; see Lv.2");
}

TEST_F(MainScreen, TheUnfoldedToolbarKeepsBossAndRepeatAsideThroughAReload) {
    const auto repeatX = [] { return World::FindComponent<Repeat>()->GetObject().Position().x; };
    // Measured while folded, so both later checks are relative to the place the button has at
    // rest.
    const float folded = repeatX();
    Do("press More; wait 0.5");
    EXPECT_FLOAT_EQ(repeatX(), folded - 150);
    // Unlike a login, a plain reload keeps the toolbar unfolded, and the new scene has to move the
    // button aside again.
    ReloadScene();
    EXPECT_FLOAT_EQ(repeatX(), folded - 150);
}

// Some people do so with everything: the second click must not undo the first.
TEST_F(MainScreen, WhoeverClicksTwiceOpensMenusAndLeavesPages) {
    // The place is taken once, before the first click, so the second lands on the same spot even
    // if something else has come up there. The two clicks take 0.28 seconds together, and the
    // button must be in reach, as value throws otherwise.
    const auto clickTwice = [&](const char* button) {
        const Vec2 at = FindInReach(button).value().at;
        for (const Phase phase : {Phase::Down, Phase::Up, Phase::Down, Phase::Up}) {
            game.GetPlatform().Touch(phase, at);
            game.Advance(0.07);
        }
        game.Advance(1);
    };
    clickTwice("MenuHunter");
    clickTwice("Menu_Weapon");
    Do("expect PopupWeaponList");
    clickTwice("back");
    EXPECT_TRUE(ZO_DialogManager::Instance()->IsEmpty());
    clickTwice("More");
    Do("press Option; press toggleEtc; press coupon; wait 1");
    // Closing the notice by the first click uncovers the dialog below; if the second click got
    // through to it, the notice would be back.
    clickTwice("acceptButton");  // what has asked for it lies under it
    Do("absent PopupToast; back; wait 1");
    Do("press HunterTeamInfo; wait 1; press PlayerSpecListItem[5]; wait 1");
    clickTwice("SpecDetailList/close");
    Do("absent SpecDetailList; back; wait 1");
    clickTwice("Chat");
    Do("expect ChatInput");
}

TEST_F(MainScreen, AnEntryOpensWithTheStageThatItsLockNames) {
    HubEvents<CanvasController> told;
    // One stage short of the lock: the text must name 500, and the press must not raise the event.
    // With exactly 500 cleared, the entry opens.
    ZO_PlayerData::gamePlayData.clearStageId = 499;
    Do("press MenuBattle; see \"Clear Greenmantle 500\"; press Menu_WorldBoss; wait 2; back; wait 0.5");
    EXPECT_EQ(told[GameplayEventType::OpenWorldBoss], 0);
    ZO_PlayerData::gamePlayData.clearStageId = 500;
    Do("press MenuBattle; press Menu_WorldBoss; absent PopupSubMainMenuList");
    EXPECT_EQ(told[GameplayEventType::OpenWorldBoss], 1);
}

// Or a team that advances stands still until somebody sees it.
TEST_F(MainScreen, TheClickThatBringsTheWindowToTheFrontLeavesRepeatAlone) {
    const Vec2 repeat = FindInReach("toggleRepeat")->at;
    // Taps the button and returns whether repeat is on afterwards, so the two calls below tell a
    // click that was passed over from one that counted.
    const auto click = [&] {
        Do(Format("tap {0} {1}; wait 1", repeat.x, repeat.y));
        return ZO_GamePlay::repeatPlay;
    };
    game.GetPlatform().input.focused = false;  // for this frame
    // Has the touches take note of the lost focus while it lasts. Without this call the next tap
    // would be an ordinary one.
    Touches::Frame();
    EXPECT_FALSE(click());
    EXPECT_TRUE(click()) << "the next one is meant";
}

TEST_F(MainScreen, TheMapLeadsToTheChosenStageWithRepeatOff) {
    ZO_PlayerData::gamePlayData.clearStageId = 30;
    // Turned on first, so that finding it off at the end is the work of the map.
    ZO_GamePlay::repeatPlay = true;
    // The expected id of 2 means that the two presses of plus begin at id 0, the lowest that the
    // steps of ten lead to.
    Do("press Journal; press Land1; press plusTen; repeat 2 press minusTen; repeat 2 press plus; press go; wait 2");
    EXPECT_EQ(ZO_GamePlay::curStageId(), 2);
    EXPECT_FALSE(ZO_GamePlay::repeatPlay);
    EXPECT_TRUE(ZO_DialogManager::Instance()->IsEmpty());
}

TEST_F(MainScreen, PowerSavingIsSilentAndUndrawnThroughAReloadUntilTheKnobIsDragged) {
    // Two different volumes, so that the checks at the end would notice if they were swapped or
    // both set to one value.
    SystemOption::SetSoundVolume(0.4f, true);
    SystemOption::SetMusicVolume(0.7f, true);
    Do("press More; press SafeMode; wait 1");
    ReloadScene();
    // Neither volume goes below zero, so a sum of 0 means that both are silent, even after a
    // reload.
    EXPECT_EQ(SystemOption::GetSoundVolue() + SystemOption::GetMusicVolue(), 0);
    DrawList list;
    SceneView::Draw(list);
    // A count of quads stands in for a look at the screen: few are left when the scene isn't
    // drawn.
    EXPECT_LT(list.QuadCount(), 300u);

    // Longer frames play the wait for the next stages with a quarter of the updates. The usual
    // step is back before the drags, which depend on finer movement.
    game.GetPlatform().SetStep(1.0 / 15);
    Do("within 45 see \"Greenmantle 3\"");
    game.GetPlatform().SetStep(1.0 / 60);

    PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_UpdateFail"});
    Do("press acceptButton; wait 1; absent PopupToast");  // a notice is not left in the dark

    // None of these may end the mode: a tap, a drag that starts away from the knob, one that stops
    // at 800, and back.
    Do("tap 857 140; drag 700 140 900 140; drag 422 140 800 140; wait 1; back; wait 1");
    EXPECT_TRUE(GameController::Instance().safeMode);
    Do("drag 396 140 900 140; wait 0.2");  // by the half that sticks out
    EXPECT_FALSE(GameController::Instance().safeMode);
    EXPECT_FLOAT_EQ(SystemOption::GetSoundVolue(), 0.4f);
    EXPECT_FLOAT_EQ(SystemOption::GetMusicVolue(), 0.7f);
}

// It may lose at a region's first stage all night.
TEST_F(MainScreen, PowerSavingTellsWhatABeatenTeamHasEarned) {
    Do("press More; press SafeMode; wait 1; see + 0");
    // The money is given directly, so the text can be held against a known sum. The defeat must be
    // enough to refresh it, without a stage being won.
    ZO_PlayerData::AddMoney("HC", 7e6);
    GamePlayController::RaiseGameplayEvent(GameplayEventType::DefeatStage);
    Do("see + 7.0M");
}

TEST_F(MainScreen, TheRewardDialogActsOnceHoweverItIsClosed) {
    const auto click = [](const char* name) { World::Find(name)->Get<Button>().Click(); };
    // Each row closes the dialog in one way and names the actions that may have run by then. The
    // first lets the countdown from 5 run out: after 0.5 + 4 seconds it shows 1, and a second
    // later it has closed itself with the first action.
    const struct {
        std::function<void()> close;
        const char* actions;
    } cases[] = {
        {[&] { Do("wait 4; see \"Back in 1\"; wait 1"); }, "first"},
        {[&] { Do("back"); }, "first"},
        {[&] { Do("press PopupRewardItem/close"); }, "first"},
        {[&] {
             // The clicks come with no frame between them, so the dialog is still there for the
             // later ones and has to ignore them itself.
             std::ranges::for_each(std::array{"confirmButton", "confirmButton", "secondButton"}, click);
         },
         "first"},
        {[&] {
             std::ranges::for_each(std::array{"secondButton", "secondButton", "confirmButton"}, click);
         },
         "second"},
        {[&] { ReloadScene(); }, ""},
    };
    for (const auto& c : cases) {
        std::string actions;
        PopupRewardItem::Show({.rewardList = {{ItemType::Gold, 0, 2'500'000}},
                               .onCloseAction = [&] { actions += "first"; },
                               .secondOption = true,
                               .secondButtonTitle = "Notice/str_TryAgain",
                               .onSecondAction = [&] { actions += "second"; }});
        Do("wait 0.5; see 2.5M; see \"Back in 5\"");
        c.close();
        game.Advance(0.2);
        // The dialog must be gone before the round ends, since its actions write to a string that
        // lives just as long.
        EXPECT_FALSE(World::Find("PopupRewardItem"));
        EXPECT_EQ(actions, c.actions);
    }
}

TEST_F(MainScreen, TheAdvertIconOffersTheDrawThatHasWaitedLongest) {
    using enum GachaCategory;
    const struct {
        int stage;
        int minutesAgo[3], watched[3];  // monster, weapon, pet
        std::optional<GachaCategory> offer;
    } cases[] = {
        {2800, {30, 120, 180}, {1, 1, 1}, Pet},   {2800, {30, 240, 180}, {5, 5, 4}, Weapon},
        {2800, {60, 10, 10}, {1, 1, 1}, Monster}, {2800, {59, 10, 10}, {1, 1, 1}, {}},
        {2800, {300, 300, 300}, {5, 5, 5}, {}},   {2799, {30, 30, 9999}, {1, 1, 0}, {}},
        {2799, {300, 300, 9999}, {5, 5, 0}, {}},
    };
    for (const auto& c : cases) {
        // The second row offers weapon although its own count is 5, because pet still has a view
        // left; with 5 for all three there is no offer. Below stage 2800 pet's unused views don't
        // help either.
        ZO_PlayerData::gamePlayData.clearStageId = c.stage;
        ZO_LimitedGoodsData& limits = ZO_PlayerData::GetLimitedGooldsData();
        limits.adMon = ServerClock::Now() - c.minutesAgo[0] * kTicksPerMinute;
        limits.adWea = ServerClock::Now() - c.minutesAgo[1] * kTicksPerMinute;
        limits.adPet = ServerClock::Now() - c.minutesAgo[2] * kTicksPerMinute;
        limits.limitedGoodsList = {
            {"ad_mon", {}, c.watched[0]}, {"ad_wea", {}, c.watched[1]}, {"ad_pet", {}, c.watched[2]}};
        // Prints the index of the row that failed. This works because c is a reference into the
        // array; a copy would have an address of its own.
        EXPECT_EQ(GameScCanvasMiddleLeft::CheckForAdTime(), c.offer) << &c - cases;
    }
}

TEST_F(MainScreen, NoIconAtTheLeftEdgeMovesAnotherAfterAStart) {
    Do("console Tutorial 1000; wait 5; restart 60; within 30 expect attendPass");
    // Holds the height at which each icon was first seen. An icon that appears later gets its own
    // entry then, and may not push the others.
    std::map<std::string, float> places;
    for (int i = 0; i < 60; ++i) {
        for (const auto& icon : World::FindComponent<GameScCanvasMiddleLeft>()->GetObject().Children())
            if (const float y = icon->ToWorld()({}).y; icon->IsActive())
                EXPECT_NEAR(places.try_emplace(icon->name, y).first->second, y, 1) << icon->name;
        game.Advance(0.1);
    }
    // Keeps the loop from passing with icons missing: over the six seconds, seven different ones
    // must have been active.
    EXPECT_EQ(places.size(), 7u) << "at noon";
}

TEST_F(MainScreen, TheSaleIconStaysWhileADealCanBeHad) {
    // With both start deals bought, the icon stays up to stage 1999 and goes at 2000. At 1500 it
    // goes as well once bd_big_04 is bought, as no deal is left.
    const struct {
        int stage;
        std::vector<ZO_LimitedGoods> bought;
        bool isShown;
    } cases[] = {
        {0, {}, true},
        {5000, {{"bd_start_01", {}, 1}}, true},
        {1999, {{"bd_start_01", {}, 1}, {"bd_start_02", {}, 1}}, true},
        {2000, {{"bd_start_01", {}, 1}, {"bd_start_02", {}, 1}}, false},
        {1500, {{"bd_start_01", {}, 1}, {"bd_start_02", {}, 1}, {"bd_big_04", {}, 1}}, false},
    };
    for (const auto& c : cases) {
        ZO_PlayerData::gamePlayData.clearStageId = c.stage;
        // The list is replaced, not added to, so a row's purchases are all that the check finds.
        ZO_PlayerData::GetLimitedGooldsData().limitedGoodsList = c.bought;
        EXPECT_EQ(BigSale::CheckForBigSale(), c.isShown) << c.stage;
    }
}
