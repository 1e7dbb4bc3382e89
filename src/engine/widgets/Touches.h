#pragma once
#include "engine/scene/Object.h"

// Hands the input of a frame to the widgets. One finger counts at a time: whichever came first.
class Touches {
public:
    // Once a frame, before World::Frame.
    static void Frame();

    // What a finger would touch there: the front object that takes or stops it. None over the bare world.
    static Object* Find(Vec2 at);
    // What the finger went down on, while it is down.
    static Object* Held();
    static bool IsDragging();

    // Something has come up in front of the rest, perhaps under the finger that has asked for it.
    static void NoteCover();
    // Whether a tap there would be the second one of a double click, and meant for what has been covered since the
    // first: it does nothing.
    static bool IsRestOfDoubleClick(Vec2 at);
};
