#pragma once
#include "modes/frame/ModeController.h"

class BattleCountdown;
class DungeonLevelDungeonManager;
struct data_DungeonInfo;

// The scene scDungeon: the run of ZO_GamePlay::dungeonPlayData, and further ones for a ticket each. However a run ends,
// the bars that were broken decide what it was worth.
class DungeonPlayController : public ModeController, public DungeonHub {
    COMPONENT(DungeonPlayController, ModeController)

private:
    const Mode& GetMode() const override;
    void OnLoad() override;
    void OnBegin() override;
    void OnEnd(bool) override;
    void DoPlay(int level);

    const data_DungeonInfo* dungeonInfo = nullptr;
    DungeonLevelDungeonManager* dungeonLevelDungeonManager = nullptr;  // on the same object
    Ref<BattleCountdown> _countdown;
};
