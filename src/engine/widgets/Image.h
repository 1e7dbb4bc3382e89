#pragma once
#include "engine/drawing/DrawList.h"
#include "engine/drawing/SpriteName.h"
#include "engine/widgets/Graphic.h"

// A picture in its rectangle. One with a border (see Sprite) keeps its corners at every size; all others are stretched,
// or go in or over the rectangle as a whole. Without a sprite nothing is seen, but fingers stop here all the same.
class Image : public Graphic {
    COMPONENT(Image, Graphic)

public:
    INNER_ENUM(Shape, Stretched, Inside, Covering)
    INNER_ENUM(Fill, All, Right, Left, Up, Down, Clock)

    SpriteName sprite, otherSprite;
    Shape shape = Shape::Stretched;
    Vec2 focus{0.5f, 0.5f};  // the point of a covering picture that is always seen, from the lower left
    bool tiled = false;      // repeated in its own size
    bool mirrored = false;
    bool grey = false;
    Colour shade{0, 0, 0, 0};  // covers the picture by its alpha
    float corner = 0;          // radius, for pictures that come without corners of their own
    Fill fill = Fill::All;     // the way in which `amount` grows
    float amount = 1;          // shows this part; a picture with a border gets shorter instead
    bool touchable = true;     // keeps fingers from what lies behind
    bool opaque = false;       // it fills the screen: what lies behind is not drawn
    FIELDS(sprite, otherSprite, shape, focus, shade, tiled, mirrored, grey, corner, fill, amount, touchable, opaque)

    const Sprite* Shown() const { return other && otherSprite ? otherSprite : sprite; }
    // Makes the rectangle as large as the picture.
    void SetNativeSize();

    void Draw(DrawList& list) override;
    bool StopsTouches() const override { return touchable && colour.a > 0; }
};
