/*
 * Runs the whole Game from the login scene and checks how scenes, dialogs, waits, the back key and
 * the clock work together. The fixture listens to three event hubs and writes their events into
 * one string, so that a test can compare the order across hubs. After moves time forward and takes
 * that string away, so a check sees only what happened since the last one. The closing tests stop
 * the platform's own step and move its clock themselves, as a slow machine would.
 */
#include <gtest/gtest.h>

#include "battle/stage/GamePlayController.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "foundation/app/GameController.h"
#include "modes/dungeon/DungeonPlayController.h"
#include "program/Game.h"
#include "ui/CanvasController.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupToast.h"

namespace {

struct App : testing::Test {
    Game game{{.firstScene = "scLogin"}};
    std::string story;

    App() {
        CanvasController::OnGameplayEvent.AddStatic(this, [this](GameplayEventType type, int, int) { Tell("", type); });
        GamePlayController::OnGameplayEvent.AddStatic(
            this, [this](GameplayEventType type, int, int) { Tell("story.", type); });
        DungeonPlayController::OnGameplayEvent.AddStatic(
            this, [this](GameplayEventType type, int, int) { Tell("dungeon.", type); });
    }
    // The hubs are static and outlive the fixture, so a handler left behind would write into a
    // story that is gone.
    ~App() override {
        CanvasController::OnGameplayEvent.RemoveStatic(this);
        GamePlayController::OnGameplayEvent.RemoveStatic(this);
        DungeonPlayController::OnGameplayEvent.RemoveStatic(this);
    }
    // Comings and goings; the battle tells much else.
    void Tell(const char* hub, GameplayEventType type) {
        const std::string_view name = NameOf(type);
        // The busy events begin with Enter or Leave too and are written down as well, which is why
        // a test that raises them looks only at the end of its story.
        if (name.starts_with("Enter") || name.starts_with("Leave") || type == GameplayEventType::ClearStage)
            story += hub + std::string(name) + ' ';
    }
    // Returns the events told up to now without the last space and leaves the story empty for the
    // next call.
    std::string After(double seconds) {
        game.Advance(seconds);
        if (!story.empty()) story.pop_back();
        return std::exchange(story, {});
    }
    void GoTo(GameScenes scene, float delay = 0) {
        GameController::Instance().sceneController->RequestSceneChange(scene, delay);
    }
    // Goes to a scene and throws away what was told on the way, so a test starts with an empty
    // story.
    void Enter(GameScenes scene) {
        GoTo(scene);
        After(1);
    }
    static bool IsOpen(const char* dialog) {
        // GetTop gives null when no dialog is open, so it is checked before the name is read.
        return ZO_DialogManager::Instance()->GetTop() && ZO_DialogManager::Instance()->GetTop()->name == dialog;
    }
    void PressBack() {
        game.GetPlatform().Press(Key::Back);
        game.Advance(0.2);
    }
};

}  // namespace

TEST_F(App, ScenesAnnounceThatTheyAreLeftAndEntered) {
    GoTo(GameScenes::scGame, 0.1f);
    // The delay brings the transition events, and the scene changes under the cover. The changes
    // without a delay below tell only of leaving and entering.
    EXPECT_EQ(After(0.25), "EnterTransition story.EnterGamePlay EnterGamePlay");
    EXPECT_EQ(After(0.25), "LeaveTransition");
    GoTo(GameScenes::scDungeon);
    EXPECT_EQ(After(1), "story.LeaveGamePlay LeaveGamePlay dungeon.EnterDungeonPlay EnterDungeonPlay");
    GoTo(GameScenes::scGame);
    GoTo(GameScenes::scGame);  // once is enough
    EXPECT_EQ(After(1), "dungeon.LeaveDungeonPlay LeaveDungeonPlay story.EnterGamePlay EnterGamePlay");
    GoTo(GameScenes::scGame);  // afresh
    EXPECT_EQ(After(1), "story.LeaveGamePlay LeaveGamePlay story.EnterGamePlay EnterGamePlay");
}

TEST_F(App, NothingStaysCovered) {
    GoTo(GameScenes::scLogin, 0.1f);  // it is open already
    EXPECT_EQ(After(1), "EnterTransition LeaveTransition");
    GoTo(GameScenes::scDungeon, 0.3f);
    // 0.2 of the 0.3 seconds have passed, so the second request arrives while the first is still
    // waiting. The cover must come off all the same, and its object must be gone.
    After(0.2);
    GoTo(GameScenes::scGame);  // another wish before the cover is off
    EXPECT_TRUE(After(1).ends_with("LeaveTransition"));
    EXPECT_FALSE(World::Find("loadingScene"));
}

TEST_F(App, DialogsCloseBeforeTheirSceneAndCannotHoldItUp) {
    Enter(GameScenes::scGame);
    // The toast asks for the login scene as it closes, which happens while the change to the
    // dungeon is being made. The expected story has the dungeon entered and no second change after
    // it.
    PopupToast::Show({.titleMsg = "a", .contentsMsg = "b"}, [this](ZO_Dialog&) {
        story += "closed ";
        GoTo(GameScenes::scLogin);
    });
    After(0.5);
    GoTo(GameScenes::scDungeon);
    EXPECT_EQ(After(1), "closed story.LeaveGamePlay LeaveGamePlay dungeon.EnterDungeonPlay EnterDungeonPlay");
}

