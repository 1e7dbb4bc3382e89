#pragma once
#include "engine/drawing/Particles.h"
#include "engine/drawing/SpriteName.h"
#include "engine/scene/Drawable.h"

// Small things that fill the air over the whole screen: leaves, snow, embers, bubbles, birds, banks of fog. Each lies
// at a depth of its own and passes by as the camera moves. Nothing is stored or simulated: the place of each follows
// from its number, the time and the camera.
class Weather : public Drawable {
    COMPONENT(Weather, Drawable)

public:
    SpriteName sprite;
    int count = 30;
    Span size{0.5f, 1};  // times its own
    Vec2 stretch{1, 1};
    Vec2 speed;                         // units a second, of the nearest ones
    Span depth{0.6f, 1.2f};             // share of the camera's way; what is nearer is also larger and quicker
    Vec2 sway;                          // how far it swings, to the sides and up and down
    float beat = 0.3f;                  // swings a second
    Span spin;                          // degrees a second
    float lean = 0;                     // degrees that all of them are turned by
    float twinkle = 0;                  // how much of their light comes and goes
    Vec2 between{-3.8f, 3.8f};          // heights at which there are any
    std::optional<Colour> otherColour;  // they are of any colour between this one and `colour`
    bool glows = false;
    void VisitFields(FieldVisitor& visitor);

    void Draw(DrawList& list) override;
};
