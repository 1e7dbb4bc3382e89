/*
 * Tests what a battle puts on the screen, from damage numbers, camera and backgrounds to health
 * cards, tints and sword effects. The tests share a fixture that starts a Game on an empty scene,
 * loads the data tables and then moves time forward by hand. Where pictures matter, the scene is
 * drawn before and after a step and the two quad counts are compared, so a test need not know what
 * else is drawn. The others take a component from a pool, a template or a bare object, call it as
 * the battle would and read its fields.
 */
#include <gtest/gtest.h>

#include <set>

#include "battle/combat/DamageData.h"
#include "battle/scenery/BotHunterProfile.h"
#include "battle/scenery/CameraController.h"
#include "battle/scenery/background/StageBackgroundController.h"
#include "battle/scenery/effects/DamageText.h"
#include "battle/scenery/effects/FxArcSword.h"
#include "battle/scenery/effects/SkeletonFillUse.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Pool.h"
#include "engine/templates/Template.h"
#include "engine/text/Localisation.h"
#include "engine/view/MainCamera.h"
#include "engine/view/SceneView.h"
#include "foundation/app/GameController.h"
#include "foundation/app/LaterLoadPool.h"
#include "gamedata/DataTable.h"
#include "program/Game.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "ui/widgets/UITovik.h"

namespace {

struct Scenery : testing::Test {
    // The members game and list are built before this body runs, although they are declared
    // further down. The last tenth of a second lets the newly spawned objects run a few frames
    // before a test counts anything.
    Scenery() {
        game.Frame();  // opens the scene
        LaterLoadPool::Spawn();
        DataTable::Instance().LoadData();
        game.Advance(0.1);
    }
    // Draws the whole scene into the shared list. The tests compare the results as absolute
    // counts, which works only as long as Draw starts the list over at each call.
    size_t Quads() {
        SceneView::Draw(list);
        return list.QuadCount();
    }
    Game game{{.seed = 1, .firstScene = "scEmpty"}};
    DrawList list;
};

// Remembers the damagedSort of its last hit. The sorts expected below start at 0, so -1 means that
// it was not hit.
struct Target : Component, ICanTakeDamage {
    COMPONENT(Target, Component)
public:
    void TakeDamage(const DamageData& hit) override { sort = hit.damagedSort; }
    int sort = -1;
};

}  // namespace

TEST_F(Scenery, NumbersHaveALetterForEachSignAndABadgeForCriticalHits) {
    // A critical state adds one quad to those of the characters, so "33" gives 2 + 1 = 3. The
    // thirteen digits are expected to give only nine, which means that a long text is cut short
    // and not drawn in full.
    const struct {
        const char* text;
        int state;
        size_t pictures;
    } cases[] = {{"12.5K", 0, 5},
                 {"7", DamageState::Critical, 2},
                 {"33", DamageState::SuperCritical, 3},
                 {"~", DamageState::Evade, 1},
                 {"1234567890123", 0, 9}};
    for (const auto& c : cases) {
        const size_t before = Quads();
        DamageText::ShowText(c.text, {0, 0}, c.state);
        game.Advance(0.1);
        EXPECT_EQ(Quads() - before, c.pictures) << c.text;
        // Together with the wait above this makes 0.8 seconds, just past the life of a number, so
        // the next case starts from the same count again.
        game.Advance(0.7);
        EXPECT_EQ(Quads(), before) << "gone after three quarters of a second";
    }
    GameController::Instance().safeMode = true;
    DamageText::ShowText("1", {0, 0}, 0);
    // The numbers of the loop have ended by now, so a live count of zero shows that this call
    // spawned nothing.
    EXPECT_EQ(Pool::Find("GameEffect")->CountLive(), 0) << "nobody looks while the power-saving screen is on";
}

