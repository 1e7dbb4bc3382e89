#pragma once
#include "engine/routines/Routine.h"
#include "engine/scene/Object.h"

// For developers: plays every effect of the fight over and over, some at a time, each on a creature.
//
//     ./play --do "scene scEffects; wait 0.2; picture 1.png; wait 3; picture 2.png"
class EffectGallery : public Component {
    COMPONENT(EffectGallery, Component)

public:
    std::string folder;  // below Prefabs/Fx
    float seconds = 3;   // a page
    float again = 1.5f;  // until an effect starts anew
    int columns = 5, rows = 2;
    std::vector<std::string> atFeet;  // the others play at the middle of the body
    FIELDS(folder, seconds, again, columns, rows, atFeet)

    void OnStart() override { IEShow(); }

private:
    Routine IEShow();
    void Put(const std::string& name, Vec2 place);

    std::vector<Ref<Object>> _shown, _effects;
};
