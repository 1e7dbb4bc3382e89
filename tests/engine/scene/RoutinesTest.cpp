/*
 * Checks routines, delayed calls, tweens and rectangles by stepping the world through frames of a
 * fixed length. Routines write marks into their component's log as they pass each wait, so the log
 * shows how far they came and where they were stopped. Frames last a quarter of a second unless a
 * test says otherwise, which turns a wait of one second into four frames. After each flow test the
 * fixture resets the world and expects no routine to be left.
 */
#include <gtest/gtest.h>

#include "engine/routines/Delayed.h"
#include "engine/routines/Routine.h"
#include "engine/routines/Tween.h"
#include "engine/scene/Rect.h"
#include "engine/scene/World.h"

namespace {

class Flow : public Component {
    COMPONENT(Flow, Component)

public:
    std::string log;
    Routine self;

    // Writes a bracket when it starts, a dot after each wait and a bracket when it ends. "(.)" is
    // thus one finished wait, and "(" one that never came back.
    Routine Count(Wait wait, int times = 1) {
        log += '(';
        while (times--) {
            co_await wait;
            log += '.';
        }
        log += ')';
    }
    Routine Fail() {
        // The wait moves the exception out of the call and into a frame, where it must not disturb
        // the routines that run beside it.
        co_await Frames(1);
        throw std::runtime_error("on purpose");
    }
    Routine EndItself() {
        co_await Frames(1);
        // Stopping itself doesn't cut the body short at once: it runs on to its next wait and
        // isn't resumed from there. So 's' is logged and '!' is not.
        self.Stop();
        log += 's';
        co_await Frames(1);
        log += '!';
    }
    Routine HideOwner() {
        co_await Frames(1);
        // Hiding the owner ends the routine in the same way, at the next wait, so 'h' still gets
        // into the log.
        GetObject().SetActive(false);
        log += 'h';
        co_await Frames(1);
        log += '!';
    }
    Routine Follow(Routine first) {
        co_await Ended(first);
        log += 'f';
    }
};

class EarlyFlow : public Flow {
    COMPONENT(EarlyFlow, Flow)

public:
    bool hides = false;
    void OnWake() override {
        // Started in wake, before the object is enabled. It has to survive that, unless the object
        // hides itself right after.
        Count(Frames(1));
        if (hides) GetObject().SetActive(false);
    }
};

struct Flows : testing::Test {
    Flow* flow = nullptr;
    void SetUp() override {
        World::Reset();
        flow = &World::Create("flow").Add<Flow>();
    }
    void TearDown() override {
        World::Reset();
        EXPECT_EQ(Routines::Count(), 0);
    }
    void Run(int frames, float seconds = 0.25f) {
        while (frames--) World::Frame(seconds);
    }
};

}  // namespace

TEST_F(Flows, WaitForFramesAndTheThreeClocks) {
    const struct {
        const char* what;
        std::function<Wait()> wait;
        float scale;
        int frames;
    } cases[] = {
        {"one frame", [] { return Frames(1); }, 1, 1},
        {"four frames", [] { return Frames(4); }, 1, 4},
        {"no time at all still takes a frame", [] { return Seconds(0); }, 1, 1},
        {"game time", [] { return Seconds(1); }, 1, 4},
        {"game time at double speed", [] { return Seconds(1); }, 2, 2},
        {"real time while the game stands still", [] { return RealSeconds(1); }, 0, 4},
        {"unscaled time while the game stands still", [] { return UnscaledSeconds(1); }, 0, 4},
        {"game time while the game stands still", [] { return Seconds(1); }, 0, -1},
        {"a condition", [] { return Until([frame = Time::frame] { return Time::frame >= frame + 3; }); }, 1, 3},
    };
    for (const auto& c : cases) {
        Time::scale = c.scale;
        flow->log.clear();
        // The wait is made here and not with the table, so the condition takes the frame number of
        // this moment and needs three more frames from now.
        Routine routine = flow->Count(c.wait());
        // The body runs up to its first wait within the call itself, before a frame has passed.
        EXPECT_EQ(flow->log, "(") << c.what;
        int frames = 0;
        while (flow->log == "(" && frames < 20) {
            Run(1);
            ++frames;
        }
        // A negative count stands for a wait that never ends. It is given up after 20 frames, with
        // the routine still running.
        EXPECT_EQ(frames, c.frames < 0 ? 20 : c.frames) << c.what;
        EXPECT_EQ(routine.IsRunning(), c.frames < 0) << c.what;
        // A routine still waiting for game time would otherwise go on in the next case, where the
        // clock runs again, and write into the cleared log.
        routine.Stop();
    }
}

TEST_F(Flows, EndWithTheirOwnerAndAtWill) {
    Routine first = flow->Count(Frames(1), 100);
    flow->GetObject().SetActive(false);
    EXPECT_FALSE(first.IsRunning());
    // Showing the owner again doesn't revive what hiding ended, so the log keeps its lone bracket.
    flow->GetObject().SetActive(true);
    Run(3);
    EXPECT_EQ(flow->log, "(");
    flow->log.clear();

    flow->GetObject().SetActive(false);
    flow->Count(Frames(1));  // an inactive object starts nothing
    Run(2);
    EXPECT_EQ(flow->log, "");
    flow->GetObject().SetActive(true);

    EXPECT_EQ(World::Create("early").Add<EarlyFlow>().log, "(");
    Object& shy = World::Create("shy");
    shy.SetActive(false);
    EarlyFlow& hidden = shy.Add<EarlyFlow>();
    // Has to be set while the object is hidden, since wake reads it as soon as the object is
    // shown.
    hidden.hides = true;
    shy.SetActive(true);
    Run(2);
    EXPECT_EQ(World::Find("early")->Get<Flow>().log, "(.)");
    EXPECT_EQ(hidden.log, "(");

    // The first wait in the routine gives this assignment time to happen before the routine stops
    // itself through the handle.
    flow->self = flow->EndItself();
    Run(4);
    EXPECT_EQ(flow->log, "s");
    flow->log.clear();

    flow->HideOwner();
    Run(4);
    EXPECT_EQ(flow->log, "h");
    flow->log.clear();
    flow->GetObject().SetActive(true);

    flow->Fail();
    // Follow waits for the end of another routine, not for a time, so its 'f' comes after the
    // closing bracket. The failure beside it must not keep either from finishing.
    flow->Follow(flow->Count(Frames(2)));
    Run(4);
    EXPECT_EQ(flow->log, "(.)f");
}

