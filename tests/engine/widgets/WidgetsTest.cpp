/*
 * Drives widgets with simulated fingers, keys and frames, then checks what they told their
 * handlers. The fixture adds one click counter to the empty screen, and each button made by its
 * helper raises that counter. Tap and Drag run a frame for each step of the finger, while keys,
 * text and mouse moves given to the platform need a frame of their own before a check. Frame
 * counts between taps matter: they decide whether a tap is a new one, half of a double one, or too
 * early for a button that costs.
 */
#include <gtest/gtest.h>

#include "Screen.h"
#include "engine/layout/ScrollArea.h"
#include "engine/view/CanvasGroup.h"
#include "engine/view/Mask.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Hover.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"

namespace {

// A new fixture is made for each test, so the counter starts at zero and Screen has emptied the
// world before the first button is made.
struct Widgets : testing::Test, Screen {
    int clicks = 0;

    // Buttons of one test share the counter, so a test with two of them has to work out from the
    // sum which one was hit.
    Button& MakeButton(Object& parent, Vec2 at, Vec2 size) {
        auto& button = Make(parent, at, size).Add<Button>();
        button.clicked.Add(&button, [this] { ++clicks; });
        return button;
    }
};

}  // namespace

TEST_F(Widgets, AButtonClicksWhenTheFingerLeavesItInside) {
    // The button spans 100 to 200 across and 100 to 150 up: (150, 120) lies inside, (250, 120) is
    // 50 units too far right.
    Button& button = MakeButton(*canvas, {100, 100}, {100, 50});
    Tap({150, 120});
    EXPECT_EQ(clicks, 1);
    Tap({250, 120});
    EXPECT_EQ(clicks, 1);
    Finger(Phase::Down, {150, 120});
    Finger(Phase::Moved, {250, 120});
    Finger(Phase::Up, {250, 120});
    EXPECT_EQ(clicks, 1) << "the finger slid off";
    // Finger 1 holds the button while finger 2 goes down and up on it. The click comes only when
    // finger 1 lifts, which takes the count from 1 to 2.
    Finger(Phase::Down, {150, 120}, 1);
    Finger(Phase::Down, {110, 120}, 2);
    Finger(Phase::Up, {110, 120}, 2);
    EXPECT_EQ(clicks, 1) << "a second finger does not count";
    Finger(Phase::Up, {150, 120}, 1);
    EXPECT_EQ(clicks, 2);

    button.SetGrey(true);
    Tap({150, 120});
    EXPECT_EQ(clicks, 3) << "greyed, but it answers";
    button.interactable = false;
    Tap({150, 120});
    EXPECT_EQ(clicks, 3);
}

TEST_F(Widgets, FingersReachOnlyWhatLiesInFront) {
    MakeButton(*canvas, {100, 100}, {100, 50});
    // Made after the button, so it lies in front of it, and its 400 by 400 hide the button
    // completely. Its image stops the finger unless it is untouchable itself or sits in a group
    // that takes no input.
    Object& cover = Make({0, 0}, {400, 400});
    auto& image = cover.Add<Image>();
    Tap({150, 120});
    EXPECT_EQ(clicks, 0);
    image.touchable = false;
    Tap({150, 120});
    EXPECT_EQ(clicks, 1);
    image.touchable = true;
    cover.Add<CanvasGroup>().takesInput = false;
    Tap({150, 120});
    EXPECT_EQ(clicks, 2);

    // The window shows 300 to 350 across, but the button in it reaches to 500. A tap at 320 is
    // inside both; one at 400 hits the button's rectangle only beyond the mask.
    Object& window = Make({300, 300}, {50, 50});
    window.Add<Mask>();
    MakeButton(window, {0, 0}, {200, 50});
    Tap({320, 320});
    EXPECT_EQ(clicks, 3);
    Tap({400, 320});
    EXPECT_EQ(clicks, 3) << "cut off by the mask";
}

