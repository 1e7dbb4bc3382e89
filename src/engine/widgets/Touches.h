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
};
