#pragma once
#include "engine/scene/Drawable.h"

// The root of an interface: its rectangle is the screen, in canvas pixels from the lower left corner. Of several
// canvases, also of one inside another, the one with the higher `order` lies in front.
class Canvas : public Drawable {
    COMPONENT(Canvas, Drawable)

public:
    static constexpr bool kNeedsRect = true;
    bool opaque = false;  // it fills the screen: nothing behind it is drawn
    FIELDS(opaque)

    // Those that are shown, the front one first.
    static const std::vector<Canvas*>& All();

    Reach GetReach() const override { return Reach::Canvas; }
    void Draw(DrawList&) override {}
    void OnWake() override { FitScreen(); }
    void OnUpdate() override { FitScreen(); }
    void OnEnable() override;
    void OnDisable() override;

private:
    void FitScreen();
};
