#pragma once
#include "engine/data/Record.h"
#include "engine/drawing/DrawList.h"

#include <vector>

// A constant when both are the same, else a new value between them for every particle.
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

// A source of small pictures that fly, turn and fade. Lengths are in the units of where it is drawn: world or canvas.
// Every field may be changed while it plays; particles that are out keep theirs.
//
//     Particles sparks;
//     sparks.look = {.life = {0.4f, 0.8f}, .speed = {2, 5}, .size = 0.3f, .burst = 12, .rate = 0};
//     sparks.Play();
//     each frame: sparks.Update(seconds, place); sparks.Draw(list);      // inside of a run
class Particles {
public:
    struct Look {
        Region picture;                // none: plain squares
        Span life = 1;                 // seconds
        Span size = 0.5f, speed = 1;
        Span spin = 0;                 // degrees a second
        ColourSpan colour;
        float rate = 10;               // a second
        int burst = 0;                 // at once, at each start
        float duration = 0;            // seconds of emission; 0: until stopped
        float radius = 0;              // of the disc they start in
        float direction = 90, spread = 360;  // degrees, anticlockwise from the right
        float gravity = 0;             // units a second, a second; pulls down
        float drag = 0;                // part of the speed lost in a second
        float endSize = 1;             // grows or shrinks to this part of its size
        float fadeIn = 0.1f, fadeOut = 0.5f;  // parts of the life
        bool glows = false;
        bool follows = false;          // particles move along with the place
        int most = 200;                // alive at once
    };
    Look look;
    bool emits = true;

    void Play();   // from the start; what is out stays out
    void Stop();   // emits no more; what is out lives on
    void Clear();  // nothing is left at once
    bool IsPlaying() const { return _playing; }
    bool IsEmpty() const { return _alive.empty(); }

    void Update(float seconds, const Matrix& place);
    void Draw(DrawList& list, const Paint& paint = {}) const;

private:
    struct Particle {
        Vec2 at, speed;
        float age, life, size, angle, spin;
        Colour colour;
    };
    void Emit(const Matrix& place);

    std::vector<Particle> _alive;
    Matrix _place;
    float _time = 0, _due = 0;
    bool _playing = false;
    uint32_t _seed = 0x9e3779b9;
};

// The streak behind a moving edge, such as a sword's: feed it both ends of the edge every frame.
//
//     trail.Update(seconds, tip, hilt);  trail.Draw(list);
class Trail {
public:
    Colour colour;
    Region picture;          // its left side lies at the old end; none: plain
    float life = 0.15f;      // seconds until a piece is gone
    bool glows = true;
    bool emits = true;

    void Update(float seconds, Vec2 tip, Vec2 hilt);
    void Clear() { _count = 0; }
    void Draw(DrawList& list) const;

private:
    struct Edge {
        Vec2 tip, hilt;
        float age;
    };
    static constexpr int kMost = 32;
    Edge _edges[kMost];
    int _count = 0;
};
