#pragma once
#include <array>

#include "engine/drawing/DrawList.h"

// The streak behind a moving edge, such as a blade's: it is given both ends of the edge every frame.
//
//     trail.Update(seconds, tip, hilt);  trail.Draw(list);      // inside of a run
class Trail {
public:
    Colour colour;
    Region picture;        // from the old end at its left to the edge at its right; none: plain
    float life = 0.15f;    // seconds until a piece is gone
    float narrows = 0.7f;  // how much of the width the old end has lost, from the hilt's side
    bool glows = false;
    bool emits = true;  // off: what is there fades

    void Update(float seconds, Vec2 tip, Vec2 hilt);
    void Clear() { _count = 0; }
    void Draw(DrawList& list) const;

private:
    struct Edge {
        Vec2 tip, hilt;
        float age = 0;
    };
    std::array<Edge, 24> _edges;  // the newest first
    int _count = 0;
};
