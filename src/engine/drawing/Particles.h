#pragma once
#include <vector>

#include "engine/data/Record.h"
#include "engine/drawing/DrawList.h"

// One value, or a new one between two for every particle.
struct Span {
    float min = 0, max = 0;

    constexpr Span() = default;
    constexpr Span(float constant) : min(constant), max(constant) {}
    constexpr Span(float min, float max) : min(min), max(max) {}
    bool operator==(const Span&) const = default;
};
struct ColourSpan {
    Colour min, max;

    constexpr ColourSpan() = default;
    constexpr ColourSpan(Colour constant) : min(constant), max(constant) {}
    constexpr ColourSpan(Colour min, Colour max) : min(min), max(max) {}
};

// "0.5", or "0.5 0.8" for anything between; the same with one or two colours.
void Visit(FieldVisitor& visitor, Span& span);
void Visit(FieldVisitor& visitor, ColourSpan& span);

// Small pictures that fly out of a place, turn and fade. Lengths are in the units of where they are drawn: of the
// world, or of the canvas. Every field may change while it plays; particles that are out keep what they got.
//
//     Particles sparks;
//     sparks.size = {0.2f, 0.4f};  sparks.speed = {2, 5};  sparks.rate = 0;  sparks.burst = 12;
//     sparks.Play();
//     sparks.Update(seconds, place);  sparks.Draw(list);       // each frame, inside of a run
class Particles {
public:
    Region picture;  // none: plain squares
    float tall = 1;  // its height, in parts of its width
    Span life = 1;   // seconds
    Span size = 0.5f, speed = 1;
    Span angle = 0, spin = 0;  // degrees; degrees a second
    bool aims = false;         // the angle counts from the way that they fly
    ColourSpan colour;
    float rate = 10;                      // a second
    int burst = 0;                        // at once, whenever it starts
    float after = 0;                      // seconds until it begins
    float duration = 0;                   // of the emission, in seconds; 0: until it is stopped
    bool loops = false;                   // starts again after its duration
    float radius = 0;                     // of the disc that they start in
    float direction = 90, spread = 360;   // degrees, anticlockwise from the right
    float gravity = 0;                    // pulls down: units a second, each second
    float drag = 0;                       // part of the speed that is lost in a second
    float endSize = 1;                    // part of their size that they end with
    float fadeIn = 0.1f, fadeOut = 0.4f;  // parts of the life
    bool glows = false;
    bool follows = false;  // those that are out move along with the place
    bool emits = true;     // off: what is out lives on
    int most = 100;        // out at once

    void Play();  // from the start; what is out lives on
    void Stop();  // sends out no more
    void Clear() { _out.clear(); }
    bool IsPlaying() const { return _playing; }
    bool IsOver() const { return !_playing && _out.empty(); }
    size_t Count() const { return _out.size(); }

    void Update(float seconds, const Matrix& place);
    void Draw(DrawList& list) const;

private:
    struct Particle {
        Vec2 at, speed;
        float age, life, size, angle, spin;  // radians
        Colour colour;
    };
    void Emit(int count, const Matrix& place);
    float Pick(Span span);

    std::vector<Particle> _out;
    Matrix _place;
    float _time = 0, _due = 0, _wait = 0;
    bool _playing = false, _starts = false;
    uint32_t _seed = 0x9e3779b9;  // looks only: the game's own random numbers stay as they are
};