TEST_F(Widgets, ADragOnAButtonInsideAScrollAreaScrolls) {
    Object& view = Make({0, 0}, {200, 200});
    auto& area = view.Add<ScrollArea>();
    Object& content = World::Create("content", &view);
    Rect& rect = content.Add<Rect>();
    // Hangs the content from the upper edge of the view at full width. With 1000 units of height
    // in a view of 200, it starts at -800, and the button in its upper half spans -300 to 200, so
    // it fills the view at first.
    rect.SetAnchors({0, 1}, {1, 1});
    rect.SetPivot({0.5f, 1});
    rect.SetSizeDelta({0, 1000});
    rect.SetAnchoredPosition({});
    area.content = &rect;
    MakeButton(content, {0, 500}, {200, 500}).costs = true;
    Tap({100, 100});
    EXPECT_EQ(clicks, 1);
    Frame(40);

    // The finger starts and ends on the button, 100 units higher. Moving that far makes it a
    // scroll, so lifting it inside the button is no click here.
    Drag({100, 50}, {100, 150});
    EXPECT_EQ(clicks, 1);
    const float released = area.ScrollPosition();
    EXPECT_GT(released, 60);
    Frame(10);
    EXPECT_GT(area.ScrollPosition(), released + 20) << "it rolls on";

    // The content still rolls from the drag, so this finger stops it and does not reach the
    // button. The short drag right afterwards has to work without any rest in between.
    Tap({100, 100});
    EXPECT_EQ(clicks, 1) << "that has only stopped it";
    const float stopped = area.ScrollPosition();
    Drag({100, 100}, {100, 130});
    EXPECT_GT(area.ScrollPosition(), stopped) << "and the finger may go on at once";
    Frame(120);
    Tap({100, 100});
    EXPECT_EQ(clicks, 2);

    // Two pulls of 130 downwards take the content back towards its start. The 120 frames let any
    // motion die out, and the position has to be exactly 0 then, not just near it.
    Drag({100, 150}, {100, 20});
    Drag({100, 150}, {100, 20});
    Frame(120);
    EXPECT_EQ(area.ScrollPosition(), 0) << "it comes back to the end";
    // The wheel has no finger to say what it turns, so the mouse is put over the view first.
    platform.MoveMouse({1, 1});
    platform.Scroll({0, -1});
    Frame(60);
    EXPECT_GT(area.ScrollPosition(), 50);
}

TEST_F(Widgets, WhatCostsTakesNoTapThatWasMeantForSomethingElse) {
    Button& buys = MakeButton(*canvas, {100, 100}, {100, 50});
    Button& closes = MakeButton(*canvas, {100, 100}, {100, 50});
    // A second handler beside the counting one: the front button counts its click and then
    // uncovers the one behind it.
    closes.clicked.Add(&closes, [&] { closes.GetObject().SetActive(false); });
    for (const bool costs : {false, true}) {
        buys.costs = costs;
        closes.GetObject().SetActive(true);
        clicks = 0;
        // A second of rest, so that neither the last round's taps nor the button just shown again
        // affect the first tap.
        Frame(60);
        for (int tap = 0; tap < 10; ++tap) {
            Tap({150, 120});
            Frame(10);
        }
        // The first tap closes the front button, the other nine hit the one behind. Without costs
        // that makes 1 + 9 = 10; with costs the nine are refused, as ten frames between taps are
        // no rest. After 30 more frames two quick taps both count: 12, or 1 + 2 = 3.
        EXPECT_EQ(clicks, costs ? 1 : 10);
        Frame(30);
        Tap({150, 120});
        Tap({150, 120});
        EXPECT_EQ(clicks, costs ? 3 : 12) << "the finger has rested, and buys as fast as it can";
    }
}

// What the first click has opened came up while the machine stood still, and the second one had been made already.
TEST_F(Widgets, ADoubleClickPaysForNothingThoughTheMachineStumbles) {
    Button& buys = MakeButton(*canvas, {100, 100}, {100, 50});
    buys.costs = true;
    buys.GetObject().SetActive(false);
    Button& opens = MakeButton(*canvas, {100, 100}, {100, 50});
    // Swaps the buttons in one go, so the second tap of a double click would land on the one that
    // costs.
    opens.clicked.Add(&opens, [&] {
        opens.GetObject().SetActive(false);
        buys.GetObject().SetActive(true);
    });
    Frame(60);
    Tap({150, 120});
    // One single frame of 0.7 seconds. By the clock the new button has been there for long, yet
    // only one frame has shown it, so the clock alone must not decide. The step goes back to a
    // sixtieth before the next tap.
    platform.SetStep(0.7);
    Frame();
    platform.SetStep(1.0 / 60);
    Tap({150, 120});
    EXPECT_EQ(clicks, 1);
    Frame(60);
    Tap({150, 120});
    EXPECT_EQ(clicks, 2);
}

