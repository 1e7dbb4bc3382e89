#pragma once
#include "engine/scene/Rect.h"
#include "engine/widgets/Image.h"

// A fire that flickers, and tells others how bright it is.
class CampFire : public Component {
    COMPONENT(CampFire, Component)

public:
    std::vector<Part<Rect>> _flames;  // from the outer one to the core
    Part<Image> _glow;
    FIELDS(_flames, _glow)

    float Light() const { return _light; }  // around 1

    void OnWake() override { _glowing = _glow->colour.a; }
    void OnUpdate() override;

private:
    float _seconds = 0, _light = 1, _glowing = 1;
};
