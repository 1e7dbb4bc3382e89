#pragma once
#include "backend/login/CampFire.h"
#include "engine/animation/PuppetView.h"

// The camp of the first picture, alive: its fire lights whoever sits around it, and the land lies in depth.
class TitleScene : public Component {
    COMPONENT(TitleScene, Component)

public:
    std::vector<Part<Rect>> _layers;  // from far to near
    Part<Rect> _clouds;
    Part<CampFire> _fire;
    std::vector<Part<Image>> _pools;  // its light on the ground
    std::vector<Part<PuppetView>> _campers;
    FIELDS(_layers, _clouds, _fire, _pools, _campers)

    void OnWake() override;
    void OnUpdate() override;

private:
    // As the template has them.
    std::vector<Vec2> _places;
    std::vector<float> _light;
    float _seconds = 0;
};
