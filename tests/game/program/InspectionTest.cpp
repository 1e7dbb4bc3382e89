/*
 * Tests the tools that check screens: the inspection that looks for faults in what is drawn, the
 * search for untranslated English, and the scripts that press, scroll and look. Each test builds a
 * small screen on an otherwise empty game, with helpers that hang texts, plates, buttons and lists
 * on one canvas. The inspection cases expect an exact list of fault kinds, and many stand next to
 * a near twin that is fine, so both misses and false alarms show. The script tests look at what
 * was clicked and whether the script as a whole passed.
 */
#include <gtest/gtest.h>

#include "engine/layout/ListView.h"
#include "engine/scene/World.h"
#include "engine/templates/Template.h"
#include "engine/text/Localisation.h"
#include "engine/view/Canvas.h"
#include "engine/view/CanvasGroup.h"
#include "engine/view/Mask.h"
#include "engine/widgets/Button.h"
#include "program/Game.h"
#include "program/InReach.h"
#include "program/Inspection.h"
#include "program/PlayScript.h"
#include "program/Vocabulary.h"
#include "settings/AudioManager.h"
#include "ui/ZO_DialogManager.h"

namespace {

// An empty screen to put things on; places count from its middle.
struct BareScreen {
    // Must stay the first member: members are built in the order of their declaration, and the
    // canvas below is created in the world of this game.
    Game game{{.firstScene = "scEmpty"}};
    Object& canvas = World::Create("Bare");
    std::string clicks;

    BareScreen() {
        canvas.Add<Rect>();
        canvas.Add<Canvas>().order = 10;
    }
    // Without a parent the object goes onto the canvas. A size of {} makes a mere point, which
    // serves as an anchor for what is put under it.
    Object& AddRect(const char* name, Vec2 at, Vec2 size, Object* parent = nullptr) {
        Object& object = World::Create(name, parent ? parent : &canvas);
        object.Add<Rect>().SetSizeDelta(size);
        object.FindRect()->SetAnchoredPosition(at);
        return object;
    }
    Text& AddText(const std::string& words, Vec2 size = {300, 30}, Object* parent = nullptr) {
        Text& label = AddRect("label", {}, size, parent).Add<Text>();
        label.text = words;
        return label;
    }
    Object& AddPlate(const char* sprite, Vec2 size, Object* parent = nullptr) {
        Object& plate = AddRect("plate", {}, size, parent);
        plate.Add<Image>().sprite = sprite;
        return plate;
    }
    // A click adds the words and a space to clicks, so a test can read there which buttons were
    // pressed and in what order. The words are captured by copy because the handler outlives this
    // call.
    Object& AddButton(Vec2 at, Object* parent = nullptr, const std::string& words = "") {
        Object& button = AddRect("button", at, {200, 60}, parent);
        button.Add<Button>().clicked.AddStatic(this, [this, words] { clicks += words + ' '; });
        AddText(words, {200, 60}, &button);
        return button;
    }
    // Answers its content, which is 2000 high and hangs at the top of a window of 200.
    Object& AddList() {
        Object& list = AddRect("list", {}, {400, 200});
        Object& content = AddRect("content", {}, {400, 2000}, &list);
        // Anchors and pivot at the top middle hang the content from the upper edge of the window.
        // A button placed at {} sits in the middle of the content, 1000 below that edge, and so
        // out of view until the list is scrolled.
        content.FindRect()->SetAnchors({0.5f, 1}, {0.5f, 1});
        content.FindRect()->SetPivot({0.5f, 1});
        list.Add<Mask>();
        list.Add<ScrollArea>().content = content.FindRect();
        return content;
    }
    // True only if the whole script passed.
    bool Plays(const std::string& steps) { return PlayScript(steps).Run(game); }
};

constexpr const char* kLongWords = "A sentence that is far too long for so small a box";

}  // namespace

