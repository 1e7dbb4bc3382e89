#pragma once
#include <string>
#include <vector>

#include "engine/scene/Object.h"

// What a player has before their eyes now, for scripts and checks. The pointers are good until the next frame.

// An object of the interface that is active and not faded out. Boxes are in canvas pixels.
struct ShownObject {
    Object* object;
    Box box;
    Box window;            // what the screen and the masks around it leave open
    bool scrolls = false;  // it lies in a scroll area
    bool covered = false;  // a page, or the shade of a dialog, lies over it

    bool IsSeen() const;  // not covered, and at least partly in its window
};

// In the order of drawing: the front one last.
std::vector<ShownObject> ShownObjects();

// What the object's own text says, in one line and without colour tags; empty when it shows none.
std::string WordsOf(const Object& object);
std::string PlainWords(std::string_view text);

// "HUD/PopupToast/body/acceptButton"
std::string PathOf(const Object& object);
// The path, and the line of the template that is to blame for the object.
std::string Describe(const Object& object);

// The part that two boxes share; its size is negative when they are apart.
Box Overlap(const Box& a, const Box& b);
