#pragma once
#include "engine/widgets/Text.h"
#include "modes/frame/ModeController.h"

class PvpLevelEnemyManager;

// The scene scPvp: the player's team against the saved team of ZO_GamePlay::pvpEnemyData, until one side is wiped.
class PvpPlayController : public ModeController, public PvpHub {
    COMPONENT(PvpPlayController, ModeController)

private:
    const Mode& GetMode() const override;
    void OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2) override;
    void OnLoad() override;
    void RefreshBuffs() override;
    void OnBegin() override;
    void OnWiped() override;
    void OnEnd(bool isWin) override;
    void OnFinishEffect(bool isWin);
    void OnPvpRewardOk(bool isWin, int points);

    PvpLevelEnemyManager* _pvpLevelEnemyManager = nullptr;
};
