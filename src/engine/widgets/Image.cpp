/*
 * Draws a sprite into the object's rectangle. Image::Draw chooses the sprite, its colours and the
 * part to show, then fits the box or the region to the shape and hands both to a Brush. The Brush
 * has one way of drawing for each kind of picture: with borders, as a clock, tiled, with rounded
 * corners or plain. All of them work in parts from 0 to 1, which OnPage turns into places on the
 * sprite's page and InPlace into places in the world.
 */
#include "engine/widgets/Image.h"

#include "engine/scene/Rect.h"
#include "engine/widgets/Hover.h"

namespace {

constexpr Colour kHoverLight{1, 1, 1, 0.13f};

// Draws one sprite into a box. Points of it count from 0 to 1, from the lower left corner.
struct Brush {
    DrawList& list;
    const Matrix& place;
    const Paint& paint;
    const Region& region;
    Box box;

    // Goes from left to right whichever of them is greater, so a region with its sides swapped
    // comes out mirrored.
    Vec2 OnPage(Vec2 p) const {
        return {region.left + (region.right - region.left) * p.x, region.bottom + (region.top - region.bottom) * p.y};
    }
    Vec2 InPlace(Vec2 p) const { return place(box.min + p * box.Size()); }

    void Piece(Vec2 a, Vec2 b, Vec2 c, Vec2 d) const {
        list.Add(region.page, {OnPage(a), OnPage(b), OnPage(c), OnPage(d)},
                 {InPlace(a), InPlace(b), InPlace(c), InPlace(d)}, paint);
    }
    void Upright(Vec2 from, Vec2 to) const { Piece(from, {to.x, from.y}, to, {from.x, to.y}); }
    void Part(Vec2 from, Vec2 to, const Box& at) const {
        const Vec2 low = OnPage(from), high = OnPage(to);
        list.Add({region.page, low.x, high.y, high.x, low.y}, {place, at}, paint);
    }

    void Sliced(const Sprite& sprite) const;
    void Tiled(Vec2 step) const;
    void Rounded(float radius) const;
    void Clock(float amount) const;
};

// Borders keep their size, unless the box is too small for them. Of the middle only as much is taken as there is room
// for.
void Brush::Sliced(const Sprite& sprite) const {
    struct Strip {
        float at, end, from, to;  // in the place, and of the picture
    };
    // Cuts one axis into border, middle and border. With a picture of 100 and borders of 20, a box
    // of 70 leaves 30 for the middle, which shows the picture from 0.2 to 0.5. A box of 30 scales
    // the borders by 0.75 to 15 each, and the empty middle is skipped below. Without borders on
    // this axis the division gives infinity, and the scale stays 1.
    const auto cut = [](float at, float end, float near, float far, float size, Strip(&strips)[3]) {
        const float scale = std::min(1.f, (end - at) / (near + far)), low = at + near * scale, high = end - far * scale;
        const float middle = std::min(high - low, size - near - far);
        strips[0] = {at, low, 0, near / size};
        strips[1] = {low, high, near / size, (near + middle) / size};
        strips[2] = {high, end, 1 - far / size, 1};
    };
    const Sides &border = sprite.border, &outset = sprite.outset;
    Strip columns[3], rows[3];
    // The outset lets the picture reach beyond its rectangle on each side.
    cut(box.min.x - outset.left, box.max.x + outset.right, border.left, border.right, sprite.size.x, columns);
    cut(box.min.y - outset.bottom, box.max.y + outset.top, border.bottom, border.top, sprite.size.y, rows);
    for (const Strip& y : rows)
        for (const Strip& x : columns)
            if (x.end > x.at && y.end > y.at) Part({x.from, y.from}, {x.to, y.to}, {{x.at, y.at}, {x.end, y.end}});
}

void Brush::Tiled(Vec2 step) const {
    // The picture's outermost pixels blend with the emptiness beside it on its page, which would show as seams.
    const Vec2 rim{0.5f / step.x, 0.5f / step.y};
    // Starts at the upper left, so pictures are cut at the right and at the bottom. The 0.01 keeps
    // rounding errors from adding a sliver of another row or column.
    for (float top = box.max.y; top > box.min.y + 0.01f; top -= step.y)
        for (float left = box.min.x; left < box.max.x - 0.01f; left += step.x) {
            // How much of this copy still fits: in a box 250 wide with a step of 100, the third
            // copy gets 0.5 and shows its left half.
            const Vec2 part{std::min(1.f, (box.max.x - left) / step.x), std::min(1.f, (top - box.min.y) / step.y)};
            Part({rim.x, 1 - part.y + rim.y}, {part.x - rim.x, 1 - rim.y},
                 {{left, top - step.y * part.y}, {left + step.x * part.x, top}});
        }
}

// In strips that get shorter towards the corners.
void Brush::Rounded(float radius) const {
    constexpr int kSteps = 6;
    // The radius as a part of each side. It ends at one half, where the corners of a side meet.
    const Vec2 size = box.Size(), r{std::min(0.5f, radius / size.x), std::min(0.5f, radius / size.y)};
    Vec2 last{r.x, 0};  // inset and height of the strip's lower edge
    for (int i = 1; i <= kSteps; ++i) {
        const float angle = kPi / 2 * float(i) / kSteps;
        // Runs along a quarter of an ellipse, from {r.x, 0} at the edge to {0, r.y} at the side.
        // With both radii 0.1, the third step is at 45 degrees and gives about {0.029, 0.029}.
        const Vec2 next{r.x * (1 - std::sin(angle)), r.y * (1 - std::cos(angle))};
        Piece(last, {1 - last.x, last.y}, {1 - next.x, next.y}, next);
        // The same strip, turned over for the upper end.
        Piece({next.x, 1 - next.y}, {1 - next.x, 1 - next.y}, {1 - last.x, 1 - last.y}, {last.x, 1 - last.y});
        last = next;
    }
    // What lies between the rounded ends has the full width.
    Upright({0, r.y}, {1, 1 - r.y});
}

// A part of a full turn from twelve o'clock on: triangles between the centre and the rim, up to the next corner each.
void Brush::Clock(float amount) const {
    const auto rim = [](float turn) {
        // Dividing by the longer of the two moves the point from a circle onto the edge of the
        // square: an eighth of a turn gives exactly the corner {1, 1}.
        const float x = std::sin(turn * 2 * kPi), y = std::cos(turn * 2 * kPi);
        return Vec2{0.5f, 0.5f} + Vec2{x, y} / (2 * std::max(std::fabs(x), std::fabs(y)));
    };
    for (float from = 0; from < amount;) {
        // Corners lie at 0.125, 0.375, 0.625 and 0.875 of a turn, and this finds the next one
        // after `from`. An amount of 0.3 makes two triangles, from 0 to 0.125 and from there to
        // 0.3. Without the stop at corners a triangle would cut them off.
        const float corner = std::floor(from * 4 + 0.5f) / 4 + 0.125f, to = std::min(corner, amount);
        const Vec2 a = rim(from), b = rim(to), centre{0.5f, 0.5f};
        // A piece has four points; giving the last one twice makes it a triangle.
        Piece(centre, a, b, b);
        from = to;
    }
}

}  // namespace

