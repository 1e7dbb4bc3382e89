#pragma once
#include "engine/scene/Drawable.h"

// What images and texts have in common: a second look, for which their fields begin with "other". A tab shows it while
// it is open, a button while it is greyed, an entry while it is chosen.
class Graphic : public Drawable {
    COMPONENT(Graphic, Drawable)

public:
    static constexpr bool kNeedsRect = true;
    std::optional<Colour> otherColour;
    bool other = false;
    bool otherOnly = false;  // hides its object in the usual look
    FIELDS(otherColour, other, otherOnly)

    Colour ShownColour() const { return other && otherColour ? *otherColour : colour; }

    // Switches everything on and below the object, apart from widgets below that have such a state of their own.
    static void Switch(const Object& object, bool other);
};
