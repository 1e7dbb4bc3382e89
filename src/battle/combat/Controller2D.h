#pragma once
#include "engine/physics/Physics.h"

// For a template whose collider must stay out of the fight, and that is moved from outside.
class Controller2D : public Component {
    COMPONENT(Controller2D, Component)

public:
    bool disableBoxColliderOnStart = false;
    FIELDS(disableBoxColliderOnStart)

    void Move(Vec2 velocity) { GetObject().SetPosition(GetObject().Position() + Vec3(velocity)); }

    void OnWake() override {
        if (disableBoxColliderOnStart) GetObject().Get<Collider>().SetEnabled(false);
    }
};