// A page was left open behind other windows, perhaps for hours.
TEST_F(Widgets, TheClickThatBringsTheWindowToTheFrontPaysForNothing) {
    Button& button = MakeButton(*canvas, {100, 100}, {100, 50});
    // A frame in which Touches finds the window without focus. The flag is set after NextFrame and
    // before Touches looks at it; the world does not run at all.
    const auto frameBehindOthers = [&] {
        platform.NextFrame();
        platform.input.focused = false;
        Touches::Frame();
    };
    // The press may be told while the window is still behind the others or together with the
    // focus, and both orders must give the same counts. A free button takes all three taps: 1, 2,
    // 3. One that costs refuses the first two and takes the third: 0, 0, 1.
    for (const bool costs : {false, true})
        for (const bool isClickToldFirst : {false, true}) {
            button.costs = costs;
            clicks = 0;
            Frame(60);
            frameBehindOthers();
            platform.Touch(Phase::Down, {150, 120});
            if (isClickToldFirst) frameBehindOthers();
            Frame(5);
            Finger(Phase::Up, {150, 120});
            EXPECT_EQ(clicks, costs ? 0 : 1) << isClickToldFirst;
            Frame(10);
            Tap({150, 120});
            EXPECT_EQ(clicks, costs ? 0 : 2) << "it was a double one";
            Frame(30);
            Tap({150, 120});
            EXPECT_EQ(clicks, costs ? 1 : 3) << "the next one is meant";
        }
}

// It was hit twice to close the window in front.
TEST_F(Widgets, AnEnterMeantForAnotherWindowPaysForNothing) {
    Button& button = MakeButton(*canvas, {100, 100}, {100, 50});
    button.costs = true;
    platform.NextFrame();
    platform.input.focused = false;
    Touches::Frame();
    // Ten frames with the focus back are too few for an Enter, forty in all are enough.
    Frame(10);
    EXPECT_FALSE(Touches::TakesEnter(button.GetObject()));
    Frame(30);
    EXPECT_TRUE(Touches::TakesEnter(button.GetObject())) << "the next one is meant";
}

// A dialog takes two frames to close.
TEST_F(Widgets, WhatIsOnItsWayOutTakesNoSecondAnswer) {
    Object& dialog = Make({0, 0}, {400, 400});
    Button& yes = MakeButton(dialog, {100, 100}, {100, 50});
    // Only notes that the dialog ends and leaves it standing, so the second tap still finds the
    // button under the finger and has to be refused.
    yes.clicked.Add(&yes, [&] { Touches::NoteEnd(dialog); });
    for (int tap = 0; tap < 2; ++tap) Tap({150, 120});
    EXPECT_EQ(clicks, 1);
    EXPECT_FALSE(Touches::TakesEnter(yes.GetObject()));
}

// Some people click everything twice, and would never get anything switched on.
TEST_F(Widgets, ADoubleClickFlipsOnce) {
    Toggle& toggle = Make({100, 100}, {100, 50}).Add<Toggle>();
    toggle.GetObject().Add<Image>();
    // Two taps ten frames apart count as one flip: on in the first round, off in the second. The
    // 40 frames at the end make the next tap a new one.
    for (const bool on : {true, false}) {
        Tap({150, 120});
        Frame(10);
        Tap({150, 120});
        EXPECT_EQ(toggle.on, on);
        Frame(40);
    }
}

TEST_F(Widgets, WhoeverTapsOnWhileAnAnswerIsAwaitedBuysOnAfterwards) {
    MakeButton(*canvas, {100, 100}, {100, 50}).costs = true;
    Object& wait = Make({0, 0}, {400, 400});
    wait.Add<Image>();
    for (int tap = 0; tap < 9; ++tap) {
        // The cover is away for taps 0, 3 and 6 and takes the others, so three clicks arrive. The
        // button has just been uncovered each time, but the finger was tapping it before the cover
        // came, so it need not rest first.
        wait.SetActive(tap % 3 != 0);
        Tap({150, 120});
        Frame(10);
    }
    EXPECT_EQ(clicks, 3);
}

