#pragma once
#include "engine/scene/Component.h"

// For developers: fills its rectangle's grid with all creatures, costumes and pets. Each shows one move after the
// other.
class CreatureParade : public Component {
    COMPONENT(CreatureParade, Component)

public:
    void OnWake() override;
};
