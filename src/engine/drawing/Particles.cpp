/*
 * Emits particles from a source, moves them and draws them as quads. Play starts the source;
 * Update, called with the time passed, moves the living particles first and then emits new ones.
 * Those that follow the source stay in its space and are placed when drawn, with the matrix of the
 * last Update; the others are put into the world once, by Emit.
 */
#include "engine/drawing/Particles.h"

#include <algorithm>

void Visit(FieldVisitor& visitor, Span& span) {
    if (!visitor.BeginRecord()) return;
    if (visitor.Field("min")) {
        visitor.Value(span.min);
        visitor.EndField();
        // A minimum alone stands for a fixed value: 3 gives 3 to 3, unless a maximum follows.
        if (visitor.Reads()) span.max = span.min;
    }
    if (visitor.Field("max")) {
        visitor.Value(span.max);
        visitor.EndField();
    }
    visitor.EndRecord();
}

void Visit(FieldVisitor& visitor, ColourSpan& span) {
    Visit(visitor, span.min);
    if (visitor.Reads()) span.max = span.min;
    Visit(visitor, span.max);
}

void Particles::Play() {
    _out.reserve(size_t(most));
    _playing = _starts = true;
    _time = _due = 0;
    _wait = after;
}

// Particles already out live on, as Update goes on moving them.
void Particles::Stop() { _playing = false; }

// A xorshift generator: a seed of 0 would stay 0 for good.
float Particles::Pick(Span span) {
    _seed ^= _seed << 13;
    _seed ^= _seed >> 17;
    _seed ^= _seed << 5;
    return span.min + (span.max - span.min) * float(_seed >> 8) / float(1 << 24);
}

void Particles::Emit(int count, const Matrix& place) {
    // What goes beyond the limit is dropped, not put off.
    for (; count > 0 && int(_out.size()) < most; --count) {
        const float way = Pick({direction - spread / 2, direction + spread / 2}) * (kPi / 180);
        // The root spreads them evenly over the disc: a quarter of them fall within half the
        // radius.
        const float from = Pick({0, 2 * kPi}), far = radius * std::sqrt(Pick({0, 1})), fast = Pick(speed),
                    mix = Pick({0, 1});
        Particle p;
        p.at = {std::cos(from) * far, std::sin(from) * far};
        p.speed = {std::cos(way) * fast, std::sin(way) * fast};
        p.age = 0;
        // Never 0, because Draw divides by it.
        p.life = std::max(0.01f, Pick(life));
        p.size = Pick(size);
        p.angle = Pick(angle) * (kPi / 180);
        p.spin = Pick(spin) * (kPi / 180);
        if (aims && follows) p.angle += way;
        const Colour &a = colour.min, &b = colour.max;
        p.colour = {a.r + (b.r - a.r) * mix, a.g + (b.g - a.g) * mix, a.b + (b.b - a.b) * mix, a.a + (b.a - a.a) * mix};
        if (!follows) {
            // From now on it belongs to the world: a turned or scaled source has turned or scaled it.
            const float scale = std::sqrt(std::abs(place.a * place.d - place.b * place.c));
            p.at = place(p.at);
            // A speed is turned and scaled but not shifted.
            p.speed = place(p.speed) - Vec2{place.tx, place.ty};
            p.size *= scale;
            if (aims) p.angle += std::atan2(p.speed.y, p.speed.x);
        }
        _out.push_back(p);
    }
}

void Particles::Update(float seconds, const Matrix& place) {
    _place = place;
    // Held at 0, or a long step would turn the motion round: a drag of 2 over 0.6 seconds gives
    // -0.2.
    const float slower = std::max(0.f, 1 - drag * seconds);
    for (size_t i = 0; i < _out.size();) {
        Particle& p = _out[i];
        p.age += seconds;
        if (p.age >= p.life) {
            // The last one takes its place and still needs its own step, so i stays.
            p = _out.back();
            _out.pop_back();
            continue;
        }
        p.speed = p.speed * slower - Vec2{0, gravity * seconds};
        p.at += p.speed * seconds;
        p.angle += p.spin * seconds;
        ++i;
    }

    if (!_playing || (_wait -= seconds) > 0) return;
    if (_starts && emits) Emit(burst, place);
    _starts = false;
    _time += seconds;
    if (emits) {
        // The fraction is carried over: a rate of 30 at 60 frames a second emits one every other
        // frame.
        _due += rate * seconds;
        const int now = int(_due);
        _due -= float(now);
        Emit(now, place);
    }
    if (duration > 0 && _time >= duration) {
        if (loops) {
            Play();
            // The delay counts before the first round only.
            _wait = 0;
        } else
            Stop();
    }
}

void Particles::Draw(DrawList& list) const {
    Paint paint;
    paint.glows = glows;
    for (const Particle& p : _out) {
        const float part = p.age / p.life;
        // Fades are shares of the life: with 0.25 and a life of 2 seconds, it is fully shown after
        // half a second.
        const float shown = std::min({1.f, fadeIn > 0 ? part / fadeIn : 1, fadeOut > 0 ? (1 - part) / fadeOut : 1});
        const float half = p.size * (1 + (endSize - 1) * part) / 2;
        paint.tint = p.colour.WithAlpha(p.colour.a * shown);
        const Vec2 x{std::cos(p.angle) * half, std::sin(p.angle) * half}, y = Vec2{-x.y, x.x} * tall;
        Corners at(p.at - x - y, p.at + x - y, p.at + x + y, p.at - x + y);
        if (follows)
            for (Vec2& corner : at.at) corner = _place(corner);
        list.Add(picture, at, paint);
    }
}
