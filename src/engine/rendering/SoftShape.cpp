/*
 * Turns quads into shapes that can be painted row by row. A parallelogram stays whole, while
 * another quad is cut into two triangles, since a single even stretch of the picture would not fit
 * it. For each piece the outline comes first, because the picture's start is reckoned from its
 * bounds, and the hash comes last, because it sums up the finished fields. Afterwards Span and
 * CoverOf only read those fields, so threads can ask the same shape at once.
 */
#include "engine/rendering/SoftShape.h"

#include <array>
#include <bit>

namespace {

using QuadCorner = DrawList::Vertex;

// Its sign tells which way b turns from a, and its size is the area they span.
float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

// The first pixel whose centre lies at or beyond a line, kept to what an int holds. A centre on a level line belongs to
// the shape above it, because cards count their rows upwards.
constexpr float kFarthestPixel = 1e6f;
// Lines at 10.5 show the difference: the first column is 10, but the first row is 11, which leaves
// the centre of row 10 to the shape above.
int FirstColumn(float x) { return int(std::ceil(std::clamp(x, -kFarthestPixel, kFarthestPixel) - 0.5f)); }
int FirstRow(float y) { return int(std::floor(std::clamp(y, -kFarthestPixel, kFarthestPixel) + 0.5f)); }

// Whether one even stretch of the picture fits all four corners.
bool IsParallelogram(const DrawList::Quad& quad) {
    // The diagonals of a parallelogram halve each other, so a + c equals b + d. The same must hold
    // in the picture, because LayPicture looks at the first three corners only.
    const auto& [a, b, c, d] = quad.corner;
    const Vec2 place = a.at + c.at - b.at - d.at;
    constexpr float kOfAPixel = 0.01f, kOfAPage = 1e-5f;
    return std::fabs(place.x) + std::fabs(place.y) < kOfAPixel &&
           std::fabs(a.u + c.u - b.u - d.u) + std::fabs(a.v + c.v - b.v - d.v) < kOfAPage;
}

// False when no pixel is covered.
bool Outline(SoftShape& shape, std::span<const QuadCorner> corners, float turn, const PixelBox& room) {
    Vec2 low = corners[0].at, high = low;
    for (size_t i = 0; i < corners.size(); ++i) {
        Vec2 upper = corners[i].at, lower = corners[i + 1 < corners.size() ? i + 1 : 0].at;
        low = {std::min(low.x, upper.x), std::min(low.y, upper.y)};
        high = {std::max(high.x, upper.x), std::max(high.y, upper.y)};
        // Level and plumb edges of a convex shape lie on its bounds, which tell all about them.
        if (upper.x == lower.x || upper.y == lower.y) continue;
        // Always from its upper end, so that the neighbour computes the very same line.
        const bool rises = lower.y < upper.y;
        if (rises) std::swap(upper, lower);
        // The slope is columns per row: from (10, 0) to (20, 40) it is 0.25. A positive turn runs
        // clockwise on the screen, where rising edges are on the left.
        shape.slants[shape.slantCount++] = {upper.x, upper.y, (lower.x - upper.x) / (lower.y - upper.y),
                                            rises == (turn > 0)};
    }
    // Comes out empty when the shape lies outside its room or is too thin to hold a centre.
    shape.bounds = room.Within({FirstColumn(low.x), FirstRow(low.y), FirstColumn(high.x), FirstRow(high.y)});
    return !shape.bounds.IsEmpty();
}

// False when its numbers are none, or beyond all reason.
bool LayPicture(SoftShape& shape, std::span<const QuadCorner> corners, float turn, SoftPage& page) {
    const QuadCorner &a = corners[0], &b = corners[1], &c = corners[2];
    shape.page = &page;
    shape.halvings = a.sheet / DrawList::kLayers;
    shape.pixels = &page.Pixels(shape.halvings);
    // Two halvings make a page of 1024 pixels 256 wide.
    const Vec2 size = page.extent / float(1 << shape.halvings);
    const Vec2 ab = b.at - a.at, ac = c.at - a.at;
    const Vec2 pictureAb = Vec2{b.u - a.u, b.v - a.v} * size, pictureAc = Vec2{c.u - a.u, c.v - a.v} * size;
    // Solves for the two steps that lead from a to b and from a to c in the picture; `turn` is the
    // determinant. A level edge of 32 pixels that shows 64 of the picture gives 2 per column.
    shape.perColumn = (pictureAb * ac.y - pictureAc * ab.y) / turn;
    shape.perRow = (pictureAc * ab.x - pictureAb * ac.x) / turn;
    // Reckoned from the bounds and not from the corner, as the room may have cut the corner off.
    const Vec2 toFirst = Vec2{float(shape.bounds.left) + 0.5f, float(shape.bounds.top) + 0.5f} - a.at;
    // On a repeating page whole turns of u show the same, so 5.25 becomes 0.25 and the numbers
    // stay small.
    const Vec2 start = page.repeats ? Vec2{a.u - std::floor(a.u), a.v} : Vec2{a.u, a.v};
    shape.from = start * size - Vec2{0.5f, 0.5f} + shape.perColumn * toFirst.x + shape.perRow * toFirst.y;
    // A NaN fails this comparison too, so such a shape is dropped.
    const auto isNear = [](Vec2 v) { return std::fabs(v.x) + std::fabs(v.y) < kFarthestPixel; };
    return isNear(shape.from) && isNear(shape.perColumn) && isNear(shape.perRow);
}

// The card's shader, with all that is the same for each pixel done ahead.
void MixPaint(SoftShape& shape, const QuadCorner& corner) {
    const auto share = [](uint8_t byte) { return float(byte) / 255; };
    const auto scaled = [&](Rgba c, float by, float alpha) {
        return Rgba(Colour{share(c.r) * by, share(c.g) * by, share(c.b) * by, alpha});
    };
    const float alpha = share(corner.tint.a), filled = share(corner.fill.a);
    // The alpha is split between both colours: 0.8 with a quarter filled gives 0.6 to the tint and
    // 0.2 to the fill. What glows has no alpha of its own, so CoverOf does not call it solid.
    shape.tint = scaled(corner.tint, alpha * (1 - filled), corner.glows ? 0 : alpha);
    shape.fill = scaled(corner.fill, alpha * filled, 0);
    shape.grey = corner.grey;
}

// Whatever changes the painted pixels has to go in here; a field left out would let old pixels
// stand. Numbers count by their bits, so the slightest move makes another look.
uint64_t LookOf(const SoftShape& shape) {
    uint64_t look = shape.page ? uint64_t(shape.page->Version()) << 16 | uint64_t(shape.halvings) << 8 : 0;
    look |= shape.grey;
    const auto add = [&look](auto first, auto second) {
        look = Mingled(look, uint64_t(std::bit_cast<uint32_t>(first)) << 32 | std::bit_cast<uint32_t>(second));
    };
    add(shape.tint, shape.fill);
    add(shape.bounds.left, shape.bounds.top);
    add(shape.bounds.right, shape.bounds.bottom);
    for (const Vec2 v : {shape.from, shape.perColumn, shape.perRow}) add(v.x, v.y);
    for (const SoftShape::Slant& slant : std::span(shape.slants, size_t(shape.slantCount))) {
        add(slant.x, slant.y);
        add(slant.slope, int(slant.isLeft));
    }
    return look;
}

void AddConvex(std::span<const QuadCorner> corners, SoftPage* page, const PixelBox& room,
               std::vector<SoftShape>& shapes) {
    const float turn = Cross(corners[1].at - corners[0].at, corners[2].at - corners[0].at);
    // Rules out zero, vanishing, infinite and NaN areas before anything is divided by them.
    if (!std::isnormal(turn)) return;
    SoftShape shape;
    if (!Outline(shape, corners, turn, room)) return;
    if (page && !LayPicture(shape, corners, turn, *page)) return;
    // A picture turned by a quarter fails this, although its outline has no slants.
    shape.isUpright = shape.slantCount == 0 && shape.perColumn.y == 0 && shape.perRow.x == 0;
    MixPaint(shape, corners[0]);
    shape.look = LookOf(shape);
    shapes.push_back(shape);
}

}  // namespace

