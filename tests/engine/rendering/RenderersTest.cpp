/*
 * Draws lists of quads through real OpenGL and through the processor, and checks the pixels that
 * come back, four bytes to each. Simple scenes are held against colours worked out by hand, a
 * jumble of quads against the other renderer's picture, and a renderer that lives through several
 * frames against one that starts anew. The rows of a picture run against the interface's y, so the
 * tests count them from the far end: y = 10 is found in row 709 of 720.
 */
#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include "engine/platform/Platform.h"
#include "engine/rendering/CardRenderer.h"
#include "engine/rendering/SoftRenderer.h"

namespace {

constexpr Viewport kUsualWindow{1280, 720, 0, 0, 1280, 720};

// Real OpenGL, whether a card is behind it or not.
std::vector<uint8_t> PictureOfCard(DrawList& list, const Viewport& viewport) {
    // The window has to outlive the drawing, as CardRenderer needs its OpenGL context. The
    // renderer is a temporary and goes before it.
    const auto platform =
        OpenWindow({.width = viewport.width, .height = viewport.height, .offScreen = true, .drawing = Drawing::Card});
    if (!platform) throw std::runtime_error("OpenGL 3.3 is missing; Debian's libgl1-mesa-dri has it");
    return CardRenderer().Picture(list, viewport);
}

// Quarters that are clear, solid, level and none of these: each is drawn another way.
std::unique_ptr<Page> QuarteredPage(int width, int height, Page::Edge edge) {
    std::vector<uint8_t> pixels;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const bool isLeft = x < width / 2, isUpper = y < height / 2;
            const auto wave = [](int at) { return 0.5f + 0.5f * std::sin(float(at) / 5); };
            // Upper left is 0 and clear, lower left is 1 and solid. Upper right changes only from
            // row to row, so each row of it is level. Lower right changes with x + y, so no row of
            // it is.
            const float alpha = isLeft ? float(!isUpper) : wave(isUpper ? y : x + y);
            // Colours are stored already multiplied by their alpha, and the last value, 1, becomes
            // the alpha itself. With an alpha of 0.5, the 0.3 of blue is stored as 38.
            for (const float colour : {wave(y + 9), isUpper ? 1 : wave(x), 0.3f, 1.f})
                pixels.push_back(uint8_t(colour * alpha * 255));
        }
    auto page = std::make_unique<Page>(width, height, edge);
    page->Write(0, 0, width, height, std::move(pixels));
    return page;
}

// Quads of every kind, over each other. A renderer takes the pixels of its pages, so each needs a scene of its own.
struct Jumble {
    std::unique_ptr<Page> pages[3] = {QuarteredPage(Page::kSide, Page::kSide, Page::Edge::Ends),
                                      QuarteredPage(301, 150, Page::Edge::Repeats),
                                      QuarteredPage(640, 200, Page::Edge::Ends)};
    DrawList list;

    // With time every ninth quad moves, and one more comes and goes.
    DrawList& At(int time) {
        // The same seed on each call gives the same quads, so two calls differ only by what
        // depends on time.
        Random random(5);
        list.Clear({});
        for (int i = 0; i < 120; ++i) {
            list.BeginRun(Space::Interface);
            Region region = i % 7 == 3 ? Region{} : pages[i % 3]->Whole();
            // These are the numbers that pick pages[1], the one that repeats, so no other picture
            // is asked for what lies beyond its sides.
            if (i % 3 == 1) region = {region.page, -0.3f, 0, 1.6f, 1};
            if (i % 5 == 1) std::swap(region.left, region.right);
            const Paint paints[] = {{},
                                    {.tint = Colour{1, 0.5f, 0.8f, 0.6f}},
                                    {},
                                    {.fill = Colour{1, 1, 0, 0.5f}, .grey = 200},
                                    {.tint = Colour{1, 1, 1, 0.4f}, .glows = true}};
            const Vec2 at{random.Float(-50, 1330) + float(i % 9 ? 0 : time * 7), random.Float(-50, 770)};
            const Vec2 half = Vec2{random.Float(1, 2), 1} * (i < 30 ? random.Float(100, 300) : random.Float(8, 70));
            Corners corners(Matrix::Place(at, i % 4 ? 0 : random.Float(0, 360), {1, 1}), {-half, half});
            // Moves one corner two fifths of the way to its neighbour, so that the quad is no
            // parallelogram any more.
            if (i % 11 == 0) corners.at[2] = Lerp(corners.at[2], corners.at[3], 0.4f);
            // Left out only after its random numbers are drawn; otherwise all quads after it would
            // jump as well. It is there at times 0 and 2 and gone at 1 and 3.
            if (i == 20 && time % 2) continue;
            if (i % 13 == 0) list.PushClip({at - half / 2, at + half * 2});
            list.Add(region, corners, paints[i / 2 % 5]);
            if (i % 13 == 0) list.PopClip();
        }
        return list;
    }
};

}  // namespace

