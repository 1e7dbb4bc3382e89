#pragma once
#include "engine/routines/Routine.h"
#include "engine/scene/Object.h"

// scDamageTest: how a damage number might rise and pop, over and over.
class DamageTest : public Component {
    COMPONENT(DamageTest, Component)

public:
    Part<Object> tMove, tScale;
    FIELDS(tMove, tScale)

    void OnStart() override { IELoop(); }

private:
    Routine IELoop();
    void Pop();
};