void SoftShape::Add(const DrawList::Quad& quad, SoftPage* page, const PixelBox& room, std::vector<SoftShape>& shapes) {
    const auto& [a, b, c, d] = quad.corner;
    // Both colours are multiplied by this alpha, so nothing would be seen.
    if (a.tint.a == 0) return;
    if (IsParallelogram(quad)) return AddConvex(quad.corner, page, room, shapes);
    // Both halves begin with a, so they share its colours, and they compute the diagonal from the
    // same end.
    AddConvex(std::array{a, b, c}, page, room, shapes);
    AddConvex(std::array{a, c, d}, page, room, shapes);
}

std::pair<int, int> SoftShape::Span(int y, const PixelBox& part) const {
    if (slantCount == 0) return {part.left, part.right};
    float left = float(part.left), right = float(part.right);
    for (const Slant& slant : std::span(slants, size_t(slantCount))) {
        // Where the edge crosses the centres of this row: from (10, 0) with slope 0.25, row 7
        // gives 11.875, so a left edge starts at column 12.
        const float x = slant.x + (float(y) + 0.5f - slant.y) * slant.slope;
        if (slant.isLeft)
            left = std::max(left, x);
        else
            right = std::min(right, x);
    }
    // May end before it starts, which means that the row has no pixels here.
    return {FirstColumn(left), FirstColumn(right)};
}

SoftPage::Cover SoftShape::CoverOf(const PixelBox& part) const {
    // Holds as it is for a plain colour.
    SoftPage::Cover cover{.isSolid = true, .isLevel = true};
    if (page) {
        // Half the way between the first and last pixel centres: 7.5 for 16 pixels.
        const float across = float(part.Width() - 1) / 2, down = float(part.Height() - 1) / 2;
        const Vec2 centre = from + perColumn * (float(part.left - bounds.left) + across) +
                            perRow * (float(part.top - bounds.top) + down);
        constexpr float kRounding = 0.01f;
        // Sideways as far as the neighbour's reach, so that level parts side by side are level together.
        const Vec2 reach{std::fabs(perColumn.x) * (across + 0.5f) + std::fabs(perRow.x) * down + kRounding,
                         std::fabs(perColumn.y) * across + std::fabs(perRow.y) * down + kRounding};
        // Of the whole page; each place is mixed of its pixel and the next.
        const auto pixel = [this](float at, int further) {
            // Adding 1 before the cut and taking it off again rounds down for -1 and above: -0.3
            // gives -1, not 0.
            const int whole = int(std::clamp(at, -1.f, kFarthestPixel) + 1) - 1;
            return (whole + further) * (1 << halvings);
        };
        const Vec2 low = centre - reach, high = centre + reach;
        // The ends lie outside, hence 2 further: a place at 5.4 mixes pixels 5 and 6, so the box
        // ends at 7, or at 14 of the whole page after one halving.
        cover = page->CoverOf({pixel(low.x, 0), pixel(low.y, 0), pixel(high.x, 2), pixel(high.y, 2)});
    }
    // A slanted edge leaves pixels of the part untouched, so such a shape is not solid however
    // dense its picture is.
    return {cover.isClear, cover.isSolid && slantCount == 0 && tint.a == 255, cover.isLevel && isUpright};
}
