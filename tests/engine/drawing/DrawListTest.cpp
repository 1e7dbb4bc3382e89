/*
 * Fills a DrawList and looks at the batches that Sort makes of it. In the sorting test quads carry
 * a number as their left edge, which Order turns back into text, so one string shows the sequence,
 * the splits between batches and the clipping.
 */
#include <gtest/gtest.h>

#include "engine/drawing/DrawList.h"

namespace {

// A page counts as arrived once it has a texture, even one that does nothing; the quad of a page
// without one, such as away, is not drawn.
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
    // World comes before Interface, and -700 before 5. Runs of equal order keep the order of
    // adding and share a batch, while the clip parts 9 from 8.
    EXPECT_EQ(Order(list), "12 34567 8 9c ");
}

TEST(DrawList, ClipsNarrowEachOther) {
    DrawList list;
    list.Clear({});
    list.BeginRun(Space::Interface);
    list.PushClip({{0, 0}, {100, 100}});
    list.PushClip({{50, -20}, {300, 60}});
    // The larger left edge, 50, and the smaller top, 60: what both clips have in common.
    EXPECT_EQ(list.Clips().back(), (Box{{50, 0}, {100, 60}}));
    list.PopClip();
    list.PopClip();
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
    // Left are the quad at 40 and the page's own; the one at 20 and the World quad lie behind,
    // though the latter was added after the page.
    EXPECT_EQ(list.Sort(quads.data()).at(0).count, 2u);
}
