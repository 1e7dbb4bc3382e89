/*
 * Tests the two singleton bases and the delayed actions of ZO_Coroutine in a bare World. Instances
 * are made when first asked for, and the World is reset around each test so that none carries
 * over. Destroyed objects and waiting actions need a World::Frame before anything is seen of them.
 */
#include <gtest/gtest.h>

#include "engine/platform/Platform.h"
#include "foundation/utils/Singletons.h"
#include "foundation/utils/ZO_Coroutine.h"

namespace {

struct SceneBound : MonoSingleton<SceneBound> {
    COMPONENT(SceneBound, MonoSingleton<SceneBound>)

public:
    int inits = 0;
    void Init() override { ++inits; }
    // Not being persistent is what allows Instance to make a new one after the first was
    // destroyed.
    bool Persistant() const override { return false; }
};

struct Only : Singleton<Only> {
    COMPONENT(Only, Singleton<Only>)
};

struct Singletons : testing::Test {
    Platform platform;
    void SetUp() override { World::Reset(); }
    void TearDown() override { World::Reset(); }
};

}  // namespace

TEST_F(Singletons, AreMadeAtFirstUseAndInitialisedOnce) {
    SceneBound* first = SceneBound::Instance();
    ASSERT_TRUE(first);
    EXPECT_EQ(first, SceneBound::Instance());
    EXPECT_EQ(first->inits, 1);
    EXPECT_EQ(first->GetObject().name, "SceneBound");
    first->GetObject().Destroy();
    // Lets the destruction take effect. The next Instance then makes a new object, whose own count
    // of inits starts again and reaches 1.
    World::Frame(0.1f);
    ASSERT_TRUE(SceneBound::Instance());  // a scene's own may come again
    EXPECT_EQ(SceneBound::Instance()->inits, 1);
}

TEST_F(Singletons, ASecondOneRemovesItself) {
    Only& first = Only::Instance();
    Object& second = World::Create("second");
    second.Add<Only>();
    World::Frame(0.1f);
    EXPECT_EQ(&Only::Instance(), &first);
    // The whole object goes, not just the component that was one too many.
    EXPECT_FALSE(World::Find("second"));
}

TEST_F(Singletons, NothingComesBackOnceAPersistentOneWasDestroyed) {
    ZO_Coroutine::Instance()->GetObject().Destroy();
    World::Frame(0.1f);
    EXPECT_EQ(ZO_Coroutine::Instance(), nullptr);
    // With no instance left to run it, the action is dropped quietly, and the call must not bring
    // the singleton back.
    ZO_Coroutine::WaitTime([] { FAIL(); }, 0);
    World::Frame(0.1f);
}

TEST_F(Singletons, DelayedActionsCountTheirOwnTime) {
    // Each frame lasts 0.25 seconds, so a delay of 1 takes four of them, and a delay of 0 still
    // waits for the next.
    const struct {
        const char* what;
        Routine (*start)(std::function<void()>, float);
        float delay;
        int frames;
    } cases[] = {
        {"real time", &ZO_Coroutine::WaitTime, 1, 4},
        {"unscaled time, this frame's included", &ZO_Coroutine::WaitTimeUnScale, 1, 4},
        {"no time is still a frame", &ZO_Coroutine::WaitTimeUnScale, 0, 1},
        {"two frames", [](std::function<void()> action, float) { return ZO_Coroutine::NextUpdate(std::move(action)); },
         0, 2},
    };
    // Game time stands still for all cases, so a wait that counted it would not end.
    Time::scale = 0;
    World::Frame(0.25f);
    for (const auto& c : cases) {
        int frames = 0;
        bool ran = false;
        c.start([&] { ran = true; }, c.delay);
        // The limit makes an action that does not run fail the test instead of holding it up
        // forever.
        while (!ran && frames < 20) {
            World::Frame(0.25f);
            ++frames;
        }
        EXPECT_EQ(frames, c.frames) << c.what;
    }
    Routine stopped = ZO_Coroutine::WaitTime([] { FAIL(); }, 0.1f);
    stopped.Stop();
    // One second is well past the delay of 0.1, so the stopped action had its chance to run.
    World::Frame(1);
    // Without an action there is nothing to wait for, so no routine is started.
    EXPECT_FALSE(ZO_Coroutine::WaitTime(nullptr, 0).IsRunning());
}
