/*
 * Drives the common dialogs in a running game: questions, short notices and the number selector.
 * Callbacks append to a story, so a test can tell which answer came, how often and in what order.
 * Some tests click a widget directly, while others send keys and touches through the platform,
 * because there the timing and what is in reach are the point. The question box is used again and
 * again, so many checks are about traces of the question before.
 */
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "engine/text/Localisation.h"
#include "program/Game.h"
#include "program/InReach.h"
#include "program/PlayScript.h"
#include "records/tables/GameData.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PanelSimpleInstanceToast.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupNumberSelector.h"
#include "ui/dialogs/PopupToast.h"

namespace {

struct CommonDialogs : testing::Test {
    Game game{{.firstScene = "scGame"}};
    std::string story;

    // Keeps the pointer and not the words, so the text must live until the callback has run. The
    // literals used here do.
    std::function<void()> Tells(const char* what) {
        return [this, what] { story += what; };
    }
    // Clicks the widget itself, wherever it lies and whatever covers it. The name must exist, as
    // the result of the search isn't checked.
    void Press(const char* name) {
        World::Find(name)->Get<Button>().Click();
        game.Advance(0.1);
    }
    // Gives an empty text if there is no such object, so a missing label fails a comparison
    // instead of crashing the test.
    static std::string TextOf(const char* name) {
        Object* object = World::Find(name);
        return object ? object->FindInChildren<Text>()->text : "";
    }
};

}  // namespace

