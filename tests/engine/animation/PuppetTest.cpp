/*
 * Tests a Puppet on its own, without a world: each test picks a figure and a clip and moves time
 * by calling Update. Events and completions go into one string, so a single comparison checks
 * their number and their order.
 */
#include <gtest/gtest.h>

#include "engine/animation/Puppet.h"
#include "engine/drawing/Sprites.h"
#include "engine/platform/DataFolder.h"

struct Puppets : testing::Test {
    // The pictures are loaded once for the whole suite, as the tests only read them.
    static void SetUpTestSuite() {
        ASSERT_TRUE(Sprites::All().Load(DataFolder() + "/pictures"));
        ASSERT_TRUE(Figures::All().Load(DataFolder() + "/pictures"));
    }
    void SetUp() override {
        puppet.onEvent = [this](std::string_view event) { heard += std::string(event) + ' '; };
        puppet.onComplete = [this] { heard += "complete "; };
    }
    Puppet puppet;
    std::string heard;
};

TEST_F(Puppets, EveryFigureKnowsEveryClip) {
    for (const Figure& figure : Figures::All().Everybody()) {
        // This rig is left out, as it isn't held to the clips of a fighter.
        if (figure.rig->name == "drop") continue;  // coins
        for (const char* clip : {"idle", "run", "attack_01", "attack_02", "skill_01", "skill_02", "death"}) {
            puppet.Wear(figure.name);
            EXPECT_TRUE(puppet.Play(clip, Loop::No)) << figure.name << ' ' << clip;
        }
    }
}

TEST_F(Puppets, EventsComeOnceAndInOrderWhateverTheFrame) {
    puppet.Wear("hunter");
    // From a usual frame to one of 5 seconds, which must deliver the whole clip's events in a
    // single Update.
    for (const float frame : {1 / 60.f, 0.2f, 5.f}) {
        heard.clear();
        puppet.Play("skill_01", Loop::No);
        for (float t = 0; t < 3; t += frame) puppet.Update(frame);
        EXPECT_EQ(heard, "onStart_skill_01 onDamage_skill_01 onEnd_skill_01 complete ") << frame;
        EXPECT_TRUE(puppet.HasEnded());
    }
}

TEST_F(Puppets, LoopsCompleteAtEveryEnd) {
    puppet.Wear("hunter");
    puppet.Play("attack_01", Loop::Yes);
    puppet.speed = 2;
    // 0.51 seconds at double speed are 1.02 of the clip: two full rounds and a little more, all in
    // one call.
    puppet.Update(0.5f + 0.01f);  // half a second long: two rounds
    EXPECT_EQ(heard, "onDamage_attack_01 onEnd_attack_01 complete onDamage_attack_01 onEnd_attack_01 complete ");
}

TEST_F(Puppets, AReceiverMayStartAnotherClip) {
    puppet.Wear("hunter");
    // Play is called here from inside Update, while that call still has time of the old clip to
    // spend.
    puppet.onComplete = [this] { puppet.Play("idle", Loop::No); };
    puppet.Play("run", Loop::Yes);
    puppet.Update(1);
    EXPECT_EQ(puppet.Playing(), "idle");
    // The new clip starts at its beginning; what was left of the second is not passed on to it.
    EXPECT_EQ(puppet.Seconds(), 0);
}