TEST_F(Widgets, TogglesTellOfOnAndOffAlsoWhenNothingChanges) {
    Object& group = Make({0, 0}, {300, 100});
    group.Add<ToggleGroup>();
    std::string heard;
    Toggle* toggles[2];
    for (int i = 0; i < 2; ++i) {
        toggles[i] = &Make(group, {float(i) * 100, 0}, {100, 100}).Add<Toggle>();
        // The index is captured by value, since the loop moves on. The first toggle writes "a",
        // the second "b", followed by "+" for on and "-" for off.
        toggles[i]->changed.Add(toggles[i],
                                [&heard, i](bool on) { heard += char('a' + i) + std::string(on ? "+" : "-"); });
    }
    // Empties the record as it reads it, so a check sees only what was told since the last one.
    const auto hear = [&] { return std::exchange(heard, {}); };
    toggles[0]->Set(true);
    EXPECT_EQ(hear(), "a+");
    toggles[0]->Set(true);
    EXPECT_EQ(hear(), "a+");
    // The toggle that goes off tells before the one that comes on, so a listener never hears of
    // two being on.
    toggles[1]->Set(true);
    EXPECT_EQ(hear(), "a-b+");
    Tap({150, 50});
    EXPECT_EQ(hear(), "") << "one of a group stays on";
    Tap({50, 50});
    EXPECT_EQ(hear(), "b-a+");
    // Silence concerns the handlers only: the group still turns the other toggle off. SetAllOff
    // may then leave none on, which a tap may not.
    toggles[1]->SetSilently(true);
    EXPECT_EQ(hear(), "");
    EXPECT_FALSE(toggles[0]->IsOn());
    group.Get<ToggleGroup>().SetAllOff();
    EXPECT_EQ(hear(), "b-");
}

TEST_F(Widgets, SlidersSurviveEveryLimit) {
    auto& slider = Make({100, 100}, {200, 40}).Add<Slider>();
    int told = 0;
    slider.changed.Add(&slider, [&](float) { ++told; });
    // With the limits reversed, the expected values follow from asking about the lower one first
    // and the upper one only otherwise. For 9 to 3, a 1 is below 9 and becomes 9; for 1 to 0, a 1
    // is not below 1 but above 0 and becomes 0.
    struct {
        float min, max, set, value;
    } cases[] = {{0, 10, 4, 4}, {0, 10, 40, 10}, {5, 5, 9, 5}, {9, 3, 1, 9}, {1, 0, 1, 0}};
    for (const auto& c : cases) {
        slider.SetLimits(c.min, c.max);
        slider.Set(c.set);
        slider.Set(c.set);
        EXPECT_EQ(slider.value, c.value) << c.min << " to " << c.max;
    }
    // Five cases with two calls of Set each: the second call tells too, though nothing changes,
    // and SetLimits tells nothing.
    EXPECT_EQ(told, 10);
    slider.SetLimits(0, 10);
    slider.whole = true;
    Tap({200, 120});
    EXPECT_EQ(slider.value, 5);
    // The slider spans 100 to 300, so 275 is 175 / 200 of the way, 8.75 of 10, and rounds to 9.
    // The finger ends far above the slider and still moves it, as it went down on it.
    Drag({200, 120}, {275, 300});
    EXPECT_EQ(slider.value, 9);
}

// Or the question says one, and three are paid.
TEST_F(Widgets, WhoeverPressesEnterLetsGoOfTheSlider) {
    Button& accept = MakeButton(*canvas, {100, 300}, {100, 50});
    auto& slider = Make({100, 100}, {200, 40}).Add<Slider>();
    Finger(Phase::Down, {200, 120});
    Finger(Phase::Moved, {150, 120});
    EXPECT_EQ(slider.value, 0.25f);
    // Asking for the Enter has an effect: the held slider lets go of its finger and stays at 50 /
    // 200 = 0.25, whatever that finger does next. A new drag moves it again.
    EXPECT_TRUE(Touches::TakesEnter(accept.GetObject()));
    Finger(Phase::Moved, {250, 120});
    Finger(Phase::Up, {250, 120});
    EXPECT_EQ(slider.value, 0.25f);
    Drag({200, 120}, {300, 120});
    EXPECT_EQ(slider.value, 1);
}

