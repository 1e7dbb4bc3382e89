#pragma once
#include "program/Sight.h"

// How well a text stands out from what it is written on.
struct Contrast {
    float ratio;  // of the two lights: 1 for the same, 21 for black on white
    Colour letters, ground;
};

// With colours in the text, the weakest one counts. None when it lies on a picture or on the bare world: only the eye
// can judge that.
std::optional<Contrast> ContrastOf(const ShownObject& text, const std::vector<ShownObject>& all);
// What nobody has to screw up their eyes for. Large letters may be fainter.
float LeastContrast(const ShownObject& text);
