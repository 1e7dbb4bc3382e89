#pragma once
#include "engine/view/WorldSprite.h"

// One depth of a background: a picture that repeats, and drifts against the camera.
class BackGroundLayer : public WorldSprite {
    COMPONENT(BackGroundLayer, WorldSprite)

public:
    SpriteName other;         // stands in for every second one
    float share = 1;          // of every step of the camera: 1 stands still with the ground, 0 goes along
    float wind = 0;           // drifts by itself, in units a second
    bool isDistance = false;  // stands still on a boss stage
    FIELDS(other, share, wind, isDistance)

    void OnCameraMove(float xPosition) { _camera = xPosition; }
    void Draw(DrawList& list) override;

private:
    float _camera = 0;
};
