#pragma once
#include <cstdint>
#include <vector>

#include "engine/Math.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Page.h"

// A colour in four bytes, as quads carry it.
struct Rgba {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    constexpr Rgba() = default;
    constexpr Rgba(Colour c) : r(Byte(c.r)), g(Byte(c.g)), b(Byte(c.b)), a(Byte(c.a)) {}
    constexpr bool operator==(const Rgba&) const = default;
    constexpr Rgba operator*(Rgba o) const {
        Rgba both;
        both.r = uint8_t(r * o.r / 255);
        both.g = uint8_t(g * o.g / 255);
        both.b = uint8_t(b * o.b / 255);
        both.a = uint8_t(a * o.a / 255);
        return both;
    }

private:
    static constexpr uint8_t Byte(float f) { return uint8_t(f <= 0 ? 0 : f >= 1 ? 255 : f * 255 + 0.5f); }
};

// How a quad is coloured. None of this costs a drawing call.
struct Paint {
    Rgba tint;                       // multiplies the picture
    Rgba fill = Colour{0, 0, 0, 0};  // covers the picture by its alpha: the flash of a hit figure
    uint8_t grey = 0;                // 255: no colour left
    bool glows = false;              // adds its light to what lies behind
};

// Four free corners: lower left, lower right, upper right, upper left.
struct Corners {
    Vec2 at[4];

    constexpr Corners(Vec2 a, Vec2 b, Vec2 c, Vec2 d) : at{a, b, c, d} {}
    constexpr Corners(const Box& b) : at{b.min, {b.max.x, b.min.y}, b.max, {b.min.x, b.max.y}} {}
    Corners(const Matrix& m, const Box& b) : at{m(b.min), m({b.max.x, b.min.y}), m(b.max), m({b.min.x, b.max.y})} {}
    Box Around() const {
        const auto [left, right] = std::minmax({at[0].x, at[1].x, at[2].x, at[3].x});
        const auto [low, high] = std::minmax({at[0].y, at[1].y, at[2].y, at[3].y});
        return {{left, low}, {right, high}};
    }
};

enum class Space { World, Interface };

// What one frame shows: quads in runs, sorted by run.
//
//     list.Clear(camera);
//     list.BeginRun(Space::World, sortingOrder);         // a whole figure is one run
//     list.Add(region, {matrix, box}, {.tint = colour});
//     list.BeginRun(Space::Interface);
//     list.PushClip(scrollArea); … list.PopClip();
//
// The world comes first, in world units, then the interface, in canvas pixels. Within each, a lower order lies behind;
// runs of one order lie as they were added. After warm-up, filling a list allocates nothing.
class DrawList {
public:
    void Clear(const Camera& camera);
    const Camera& GetCamera() const { return _camera; }

    void BeginRun(Space space, int order = 0);
    void Add(const Region& region, const Corners& at, const Paint& paint = {});
    // Any four points of a page, each from 0 to 1; 0 is the left and the top.
    void Add(const Page* page, const Corners& picture, const Corners& at, const Paint& paint = {});

    // Only what lies inside of the box is drawn, until PopClip; clips narrow each other. In the units of the current
    // run.
    void PushClip(const Box& box);
    void PopClip();
    // Everything is drawn through this paint as well, until PopPaint: tints multiply, the rest adds up.
    void PushPaint(const Paint& paint);
    void PopPaint();

    // What comes next fills the screen.
    void HideWhatLiesBehind();

    size_t QuadCount() const { return _quads.size(); }

    // ---- for the window

    struct Vertex {
        Vec2 at;
        float u, v;
        Rgba tint, fill;
        uint8_t grey, glows, plain;
        uint8_t sheet;  // the layer of its texture, and kLayers more for each halving of its size
    };
    static constexpr int kLayers = 64;
    struct Quad {
        Vertex corner[4];
    };
    struct Batch {  // quads that one call draws
        Page::Texture* texture;
        Space space;
        int clip;  // into Clips(); -1: none
        uint32_t first, count;
    };
    // Each page that is drawn, once or several times; then those of what lies behind a full page, which is to be there
    // in the very frame in which that closes.
    template <class Each>
    void EachPage(const Each& each) const {
        for (const bool isSeen : {true, false})
            for (const Stretch& stretch : _stretches)
                if (stretch.page && (stretch.key >= _firstSeen) == isSeen) each(*stretch.page);
    }
    // Writes all quads in drawing order; their pages have their textures by now.
    const std::vector<Batch>& Sort(Quad* into, float pixelScale = 1);
    const std::vector<Box>& Clips() const { return _clips; }

private:
    // Quads of one run that lie on one page. The key sorts by space, order and time of adding.
    struct Stretch {
        uint64_t key;
        const Page* page;
        int clip;
        uint32_t first, count;
    };
    void BeginStretch(const Page* page);

    Camera _camera;
    uint64_t _run = 0;
    uint64_t _firstSeen = 0;  // a key
    std::vector<Quad> _quads;
    std::vector<Stretch> _stretches;
    std::vector<Batch> _batches;
    std::vector<Box> _clips;
    std::vector<int> _openClips;
    std::vector<Paint> _openPaints;
};
