/*
 * Drives components through World and checks in what order their hooks run, and what references,
 * parts, transforms and event lists keep meanwhile. A test component appends its object's name and
 * the hook to one shared string; a test acts on the world, runs frames, and compares what was
 * appended since it last asked. The fixture resets the world and empties that string before each
 * test, so an expectation can give the whole story, starting from the last question.
 */
#include <gtest/gtest.h>

#include "engine/routines/Routine.h"
#include "engine/scene/Pool.h"
#include "engine/scene/World.h"

namespace {

std::string story;

void Tell(const Component& c, const char* what) { story += c.GetObject().name + '.' + what + ' '; }

// Each hook that has a callback writes its word first and calls back after, so whatever the
// callback sets off appears later in the story than the hook itself.
class Teller : public Component {
    COMPONENT(Teller, Component)

public:
    std::function<void()> onWake, onUpdate, onDisable;
    void OnWake() override {
        Tell(*this, "wake");
        if (onWake) onWake();
    }
    void OnEnable() override { Tell(*this, "enable"); }
    void OnStart() override { Tell(*this, "start"); }
    void OnUpdate() override {
        Tell(*this, "update");
        if (onUpdate) onUpdate();
    }
    void OnAfterUpdate() override { Tell(*this, "after"); }
    void OnBeforeDraw() override { Tell(*this, "draw"); }
    void OnDisable() override {
        Tell(*this, "disable");
        if (onDisable) onDisable();
    }
    void OnDestroy() override { Tell(*this, "destroy"); }
};

struct Hooks : testing::Test {
    void SetUp() override {
        World::Reset();
        story.clear();
    }
    void TearDown() override { World::Reset(); }
    // What was told since the last question.
    std::string Told() {
        // Tell leaves a space after each word, which has to go before comparing. The check is
        // needed because pop_back on an empty string is undefined, and a step may tell nothing.
        if (!story.empty()) story.pop_back();
        return std::exchange(story, {});
    }
    // With an active parent, or none, the Add inside already tells wake and enable. Tests that
    // don't care about those call Told() once to drop them.
    Object& Make(const char* name, Object* parent = nullptr) {
        Object& object = World::Create(name, parent);
        object.Add<Teller>();
        return object;
    }
};

}  // namespace

TEST_F(Hooks, RunInTheirOrderThroughALife) {
    const struct {
        const char* when;
        std::function<void()> act;
        const char* told;
    } steps[] = {
        {"made hidden",
         [] {
             // Hidden before the component is added, so wake has to wait until the object is first
             // shown.
             World::Create("a").SetActive(false);
             World::SceneRoot().Child("a")->Add<Teller>();
         },
         ""},
        {"a frame", [] { World::Frame(0.1f); }, ""},
        {"shown", [] { World::SceneRoot().Child("a")->SetActive(true); }, "a.wake a.enable"},
        {"its first frame", [] { World::Frame(0.1f); }, "a.start a.update a.after a.draw"},
        {"hidden", [] { World::SceneRoot().Child("a")->SetActive(false); }, "a.disable"},
        {"shown again", [] { World::SceneRoot().Child("a")->SetActive(true); }, "a.enable"},
        {"a later frame", [] { World::Frame(0.1f); }, "a.update a.after a.draw"},
        {"switched off alone", [] { World::Find("a")->Get<Teller>().SetEnabled(false); }, "a.disable"},
        {"switched on", [] { World::Find("a")->Get<Teller>().SetEnabled(true); }, "a.enable"},
        {"destroyed", [] { World::Find("a")->Destroy(); }, "a.disable"},
        {"end of that frame", [] { World::Frame(0.1f); }, "a.destroy"},
    };
    // The steps share one object and build on each other: wake and start come once in its life,
    // enable and disable with each switch, destroy only at the end of the frame.
    for (const auto& step : steps) {
        step.act();
        EXPECT_EQ(Told(), step.told) << step.when;
    }
}

TEST_F(Hooks, ATreeWakesWholeBeforeAnyOfItIsEnabled) {
    Object& root = World::Create("root");
    root.SetActive(false);
    root.Add<Teller>();
    Make("child", &root);
    EXPECT_EQ(Told(), "");
    root.SetActive(true);
    EXPECT_EQ(Told(), "root.wake child.wake root.enable child.enable");
}

