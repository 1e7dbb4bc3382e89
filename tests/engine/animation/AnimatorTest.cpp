/*
 * Drives an Animator through floats, bools and triggers, and checks which clip its puppet plays
 * and which events are heard. The fixture builds one fighter in a fresh world for each test, and
 * time moves only when a test asks for frames.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/PuppetView.h"
#include "engine/drawing/Sprites.h"
#include "engine/platform/DataFolder.h"
#include "engine/scene/World.h"

struct Animators : testing::Test {
    void SetUp() override {
        Sprites::All().Load(DataFolder() + "/pictures");
        Figures::All().Load(DataFolder() + "/pictures");
        Object& object = World::Create("Fighter");
        // Inactive until the figure is set and both components are there, so that they start
        // together.
        object.SetActive(false);
        auto& view = object.Add<PuppetView>();
        view.figure = "copperfox";
        puppet = &view.puppet;
        // Each event is noted with a space behind it, which is why the expected texts end in one.
        puppet->onEvent = [this](std::string_view event) { heard += std::string(event) + ' '; };
        animator = &object.Add<Animator>();
        object.SetActive(true);
        Pass(0.1f);
    }
    void TearDown() override { World::Reset(); }
    void Pass(float seconds) {
        for (; seconds > 0; seconds -= 0.02f) World::Frame(0.02f);
    }

    Puppet* puppet;
    Animator* animator;
    std::string heard;
};

TEST_F(Animators, RunsByItsSpeedAndActsOnTriggers) {
    EXPECT_EQ(puppet->Playing(), "idle");
    // A negative speed has to start the run as well.
    animator->SetFloat("speed", -1.5f);
    Pass(0.1f);
    EXPECT_EQ(puppet->Playing(), "run");

    animator->SetFloat("attack_speed", 2);
    animator->SetTrigger("attack_01");
    // About 0.32 seconds into the clip: past the blow, before the end. The next 0.2 seconds carry
    // it over the end.
    Pass(0.16f);  // half a second long, at twice the speed
    EXPECT_EQ(heard, "onDamage_attack_01 ");
    Pass(0.2f);
    EXPECT_EQ(heard, "onDamage_attack_01 onEnd_attack_01 ");
    // The speed is still set, so the run resumes instead of idle.
    EXPECT_EQ(puppet->Playing(), "run");
}

TEST_F(Animators, ActionsInARowKeepTheirSpeedBetweenFrames) {
    // Except for 3, these speeds make the clip end between two frames. At 3.5 it lasts 8.6 frames
    // and 70 blows are due; if each action waited for a whole ninth frame there would be about 66,
    // outside the tolerance of 2.
    for (const float speed : {3.0f, 3.5f, 6.2f, 6.9f}) {
        animator->SetFloat("attack_speed", speed);
        int blows = 0;
        bool isFree = true;
        puppet->onEvent = [&](std::string_view event) {
            if (event != "onEnd_attack_01") return;
            isFree = true;
            ++blows;
        };
        for (int frame = 0; frame < 10 * 60; ++frame) {
            // Triggers once for each end that was heard, at the start of the following frame.
            if (std::exchange(isFree, false)) animator->SetTrigger("attack_01");
            World::Frame(1 / 60.0f);
        }
        EXPECT_NEAR(blows, 10 * speed / 0.5f, 2) << speed;
        // Lets the last action finish while the locals that the callback refers to still exist,
        // and before the next speed is set.
        Pass(1);
    }
}

TEST_F(Animators, AnActionThatIsCutShortSendsNoEnd) {
    animator->SetTrigger("skill_01");
    Pass(0.1f);
    animator->SetTrigger("action_off");
    // Long enough for a late end event to show up, if one were still sent.
    Pass(2);
    EXPECT_EQ(heard, "onStart_skill_01 ");
    EXPECT_EQ(puppet->Playing(), "idle");
}

TEST_F(Animators, TheDeadLieUntilTheyReturn) {
    animator->SetBool("isDead", true);
    animator->SetTrigger("attack_01");
    Pass(3);
    EXPECT_EQ(puppet->Playing(), "death");
    EXPECT_EQ(heard, "");
    // The attack asked for while dead is withdrawn, so that nothing is left waiting when the
    // fighter returns.
    animator->ResetTrigger("attack_01");
    animator->SetBool("isDead", false);
    Pass(0.1f);
    EXPECT_EQ(puppet->Playing(), "idle");

    animator->speed = 0;  // frozen
    const float before = puppet->Seconds();
    Pass(0.1f);
    EXPECT_EQ(puppet->Seconds(), before);
}