TEST_F(Flows, DelayedCallsOutlastDeactivation) {
    std::string log;
    flow->Delay("a", 0.5f, [&] { log += 'a'; });
    // The same name doesn't replace the earlier call: both come, in the order they were asked for.
    flow->Delay("a", 0.5f, [&] { log += 'A'; });
    flow->Delay("b", 0, [&] { log += 'b'; });
    flow->Delay("c", 0.5f, [&] { log += 'c'; });
    flow->CancelDelayed("c");
    flow->GetObject().SetActive(false);
    Run(1);
    EXPECT_EQ(log, "b");
    Run(1);
    EXPECT_EQ(log, "baA");
    // A hidden object still takes delayed calls, but destroying it drops them: four frames make a
    // whole second, well past the half, and 'd' never comes.
    flow->Delay("d", 0.5f, [&] { log += 'd'; });
    flow->GetObject().Destroy();
    Run(4);
    EXPECT_EQ(log, "baA");
    EXPECT_EQ(Delayed::Count(), 0);
}

TEST_F(Flows, TweensArriveAndTellButNotAfterTheirTargetIsGone) {
    Object& object = flow->GetObject();
    int done = 0;
    Tween::Scale(object, {3, 3}, 1).With(Ease::Linear).Then([&] { ++done; });
    // Two frames are half of the second, so a linear way from 1 to 3 stands at 2.
    Run(2);
    EXPECT_EQ(object.Scale(), (Vec2{2, 2}));
    Run(2);
    EXPECT_EQ(object.Scale(), (Vec2{3, 3}));
    EXPECT_EQ(done, 1);

    // With game time at a standstill only the unscaled tween arrives. The turn stays at 0 and is
    // still pending when the object is destroyed below.
    Time::scale = 0;
    Tween::Move(object, {4, 0}, 1).Unscaled().Then([&] { ++done; });
    Tween::Turn(object, 90, 1);
    Run(4);
    EXPECT_EQ(object.LocalPosition().x, 4);
    EXPECT_EQ(object.Rotation(), 0);
    EXPECT_EQ(done, 2);

    Time::scale = 1;
    // Six frames would be enough for this tween and for the pending turn. Neither calls back, as
    // their target is gone, and neither stays in the count.
    Tween::Scale(object, {1, 1}, 1).Then([&] { ++done; });
    object.Destroy();
    Run(6);
    EXPECT_EQ(done, 2);
    EXPECT_EQ(Tween::Count(), 0);
}

TEST(Ease, StartsAtNoughtAndEndsAtOne) {
    for (const auto& [name, ease] : NamesOf(Ease{}).All()) {
        EXPECT_NEAR(Eased(Ease(ease), 0), 0, 1e-3) << name;
        EXPECT_NEAR(Eased(Ease(ease), 1), 1, 1e-3) << name;
    }
    // This curve shoots past its goal on the way, so values between the ends may not be taken to
    // lie within 0 and 1.
    EXPECT_GT(Eased(Ease::OutBack, 0.7f), 1);
}

TEST(Rect, FollowsItsParent) {
    World::Reset();
    Rect& outer = World::Create("outer").Add<Rect>();
    // The outer rectangle reaches from -640 to 640 and from -360 to 360 around its centre.
    // Anchored to the lower left corner, an offset of (10, 20) lands at (-630, -340). Where the
    // anchors lie apart, the delta is added to the span between them: 1280 - 20 = 1260.
    outer.SetSizeDelta({1280, 720});
    Rect& inner = World::Create("inner", &outer.GetObject()).Add<Rect>();
    const struct {
        Vec2 min, max, pivot, at, delta, size, place;
    } cases[] = {
        {{.5f, .5f}, {.5f, .5f}, {.5f, .5f}, {10, 20}, {100, 50}, {100, 50}, {10, 20}},
        {{0, 0}, {0, 0}, {0, 0}, {10, 20}, {100, 50}, {100, 50}, {-630, -340}},
        {{1, 1}, {1, 1}, {1, 1}, {-10, -10}, {100, 50}, {100, 50}, {630, 350}},
        {{0, 0}, {1, 1}, {.5f, .5f}, {0, 0}, {-20, -20}, {1260, 700}, {0, 0}},
        {{0, 1}, {1, 1}, {.5f, 1}, {0, 0}, {0, 66}, {1280, 66}, {0, 360}},
    };
    for (const auto& c : cases) {
        inner.SetAnchors(c.min, c.max);
        inner.SetPivot(c.pivot);
        inner.SetAnchoredPosition(c.at);
        inner.SetSizeDelta(c.delta);
        EXPECT_EQ(inner.Size(), c.size);
        EXPECT_EQ(inner.GetObject().LocalPosition().Flat(), c.place);
    }
    // The last case stretches from side to side with no delta, so the inner width must follow
    // without being set again.
    outer.SetSizeDelta({1600, 720});
    EXPECT_EQ(inner.Size().x, 1600);
    World::Reset();
}