TEST_F(Scenery, EachLanguageHasItsOwnBadgeForCriticalHits) {
    std::set<std::string> badges;
    for (const char* language :
         {"Korean", "Japanese", "French", "German", "Spanish", "Simplified", "Traditional", "English"}) {
        ASSERT_TRUE(Localisation::SetLanguage(language));
        // The second part of what insert returns is false if the same path was there already, so
        // two languages that share a badge fail under the name of the later one.
        EXPECT_TRUE(badges.insert(Localisation::Translate("Atlas/str_CriticalBadge")).second) << language;
        const size_t before = Quads();
        Object& number = Template::Find("Prefabs/Fx/DamageText")->Make(nullptr);
        number.Get<DamageText>().UpdateData("7", 0, DamageState::Critical);
        game.Advance(0.1);
        // One quad is the digit and the other the badge of the current language.
        EXPECT_EQ(Quads() - before, 2) << language;
        game.Advance(0.7);
    }
}

TEST_F(Scenery, TheCameraFollowsAndTellsHowFar) {
    Object& object = World::Create("camera");
    object.Add<MainCamera>();
    auto& camera = object.Add<CameraController>();
    Object& runner = World::Create("runner");
    camera.FollowTarget = runner;
    float told = 0, at = 0;
    // Sums the changes and keeps the last position, so a test can check both what was told and
    // where it ended.
    camera.onCameraMoveEvent = [&](float xChange, float xPosition) {
        told += xChange;
        at = xPosition;
    };
    camera.InIt(true);
    // Half of the view's width is 3.8 * 16 / 9, about 6.76, so with the stage's edge at -31 the
    // middle of the view starts at about -24.24.
    EXPECT_NEAR(object.Position().x, -31 + 3.8f * 16 / 9, 1e-3) << "the view begins at the stage's left edge";
    game.Frame();
    // The runner still stands at 0, so the first frame moves the camera there from about -24.24
    // and has to tell that whole way.
    EXPECT_NEAR(told, 31 - 3.8f * 16 / 9, 0.01);

    runner.SetPosition({10, 2});
    game.Frame();
    EXPECT_EQ(at, 10);
    // The runner is at a height of 2, but the camera follows only sideways.
    EXPECT_EQ(object.Position().y, 0);
    camera.smooth = true;
    runner.SetPosition({20, 0});
    game.Advance(0.1);
    // From 10 towards 20 the smoothed camera may cover between 2 and 4 of the 10 units in a tenth
    // of a second.
    EXPECT_GT(at, 12);
    EXPECT_LT(at, 14);

    // Without smoothing the camera is on the runner at 20 after the next frame, so the position
    // after the shake can be compared exactly.
    camera.smooth = false;
    float furthest = 0;
    // Returns nothing but leaves in furthest the greatest height seen over twelve frames. The
    // runner stands at height 0, so what is measured comes from the shake alone. The extra tenth
    // of a second lets the shake run out before the position is compared.
    const auto shake = [&] {
        furthest = 0;
        camera.OnShakeOnce();
        for (int i = 0; i < 12; ++i, game.Frame()) furthest = std::max(furthest, std::abs(object.Position().y));
        game.Advance(0.1);
    };
    shake();
    EXPECT_GT(furthest, 0.1f);
    EXPECT_EQ(object.Position(), Vec3(20, 0));
    GameController::Instance().systemOption.showsDisplayShake = false;
    camera.SetCameraShaking();
    shake();
    EXPECT_EQ(furthest, 0) << "the device's choice";
    EXPECT_EQ(at, 20) << "a shake is no move";

    // With no target left, nothing draws the camera away from the origin in the frame after the
    // reset.
    camera.FollowTarget = nullptr;
    camera.DoResetPosition();
    game.Frame();
    EXPECT_EQ(object.Position(), Vec3());
}

