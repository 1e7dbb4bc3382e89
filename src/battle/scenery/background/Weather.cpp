/*
 * Scatters a fixed number of pictures over the view and lets them drift. For each number Draw asks
 * Trait for fixed fractions and turns them into depth, place, size, angle and tint. Wrap then
 * folds the place into a box somewhat larger than the view, so a picture that leaves on one side
 * comes back on the other.
 */
#include "battle/scenery/background/Weather.h"

#include "engine/scene/Object.h"

void Weather::VisitFields(FieldVisitor& visitor) {
    static const FieldNames names(
        "sprite, count, size, stretch, speed, depth, sway, beat, spin, lean, twinkle, between, otherColour, glows");
    VisitEach(visitor, names, sprite, count, size, stretch, speed, depth, sway, beat, spin, lean, twinkle, between,
              otherColour, glows);
}

// The same part of 1 for the same number and trait at all times.
static float Trait(uint32_t number, uint32_t trait) {
    uint32_t h = number * 0x9e3779b9u + trait * 0x85ebca6bu;
    h = (h ^ h >> 15) * 0x2c1b3c6du;
    h = (h ^ h >> 12) * 0x297a2d39u;
    // The upper 24 bits fit a float exactly, so the result runs from 0 to just below 1.
    return float((h ^ h >> 15) >> 8) / float(1 << 24);
}

// Rounding down keeps negative values in range too: -1 with a length of 10 gives 9.
static float Wrap(double value, float length) { return float(value - std::floor(value / length) * length); }

void Weather::Draw(DrawList& list) {
    if (!sprite) return;
    const Camera& camera = list.GetCamera();
    const double now = Time::now;
    const float margin =
        std::max(sprite->size.x, sprite->size.y) * kPictureUnit * size.max * std::max(stretch.x, stretch.y);
    const float width = 2 * (camera.HalfWidth() + margin), height = between.y - between.x + 2 * margin;
    const Colour other = otherColour.value_or(colour);
    const auto any = [](const Span& span, float part) { return std::lerp(span.min, span.max, part); };
    for (int i = 0; i < count; ++i) {
        // The nearest have a slow of 1. With a depth of 0.6 to 1.2 the farthest have 0.5: half the
        // speed, and 0.8 of the size below.
        const float near = Trait(i, 1), way = any(depth, near), slow = way / depth.max, phase = Trait(i, 2);
        const float swing = 2 * kPi * Wrap(now * beat * (0.7f + 0.6f * Trait(i, 3)) + phase, 1);
        const double x = Trait(i, 4) * width + now * speed.x * slow - camera.at.x * way,
                     y = Trait(i, 5) * height + now * speed.y * slow;
        // The camera's way was taken off before wrapping and its place is added after it, so a way
        // of 1 stands still in the world and a smaller one trails along with the camera.
        const Vec2 at{camera.at.x - width / 2 + Wrap(x, width) + sway.x * std::sin(swing),
                      between.x - margin + Wrap(y, height) + sway.y * std::cos(swing)};
        const float scale = any(size, Trait(i, 6)) * (0.6f + 0.4f * slow) * kPictureUnit;
        const float angle = lean + (spin == Span() ? 0 : Wrap(phase * 360 + now * any(spin, Trait(i, 7)), 360));
        const float mix = Trait(i, 8), light = 1 - twinkle * (0.5f + 0.5f * std::sin(swing * 2 + 6 * phase));
        const Colour tint{std::lerp(colour.r, other.r, mix), std::lerp(colour.g, other.g, mix),
                          std::lerp(colour.b, other.b, mix), std::lerp(colour.a, other.a, mix) * light};
        list.Add(sprite->region,
                 {Matrix::Place(at, angle, stretch * scale), {-sprite->pivot, sprite->size - sprite->pivot}},
                 {.tint = tint, .glows = glows});
    }
}