TEST_F(App, AWaitThatLastsTooLongIsToldAfterOtherMessages) {
    Enter(GameScenes::scGame);
    const auto raise = [](GameplayEventType type) { CanvasController::RaiseGameplayEvent(type); };
    raise(GameplayEventType::EnterNetworkBusy);
    After(10);
    raise(GameplayEventType::EnterLoadingBusy);  // waits anew
    // 25.5 seconds after the first event but only 15.5 after the second, so the limit has to count
    // from the latest one.
    After(15.5);
    EXPECT_TRUE(World::Find("goNetworkBusy"));
    EXPECT_FALSE(IsOpen("PopupToast"));
    raise(GameplayEventType::LeaveNetworkBusy);
    After(1);
    EXPECT_FALSE(World::Find("goNetworkBusy") || IsOpen("PopupToast"));

    raise(GameplayEventType::EnterNetworkBusy);
    PopupToast::Show({.titleMsg = "a", .contentsMsg = "b"});
    // Longer than a wait may last. The busy sign goes, but the message about it has to queue
    // behind the toast that is already open.
    After(17);
    EXPECT_FALSE(World::Find("goNetworkBusy"));
    ZO_DialogManager::Instance()->DoHide();
    After(0.5);
    // The test's own toast was hidden above, so this one of the same name is the message about the
    // wait. Closing it loads the scene afresh under a cover.
    ASSERT_TRUE(IsOpen("PopupToast"));
    ZO_DialogManager::Instance()->DoHide();
    EXPECT_TRUE(After(1).ends_with(
        "EnterTransition story.LeaveGamePlay LeaveGamePlay story.EnterGamePlay EnterGamePlay LeaveTransition"));
}

TEST_F(App, TheBackKeyClosesWhatIsOnTopElseAsks) {
    // afterYes is the first event told once the question is accepted: the dungeon ends its stage,
    // while in scGame nothing is told.
    const struct {
        GameScenes scene;
        const char* afterYes;
    } cases[] = {
        {GameScenes::scDungeon, "dungeon.ClearStage"},
        {GameScenes::scGame, ""},
    };
    for (const auto& c : cases) {
        Enter(c.scene);
        ZO_DialogManager::Instance()->CloseAllPopUp();  // the lobby of the mode that was left
        After(0.5);
        // The first press opens the question, the second closes it again, and the third opens it
        // once more so that it can be accepted.
        PressBack();
        EXPECT_TRUE(IsOpen("PopupToast")) << NameOf(c.scene);
        PressBack();
        EXPECT_TRUE(ZO_DialogManager::Instance()->IsEmpty()) << NameOf(c.scene);
        PressBack();
        World::Find("acceptButton")->Get<Button>().Click();
        const std::string after = After(0.5);
        // Without a space find returns npos and substr keeps the whole story, so the empty case
        // works too.
        EXPECT_EQ(after.substr(0, after.find(' ')), c.afterYes) << NameOf(c.scene);
    }
    ZO_DialogManager::Instance()->CloseAllPopUp();
    CanvasController::RaiseGameplayEvent(GameplayEventType::EnterNetworkBusy);
    // Neither during a network wait nor behind the power-saving screen may the key open the
    // question.
    PressBack();
    EXPECT_TRUE(ZO_DialogManager::Instance()->IsEmpty());
    CanvasController::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
    GameController::Instance().safeMode = true;
    PressBack();
    EXPECT_TRUE(ZO_DialogManager::Instance()->IsEmpty());
}

TEST_F(App, OnASlowMachineAKeyIsStillHitOnce) {
    Enter(GameScenes::scGame);
    PressBack();
    ASSERT_TRUE(IsOpen("PopupToast"));
    Platform& machine = game.GetPlatform();
    // With a step of zero the clock moves only through Advance, so a single frame follows 0.2
    // seconds after the press. Counted twice, the key would close the question and open it anew.
    machine.SetStep(0);
    machine.Press(Key::Back);
    machine.Advance(0.2);
    game.Frame();
    machine.SetStep(1.0 / 60);
    After(0.5);
    EXPECT_TRUE(ZO_DialogManager::Instance()->IsEmpty());
}

// A busy graphics card, or a window that is shown over a network.
TEST_F(App, TheFightKeepsItsPaceWhereEachPictureTakesLong) {
    Enter(GameScenes::scGame);
    Platform& machine = game.GetPlatform();
    machine.SetStep(0);
    // Runs frames that each take the given real time and returns how far the game's own time has
    // moved.
    const auto playedIn = [&](int frames, double seconds) {
        const double before = Time::now;
        for (int frame = 0; frame < frames; ++frame) {
            machine.Advance(seconds);
            game.Frame();
        }
        return Time::now - before;
    };
    EXPECT_NEAR(playedIn(1, 0.7), 0.3, 0.01) << "a single stumble is no leap";
    // When slow pictures go on, the game catches up in full: 10 * 0.7 = 7 seconds. With a finger
    // down each picture counts for no more than 0.3, so the same ten give 3.
    EXPECT_NEAR(playedIn(10, 0.7), 7, 0.01);
    machine.Touch(Phase::Down, {640, 360});
    EXPECT_NEAR(playedIn(10, 0.7), 3, 0.01) << "what is held buys on until the next picture";
}

// Or a quick team would lose a part of each blow.
TEST_F(App, TheFightGoesInShortStepsHoweverSlowlyItIsDrawn) {
    Enter(GameScenes::scGame);
    Platform& machine = game.GetPlatform();
    machine.SetStep(0);
    for (const double seconds : {0.06, 0.09, 0.28}) {
        machine.Advance(seconds);
        game.Frame();
        // Time::delta is read after the frame, so it is that of the last step within it. A picture
        // of 0.28 seconds needs at least six steps to stay within 0.05.
        EXPECT_LE(Time::delta, 0.05f) << "at a picture in " << seconds;
    }
}
