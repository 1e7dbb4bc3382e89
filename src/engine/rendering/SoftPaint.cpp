/*
 * Paints a part of one shape over rows of pixels, kAtOnce pixels at a time. Lay picks the widest
 * vectors the processor has, and LayAny the cheapest of four loops that suits the shape. In each,
 * Source mixes the picture from its page, Dye colours it and Blend lays it over what is there.
 * Blend reads and writes full vectors, so a row's memory must reach kAtOnce pixels on from
 * wherever one begins.
 */
#include "engine/rendering/SoftPaint.h"

#include <bit>
#include <cstring>

// The vectors never cross a call, as all that takes one is inlined.
#pragma GCC diagnostic ignored "-Wpsabi"
#define INLINED [[gnu::always_inline]] inline

namespace SoftPaint {
namespace {

// The compiler's own vectors: it makes of them what the processor has.
using Words [[gnu::vector_size(kAtOnce * 4)]] = uint32_t;
using Ints [[gnu::vector_size(kAtOnce * 4)]] = int32_t;
using Floats [[gnu::vector_size(kAtOnce * 4)]] = float;
using Shorts [[gnu::vector_size(kAtOnce * 4)]] = uint16_t;
using SignedShorts [[gnu::vector_size(kAtOnce * 4)]] = int16_t;
using Pairs [[gnu::vector_size(kAtOnce * 4)]] = uint64_t;

constexpr Ints kLanes = {0, 1, 2, 3, 4, 5, 6, 7};
// A power of two, so that places split into pixel and step by shifts, and mixing ends in a shift
// by 8.
constexpr int kSteps = 256;  // between two pixels of a page

// kAtOnce pixels, with sixteen bits a colour to multiply in.
struct Colours {
    // Red and green lie in the lower half of each 32-bit word, blue and alpha in the upper one.
    Shorts redBlue, greenAlpha;
};

INLINED Colours Spread(Words pixels) { return {Shorts(pixels) & 255, Shorts(pixels) >> 8}; }
INLINED Colours Spread(Rgba colour) { return Spread(Words{} + std::bit_cast<uint32_t>(colour)); }
// Puts one number into both halves of a word, so that it applies to both colours there. It must
// fit sixteen bits.
INLINED Shorts Twice(Words each) { return Shorts(each | each << 16); }
INLINED Shorts AlphaOf(const Colours& c) { return Twice(Words(c.greenAlpha) >> 16); }

// 255 counts as one.
INLINED Shorts Times(Shorts a, Shorts b) {
    // Divides by 255, rounded, without a division: 255 * 255 + 128 = 65153, plus its own 254 is
    // 65407, and that >> 8 gives 255. The largest case thus still fits sixteen bits.
    const Shorts product = a * b + 128;
    return (product + (product >> 8)) >> 8;
}
INLINED Colours Times(const Colours& a, const Colours& b) {
    return {Times(a.redBlue, b.redBlue), Times(a.greenAlpha, b.greenAlpha)};
}
INLINED Colours Times(const Colours& a, Shorts by) { return Times(a, {by, by}); }
// May go beyond 255; AtMostFull cuts it when the pixels are packed.
INLINED Colours Plus(const Colours& a, const Colours& b) {
    return {a.redBlue + b.redBlue, a.greenAlpha + b.greenAlpha};
}

// b - a may wrap below zero, but the whole sum is right again in sixteen bits, as the true result
// is at most 255 * 256 + 128. From 200 to 100 by 64 steps: (51200 - 6400 + 128) >> 8 = 175.
INLINED Shorts Between(Shorts a, Shorts b, Shorts steps) { return (a * kSteps + (b - a) * steps + 128) >> 8; }
INLINED Colours Between(const Colours& a, const Colours& b, Shorts steps) {
    return {Between(a.redBlue, b.redBlue, steps), Between(a.greenAlpha, b.greenAlpha, steps)};
}

INLINED Shorts AtMostFull(Shorts sum) {
    // The sums stay far below 32768, so comparing them as signed numbers changes nothing.
    const SignedShorts value = SignedShorts(sum), full = SignedShorts{} + 255;
    return Shorts(value < full ? value : full);
}

// Lays the colours over the first `count` pixels.
INLINED void Blend(Colours over, int count, uint32_t* pixels) {
    if (count < kAtOnce) {
        // Lanes from count on become 0, alpha included. Blending that writes back the pixel
        // unchanged, so what lies right of the part is kept.
        const Shorts inside = Shorts(kLanes < count);
        over = {over.redBlue & inside, over.greenAlpha & inside};
    }
    Words under;
    std::memcpy(&under, pixels, sizeof under);
    // Colours are premultiplied: what is beneath keeps the share that the new alpha leaves.
    const Colours sum = Plus(over, Times(Spread(under), 255 - AlphaOf(over)));
    const Shorts packed = AtMostFull(sum.redBlue) | AtMostFull(sum.greenAlpha) << 8;
    std::memcpy(pixels, &packed, sizeof packed);
}

// A shape's paint.
struct Dye {
    const Colours tint, fill;
    // Stretches 0 to 255 onto 0 to 256, so that full grey leaves no colour behind: 255 + 255 / 128
    // = 256.
    const uint16_t grey;  // in steps
    const bool tints, fills;