TEST_F(CommonDialogs, AMessageAnswersBeforeItCloses) {
    const struct {
        const char* button;
        const char* answer;
    } cases[] = {{"acceptButton", "yes closed"}, {"denyButton", "no closed"}, {"close", "neither closed"}};
    for (const auto& c : cases) {
        PopupToast::Show({.titleAlias = "Notice/str_Notify",
                          .contentsAlias = "Notice/str_UpdateFail",
                          .onAcceptCallback = Tells("yes "),
                          .onDenyCallback = Tells("no "),
                          .onCancelCallback = Tells("neither ")},
                         [this](ZO_Dialog&) { story += "closed"; });
        game.Advance(0.5);
        EXPECT_EQ(TextOf("textContents"), Localisation::Translate("Notice/str_UpdateFail"));
        Press(c.button);
        // The answer's callback runs before the closing one. Taking the story out also leaves it
        // empty for the next button.
        EXPECT_EQ(std::exchange(story, {}), c.answer);
        EXPECT_FALSE(World::Find("PopupToast"));
    }
    PopupToast::Show(
        {.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_UpdateFail", .contentsMsg = "Ready words"});
    game.Advance(0.5);
    // A ready text wins over the alias. This question has no callback for "no" and so has no
    // button for it either.
    EXPECT_EQ(TextOf("textContents"), "Ready words");
    EXPECT_FALSE(World::Find("denyButton"));  // the last question's
}

TEST_F(CommonDialogs, EnterAnswersOnlyTheQuestionThatIsShown) {
    const auto hitEnter = [this] {
        game.GetPlatform().Press(Key::Enter);
        game.Frame();
    };
    // The second round meets a box that has been used before, which must be as deaf to an early
    // Enter as a new one.
    for (const char* question : {"first", "second"}) {
        PopupToast::Show({.contentsMsg = question, .onAcceptCallback = Tells(question)});
        game.Frame();
        // One frame after the call the question isn't shown yet. This Enter is lost, not kept for
        // later: a whole second brings no answer.
        hitEnter();
        game.Advance(1);
        EXPECT_EQ(story, "") << question;
        hitEnter();
        // Pressed twice on purpose: the story may hold the answer once.
        hitEnter();
        game.Advance(1);
        EXPECT_EQ(std::exchange(story, {}), question);
    }
}

// Whoever goes to "Cancel" by an arrow or Tab, as in other programs, or types a number, doesn't mean the wanted button.
TEST_F(CommonDialogs, EnterAfterAnIdleKeySaysYesToNothing) {
    for (const Key idle : {Key::Left, Key::Tab, Key('5')}) {
        PopupToast::Show({.contentsMsg = "A question?", .onAcceptCallback = Tells("yes"), .onDenyCallback = [] {}});
        game.Advance(1);
        // After one of these keys the next Enter is swallowed, and the one after it counts again.
        game.GetPlatform().Press(idle);
        game.Advance(0.2);
        game.GetPlatform().Press(Key::Enter);
        game.Advance(1);
        EXPECT_EQ(story, "") << int(idle);
        game.GetPlatform().Press(Key::Enter);
        game.Advance(1);
        EXPECT_EQ(std::exchange(story, {}), "yes") << "the next one is meant";
    }
}

// It takes two frames to close, which last long on a slow machine.
TEST_F(CommonDialogs, AClickAndEnterAnswerOnce) {
    PopupToast::Show({.contentsMsg = "A question?", .onAcceptCallback = Tells("yes ")});
    game.Advance(1);
    const Vec2 at = FindInReach("acceptButton")->at;
    for (const Phase phase : {Phase::Down, Phase::Up}) game.GetPlatform().Touch(phase, at);
    // Single frames, so that Enter falls right behind the click. A longer Advance would let the
    // box close first and test nothing.
    game.Frame();
    game.Frame();
    game.GetPlatform().Press(Key::Enter);
    game.Advance(1);
    EXPECT_EQ(story, "yes ");
}

// That takes two frames. Until then, its buttons would give the last question's answer once more.
TEST_F(CommonDialogs, NoClickCountsBeforeAQuestionIsThere) {
    const auto ask = [this](const char* question) {
        PopupToast::Show({.contentsMsg = question, .onAcceptCallback = Tells(question)});
        // Stops at the first frame in which the button can be touched, nine at the most, so that
        // the click comes as early as it can.
        for (int frame = 0; frame < 9 && !FindInReach("acceptButton"); ++frame) game.Frame();
    };
    const auto click = [this] {
        const std::optional<FingerTarget> button = FindInReach("acceptButton");
        // A failed ASSERT leaves only this lambda, and the test goes on.
        ASSERT_TRUE(button);
        for (const Phase phase : {Phase::Down, Phase::Up}) {
            game.GetPlatform().Touch(phase, button->at);
            game.Frame();
        }
        game.Advance(2);
    };
    ask("first ");
    game.Advance(2);
    click();
    ask("second ");
    // Falls on the box too early and must not repeat "first". The same click counts two seconds
    // later.
    click();
    EXPECT_EQ(story, "first ");
    click();
    EXPECT_EQ(story, "first second ");
}

TEST_F(CommonDialogs, AMessageGrowsWithItsTextAndNamesItsButtons) {
    for (const int lines : {1, 9, 15}) {
        std::string text = "line";
        for (int i = 1; i < lines; ++i) text += "\nline";
        // Empty aliases don't give blank buttons: the common words for confirm and cancel take
        // their place.
        PopupToast::Show(
            {.contentsMsg = text, .secondButtonAlias = "", .firstButtonAlias = "", .onDenyCallback = [] {}});
        game.Advance(0.5);
        const PopupToast& toast = *World::FindComponent<PopupToast>();
        const float wanted = toast._textContents->PreferredSize().y + 20;
        // The box is the text's height plus 20, but at least 140, plus 190 for the rest. A text
        // 100 high gives 140 + 190 = 330, one 200 high gives 220 + 190 = 410.
        EXPECT_NEAR(toast._rtContents->Size().y, std::max(wanted, 140.f) + 190, 0.1) << lines;
        EXPECT_EQ(TextOf("acceptButton"), Localisation::Translate("Common/str_Confirm"));
        EXPECT_EQ(TextOf("denyButton"), Localisation::Translate("Common/str_Cancel"));
        Press("close");
    }
}

TEST_F(CommonDialogs, NoticesGoByThemselves) {
    PopupInstanceToast::Show({.msg = "first"});
    PopupInstanceToast::Show({.msg = "second"});
    // A notice asked for while another of its kind is shown is dropped, not queued: at 1 second
    // the first still stands, and at 1.7 seconds none is left.
    for (const char* text : {"a", "b", "c"}) PanelSimpleInstanceToast::DoShowMessage(text);
    game.Advance(1);
    EXPECT_EQ(TextOf("PopupInstanceToast"), "first");
    EXPECT_EQ(TextOf("PanelSimpleInstanceToast"), "a");
    game.Advance(0.7);
    EXPECT_FALSE(World::Find("PopupInstanceToast") || World::Find("PanelSimpleInstanceToast"));
}

TEST_F(CommonDialogs, ACountIsChosenWithinItsLimits) {
    using Start = PopupNumberSelector::ValueType;
    // The data holds only a pointer to the item, so the item has to outlive the dialog.
    static const data_ItemType egg;
    // A slideTo of 0 or a null press skips that step. A press of "plus" at the upper limit of 12
    // stays at 12.
    const struct {
        int min, max;
        Start start;
        float slideTo;
        const char* press;
        int chosen;
    } cases[] = {
        {1, 1, Start::Min, 0, nullptr, 1},     {1, 25, Start::Min, 0, "plus", 2},
        {1, 12, Start::Max, 0, "plus", 12},    {1, 12, Start::Max, 0, "minus", 11},
        {1, 12, Start::Min, 2.5f, nullptr, 2},  // halves go to the even neighbour
        {1, 12, Start::Min, 3.5f, nullptr, 4},
    };
    for (const auto& c : cases) {
        // The callbacks write to this variable by reference, so the dialog must be answered before
        // the round ends.
        std::string chosen;
        PopupNumberSelector::PopupData data{
            .minNumber = c.min,
            .maxNumber = c.max,
            .itemType = &egg,
            .valueType = c.start,
            .onAcceptAction = [&](int count) { chosen += std::to_string(count); },
            .onEggAcceptAction = [&](const data_ItemType&, int count) { chosen += " eggs " + std::to_string(count); }};
        ZO_DialogManager::Instance()->DoShowPopup("PopupNumberSelector", data);
        game.Advance(0.5);
        if (c.slideTo) World::Find("slider")->Get<Slider>().Set(c.slideTo);
        if (c.press) Press(c.press);
        EXPECT_EQ(TextOf("textCur"), std::to_string(c.chosen));
        Press("acceptButton");
        // Both callbacks run with the same count, the plain one first, as in "2 eggs 2".
        EXPECT_EQ(chosen, std::to_string(c.chosen) + " eggs " + std::to_string(c.chosen));
    }
}

TEST_F(CommonDialogs, ASliderIsTakenByAnyPartOfItsKnob) {
    const data_ItemType egg;
    PopupNumberSelector::Open({.maxNumber = 30, .itemType = &egg});
    game.Advance(0.5);
    // A point 15 to the left of the knob's origin, turned into world coordinates for the finger.
    const Vec2 edge = World::Find("knob")->ToWorld()({-15, 0});  // beyond the slider's own end
    // {1} stands for both heights, so the drag goes level, 100 to the right.
    EXPECT_TRUE(PlayScript(Format("drag {0} {1} {2} {1}", edge.x, edge.y, edge.x + 100)).Run(game));
    EXPECT_GT(World::Find("slider")->Get<Slider>().value, 5);
}