TEST_F(Widgets, AFieldTakesTextUpToItsLimit) {
    auto& field = Make({100, 100}, {300, 60}).Add<InputField>();
    field.limit = 6;
    platform.Type("lost");
    Frame();
    EXPECT_EQ(field.text, "") << "nobody has opened it";
    Tap({200, 120});
    // Five characters but seven bytes in UTF-8, so a limit of six passes it only if characters are
    // counted. Backspace likewise has to remove both bytes of one letter.
    platform.Type("Røwån");
    Frame();
    EXPECT_EQ(field.text, "Røwån");
    platform.Press(Key::Left);
    platform.Press(Key::Backspace);
    Frame();
    EXPECT_EQ(field.text, "Røwn");
    // Goes in before the "n", where the caret was left. The line break is dropped, "a" and "b"
    // fill the six places, and "c" and "d" find none.
    platform.Type("a\nbcd");
    Frame();
    EXPECT_EQ(field.text, "Røwabn");

    // A handler may correct what was typed.
    field.changed.Add(&field, [&](std::string text) { field.SetText(text + "!"); });
    field.SetText("Ro");
    EXPECT_EQ(field.text, "Ro!");

    platform.Press(Key::Back);
    platform.Press(Key::Back);
    Frame();
    EXPECT_FALSE(field.IsOpen());
    EXPECT_EQ(platform.input.keys.size(), 1u) << "the field used the first, the second is for others";
    Tap({200, 120});
    EXPECT_TRUE(field.IsOpen());
    // No frame runs in between, so the text and the tap that closes the field arrive in the same
    // one. The text has to be taken in before the field closes.
    platform.Type("w");
    Tap({600, 600});
    EXPECT_FALSE(field.IsOpen()) << "a tap elsewhere closes it";
    EXPECT_EQ(field.text, "Ro!w!") << "what an input method had open until then counts";
}

TEST_F(Widgets, TheOnlyFieldKeepsTheKeyboard) {
    auto& field = Make({100, 100}, {300, 60}).Add<InputField>();
    field.keeps = true;
    field.Open();
    platform.Type("Hi");
    platform.Press(Key::Enter);
    platform.Press(Key::Back);
    Tap({600, 600});
    EXPECT_TRUE(field.IsOpen());
    EXPECT_EQ(field.text, "Hi");

    // Lies exactly over the field and was made later, so it is in front. The Enter stays among the
    // platform's keys, which shows that the field left it alone.
    Button& question = MakeButton(*canvas, {100, 100}, {300, 60});
    platform.Press(Key::Enter);
    Frame();
    EXPECT_EQ(platform.input.keys.size(), 1u) << "what covers the field gets the keys";
    question.GetObject().Destroy();
    platform.Type("!");
    Frame();
    EXPECT_EQ(field.text, "Hi!");
}

TEST_F(Widgets, AFieldEditsAsOnAnyDesktop) {
    auto& field = Make({100, 100}, {300, 60}).Add<InputField>();
    // Takes characters out while the user types, and the caret must stay where it was: in the
    // second case the "?" vanishes and the "x" still lands after the "a".
    field.changed.Add(&field, [&](std::string text) {
        std::erase(text, '?');
        field.SetText(text);
    });
    field.Open();
    // All of a case within one frame. '<' is the left key, '[' with shift, '-' backspace; '^' holds control for the
    // next.
    const struct {
        std::string_view keys, text;
    } cases[] = {
        {"ab-c<d", "adc"},     {"abc<<?x", "axbc"}, {"abcd[[x", "abx"},
        {"one two^-", "one "}, {"one^anew", "new"}, {"abc[^x<^v", "acb"},
    };
    for (const auto& c : cases) {
        field.SetText("");
        bool control = false;
        for (const char key : c.keys) {
            if (key == '<' || key == '[')
                platform.Press(Key::Left, false, key == '[');
            else if (key == '-')
                platform.Press(Key::Backspace, control);
            else if (control)
                platform.Press(Key(key), true);
            else if (key != '^')
                platform.Type({&key, 1});
            // Control holds for one character only, as each turn of the loop sets it anew.
            control = key == '^';
        }
        Frame();
        EXPECT_EQ(field.text, c.text) << c.keys;
    }
}

TEST_F(Widgets, OnlyWhatCanBeClickedLightsUpUnderTheMouse) {
    Button& backdrop = MakeButton(*canvas, {}, {1280, 720});
    Button& button = MakeButton(*canvas, {100, 100}, {100, 50});
    const Object& icon = Make(button.GetObject(), {}, {20, 20});
    // Screen's frames do not run Hover, so it is called here, after the mouse has rested for ten
    // frames.
    const auto rest = [this](Vec2 at) {
        platform.MoveMouse(at);
        Frame(10);
        Hover::Frame();
    };
    rest({150, 120});
    EXPECT_TRUE(Hover::Lights(icon));
    rest({600, 120});
    EXPECT_FALSE(Hover::Lights(icon));
    // The backdrop can be clicked and lies under the mouse, but it fills the whole screen and
    // stays dark.
    EXPECT_FALSE(Hover::Lights(backdrop.GetObject()));
    rest({150, 120});
    button.interactable = false;
    rest({150, 120});
    EXPECT_FALSE(Hover::Lights(icon)) << "though the mouse has not moved";
}