    INLINED explicit Dye(const SoftShape& shape)
        : tint(Spread(shape.tint)),
          fill(Spread(shape.fill)),
          grey(uint16_t(shape.grey + shape.grey / 128)),
          tints(shape.tint != Rgba{}),
          fills(std::bit_cast<uint32_t>(shape.fill) != 0) {}

    // The fill comes last, so neither tint nor grey changes it. It is weighed with the picture's
    // own alpha, which keeps clear places clear.
    INLINED Colours On(const Colours& picture) const {
        Colours dyed = tints ? Times(picture, tint) : picture;
        if (grey) {
            const Words redBlue = Words(dyed.redBlue), greenAlpha = Words(dyed.greenAlpha);
            // The weights of red, green and blue add up to 256, so white stays 255.
            const Words light = ((redBlue & 255) * 77 + (greenAlpha & 255) * 151 + (redBlue >> 16) * 28 + 128) >> 8;
            dyed = Between(dyed, {Twice(light), Shorts(light | (greenAlpha & 0xffff0000))}, Shorts{} + grey);
        }
        return fills ? Plus(dyed, Times(fill, AlphaOf(picture))) : dyed;
    }
};

// One direction of a page. Places on it count in steps.
struct Axis {
    const float period;  // 0: it ends
    // The last place that still has a pixel after it: of 10 stored pixels, step 9 * 256 - 1 = 2303
    // mixes pixels 8 and 9. Across and At read that neighbour without asking.
    const int last;

    // The period counts the page's own pixels, while the limit counts the stored ones, rim
    // included. So a place behind the last column mixes with the repeated first one.
    INLINED Axis(int stored, int own, bool repeats)
        : period(repeats ? float(own * kSteps) : 0), last(std::max(0, (stored - 1) * kSteps - 1)) {}

    INLINED Words StepsOf(Floats pixels) const {
        Floats place = pixels * kSteps + 0.5f;
        if (period > 0) {
            const Floats rounds = place * (1 / period);
            // Converting cuts towards zero, and the comparison adds -1 where the number was
            // negative. On a page 10 wide (2560 steps), -640 is -0.25 rounds, so whole is -1 and
            // the place becomes 1920.
            const Ints whole = __builtin_convertvector(rounds, Ints) + (rounds < 0);
            place -= __builtin_convertvector(whole, Floats) * period;
        }
        const Ints steps = __builtin_convertvector(place, Ints), none = {}, most = none + last;
        // Places beyond the page take the edge's colour, and the reads stay within the pixels.
        const Ints notBelow = steps > none ? steps : none;
        return Words(notBelow < most ? notBelow : most);
    }
};

INLINED Floats CountingFrom(int first) { return __builtin_convertvector(kLanes + first, Floats); }

// A shape's picture. Each of its places is mixed of the four pixels around it.
struct Source {
    const uint8_t* const pixels;
    const uint32_t stride;
    const Axis columns, lines;
    // The way in the picture that kAtOnce rows further down the shape amount to.
    const ptrdiff_t ahead;  // bytes from a row's pixels to those of a row that is painted soon

    INLINED explicit Source(const SoftShape& shape)
        : pixels(shape.pixels->pixels.data()),
          stride(uint32_t(shape.pixels->width) * 4),
          columns(shape.pixels->width, shape.page->width, shape.page->repeats),
          lines(shape.pixels->height, shape.page->height, false),
          ahead(ptrdiff_t(shape.perRow.y * kAtOnce) * stride + ptrdiff_t(shape.perRow.x * kAtOnce) * 4) {}

