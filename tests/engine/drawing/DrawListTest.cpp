#include <gtest/gtest.h>

#include "engine/drawing/DrawList.h"
#include "engine/drawing/Renderer.h"
#include "engine/platform/Platform.h"

namespace {

struct NoTexture : Page::Texture {
    void Leave(uint8_t) override {}
};

// Quads are told apart by their place.
std::string Order(DrawList& list) {
    std::vector<DrawList::Quad> quads(list.QuadCount());
    std::string order;
    for (const DrawList::Batch& batch : list.Sort(quads.data())) {
        for (uint32_t i = 0; i < batch.count; ++i) order += std::to_string(int(quads[batch.first + i].corner[0].at.x));
        order += batch.clip >= 0 ? "c " : " ";
    }
    return order;
}

}  // namespace

TEST(DrawList, SortsByOrderThenByAddingAndDrawsInFewCalls) {
    Page one(8, 8), two(8, 8), away(8, 8);
    one.texture = std::make_shared<NoTexture>();
    two.texture = std::make_shared<NoTexture>();
    DrawList list;
    const auto add = [&](const Page* page, float x) { list.Add(Region{page}, Box{{x, 0}, {x + 1, 1}}); };

    list.Clear({});
    list.BeginRun(Space::Interface);
    add(&one, 8);
    list.BeginRun(Space::World, 5);
    add(&one, 3);  // a plain quad needs no call of its own
    add(nullptr, 4);
    add(&one, 5);
    list.BeginRun(Space::World, 5);
    add(nullptr, 6);
    add(&one, 7);
    list.BeginRun(Space::World, -700);
    add(&two, 1);  // one picture has not arrived
    add(&away, 0);
    add(&two, 2);
    list.BeginRun(Space::Interface);
    list.PushClip({{0, 0}, {4, 4}});
    add(&one, 9);
    list.PopClip();
    EXPECT_EQ(Order(list), "12 34567 8 9c ");
}

TEST(DrawList, ClipsNarrowEachOther) {
    DrawList list;
    list.Clear({});
    list.BeginRun(Space::Interface);
    list.PushClip({{0, 0}, {100, 100}});
    list.PushClip({{50, -20}, {300, 60}});
    EXPECT_EQ(list.Clips().back(), (Box{{50, 0}, {100, 60}}));
    list.PopClip();
    list.PopClip();
}

// Draws with real OpenGL and looks at the pixels.
TEST(Renderer, ColoursQuadsAsTheirPaintSays) {
    const auto platform = OpenWindow({.offScreen = true});
    ASSERT_TRUE(platform) << "OpenGL 3.3 is missing; Debian's libgl1-mesa-dri has it";
    Page page(8, 8);
    page.Write(0, 0, 8, 8, [] {
        std::vector<uint8_t> pixels;
        for (int i = 0; i < 64; ++i) pixels.insert(pixels.end(), {200, 100, 0, 255});
        return pixels;
    }());
    const Rgba back = Colour{0, 0, 1};
    const struct {
        const char* name;
        Region region;
        Paint paint;
        int r, g, b;
    } cases[] = {
        {"as it is", page.Whole(), {}, 200, 100, 0},
        {"tinted", page.Whole(), {.tint = Colour{0.5f, 1, 1}}, 100, 100, 0},
        {"half there", page.Whole(), {.tint = Colour{1, 1, 1, 0.5f}}, 100, 50, 127},
        {"flashing", page.Whole(), {.fill = Colour{1, 1, 1, 0.8f}}, 244, 224, 204},
        {"grey", page.Whole(), {.grey = 255}, 119, 119, 119},
        {"glowing", page.Whole(), {.glows = true}, 200, 100, 255},
        {"plain", {}, {.tint = Colour{0, 1, 0}}, 0, 255, 0},
    };
    for (const Space space : {Space::World, Space::Interface}) {
        DrawList list;
        const Camera camera;
        list.Clear(camera);
        list.BeginRun(Space::World, -1);
        list.Add({}, camera.View(), {.tint = back});
        list.BeginRun(space);
        float x = 10;
        for (const auto& c : cases) {
            Box box{{x, 10}, {x + 20, 30}};
            if (space == Space::World) box = {camera.ToWorld(box.min), camera.ToWorld(box.max)};
            list.Add(c.region, box, c.paint);
            x += 30;
        }
        Renderer renderer;
        const std::vector<uint8_t> pixels = renderer.Picture(list, {1280, 720, 0, 0, 1280, 720});
        x = 20;
        for (const auto& c : cases) {
            const uint8_t* p = &pixels[((720 - 20) * 1280 + size_t(x)) * 4];
            EXPECT_NEAR(p[0], c.r, 2) << c.name;
            EXPECT_NEAR(p[1], c.g, 2) << c.name;
            EXPECT_NEAR(p[2], c.b, 2) << c.name;
            x += 30;
        }
    }
}

TEST(DrawList, WhatLiesBehindAFullPageIsLeftOut) {
    DrawList list;
    list.Clear({});
    const auto add = [&](Space space, int order) {
        list.BeginRun(space, order);
        list.Add(Region{}, Box{{}, {1, 1}});
    };
    add(Space::Interface, 40);  // before the page, but in front of it
    add(Space::Interface, 20);
    list.HideWhatLiesBehind();
    list.Add(Region{}, Box{{}, {1, 1}});
    add(Space::World, 100);
    std::vector<DrawList::Quad> quads(list.QuadCount());
    EXPECT_EQ(list.Sort(quads.data()).at(0).count, 2u);
}
