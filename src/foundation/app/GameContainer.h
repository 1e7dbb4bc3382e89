#pragma once
#include "engine/scene/Component.h"

// Holds what lives from the first logo to the end: the game controller, and the canvas once somebody wants it.
class GameContainer : public Component {
    COMPONENT(GameContainer, Component)

public:
    // The one there is, made at first use.
    static GameContainer& Get();

    void Init();
    void LoadCanvas();
};