    // Between the pixels so many bytes into a line and their right neighbours.
    INLINED Colours Across(uint32_t line, Words bytes, Shorts steps) const {
        // Reads eight bytes for each place, the pixel and its right neighbour, so the caller's
        // columns must have gone through Axis.
        const uint8_t* const start = pixels + line * stride;
        // A frame's pictures are far more than the processor's caches hold, and it does not foresee this order.
        __builtin_prefetch(reinterpret_cast<const void*>(uintptr_t(start) + bytes[0] + uintptr_t(ahead)), 0, 2);
        uint64_t two[kAtOnce];
#pragma GCC unroll 8
        for (int i = 0; i < kAtOnce; ++i) std::memcpy(&two[i], start + bytes[i], sizeof two[i]);
        // The pairs are stored in this order so that each half of the shuffled vectors draws on
        // the same half of both sources. Indices 0, 2, 8, 10 then pick the left pixels of places 0
        // to 3.
        const Words some = Words(Pairs{two[0], two[1], two[4], two[5]});
        const Words others = Words(Pairs{two[2], two[3], two[6], two[7]});
        return Between(Spread(__builtin_shufflevector(some, others, 0, 2, 8, 10, 4, 6, 12, 14)),
                       Spread(__builtin_shufflevector(some, others, 1, 3, 9, 11, 5, 7, 13, 15)), steps);
    }