TEST(Inspection, FindsEachKindOfFaultAndNothingElse) {
    using S = BareScreen;
    using F = ScreenFault;
    const struct {
        const char* name;
        void (*build)(S&);
        // The faults expected, with their number and order. An empty list demands that nothing at
        // all is found.
        std::vector<F::Kind> faults;
    } cases[] = {
        {"good words", [](S& s) { s.AddText("Finance info: <color=#ffd75e>12</color> 검"); }, {}},
        {"cut", [](S& s) { s.AddText(kLongWords); }, {F::CutText}},
        {"cut lines",
         [](S& s) {
             s.AddText(kLongWords, {100, 60}).wraps = true;
         },
         {F::CutText}},
        {"good lines",
         [](S& s) {
             s.AddText(kLongWords, {200, 120}).wraps = true;
         },
         {}},
        {"broken word",
         [](S& s) {
             // A single word wider than its box can only be wrapped by breaking it, which counts
             // as a fault of its own.
             s.AddText("Beschwörungen", {100, 90}).wraps = true;
         },
         {F::BrokenWord}},
        {"too wide", [](S& s) { s.AddText(kLongWords).fits = false; }, {F::TextOutside}},
        {"too high", [](S& s) { s.AddText("a\nb\nc"); }, {F::TextOutside}},
        {"off its plate",
         [](S& s) {
             // The box of 900 is wide enough for the words, but the plate beneath is only 200
             // wide, so they run over its edge.
             s.AddText(kLongWords, {900, 30}, &s.AddPlate("panel_night", {200, 60}));
         },
         {F::TextOutside}},
        {"off the screen",
         [](S& s) {
             // The box is centred on the right edge of a screen 1280 wide, so it reaches from 490
             // to 790 and half of it lies outside.
             s.AddText("Far out", {300, 30}, &s.AddRect("edge", {640, 0}, {}));
         },
         {F::TextOutside}},
        {"on another text",
         [](S& s) {
             s.AddText("Above");
             s.AddText("Below").GetObject().FindRect()->SetAnchoredPosition({0, -12});
         },
         {F::TextsTouch}},
        {"below another text",
         [](S& s) {
             s.AddText("Above");
             // At a distance of 24 the boxes, 30 high, still overlap by 6. No fault is expected,
             // so what counts is the written words and not their boxes.
             s.AddText("Below").GetObject().FindRect()->SetAnchoredPosition({0, -24});
         },
         {}},
        {"on a plate on another text",
         [](S& s) {
             s.AddText("Above");
             // The plate lies between the two texts and covers the first one.
             s.AddText("Below", {300, 30}, &s.AddPlate("panel_night", {300, 60}));
         },
         {}},
        {"narrow lines",
         [](S& s) {
             // Lines of one and the same text can touch each other too.
             s.AddText("One\nTwo", {300, 60}).lineHeight = 0.8f;
         },
         {F::TextsTouch}},
        {"faint",
         [](S& s) {
             s.AddText("Hard to read", {300, 30}, &s.AddPlate("panel_paper", {400, 60}));
         },
         {F::FaintText}},
        {"one faint colour",
         [](S& s) {
             // The plain words stand out on this plate; the coloured part alone is too faint, so
             // each colour has to be judged by itself.
             s.AddText("Easy and <color=#514a70>hard</color>", {300, 30}, &s.AddPlate("panel_night", {400, 60}));
         },
         {F::FaintText}},
        {"faint, but for its contour",
         [](S& s) {
             s.AddText("Easy to read", {300, 30}, &s.AddPlate("panel_paper", {400, 60})).contour = 2;
         },
         {}},
        {"on a picture",
         [](S& s) {
             // Faintness is not reported on a picture, in contrast to the plain panels above.
             s.AddText("For the eye", {300, 30}, &s.AddPlate("SummonHall", {400, 60}));
         },
         {}},
        {"raw key", [](S& s) { s.AddText("Common/str_Confirm"); }, {F::RawKey}},
        {"unfilled", [](S& s) { s.AddText("Level {0}"); }, {F::Unfilled}},
        {"nan", [](S& s) { s.AddText(Number(std::nan("")) + "%"); }, {F::NoNumber}},
        {"inf", [](S& s) { s.AddText("+inf"); }, {F::NoNumber}},
        {"no glyph", [](S& s) { s.AddText("\U0010FFFD"); }, {F::NoGlyph}},
        {"no sprite",
         [](S& s) {
             s.AddPlate("no_such_picture", {50, 50});
         },
         {F::NoSprite}},
        {"button outside",
         [](S& s) {
             // The button is 200 wide, so it reaches 700 where the screen ends at 640.
             s.AddButton({600, 0});
         },
         {F::ButtonOutside}},
        {"buttons on each other",
         [](S& s) {
             s.AddButton({});
             // The first button ends at 100 and this one begins at 50. In the next case it begins
             // at 100, and edges that merely meet are no overlap.
             s.AddButton({150, 0});
         },
         {F::ButtonsOverlap}},
        {"buttons side by side",
         [](S& s) {
             s.AddButton({});
             s.AddButton({200, 0});
         },
         {}},
        {"a panel between buttons",
         [](S& s) {
             s.AddButton({});
             // Both buttons are in the same place, but the panel covers the first one, so they do
             // not compete for a click.
             s.AddButton({}, &s.AddPlate("panel_night", {300, 300}));
         },
         {}},
        {"under a page",
         [](S& s) {
             // The words are cut, but the page put over them hides them entirely, and what cannot
             // be seen is not reported.
             s.AddText(kLongWords);
             s.AddPlate("white", {1280, 720});
         },
         {}},
        {"on a page",
         [](S& s) {
             s.AddText(kLongWords, {300, 30}, &s.AddPlate("panel_night", {1280, 720}));
         },
         {F::CutText}},
        {"scrolled away", [](S& s) { s.AddButton({}, &s.AddList(), kLongWords); }, {}},
        {"an empty list",
         [](S& s) {
             s.AddRect("list", {}, {300, 300}).Add<ListView>();
         },
         {F::MuteList}},
        {"an empty list that says so",
         [](S& s) {
             s.AddRect("list", {}, {400, 300}).Add<ListView>();
             // The words hang on the canvas and not in the list. It is enough that they lie over
             // it.
             s.AddText("None yet");
         },
         {}},
        {"faded out", [](S& s) { s.AddText(kLongWords).GetObject().Add<CanvasGroup>().colour.a = 0; }, {}},
        {"typed by a player", [](S& s) { s.AddText("nan {0}").tags = false; }, {}},
        {"unchecked", [](S& s) { s.AddText(kLongWords).GetObject().tag = "unchecked"; }, {}},
    };
    BareScreen screen;
    for (const auto& c : cases) {
        c.build(screen);
        // A frame must pass before the inspection, so that the new objects are laid out.
        screen.game.Frame();
        std::vector<F::Kind> found;
        for (const F& fault : Inspect()) found.push_back(fault.kind);
        EXPECT_EQ(found, c.faults) << c.name;
        // The screen is shared by all cases and has to be emptied. Counting down keeps the index
        // valid even if Destroy takes the child out of the list at once.
        for (size_t i = screen.canvas.Children().size(); i-- > 0;) screen.canvas.Children()[i]->Destroy();
    }
}

