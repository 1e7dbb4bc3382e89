#pragma once
#include "engine/drawing/Camera.h"
#include "engine/scene/Component.h"

// Looks at the world from where its object stands.
class MainCamera : public Component {
    COMPONENT(MainCamera, Component)

public:
    float size = 3.8f;  // half of the visible height, in world units
    FIELDS(size)

    // What the scene's camera sees now; without one, what lies around the origin.
    static Camera View();
    static MainCamera* Find();

    void OnEnable() override;
    void OnDisable() override;
};
