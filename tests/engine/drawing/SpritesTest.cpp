/*
 * Looks up pictures by name and follows the pages that hold them through loading, use and release.
 * Asking a page HasNews marks it as in use and gets it loaded; Settle comes next, before the
 * result is read, and ReleaseUnseen then lets go of pages that have gone unasked for long enough.
 */
#include <gtest/gtest.h>

#include "engine/drawing/DrawList.h"
#include "engine/drawing/Sprites.h"
#include "engine/platform/DataFolder.h"

static Sprites& Loaded() {
    // Loaded once and shared, so what one test does to the pages is still there for the next.
    static Sprites sprites;
    static const bool loaded = sprites.Load(DataFolder() + "/pictures");
    EXPECT_TRUE(loaded);
    return sprites;
}

TEST(Sprites, FindsPicturesByNameAndAtlas) {
    const Sprites& sprites = Loaded();
    const Sprite* panel = sprites.Find("panel_night");
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->size, Vec2(64, 64));
    EXPECT_EQ(panel->border.left, 20);
    EXPECT_EQ(sprites.Find("Interface", "panel_night"), panel);

    testing::internal::CaptureStderr();
    EXPECT_FALSE(sprites.Find("Money", "panel_night"));
    EXPECT_FALSE(sprites.Find("panel_nigth"));
    // The same missing name is reported only once, hence two lines for three searches.
    EXPECT_FALSE(sprites.Find("panel_nigth"));
    EXPECT_EQ(testing::internal::GetCapturedStderr(),
              "sprites: no picture named Money: panel_night\nsprites: no picture named panel_nigth\n");
}

TEST(Sprites, PagesAreUnpackedWhenDrawn) {
    Sprites& sprites = Loaded();
    const Region white = sprites.Find("spark")->region, scene = sprites.Find("StageTransition")->region;
    white.page->HasNews();  // as the window asks
    sprites.Settle();
    ASSERT_TRUE(white.page->HasNews());
    const auto patch = white.page->TakeNews().at(0);
    // The region's edges are fractions of the page. The row is cut to a whole number before it is
    // multiplied by the width, as half a row would otherwise shift the column.
    const size_t middle = size_t((white.top + white.bottom) / 2 * white.page->Extent().y) * patch.width +
                          size_t((white.left + white.right) / 2 * float(patch.width));
    EXPECT_EQ(patch.pixels[middle * 4], 255);

    scene.page->HasNews();
    sprites.Settle();
    EXPECT_TRUE(scene.page->HasNews());
}

TEST(Sprites, KeepOnlyThePagesInUseButTheSceneryUntilAnotherComes) {
    Sprites sprites;
    ASSERT_TRUE(sprites.Load(DataFolder() + "/pictures"));
    const auto page = [&](const char* name) { return sprites.Find(name)->region.page; };
    const Page *shown = page("spark"), *left = page("RouletteWheel");
    const Page *scenery = page("lantern_marsh_near"), *next = page("BossStage_sky");
    // Each round stands for a second. RouletteWheel lasts 30 rounds unseen but not 330, while the
    // scenery outlasts them all and goes within five rounds of another being shown.
    const auto show = [&](std::vector<const Page*> pages, int seconds) {
        for (int second = 0; second < seconds; ++second) {
            for (const Page* each : pages) each->HasNews();
            sprites.Settle();
            sprites.ReleaseUnseen();
        }
    };
    show({shown, left, scenery}, 1);
    show({shown}, 30);
    EXPECT_TRUE(left->IsLoaded());
    show({shown}, 300);
    EXPECT_TRUE(shown->IsLoaded());
    EXPECT_FALSE(left->IsLoaded());
    EXPECT_TRUE(scenery->IsLoaded());
    show({next}, 5);
    EXPECT_FALSE(scenery->IsLoaded());
}

TEST(Sprites, WhatAPageCoversIsThereWhenItCloses) {
    Sprites sprites;
    ASSERT_TRUE(sprites.Load(DataFolder() + "/pictures"));
    const Region fight = sprites.Find("lantern_marsh_near")->region, page = sprites.Find("camp_near")->region;
    DrawList list;
    for (int second = 0; second < 5; ++second) {
        list.Clear({});
        list.BeginRun(Space::World);
        list.Add(fight, Box{{}, {1, 1}});
        list.BeginRun(Space::Interface);
        list.HideWhatLiesBehind();
        list.Add(page, Box{{}, {1, 1}});
        // The fight is covered, but EachPage still has to visit its page: in the test above, five
        // rounds with other scenery were enough to release it.
        list.EachPage([](const Page& each) { each.HasNews(); });
        sprites.Settle();
        sprites.ReleaseUnseen();
    }
    EXPECT_TRUE(fight.page->IsLoaded());
}

TEST(Pages, GiveTheirMemoryBackWhenNobodyLooksAndLoadAgain) {
    struct Sheet : Page::Texture {
        void Leave(uint8_t) override {}
    };
    int loads = 0;
    Page page(2, 2, Page::Edge::Repeats, [&](Page& self) {
        ++loads;
        self.Write(0, 0, 2, 2, std::vector<uint8_t>(16));
    });
    ASSERT_TRUE(page.HasNews());
    // Takes the first load's news away, so that the later HasNews can be true only through a
    // second load.
    page.TakeNews();
    page.texture = std::make_shared<Sheet>();
    page.Release();
    EXPECT_FALSE(page.texture);
    EXPECT_TRUE(page.HasNews());
    EXPECT_EQ(loads, 2);
}
