/*
 * Works out the whole picture from the time since OnEnable, so no state moves between frames.
 * DrawAt turns that time into a part of the life, eases it, and takes colour, size, angle and
 * place from the result.
 */
#include "engine/view/SpriteEffect.h"

#include "engine/drawing/DrawList.h"
#include "engine/scene/Object.h"

// In the interface it runs on real time, in the world on the game's.
double SpriteEffect::Now() const { return GetObject().FindRect() ? Time::real : Time::now; }

void SpriteEffect::OnEnable() { _start = Now() + after; }

void SpriteEffect::Draw(DrawList& list) { DrawAt(list, GetObject().ToWorld()); }

void SpriteEffect::DrawAt(DrawList& list, const Matrix& outer) const {
    const double passed = Now() - _start, round = life + pause;
    // With life 0.4 and pause 0.6, 2.3 s are 0.3 s into the third round: part 0.75. During the
    // pause part is 1 or more and nothing is drawn.
    const float part = float((loops ? passed - std::floor(passed / round) * round : passed) / life);
    if (!sprite || passed < 0 || part >= 1) return;
    // There and back: part 0.25 and 0.75 both give 0.5, and 0.5 gives 1.
    const float way = Eased(ease, returns ? 1 - std::abs(2 * part - 1) : part);
    const auto between = [way](Vec2 span) { return span.x + (span.y - span.x) * way; };

    Colour tint = colour;
    if (endColour) {
        const Colour& end = *endColour;
        tint = {std::lerp(tint.r, end.r, way), std::lerp(tint.g, end.g, way), std::lerp(tint.b, end.b, way),
                std::lerp(tint.a, end.a, way)};
    }
    // The strongest fade wins: with fadeIn 0.1, part 0.05 is half visible.
    tint.a *= std::min({1.f, fadeIn > 0 ? part / fadeIn : 1, fadeOut > 0 ? (1 - part) / fadeOut : 1});

    const float unit = GetObject().FindRect() ? 1 : kPictureUnit, size = between(grow) * unit;
    const Vec2 at = from + (to - from) * way;
    const Matrix place =
        Matrix::Place(at, between(turn) + sway * std::sin(2 * kPi * part), {size * between(stretch), size});
    const Box box{-sprite->pivot, sprite->size - sprite->pivot};
    list.Add(sprite->region, {outer * place, box}, {.tint = tint, .grey = uint8_t(grey ? 255 : 0), .glows = glows});
}