TEST(Inspection, FindsEnglishInAnotherLanguage) {
    // Numbers, ratings, short units such as Lv. and names in brackets pass in any language, and so
    // does a word that is the same in both, such as Gold in German. The same Gold is a find in
    // Korean, and with English selected nothing is.
    const struct {
        const char *language, *text;
        bool isFound;
    } cases[] = {{"German", "Nicht genug Gold", false},
                 {"German", "Nicht genug diamonds", true},
                 {"English", "Anything goes", false},
                 {"Korean", "Lv.3 SS 1K200 <color=#ffd75e>x2</color>", false},
                 {"Korean", "Gold", true},
                 {"Korean", "MAX", true},
                 {"Korean", "8H", true},
                 {"French", "2h", false},
                 {"Korean", "[3][Stormtoad] 안녕", false},
                 {"Korean", "Rowan", false}};
    BareScreen screen;
    Text& label = screen.AddText("");
    Vocabulary vocabulary;
    // Without this the last case would be a find: the word is in Latin letters on a Korean screen.
    vocabulary.Allow("Rowan");
    for (const auto& c : cases) {
        Localisation::SetLanguage(c.language);
        label.text = c.text;
        EXPECT_EQ(!InspectLanguage(vocabulary).empty(), c.isFound) << c.text;
    }
    // The language is global, and the tests below expect English words such as OK.
    Localisation::SetLanguage("English");
}

