#pragma once
#include <span>

#include "engine/rendering/SoftPage.h"

// A hash of both that depends on their order.
constexpr uint64_t Mingled(uint64_t look, uint64_t more) {
    look = (look ^ more) * 0x9e3779b97f4a7c15;
    return look ^ look >> 29;
}

// A quad, or half of one, made ready for the processor: which pixels of the window it covers, and what each shows.
// As on a graphics card a pixel is covered when its centre is, so shapes that share an edge neither overlap nor part.
struct SoftShape {
    // Adds what is to be seen of a quad. Its corners are in the window's pixels, from the upper left.
    static void Add(const DrawList::Quad& quad, SoftPage* page, const PixelBox& room, std::vector<SoftShape>& shapes);

    // What painting a part of `bounds` does to what lies behind.
    SoftPage::Cover CoverOf(const PixelBox& part) const;
    // The covered pixels of a row, of those in `part`.
    std::pair<int, int> Span(int y, const PixelBox& part) const;

    PixelBox bounds;
    uint64_t look = 0;  // the same for shapes that show the same

    struct Slant {  // an edge that is neither level nor plumb
        float x, y, slope;
        bool isLeft;
    };
    Slant slants[4] = {};
    int slantCount = 0;
    bool isUpright = false;  // a rectangle along the window's sides, whose picture lies along them, too

    // The place in `pixels` that the upper left pixel of `bounds` shows, and its change with each step to the right and
    // downwards. Whole numbers are the centres of the page's pixels.
    Vec2 from, perColumn, perRow;
    const SoftPage* page = nullptr;  // none: one plain colour
    const Page::Patch* pixels = nullptr;
    int halvings = 0;

    // Each colour of the picture is multiplied by `tint`, then greyed; then `fill` is added, by the picture's alpha.
    Rgba tint, fill;
    uint8_t grey = 0;
};
