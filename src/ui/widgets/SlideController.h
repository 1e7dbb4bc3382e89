#pragma once
#include "engine/scene/Rect.h"

// A drawer at the left edge, with a tint over the screen while it is out. Its contents are hidden while it moves.
class SlideController : public Component {
    COMPONENT(SlideController, Component)

public:
    Part<Object> _goTint, _goSlideButton, _goBufItems;
    Part<Rect> _rtTransform;
    FIELDS(_goTint, _goSlideButton, _goBufItems, _rtTransform)
    HANDLERS(DoShow, DoHide)

    void DoShow() { Slide(Place::Out); }
    void DoHide() { Slide(Place::In); }

private:
    enum class Place { In, Out };
    void Slide(Place to);
};