TEST(Inspection, NamesTheObjectAndItsTemplate) {
    BareScreen screen;
    Template::Find("Prefabs/Dialog/PopupNumberSelector")->Make(&screen.canvas);
    // Gives the popup a second to open and settle before its text is looked for.
    screen.game.Advance(1);
    // Puts one fault into an otherwise faultless popup, so the single fault found must be this
    // one.
    FindInView("Common/str_Confirm")->Get<Text>().text = "{0}";
    const std::vector<ScreenFault> faults = Inspect();
    // Has to stop the test on failure, as the lines below read the first fault.
    ASSERT_EQ(faults.size(), 1u);
    // The place names both the path through the scene, starting at the canvas, and the template
    // file the object was made from.
    EXPECT_TRUE(faults[0].where.starts_with("Bare/PopupNumberSelector/")) << faults[0].where;
    EXPECT_NE(faults[0].where.find("PopupNumberSelector.xml:"), std::string::npos) << faults[0].where;
}

TEST(Scripts, PressByNamePathNumberAndLabel) {
    BareScreen screen;
    // Plain names are counted by place on the screen and not by age: "press button" takes the
    // upper left one, though it is made third, and button[2] the one to its right.
    screen.AddButton({0, -200}, &screen.AddRect("Low", {}, {}), "third");
    screen.AddButton({300, 200}, nullptr, Localisation::Translate("Common/str_Confirm"));
    screen.AddButton({-300, 200}, nullptr, "first of all");
    // In the script, list/"far" leaves out the content between the two, so a path need not name
    // each step.
    screen.AddButton({}, &screen.AddList(), "far");
    EXPECT_TRUE(screen.Plays(R"(press button; press button[2]; press Low/button; press "of all"
                                press Common/str_Confirm; scroll to far; press list/"far")"));
    EXPECT_EQ(screen.clicks, "first of all OK third first of all OK far ");
    // Scrolled back to the start, the button is out of the window again, so pressing it fails when
    // the second is over.
    EXPECT_FALSE(screen.Plays("scroll start; within 1 press far"));
}

TEST(Scripts, SeeWhatIsInViewInAnyLanguage) {
    BareScreen screen;
    // The number is wrapped in a colour tag, yet the script finds "+12%": words are compared as
    // they are read on the screen. A key is looked up in the current language, and a value after
    // it must match as well.
    screen.AddText(Localisation::Translate("Artifact/str_Desc_Artifact_Attack", "<color=#ffd75e>12</color>"));
    EXPECT_TRUE(
        screen.Plays("see +12%; see Artifact/str_Desc_Artifact_Attack; see Artifact/str_Desc_Artifact_Attack 12"));
    EXPECT_FALSE(screen.Plays("see Artifact/str_Desc_Artifact_Attack 13"));
    EXPECT_FALSE(screen.Plays("unseen 12"));
    // Covers the whole screen, so the words are still there but no longer in view.
    screen.AddPlate("white", {1280, 720});
    EXPECT_FALSE(screen.Plays("see 12"));
}

TEST(Scripts, GoOnAfterAFaultAndFailAtTheirEnd) {
    // Four of these ask for something that does not exist, the last puts an unfilled text on the
    // screen. Each must fail the script that is running, although none of its steps is at fault.
    void (*const faults[])(BareScreen&) = {
        [](BareScreen&) { ZO_DialogManager::Instance()->DoShowPopup("PopupOfNobody"); },
        [](BareScreen&) { AudioManager::PlaySound("NoSuchSound"); },
        [](BareScreen&) { Sprites::All().Find("no_such_picture"); },
        [](BareScreen&) { Localisation::Translate(std::string("Common/") + "NoSuchText"); },
        [](BareScreen& s) { s.AddText("{0}"); },
    };
    for (const auto fault : faults) {
        // A new game for each fault, so that one already reported cannot fail the next round.
        BareScreen screen;
        screen.AddButton({0, 200}, nullptr, "on");
        // Passing here first proves that the failure below comes from the fault.
        EXPECT_TRUE(screen.Plays("wait 0.1; picture good"));
        fault(screen);
        EXPECT_FALSE(screen.Plays("wait 0.1; picture bad; press on"));
        // The press is the last step, after the fault, so the click shows that the script was not
        // broken off.
        EXPECT_EQ(screen.clicks, "on ");
    }
}
