#pragma once
#include "engine/scene/Component.h"

// The tile beside the toolbar that calls to today's first battle with the world boss.
class WorldBossChallenge : public Component {
    COMPONENT(WorldBossChallenge, Component)

public:
    HANDLERS(OnClickWorldBoss)

    static bool CheckWorldBoss();
    void OnClickWorldBoss();
};