TEST(Renderers, ColourQuadsAsTheirPaintSays) {
    // The expected colours lie over a blue of 0, 0, 255. Half there leaves 100 and 50 of the
    // orange and lets 127 of the blue through. Flashing keeps a fifth of the picture and adds 0.8
    // * 255 = 204, so 200 becomes 40 + 204 = 244. Glowing adds to what is behind it, so the blue
    // stays at 255 although the picture is solid.
    const struct {
        const char* name;
        bool hasPicture;
        Paint paint;
        int r, g, b;
    } cases[] = {
        {"as it is", true, {}, 200, 100, 0},
        {"tinted", true, {.tint = Colour{0.5f, 1, 1}}, 100, 100, 0},
        {"half there", true, {.tint = Colour{1, 1, 1, 0.5f}}, 100, 50, 127},
        {"flashing", true, {.fill = Colour{1, 1, 1, 0.8f}}, 244, 224, 204},
        {"grey", true, {.grey = 255}, 119, 119, 119},
        {"glowing", true, {.glows = true}, 200, 100, 255},
        {"plain", false, {.tint = Colour{0, 1, 0}}, 0, 255, 0},
    };
    for (const auto pictureOf : {&PictureOfCard, &SoftRenderer::Picture})
        for (const Space space : {Space::World, Space::Interface}) {
            Page page(8, 8);
            std::vector<uint8_t> orange;
            for (int i = 0; i < 64; ++i) orange.insert(orange.end(), {200, 100, 0, 255});
            page.Write(0, 0, 8, 8, orange);
            DrawList list;
            const Camera camera;
            list.Clear(camera);
            list.BeginRun(Space::World, -1);
            list.Add({}, camera.View(), {.tint = Colour{0, 0, 1}});
            list.BeginRun(space);
            float x = 10;
            for (const auto& c : cases) {
                Box box{{x, 10}, {x + 20, 30}};
                // Turned into places of the world that the camera shows at the same spot, so one
                // set of pixels to look at serves both spaces.
                if (space == Space::World) box = {camera.ToWorld(box.min), camera.ToWorld(box.max)};
                list.Add(c.hasPicture ? page.Whole() : Region{}, box, c.paint);
                x += 30;
            }
            const std::vector<uint8_t> pixels = pictureOf(list, kUsualWindow);
            x = 20;
            for (const auto& c : cases) {
                // The middle of each box: the first reaches from 10 to 30 both ways, so it is read
                // at x = 20 in row 700.
                const uint8_t* p = &pixels[((720 - 20) * 1280 + size_t(x)) * 4];
                EXPECT_NEAR(p[0], c.r, 2) << c.name;
                EXPECT_NEAR(p[1], c.g, 2) << c.name;
                EXPECT_NEAR(p[2], c.b, 2) << c.name;
                x += 30;
            }
        }
}

// Or the foot of a hill would be a line in the sky.
TEST(Renderers, WhatContinuesToTheSidesEndsAboveAndBelow) {
    for (const auto pictureOf : {&PictureOfCard, &SoftRenderer::Picture}) {
        Page page(8, 8, Page::Edge::Repeats);
        std::vector<uint8_t> pixels(8 * 8 * 4);
        std::fill(pixels.end() - 8 * 4, pixels.end(), 255);
        page.Write(0, 0, 8, 8, std::move(pixels));
        DrawList list;
        list.Clear({});
        list.BeginRun(Space::Interface);
        // From -1 to 2 the page stands three times side by side, each 80 wide, and x = 130 is the
        // middle of the second. Its 8 rows are 10 pixels high each. At y = 12 the place is nearer
        // to the page's edge than to the middle of the row, so a page that also repeated upwards
        // would mix in the opposite row there.
        list.Add({&page, -1, 0, 2, 1}, Box{{10, 10}, {250, 90}}, {});
        const std::vector<uint8_t> picture = pictureOf(list, kUsualWindow);
        const auto redAt = [&](int y) { return picture[(size_t(719 - y) * 1280 + 130) * 4]; };
        EXPECT_EQ(redAt(12), 255) << "its last row";
        EXPECT_EQ(redAt(88), 0) << "its first row";
    }
}

