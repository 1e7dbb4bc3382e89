#pragma once
#include "ui/widgets/DotKeeper.h"

// The tile beside the toolbar that calls to today's first battle with the world boss.
class WorldBossChallenge : public DotKeeper {
    COMPONENT(WorldBossChallenge, DotKeeper)

public:
    HANDLERS(OnClickWorldBoss)

    static bool CheckWorldBoss();
    void OnClickWorldBoss();

private:
    bool HasNews() const override;
};