void Image::SetNativeSize() {
    if (sprite) GetObject().FindRect()->SetSize(sprite->size);
}

void Image::Draw(DrawList& list) {
    const Sprite* shown = Shown();
    if (!shown) return;
    if (opaque) list.HideWhatLiesBehind();
    // Has to come before region, border and size are read, as they are those of the chosen
    // variant.
    if (shown->variants) shown = &shown->For(GetObject().FindRect()->Size());
    Region region = shown->region;
    if (mirrored) std::swap(region.left, region.right);
    Box box = GetObject().FindRect()->Local();
    // A shade of the image's own goes before the light of the mouse.
    const Colour cover = shade.a == 0 && Hover::Lights(GetObject()) ? kHoverLight : shade;
    const Paint paint{.tint = ShownColour(), .fill = cover, .grey = uint8_t(grey ? 255 : 0)};

    // The part to show, from the lower left: Left with an amount of 0.25 sets from.x to 0.75,
    // which leaves the right quarter.
    Vec2 from, to{1, 1};
    if (fill == Fill::Right)
        to.x = amount;
    else if (fill == Fill::Left)
        from.x = 1 - amount;
    else if (fill == Fill::Up)
        to.y = amount;
    else if (fill == Fill::Down)
        from.y = 1 - amount;

    const Sides& border = shown->border;
    // With a border the box itself gets shorter, so that both ends stay whole. Shape, tiling and
    // corner have no effect on such a picture.
    if (border.left + border.top + border.right + border.bottom > 0) {
        const Vec2 size = box.Size();
        box = {box.min + from * size, box.min + to * size};
        return Brush{list, GetObject().ToWorld(), paint, region, box}.Sliced(*shown);
    }
    const Vec2 room = box.Size(), size = shown->size;
    if (shape == Shape::Inside) {
        // The smaller scale lets the whole picture fit: one of 200 by 100 in a room of 100 by 100
        // becomes 100 by 50, in the middle.
        const Vec2 centre = box.Centre(), half = size * (std::min(room.x / size.x, room.y / size.y) / 2);
        box = {centre - half, centre + half};
    } else if (shape == Shape::Covering) {
        // The larger scale leaves no gap, and what sticks out is cut from the region instead of
        // the box. Of a picture of 200 by 100 in a room of 100 by 100, half the width is seen:
        // from 0.25 to 0.75 with the focus at 0.5, and from 0.5 to 1 with the focus at 0.9, as the
        // clamp stops at the edge.
        const float scale = std::max(room.x / size.x, room.y / size.y);
        const Vec2 part{room.x / (size.x * scale), room.y / (size.y * scale)};
        const Vec2 low{std::clamp(focus.x - part.x / 2, 0.f, 1 - part.x),
                       std::clamp(focus.y - part.y / 2, 0.f, 1 - part.y)};
        const float w = region.right - region.left, h = region.top - region.bottom;
        region = {region.page, region.left + w * low.x, region.bottom + h * (low.y + part.y),
                  region.left + w * (low.x + part.x), region.bottom + h * low.y};
    }
    const Brush brush{list, GetObject().ToWorld(), paint, region, box};
    // The first that applies wins. A full clock is drawn like any other picture, and `from` and
    // `to` count for the plain one only.
    if (fill == Fill::Clock && amount < 1)
        brush.Clock(amount);
    else if (tiled)
        brush.Tiled(shown->size);
    else if (corner > 0)
        brush.Rounded(corner);
    else
        brush.Upright(from, to);
}
