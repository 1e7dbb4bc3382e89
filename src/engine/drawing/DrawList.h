#pragma once
#include "engine/Math.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Page.h"

#include <cstdint>
#include <vector>

// A colour in four bytes, as quads carry it.
struct Rgba {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    constexpr Rgba() = default;
    constexpr Rgba(Colour c) : r(Byte(c.r)), g(Byte(c.g)), b(Byte(c.b)), a(Byte(c.a)) {}
    constexpr bool operator==(const Rgba&) const = default;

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

    // Only what lies inside of the box is drawn, until PopClip; clips narrow each other. In the units of the current run.
    void PushClip(const Box& box);
    void PopClip();

    size_t QuadCount() const { return _quads.size(); }

    // ---- for the window

    struct Vertex {
        Vec2 at;
        float u, v;
        Rgba tint, fill;
        uint8_t grey, glows, plain, layer;
    };
    struct Quad {
        Vertex corner[4];
    };
    struct Batch {  // quads that can be drawn with one call
        const Page* page;
        Space space;
        int clip;  // into Clips(); 0 is none
        uint32_t first, count;
    };
    // Sorts what was added; the quads come back in drawing order.
    const std::vector<Batch>& Sort();
    const std::vector<Quad>& Quads() const { return _sorted; }
    const std::vector<Box>& Clips() const { return _clips; }

private:
    struct Run {
        uint64_t key;
        const Page* page;
        int clip;
        uint32_t first, count;
    };
    Camera _camera;
    std::vector<Quad> _quads, _sorted;
    std::vector<Run> _runs;
    std::vector<Batch> _batches;
    std::vector<Box> _clips;
    std::vector<int> _openClips;
};
