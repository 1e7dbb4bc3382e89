/*
 * Pins down the order and the frames in which the dialog manager opens and closes dialogs. A test
 * screen, made from small templates written to a temporary folder, adds a word to a shared story
 * at each callback. The tests open and hide screens, run a number of frames and compare the story
 * with the expected one. Nested cases cover names already open, dialogs that vanish or never load,
 * and scene changes.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/platform/Platform.h"
#include "engine/scene/Pool.h"
#include "engine/scene/Rect.h"
#include "tests/TemporaryFolder.h"
#include "ui/ZO_DialogManager.h"

namespace {

// Global because the screens are created from templates by class name and have no link to the
// fixture.
std::string story;

class TestScreen : public ZO_Dialog {
    COMPONENT(TestScreen, ZO_Dialog)

public:
    void Tell(const char* what) { story += GetObject().name + '.' + what + ' '; }
    void OnEnableFS() override { Tell("enable"); }
    // Open passes a const char*. Data of another type, or none, would make the cast throw.
    void OnSet(const std::any& data) override { Tell(std::any_cast<const char*>(data)); }
    void OnShow() override { Tell("show"); }
    void OnHide() override { Tell("hide"); }
    void OnFocus(bool) override { Tell("focus"); }
};

struct Dialogs : testing::Test {
    const TemporaryFolder folder;
    // The same folder serves as device and assets, so the templates written in SetUp are the ones
    // found.
    Platform platform{{folder.path, folder.path}};
    ZO_DialogManager* stack = nullptr;

    void SetUp() override {
        World::Reset();
        Template::Reload();
        std::filesystem::create_directories(folder / "templates/Prefabs/Dialog");
        for (const char* name : {"PopupToast", "A", "B", "C"})
            std::ofstream(folder.path + "/templates/Prefabs/Dialog/" + name + ".xml")
                << "<rect class='TestScreen' anchor='fill'/>";
        Object& hud = World::Create("hud");
        hud.tag = "HUD";
        hud.Add<Rect>();
        Pool& pool = World::Create("pools").Add<Pool>();
        pool.poolName = "PopupCommon";
        pool.folders = {"Prefabs/Dialog"};
        stack = ZO_DialogManager::Instance();
        // Whatever the setup itself may have told must not count in the test.
        story.clear();
    }
    void TearDown() override {
        World::Reset();
        Template::Reload();
    }
    void Open(const char* name) {
        stack->DoShowPopup(
            name, "set", [](ZO_Dialog& d) { static_cast<TestScreen&>(d).Tell("active"); },
            [](ZO_Dialog& d) { static_cast<TestScreen&>(d).Tell("deactive"); });
    }
    // Runs the frames, then hands over the story without its last space and empties it. After(0)
    // thus reads what happened at once, within the call itself.
    std::string After(int frames) {
        while (frames--) World::Frame(0.02f);
        if (!story.empty()) story.pop_back();
        return std::exchange(story, {});
    }
};

}  // namespace

TEST_F(Dialogs, OpenAndCloseInTheirOrderAndFrames) {
    Open("PopupToast");  // from the pool, for the first time
    // On first use the screen is enabled last. On later use, below, it is enabled first.
    EXPECT_EQ(After(1), "PopupToast.active PopupToast.set PopupToast.enable");
    EXPECT_EQ(After(1), "");
    EXPECT_EQ(After(1), "PopupToast.show");
    // Focus and hide come at once. The deactivation and the caller's callback follow together, two
    // frames later.
    stack->DoHideMe("PopupToast", [] { story += "closed "; });
    EXPECT_EQ(After(0), "PopupToast.focus PopupToast.hide");
    EXPECT_EQ(After(1), "");
    EXPECT_EQ(After(1), "PopupToast.deactive closed");
    Open("PopupToast");  // used before
    EXPECT_EQ(After(1), "PopupToast.enable PopupToast.active PopupToast.set");
    Open("A");  // loaded, over the first
    EXPECT_EQ(After(2), "PopupToast.show A.active A.set A.enable");
    EXPECT_EQ(After(2), "A.show PopupToast.focus");
    EXPECT_EQ(stack->GetTop()->name, "A");
}

TEST_F(Dialogs, ANameIsOpenOnceAndFreeOnceReleased) {
    Open("A");
    // Dropped, as the name is already open: the story below has one opening.
    Open("A");
    EXPECT_EQ(After(6), "A.active A.set A.enable A.show");
    stack->CloseTopDialog();
    Open("A");  // still closing when its turn comes
    After(6);
    EXPECT_TRUE(stack->IsEmpty());
    Open("A");
    Open("B");
    Open("C");
    After(6);
    // Hiding a dialog from beneath the others leaves the top one in place.
    stack->DoHideMe("A");
    EXPECT_EQ(After(3), "A.focus A.hide A.deactive");
    EXPECT_EQ(stack->GetTop()->name, "C");
    EXPECT_TRUE(stack->CloseAllPopUp());
    // Closing goes from the top down, and both are hidden before either is deactivated. The second
    // call returns false, as nothing is left to close.
    EXPECT_EQ(After(3), "C.focus C.hide B.focus B.hide C.deactive B.deactive");
    EXPECT_FALSE(stack->CloseAllPopUp());
}

TEST_F(Dialogs, WhatNeverArrivesOrIsGoneCountsAsClosed) {
    int closed = 0;
    // No template has this name. The closing callback still runs, and the name is free afterwards.
    stack->DoShowPopup("Nobody", {}, nullptr, [](ZO_Dialog&) { story += "over "; });
    EXPECT_EQ(After(5), "over") << "its opener would wait for ever";
    EXPECT_TRUE(stack->CanOpenPopUp("Nobody"));

    Open("A");
    After(1);  // its template is on its way
    stack->DoHideMe("A", [&] { ++closed; });
    // A dialog hidden while it loads still gets its data before it is hidden, and its closing
    // callback runs once.
    EXPECT_EQ(After(5), "A.active A.set A.focus A.hide A.enable A.deactive");
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(World::Find("A"));

    Open("A");
    After(5);
    // Destroyed behind the manager's back. Hiding it then calls back without waiting for a frame,
    // and the name can be opened again.
    stack->GetTop()->Destroy();
    stack->DoHideMe("A", [&] { ++closed; });
    EXPECT_EQ(closed, 2);
    Open("A");
    After(5);
    EXPECT_EQ(stack->GetTop()->name, "A");
}

TEST_F(Dialogs, ASceneChangeRunsEveryCloseCallbackFirst) {
    Open("A");
    Open("PopupToast");
    After(5);
    Open("B");
    After(5);
    stack->DoHideMe("A");  // closing already
    story.clear();
    stack->CloseForSceneChange();
    // Everything ends within the call, with no frame in between. A began to close earlier, so it
    // is deactivated first, and its focus and hide fell before the story was cleared.
    EXPECT_EQ(After(0), "B.focus B.hide PopupToast.focus PopupToast.hide A.deactive B.deactive PopupToast.deactive");
    EXPECT_TRUE(stack->IsEmpty());
}

TEST_F(Dialogs, ADialogThatASceneChangeForestallsNeverOpens) {
    Open("A");
    // No frame has passed since Open, so the request is still waiting and is thrown away without a
    // single callback.
    stack->CloseForSceneChange();
    EXPECT_EQ(After(3), "");
    EXPECT_TRUE(stack->IsEmpty());
}
