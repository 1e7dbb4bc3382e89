#pragma once
#include "modes/frame/ModeController.h"

class WorldBossBGController;
class WorldBossDamageText;
class WorldBossLevelDungeonManager;

class WorldBossSkillController;

// A battle with the day's boss, and its event hub. It can't be won: it ends with the time or with the team, and its
// damage goes to the ranking: also when the game is killed in its midst, at the next start. A retreat posts nothing.
class WorldBossPlayController : public ModeController, public WorldBossHub {
    COMPONENT(WorldBossPlayController, ModeController)

public:
    void OnWake() override;

protected:
    const Mode& GetMode() const override;
    void OnLoad() override;
    void OnBegin() override;
    void OnEnd(bool isWin) override;
    void HandleClearStage() override;
    void OnGameplayEventReceived(GameplayEventType type, int arg1, int arg2) override;

private:
    Routine IEKeepScore();
    void DoRequestMyRank();
    void ShowResult(int rankPosition);

    WorldBossLevelDungeonManager* _enemyManager = nullptr;
    WorldBossSkillController* _skillController = nullptr;
    WorldBossDamageText* _damageText = nullptr;
    WorldBossBGController* _lair = nullptr;
};