TEST_F(Hooks, WhatWakesMayHideOrDestroyItself) {
    Object& a = World::Create("a");
    a.SetActive(false);
    // Hiding itself in wake cancels the enable that would follow. The second SetActive then tells
    // enable alone, as wake isn't repeated and so doesn't hide it again.
    a.Add<Teller>().onWake = [&] { a.SetActive(false); };
    a.SetActive(true);
    EXPECT_EQ(Told(), "a.wake");
    a.SetActive(true);
    EXPECT_EQ(Told(), "a.enable");

    Object& b = World::Create("b");
    b.SetActive(false);
    // Destroyed while waking, b is neither enabled nor disabled and only gets its destroy, after
    // the draw of the frame. The first object starts here because no frame has run since it was
    // made.
    b.Add<Teller>().onWake = [&] { b.Destroy(); };
    b.SetActive(true);
    World::Frame(0.1f);
    EXPECT_EQ(Told(), "b.wake a.start a.update a.after a.draw b.destroy");
}

TEST_F(Hooks, WhatLeavesWhileItsParentIsHiddenLeavesNobodyBehind) {
    Object& parent = World::Create("parent");
    Object& a = Make("a", &parent);
    Make("b", &parent);
    // Leaves for the root in the middle of the parent's hiding. There it is active again and so
    // enabled at once, and its sibling b must still get its disable although the list of children
    // has changed.
    a.Get<Teller>().onDisable = [&] { a.SetParent(nullptr); };
    Told();
    parent.SetActive(false);
    EXPECT_EQ(Told(), "a.disable a.enable b.disable");
}

TEST_F(Hooks, ObjectsMadeInAnUpdateStartInTheSameFrameAndUpdateInTheNext) {
    Object& maker = Make("maker");
    maker.Get<Teller>().onUpdate = [&] {
        if (!World::Find("made")) Make("made");
    };
    Told();
    World::Frame(0.1f);
    // The new object wakes inside the maker's update and joins the start, after and draw of that
    // frame, but its first update would come in the next.
    EXPECT_EQ(Told(),
              "maker.start maker.update made.wake made.enable made.start maker.after made.after maker.draw made.draw");
}

TEST_F(Hooks, ReferencesEndWithALifeAndPartsWithTheObject) {
    Object& object = Make("a");
    const Ref<Teller> ref = object.Get<Teller>();
    const Part<Teller> part = &object.Get<Teller>();
    object.Destroy();
    EXPECT_FALSE(ref);
    EXPECT_FALSE(part);
    World::Frame(0.1f);
    // A newer object must not bring the old reference back to life, even if it were to take over
    // the place of the one that is gone.
    Object& next = Make("b");
    EXPECT_FALSE(ref);
    EXPECT_TRUE(Ref<Object>(next));
}

TEST_F(Hooks, KeptObjectsAndAWorldPlaceOutlastANewParent) {
    Object& parent = World::Create("parent");
    parent.SetLocalPosition({3, 4});
    parent.SetTurned(true);
    parent.SetScale(2);
    Object& child = World::Create("child");
    child.SetLocalPosition({1, 1});
    child.SetRotation(30);
    child.SetParent(&parent);
    // The world place stays at 1 while the local one is worked out anew. The turned parent mirrors
    // x and doubles it, so 3 - 2 * 1 = 1 gives a local x of 1.
    EXPECT_NEAR(child.Position().x, 1, 1e-5);
    EXPECT_NEAR(child.LocalPosition().x, 1, 1e-5);
    // The child's own angle and scale in the world stay as well: a point one unit along its x axis
    // lies at 30 degrees from (1, 1), near (1.87, 1.5).
    const Vec2 tip = child.ToWorld()({1, 0});
    EXPECT_NEAR(tip.x, 1 + std::cos(kPi / 6), 1e-5);
    EXPECT_NEAR(tip.y, 1 + std::sin(kPi / 6), 1e-5);
    parent.SetLocalPosition({4, 4});
    EXPECT_NEAR(child.Position().x, 2, 1e-5);
}

TEST_F(Hooks, AnEventKeepsItsListWhileItIsRaised) {
    Event<int> event;
    Component& a = Make("a").Get<Teller>();
    std::string heard;
    // The first raise runs the list as it was, so b is still heard after its removal and c isn't
    // heard yet. The second raise finds only c, which makes "abc".
    event.Add(&a, [&](int) {
        heard += 'a';
        event.Remove(&a);
        event.AddStatic(&heard, [&](int) { heard += 'c'; });
    });
    event.Add(&a, [&](int) { heard += 'b'; });
    event.Raise(1);
    event.Raise(1);
    EXPECT_EQ(heard, "abc");
}