TEST_F(Scenery, OnlyTheLatestRegionStaysAndEveryRegionExists) {
    auto& background = Template::Find("Prefabs/BackGround/StageBGController")->Make().Get<StageBackgroundController>();
    // Lists the names of the backgrounds below the controller, each followed by a space, so that
    // counting spaces counts backgrounds. Objects marked as destroyed are passed over, since one
    // on its way out no longer counts.
    const auto regions = [&] {
        std::vector<BackGroundController*> all;
        background.GetObject().CollectInChildren(all);
        std::string names;
        for (const auto* b : all)
            if (!b->GetObject().IsDestroyed()) names += b->GetObject().name + " ";
        return names;
    };
    const std::string sky = regions();
    // The second load follows before a frame has run, so the first may still be under way and must
    // leave nothing behind. Region 5 appears as BG_Stage_06 because the names count from one.
    background.LoadResource(3);
    background.LoadResource(5);
    background.OnEnterBossStage();
    game.Advance(0.1);
    EXPECT_EQ(regions(), sky + "BG_Stage_06 ");
    for (int region = 0; region < ZO_Constants::MAX_REGION_IN_LAND; ++region) {
        background.SetBG(region);
        game.Advance(1.3);
        // One space belongs to the sky and one to the region. None at all for a region would leave
        // one, and an old region that lingers past 1.3 seconds would make three.
        EXPECT_EQ(std::ranges::count(regions(), ' '), 2) << "region " << region;
    }
}

TEST_F(Scenery, WithoutAnotherSkyTheDistanceStaysAtABoss) {
    auto& region = Template::Find("Prefabs/BackGround/region")->Make().Get<BackGroundController>();
    region.Init();
    const size_t quads = Quads();
    // No frame runs before the next count, so only what this call itself shows or hides could
    // change it.
    region.OnEnterBossStage();
    EXPECT_EQ(Quads(), quads);
}

TEST_F(Scenery, CardsShowHealthShieldAndSkills) {
    Object& row = World::Create("row");
    row.Add<Rect>().SetSizeDelta({126, 66});
    auto& card = Pool::Find("GameUI")->Spawn("BotHunterProfile", &row)->Get<BotHunterProfile>();
    const auto shown = [](const ProgressBar* bar) { return bar->part; };
    // A copy of the table's row, so the changes below do not reach the table that other code
    // reads.
    data_MonsterInfo hunter = *data_MonsterInfo::Find(ZO_Constants::HUNTER_ID);
    hunter.skillChargeCount = 5;
    hunter.skillCoolTime = 10;
    card.UpdateData(hunter);
    EXPECT_EQ(shown(card._rtProgress), 1);
    // 2 of 5 charges fill 0.4 of the bar.
    card.UpdateSkillCharge(2);
    EXPECT_FLOAT_EQ(shown(card._rtProgressSkill2), 0.4f);
    card.UpdateSkillTime(-1);
    card.Revive(1);  // as at every new stage
    // The skill bar moves by itself from here on. After 5 of the 10 seconds it has to stand at one
    // half, which also shows that the Revive did not stop it.
    game.Advance(5);
    EXPECT_NEAR(shown(card._rtProgressSkill), 0.5f, 0.02f);
    card.SetAsDie();
    game.Advance(1);
    EXPECT_EQ(shown(card._rtProgressSkill), 0);
    EXPECT_TRUE(card._botIcon->grey);
    // The argument does not set the health, and the charges gathered before the death are kept:
    // the bar still shows 2 / 5.
    card.Revive(0.5f);
    EXPECT_EQ(shown(card._rtProgress), 1) << "the hunter returns in full health";
    EXPECT_FLOAT_EQ(shown(card._rtProgressSkill2), 0.4f);
    // Even without the second spent dead, 5 + 6 seconds are more than the cool time of 10.
    game.Advance(6);
    EXPECT_EQ(shown(card._rtProgressSkill), 0) << "a skill that is ready needs no bar";

    hunter.skillChargeCount = 0;
    hunter.skillCoolTime = 0;
    card.UpdateData(hunter);
    card.UpdateSkillCharge(3);
    card.UpdateSkillTime(1);
    card.UpdateHealth(0.f / 0.f);
    // A single NaN in one of the bars would make the whole sum NaN, which equals nothing, so one
    // comparison covers all three.
    EXPECT_EQ(shown(card._rtProgressSkill2) + shown(card._rtProgressSkill) + shown(card._rtProgress), 0)
        << "nothing is divided by zero";

    auto& monster = Pool::Find("GameUI")->Spawn("BotProfile", &row)->Get<BotProfile>();
    // Up to 1 the value fills the health bar, and what lies above goes to the shield: 1.3 gives 1
    // and 0.3.
    monster.UpdateHealth(1.3f);
    EXPECT_EQ(shown(monster._rtProgress), 1);
    EXPECT_NEAR(shown(monster._rtProgressShield), 0.3f, 1e-4);
}

