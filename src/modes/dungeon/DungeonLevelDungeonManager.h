#pragma once
#include "modes/frame/ModeEnemies.h"
#include "records/tables/SideModes.h"

class DungeonBossHealthBar;

// The one enemy of a dungeon, and the count of its bars that were broken.
class DungeonLevelDungeonManager : public ModeEnemies {
    COMPONENT(DungeonLevelDungeonManager, ModeEnemies)

public:
    std::function<void()> onBarBroken, onBossDead;

    void Spwn(const data_DungeonInfo& dungeon, int level, DungeonBossHealthBar& dungeonHealthBar);
    int clearCount() const { return _clearCount; }

private:
    void OnClearHealthBar();
    void OnDead(Bot&) override { onBossDead(); }

    int _clearCount = 0;
};