// What a card has copied by itself, some drivers lose while the machine sleeps: here it never comes about.
TEST(Renderers, AScreenOfManyPagesIsWholeAfterASleep) {
    // Epoxy calls OpenGL through pointers that can be exchanged. With this one doing nothing,
    // whatever relies on a blit is missing from the picture.
    const auto copies = std::exchange(epoxy_glBlitFramebuffer, [](auto...) {});
    std::vector<std::unique_ptr<Page>> pages;
    DrawList list;
    list.Clear({});
    list.BeginRun(Space::Interface);
    for (int i = 0; i < 20; ++i) {
        Page& page = *pages.emplace_back(std::make_unique<Page>(Page::kSide, 8));
        page.Write(0, 0, Page::kSide, 8, std::vector<uint8_t>(size_t(4) * Page::kSide * 8, 255));
        list.Add(page.Whole(), Box{{float(i) * 20, 0}, {float(i) * 20 + 20, 20}}, {});
    }
    const std::vector<uint8_t> picture = PictureOfCard(list, kUsualWindow);
    epoxy_glBlitFramebuffer = copies;
    // Reads the middle of each page's square: page 3 covers 60 to 80 and is read at x = 70.
    for (size_t i = 0; i < pages.size(); ++i) EXPECT_EQ(picture[(709 * 1280 + i * 20 + 10) * 4], 255) << "page " << i;
}

TEST(Renderers, TheProcessorDrawsThePictureOfTheCard) {
    // The second window shows the scene at about 0.55 of its size, so shrunken pages are compared
    // too.
    for (const Viewport& viewport : {kUsualWindow, Viewport{700, 394, 0, 0, 700, 394}}) {
        const auto theirs = PictureOfCard(Jumble().At(0), viewport);
        const auto ours = SoftRenderer::Picture(Jumble().At(0), viewport);
        ASSERT_EQ(ours.size(), theirs.size());
        int apart = 0;
        // Counts single colour values, not pixels, and leaves out each fourth byte, the alpha.
        for (size_t i = 0; i < ours.size(); ++i) apart += i % 4 != 3 && std::abs(ours[i] - theirs[i]) > 4;
        EXPECT_LT(apart, 60) << viewport.width;  // where a slanted edge goes through the very centre of a pixel
    }
}

// Its smallest size would have a single row, and each place is mixed of two.
TEST(Renderers, TheProcessorReadsNothingBeyondAPageOfFewRows) {
    Page page(Page::kSide, 4);
    page.Write(0, 0, page.width, page.height, std::vector<uint8_t>(size_t(page.width * page.height) * 4, 255));
    DrawList list;
    list.Clear({});
    list.BeginRun(Space::Interface);
    // Asks for 80 rows of a page that has 4. They are drawn 10 pixels high, 8 rows to a pixel, so
    // row 5 of the picture stands for about row 44 of the page.
    list.Add(page.Part(0, 0, Page::kSide, 80), Box{{0, 710}, {64, 720}});
    const std::vector<uint8_t> pixels = SoftRenderer::Picture(list, kUsualWindow);
    EXPECT_NEAR(pixels[(5 * 1280 + 30) * 4], 0, 2) << "below its rows the page is clear";
}

// In a window with bars that is large enough for several threads.
TEST(Renderers, TheProcessorPaintsOnlyWhatChangedAndMissesNothing) {
    constexpr Viewport kLarge{1610, 1000, 0, 47, 1610, 906};
    // The renderer draws into kept from frame to frame, shown gets only the parts it reports, and
    // fresh is drawn whole by a new renderer. A change that goes unreported leaves old pixels in
    // shown, which then differs from fresh.
    std::vector<uint32_t> kept(size_t(kLarge.width * kLarge.height)), shown = kept, fresh = kept;
    Jumble jumble;
    SoftRenderer renderer;
    for (int time = 0; time < 4; ++time) {
        // Changes a page's pixels and no quad, which a comparison of the lists alone would not
        // show.
        if (time == 3) jumble.pages[0]->Write(20, 20, 80, 80, std::vector<uint8_t>(80 * 80 * 4, 255));
        for (const PixelBox& part : renderer.Draw(jumble.At(time), kLarge, {kept.data(), kLarge.width}))
            for (int y = part.top; y < part.bottom; ++y) {
                const size_t first = size_t(y * kLarge.width + part.left);
                std::copy_n(&kept[first], part.Width(), &shown[first]);
            }
        SoftRenderer().Draw(jumble.At(time), kLarge, {fresh.data(), kLarge.width});
        EXPECT_TRUE(shown == fresh) << time;
    }
    // The same scene once more, with its pages untouched, has to report no part at all.
    EXPECT_TRUE(renderer.Draw(jumble.At(3), kLarge, {kept.data(), kLarge.width}).empty());
}