TEST_F(Scenery, TheLatestTintHolds) {
    Object& body = World::Create("body");
    auto& view = body.Add<PuppetView>();
    auto& tint = body.Add<SkeletonFillUse>();
    tint.OnHit();
    game.Advance(0.05);
    EXPECT_FLOAT_EQ(view.fill.a, 0.8f);
    // The burn begins while the flash still shows, so the flash ends within it and must not clear
    // the colour that the burn has set.
    tint.OnHitBurn(1);
    game.Advance(0.5);
    EXPECT_FLOAT_EQ(view.fill.a, 0.6f) << "the end of the flash is not the fire's";
    // 0.5 + 0.6 seconds are past the one second that the burn was given.
    game.Advance(0.6);
    EXPECT_EQ(view.fill.a, 0);
    tint.OnHitFreze(5);
    // The freeze would last five seconds, so only the reset can have taken the colour away at
    // once.
    tint.DoReset();
    EXPECT_EQ(view.fill.a, 0) << "the dead have none";
}

TEST_F(Scenery, ABladeOfLightCountsWhomItMeets) {
    std::vector<Target*> targets;
    // The targets stand at 2, 4, 6 and 8 along the blade's way, the second of them on the player's
    // layer. The three enemies are to be numbered 0, 1 and 2, so the friend between them must not
    // use up a number.
    for (int i = 0; i < 4; ++i) {
        Object& object = World::Create("target");
        object.layer = i == 1 ? Layers::Player : Layers::Enemy;
        object.SetPosition({2 + 2 * float(i), 0});
        object.Add<Collider>();
        targets.push_back(&object.Add<Target>());
    }
    Object* sword = Pool::Find("GameEffect")->Spawn("Fx_ArcSword");
    sword->Get<FxArcSword>().Initialize(Layers::Mask(Layers::Enemy), {1, 0}, {}, "Fx_SwordMultiStrike");
    game.Advance(1);
    EXPECT_EQ(targets[0]->sort, 0);
    EXPECT_EQ(targets[1]->sort, -1) << "a friend";
    EXPECT_EQ(targets[2]->sort, 1);
    EXPECT_EQ(targets[3]->sort, 2);
}

TEST_F(Scenery, SkillsAtTheWorldBossHaveTheirEffects) {
    // Walks through the whole table, so a new row whose effect has no template fails here under
    // the effect's name.
    for (const data_WorldBossSkillInfo& row : Tables().worldBossSkillInfoList)
        EXPECT_TRUE(Template::Find("Prefabs/Fx/WorldBoss/" + row.skillFx)) << row.skillFx;
}

TEST_F(Scenery, TheHunterOfAScreenStandsAgainAfterEveryMove) {
    Object& object = World::Create("hunter");
    // Switched off until the figure is set, so that UITovik already has it when the object becomes
    // active.
    object.SetActive(false);
    auto& hunter = object.Add<UITovik>();
    hunter.figure = "hunter";
    object.SetActive(true);
    hunter.OnPlayRunAnimation();
    hunter.OnPlayAttackAnimation(true);
    EXPECT_EQ(hunter.puppet.Playing(), "run") << "no attack out of a run";
    game.Advance(2);
    EXPECT_EQ(hunter.puppet.Playing(), "idle");
    hunter.OnPlayerSelectCostume(5002);
    EXPECT_EQ(hunter.puppet.GetFigure()->name, "hunter_fox");
    // This number changes nothing: the figure chosen by the one before stays, with no fall back to
    // a plain one.
    hunter.OnPlayerSelectCostume(3999);
    EXPECT_EQ(hunter.puppet.GetFigure()->name, "hunter_fox");
}
