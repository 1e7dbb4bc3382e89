#pragma once
#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"

struct Sprite;

// One movement of a rig, sampled thirty times a second by the build (assets/art/kit/moves.py).
struct Clip {
    enum Channel { Rotation, X, Y, ScaleX, ScaleY, Bend, Channels };
    struct Track {
        int slot, channel;
        std::vector<float> values;  // one a frame; what no track moves rests at 0
    };
    struct Event {
        float at;  // seconds
        std::string name;
    };

    std::string name;
    float seconds = 1;
    bool loops = false;
    std::vector<Track> tracks;
    std::vector<Event> events;  // by time
    std::vector<Event> faces;   // the look that the face takes on: "angry", "pain", "shut" or none
};

// What all creatures of one build share: the names of their parts, and how they move.
struct Rig {
    std::string name;
    std::vector<std::string> slots;
    std::vector<Clip> clips;

    const Clip* Find(std::string_view clip) const;
};

// A creature, a costume of the hunter, or a weapon: its parts, in drawing order. Lengths are units, y grows downwards.
struct Figure {
    enum Look { Edge, Fill, Shut, Angry, Pain, Looks };
    struct Picture {
        const Sprite* sprite = nullptr;
        Box box;  // in the part's own units
    };
    struct Part {
        int slot = 0, parent = -1, layer = 0;
        Vec2 at, scale{1, 1};
        float rotation = 0;
        // Which way the part points from its joint, and where it bends on the way; a rigid part has no direction.
        Vec2 along;
        static constexpr int kJoints = 5;
        std::array<float, kJoints> joints{};
        float sway = 0;  // how far it lags behind its own movement
        std::array<Picture, Looks> looks;
    };

    std::string name;
    const Rig* rig = nullptr;
    float scale = 1;
    Vec2 root;
    std::vector<Part> parts;
    std::vector<int> order;  // parents before their children
};

// All figures and moves, read once at start.
class Figures {
public:
    static Figures& All();

    // The pictures' folder; Sprites must be loaded before.
    bool Load(const std::string& folder);
    // None for an unknown name, which is reported.
    const Figure* Find(std::string_view name) const;
    const Figure* FindWeapon(std::string_view name) const;
    const std::vector<Figure>& Everybody() const { return _figures; }

private:
    std::vector<Rig> _rigs;
    std::vector<Figure> _figures, _weapons;  // by name
};