    INLINED Colours At(Floats x, Floats y) const {
        const Words u = columns.StepsOf(x), v = lines.StepsOf(y);
        // A u of 700 is pixel 2 and step 188, so it reads from byte 8 of its line. The line's own
        // offset is already in bytes, which lets Across add 0 or 1 lines to it.
        const Words bytes = v / kSteps * stride + u / kSteps * 4;
        const Shorts across = Twice(u % kSteps);
        return Between(Across(0, bytes, across), Across(1, bytes, across), Twice(v % kSteps));
    }
};

INLINED void Fill(const Colours& colour, int left, int right, uint32_t* row) {
    // Blend is told how many pixels are left, and trims the last group itself.
    for (int x = left; x < right; x += kAtOnce) Blend(colour, right - x, row + x);
}

INLINED void LayPlain(const SoftShape& shape, const PixelBox& part, const Rows& rows) {
    // Without a page the picture is the same everywhere, so it is dyed once for the whole shape.
    const Colours colour = Dye(shape).On(Spread(Rgba{}));
    for (int y = part.top; y < part.bottom; ++y) {
        const auto [left, right] = shape.Span(y, part);
        Fill(colour, left, right, rows.Row(y));
    }
}

// One look at the picture serves a whole row.
INLINED void LayLevel(const SoftShape& shape, const PixelBox& part, const Rows& rows) {
    const Source source(shape);
    const Dye dye(shape);
    // Any column would do, as each row of the part has one colour. The full width of the part is
    // filled, without asking Span.
    const float x = shape.from.x + shape.perColumn.x * float(part.left - shape.bounds.left);
    for (int top = part.top; top < part.bottom; top += kAtOnce) {
        // Here the lanes are rows and not columns: one look gives the colours of kAtOnce rows,
        // which are then spread out one by one.
        const Floats y = shape.from.y + shape.perRow.y * CountingFrom(top - shape.bounds.top);
        const Colours colours = dye.On(source.At(Floats{} + x, y));
        const Words redBlue = Words(colours.redBlue), greenAlpha = Words(colours.greenAlpha);
        for (int i = 0; i < std::min(kAtOnce, part.bottom - top); ++i)
            Fill({Shorts(Words{} + redBlue[i]), Shorts(Words{} + greenAlpha[i])}, part.left, part.right,
                 rows.Row(top + i));
    }
}

// Downwards, where all rows take the same columns of the picture, and one row often the lines of the one before.
INLINED void LayUpright(const SoftShape& shape, const PixelBox& part, const Rows& rows) {
    const Source source(shape);
    const Dye dye(shape);
    for (int top = part.top; top < part.bottom; top += kAtOnce) {
        const Words downs = source.lines.StepsOf(shape.from.y + shape.perRow.y * CountingFrom(top - shape.bounds.top));
        uint32_t v[kAtOnce];
        std::memcpy(v, &downs, sizeof v);
        const int height = std::min(kAtOnce, part.bottom - top);
        // Goes down in strips of kAtOnce columns, so that bytes and across are worked out once for
        // a strip and the lines can be kept from row to row.
        for (int x = part.left; x < part.right; x += kAtOnce) {
            const Words u =
                source.columns.StepsOf(shape.from.x + shape.perColumn.x * CountingFrom(x - shape.bounds.left));
            const Words bytes = u / kSteps * 4;
            const Shorts across = Twice(u % kSteps);
            // Loads the first line as if it were the lower one. The first turn of the loop then
            // moves it up and fetches only the line after it.
            uint32_t lowerLine = v[0] / kSteps;
            Colours upper = {}, lower = source.Across(lowerLine, bytes, across);
            for (int i = 0; i < height; ++i) {
                if (const uint32_t line = v[i] / kSteps; line + 1 != lowerLine) {
                    upper = line == lowerLine ? lower : source.Across(line, bytes, across);
                    lowerLine = line + 1;
                    lower = source.Across(lowerLine, bytes, across);
                }
                const Colours picture = Between(upper, lower, Shorts{} + uint16_t(v[i] % kSteps));
                Blend(dye.On(picture), part.right - x, rows.Row(top + i) + x);
            }
        }
    }
}

INLINED void LayTurned(const SoftShape& shape, const PixelBox& part, const Rows& rows) {
    const Source source(shape);
    const Dye dye(shape);
    for (int y = part.top; y < part.bottom; ++y) {
        const auto [left, right] = shape.Span(y, part);
        // Counts from the shape's bounds and not from the part, so a pixel gets the same place in
        // the picture whichever part it is painted in.
        const Vec2 start = shape.from + shape.perRow * float(y - shape.bounds.top), step = shape.perColumn;
        for (int x = left; x < right; x += kAtOnce) {
            const Floats along = CountingFrom(x - shape.bounds.left);
            Blend(dye.On(source.At(start.x + step.x * along, start.y + step.y * along)), right - x, rows.Row(y) + x);
        }
    }
}

// Takes copies: the compiler can't know that no pixel that is written is one of their numbers.
INLINED void LayAny(const SoftShape& shape, PixelBox part, bool isLevel, Rows rows) {
    // Has to come first: the other three build a Source, which reads the shape's page and pixels.
    if (!shape.page)
        LayPlain(shape, part, rows);
    else if (isLevel)
        LayLevel(shape, part, rows);
    else if (shape.isUpright)
        LayUpright(shape, part, rows);
    else
        LayTurned(shape, part, rows);
}

#ifdef __x86_64__
// The same once more, for the processors whose vectors are twice as wide.
[[gnu::target("avx2")]] void LayWide(const Stroke& stroke, const Rows& rows) {
    // LayAny is inlined here and so is built with this function's instructions. It may run only
    // after Lay has found that the processor knows them.
    LayAny(stroke.shape, stroke.part, stroke.isLevel, rows);
}
#endif

}  // namespace

void Lay(const Stroke& stroke, const Rows& rows) {
#ifdef __x86_64__
    if (__builtin_cpu_supports("avx2")) return LayWide(stroke, rows);
#endif
    // Reached on processors without AVX2, and on other platforms.
    LayAny(stroke.shape, stroke.part, stroke.isLevel, rows);
}

void CopySwapped(const uint32_t* from, int count, uint32_t* to) {
    const auto swapped = [](const auto& pixel, auto& into) {
        // Swaps the first and third byte and makes the pixel solid: 0x80332211 becomes 0xff112233.
        // The same expression serves a vector and a single pixel.
        into = (pixel & 255) << 16 | (pixel & 0xff00) | (pixel >> 16 & 255) | 0xff000000;
    };
    int x = 0;
    for (Words some; x + kAtOnce <= count; x += kAtOnce) {
        std::memcpy(&some, from + x, sizeof some);
        swapped(some, some);
        std::memcpy(to + x, &some, sizeof some);
    }
    // The rest goes one by one, so nothing is written beyond count.
    for (; x < count; ++x) swapped(from[x], to[x]);
}

}  // namespace SoftPaint

#undef INLINED
