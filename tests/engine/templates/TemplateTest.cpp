/*
 * Writes small template files into a temporary folder and checks what the engine builds from them:
 * widgets, styles, parameters, fields, handlers, faults, pools and scenes, and at the end casts
 * and contacts between colliders. Template files are read once and kept, so the fixture calls
 * Template::Reload around each test and writes its widgets before the test looks anything up.
 * Tests add their own files, find a template, make objects from it and look at the components that
 * come out.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/Mistakes.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Pool.h"
#include "engine/scene/Rect.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/templates/Template.h"
#include "engine/view/SpriteEffect.h"
#include "tests/TemporaryFolder.h"

namespace {

class TestButton : public Component {
    COMPONENT(TestButton, Component)

public:
    std::string text;
    Colour tone;
    Event<> clicked;
    // The names listed here are the ones a template may set as attributes. Text and colours are
    // read from their value, and an event takes the name of a handler.
    FIELDS(text, tone, clicked)
};

class TestPanel : public Component {
    COMPONENT(TestPanel, Component)

public:
    Part<TestButton> _close;
    int closed = 0;
    void OnClickClose() { ++closed; }
    FIELDS(_close)
    HANDLERS(OnClickClose)
};

// Adds its fields and handler to those of the panel, so one template can tie members of both
// classes.
class TestDialog : public TestPanel {
    COMPONENT(TestDialog, TestPanel)

public:
    Part<TestButton> _accept;
    std::vector<Part<TestButton>> _tabs;
    Part<Object> _body;
    int speed = 1, tab = 0, woken = 0;
    // Wake runs while the object is being made. It records the speed only if the button and both
    // tabs are tied by then, and -1 otherwise, so a later look at woken tells the order.
    void OnWake() override { woken = _accept && _tabs.size() == 2 ? speed : -1; }
    void OnClickTab(int index) { tab = index; }
    FIELDS(_accept, _tabs, _body, speed)
    HANDLERS(OnClickTab)
};

struct Templates : testing::Test {
    const TemporaryFolder folder;
    Platform platform{{folder.path, folder.path}};

    // Takes a path below the templates folder without its ending and makes the folders on the way.
    // Writing the same path again replaces the file.
    void Write(const std::string& path, const char* text) {
        const std::filesystem::path file = folder.path + "/templates/" + path + ".xml";
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << text;
    }
    void SetUp() override {
        World::Reset();
        // Drops what an earlier test had read from its own folder, so that the files written below
        // are found.
        Template::Reload();
        // The second style builds on the first: a button with "loud" gets the size of "big" as
        // well as its own colour.
        Write("Widgets/styles", R"(<styles>
            <style name="big" size="400 100"/>
            <style name="loud" base="big" tone="#ff0000"/>
        </styles>)");
        // The name in braces is replaced by the parameter of that name, or by its default where
        // the user of the widget gives none.
        Write("Widgets/button",
              R"(<TestButton size="120 62" text="{label}"><param name="label" default="?"/></TestButton>)");
        // A widget may use another and hand its parameter on, here the title with a mark behind
        // it. Children given to the panel go into the rectangle marked as slot, not directly under
        // the panel.
        Write("Widgets/panel", R"(<rect class="TestPanel" size="560 300">
            <param name="title" default=""/>
            <button field="_close" label="{title}!" clicked="OnClickClose"/>
            <rect name="paper" slot="true" anchor="fill" size="-40 -40"/>
        </rect>)");
    }
    void TearDown() override {
        World::Reset();
        Template::Reload();
    }
};

}  // namespace

TEST_F(Templates, UnfoldWidgetsStylesParametersAndTieMembers) {
    // The class given here takes the place of the one in the widget, so the panel's own field and
    // handler must work in the derived dialog, too.
    Write("Dialog/Test", R"xml(<panel class="TestDialog" title="Hello" speed="7" size="700 400">
        <button field="_accept" style="loud" label="Yes" clicked="OnClickTab(3)"/>
        <rect field="_body"><button field="_tabs" label="A"/><button field="_tabs" label="B {0}"/></rect>
        <add class="Collider" size="2 3"/>
    </panel>)xml");
    Object& made = Template::Find("Dialog/Test")->Make();
    auto& dialog = made.Get<TestDialog>();
    EXPECT_TRUE(Template::Faults().empty());
    EXPECT_EQ(made.name, "Test");
    EXPECT_EQ(dialog.woken, 7);  // all fields were there before it woke
    // The size given where the widget is used wins over the 560 by 300 written in the widget.
    EXPECT_EQ(made.FindRect()->Size(), (Vec2{700, 400}));
    EXPECT_EQ(made.Get<Collider>().size, (Vec2{2, 3}));
    EXPECT_EQ(dialog._accept->text, "Yes");
    EXPECT_EQ(dialog._accept->tone, (Colour{1, 0, 0, 1}));
    // The style likewise wins over the 120 by 62 of the button, with a size that it has only
    // through its base.
    EXPECT_EQ(dialog._accept->GetObject().FindRect()->Size(), (Vec2{400, 100}));
    EXPECT_EQ(dialog._accept->GetObject().Parent()->name, "paper");
    // Braces that name no parameter stay as they are, so a text can keep places to be filled
    // later.
    EXPECT_EQ(dialog._tabs[1]->text, "B {0}");
    EXPECT_EQ(dialog._close->text, "Hello!");
    // The number in the handler's brackets is passed on when the event is raised.
    dialog._accept->clicked.Raise();
    EXPECT_EQ(dialog.tab, 3);
    // Asking for the base class finds the dialog, whose inherited field and handler were tied by
    // the widget and not by the dialog's template.
    made.Get<TestPanel>()._close->clicked.Raise();
    EXPECT_EQ(made.Get<TestPanel>().closed, 1);
}

TEST_F(Templates, OneAngleTurnsTheObjectAndTwoSpinItsEffect) {
    Write("Effect", R"(<object><SpriteEffect turn="30"/><SpriteEffect turn="10 90"/></object>)");
    Object& made = Template::Find("Effect")->Make();
    // The same attribute goes two ways. A single number turns the object by 30 degrees; a pair
    // stays in the effect's own field and leaves the object straight.
    const Object &still = *made.Children()[0], &spins = *made.Children()[1];
    EXPECT_FLOAT_EQ(still.Rotation(), 30);
    EXPECT_FLOAT_EQ(spins.Rotation(), 0);
    EXPECT_EQ(spins.Get<SpriteEffect>().turn, (Vec2{10, 90}));
    EXPECT_TRUE(Template::Faults().empty());
}

TEST_F(Templates, NameFileAndLineOfEveryFault) {
    Write("Bad", R"(<panel class="TestDialog">
        <buton/>
        <button style="quiet"/>
        <button clicked="OnNothing"/>
        <button field="_other"/>
        <rect field="_accept"/>
        <button tone="red" colour="#ffffff"/>
        <rect size="12"/>
    </panel>)");
    // Faults are added to one list, so only those behind this index belong to the template made
    // here.
    const size_t before = Template::Faults().size();
    // Some of these faults can only show when the objects are made and tied, and making must get
    // through them without stopping at the first.
    Template::Find("Bad")->Make();
    std::string faults;
    for (size_t i = before; i < Template::Faults().size(); ++i) faults += Template::Faults()[i] + '\n';
    for (int line = 2; line <= 8; ++line)
        EXPECT_NE(faults.find("Bad.xml:" + std::to_string(line) + ": "), std::string::npos) << line << '\n' << faults;
    EXPECT_EQ(Template::Find("Missing"), nullptr);
}

// An update of the game replaces them all while it runs; the next start has the new ones.
TEST_F(Templates, StayAsTheyWereWhenTheFirstWasWanted) {
    Write("Dialog/First", R"(<panel class="TestDialog"/>)");
    Write("Dialog/Later", R"(<panel class="TestDialog" speed="7"/>)");
    // The first lookup fixes the other templates as well. The speed of 8 written after it stays
    // unseen until Reload, though the later template itself was never asked for before.
    Template::Find("Dialog/First");
    Write("Dialog/Later", R"(<panel class="TestDialog" speed="8"/>)");
    EXPECT_EQ(Template::Find("Dialog/Later")->Make().Get<TestDialog>().speed, 7);
    Template::Reload();
    EXPECT_EQ(Template::Find("Dialog/Later")->Make().Get<TestDialog>().speed, 8);
}

TEST_F(Templates, PoolsGiveBackWhatTheyGotInTheTemplatesPlace) {
    Write("Fx/Spark", R"(<object scale="2" turn="10"><object name="glow"/></object>)");
    Pool& pool = World::Create("pool").Add<Pool>();
    pool.folders = {"Fx"};
    Object* spark = pool.Spawn("Spark");
    ASSERT_TRUE(spark);
    EXPECT_TRUE(spark->IsActive());
    const Ref<Object> ref = spark;
    const Part<Object> part = spark;
    // Turned and moved on purpose: the next spawn must undo both and give back the state of the
    // template.
    spark->SetTurned(true);
    spark->SetLocalPosition({9, 9});
    // The timed return is overtaken by the one below. Its timer must count for this life only, or
    // it would take the object away from its next user.
    Pool::Despawn(*spark, 0.5f);
    Pool::Despawn(*spark);
    Pool::Despawn(*spark);  // harmless
    // A return to the pool ends the life, and with it the references, but the object itself
    // remains, so a part still holds.
    EXPECT_FALSE(ref);
    EXPECT_TRUE(part);
    Object& parent = World::Create("parent");
    World::Create("first", &parent);
    // The pool hands out the same object again and puts it behind the children that are already
    // there, hence index 1.
    EXPECT_EQ(pool.Spawn("Spark", &parent), spark);
    EXPECT_FALSE(spark->IsTurned());
    EXPECT_EQ(spark->LocalPosition(), Vec3());
    EXPECT_EQ(spark->SiblingIndex(), 1);
    World::Frame(1);  // the old life's timer does not end the new one
    EXPECT_TRUE(spark->IsActive());
    Pool::Despawn(*spark, 0.5f);
    // Hiding the parent doesn't stop the timer: after the half second the object counts as
    // returned.
    parent.SetActive(false);
    World::Frame(1);
    EXPECT_EQ(pool.CountLive(), 0);
    // Clears what was noted before, so the one mistake counted below is the unknown name.
    Mistakes::Take();
    EXPECT_EQ(pool.Spawn("Nothing"), nullptr);
    EXPECT_EQ(Mistakes::Take().size(), 1u);
    EXPECT_EQ(Pool::Find("nobody"), nullptr);
}

TEST_F(Templates, ScenesChangeAtTheEndOfAFrame) {
    Write("Scenes/scA", "<scene><object name='a'/></scene>");
    Write("Scenes/scB", "<scene><object name='b'/></scene>");
    Scenes::SetOrder({"scA", "scB"});
    std::string told;
    // Notes the scene's name and which of the two objects is in the world at that moment, so it
    // also shows that the new scene's objects are there when listeners are told.
    Scenes::loaded.AddStatic(&told, [&](const std::string& name) { told += name + (World::Find("a") ? " a" : " b"); });
    Scenes::Load("scA");
    World::Frame(0.1f);
    EXPECT_EQ(told, "scA a");
    World::Create("kept").KeepAcrossScenes();
    Scenes::Load("scA");
    const Scenes::Loading loading = Scenes::LoadAsync("scB");
    // Asking changes nothing yet; the old scene stays until a frame ends.
    EXPECT_EQ(Scenes::Name(), "scA");
    float last = 0;
    // Limited to ten frames, so a load that never finishes fails the test and doesn't hang it.
    // Progress may stand still between frames but not fall.
    for (int i = 0; i < 10 && !loading.IsDone(); ++i) {
        World::Frame(0.1f);
        EXPECT_GE(loading.Progress(), last);
        last = loading.Progress();
    }
    // The reload of the same scene isn't lost to the request right after it: both are carried out,
    // in the order they were asked for.
    EXPECT_EQ(told, "scA ascA ascB b");
    EXPECT_EQ(Scenes::Index(), 1);
    EXPECT_TRUE(World::Find("kept"));
    EXPECT_FALSE(World::Find("a"));
}

TEST_F(Templates, CastsAndContactsMeetWhatIsThere) {
    const auto make = [](const char* name, float x, int layer) -> Object& {
        Object& object = World::Create(name);
        object.SetLocalPosition({x, 0});
        object.layer = layer;
        object.Add<Collider>();
        return object;
    };
    make("far", 8, Layers::Enemy);
    make("near", 3, Layers::Enemy);
    make("friend", 1.5f, Layers::Player);
    make("hidden", 2, Layers::Enemy).SetActive(false);
    const int enemies = Layers::Mask(Layers::Enemy);
    // The friend at 1.5 is on another layer and the hidden one at 2 is inactive, so the nearest
    // that counts is at 3.
    EXPECT_EQ(Physics::Cast({0, 0}, {10, 0}, enemies).object->name, "near");
    EXPECT_EQ(Physics::Cast({0, 0}, {2, 0}, enemies).object, nullptr);
    // Starting inside a collider gives distance 0, whatever lies further along.
    EXPECT_EQ(Physics::Cast({3, 0}, {-9, 0}, enemies).distance, 0);
    // Hits are sorted from the start of the cast, so the far one comes first when casting
    // backwards.
    EXPECT_EQ(Physics::CastAll({10, 0}, {0, 0}, enemies).front().object->name, "far");
    Hit one[1];
    // Two enemies lie on this way, but the count is held to the room in the array.
    EXPECT_EQ(Physics::Cast({0, 0}, {10, 0}, enemies, one), 1u);

    class Shot : public Component {
        const ComponentType& GetType() const override {
            static const ComponentType type{"Shot"};
            return type;
        }

    public:
        std::string met;
        void OnContact(Object& other) override { met += other.name + ' '; }
    };
    Object& shot = World::Create("shot");
    Collider& trigger = shot.Add<Collider>();
    trigger.SetEnabled(false);
    trigger.trigger = true;
    trigger.SetEnabled(true);
    Shot& told = shot.Add<Shot>();
    for (const float x : {0.f, 5.f, 5.2f, 20.f}) {  // flies through "friend" and "near" within one frame
        shot.SetLocalPosition({x, 0});
        World::Frame(0.1f);
    }
    // The step from 0 to 5 meets those at 1.5 and 3 in the order of the way, the short one to 5.2
    // nobody new, and the step to 20 the one at 8. The hidden one is passed unnoticed.
    EXPECT_EQ(told.met, "friend near far ");

    // Who was inside when it went back to its pool is met anew in its next life.
    Object& pooled = make("pooled", 20, Layers::Enemy);
    World::Frame(0.1f);
    // Off and on again without a frame between them, while the shot doesn't move. The second
    // contact therefore comes from the new life alone.
    pooled.SetActive(false);
    pooled.SetActive(true);
    World::Frame(0.1f);
    EXPECT_EQ(told.met, "friend near far pooled pooled ");
}
