#pragma once
#include "engine/drawing/SpriteName.h"
#include "engine/routines/Tween.h"
#include "engine/scene/Drawable.h"

// A picture that makes one short move whenever its object becomes active, in the world or in the interface: it grows,
// turns, drifts and fades. Nothing happens between frames: what it looks like follows from the time since then.
//
//     <SpriteEffect sprite="fx_ring" colour="#ffd75e" life="0.3" grow="0.2 1.4"/>
class SpriteEffect : public Drawable {
    COMPONENT(SpriteEffect, Drawable)

public:
    SpriteName sprite;
    std::optional<Colour> endColour;
    float after = 0, life = 0.4f;         // seconds
    float pause = 0;                      // seconds from one move to the next, while it loops
    Vec2 grow{1, 1}, turn;                // from and to: times its size, degrees
    Vec2 stretch{1, 1};                   // of its width, from and to
    Vec2 from, to;                        // places around the object
    float fadeIn = 0.1f, fadeOut = 0.4f;  // parts of the life
    float sway = 0;                       // degrees to both sides, while it loops
    Ease ease = Ease::OutQuad;
    bool loops = false;    // with the move's end as the next one's beginning
    bool returns = false;  // goes back the same way in the second half
    bool glows = false, grey = false;
    FIELDS(sprite, endColour, after, life, pause, grow, turn, stretch, from, to, fadeIn, fadeOut, sway, ease, loops,
           returns, glows, grey)

    void OnEnable() override;
    void Draw(DrawList& list) override;

protected:
    void DrawAt(DrawList& list, const Matrix& outer) const;

private:
    double Now() const;
    double _start = 0;
};
