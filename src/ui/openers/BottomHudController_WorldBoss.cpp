/*
 * Opens the world boss popup and commits its skill jobs and selected skills when it closes with
 * changes. CheckResetBattleDataBattleCount leads to the same popup, but by way of the daily reset
 * check.
 */
#include "arena/worldboss/ZO_BattleDataManager.h"
#include "arena/worldboss/lobby/PopupWorldBossInfo.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "ui/menu/BottomHudController.h"
#include "ui/menu/Screens.h"

void BottomHudController::DoOpenWorldBossInfo() {
    Screens::Open<PopupWorldBossInfo>("PopupWorldBossInfo", {}, [](PopupWorldBossInfo& closed) {
        ZO_BattleDataManager& manager = ZO_GamePlay::battleDataManager;
        if (closed._needUpdate)
            ZO_PlayerData::UpgradeWorldBoss(manager.jobInfo.enchantSkillJobList,
                                            manager.battleData().worldBossData.wb_SelectedSkills,
                                            closed.updateGamePlayData);
        GuideMissionHub::RaiseGameplayEvent(GameplayEventType::DoneWorldBoss);
    });
}

void BottomHudController::CheckResetBattleDataBattleCount() {
    // The callback may run after this controller is gone, so it holds a Ref and tests it before
    // opening anything.
    ZO_GamePlay::CheckResetBattleDataBattleCount(Screens::AfterDailyReset([me = Ref<BottomHudController>(this)] {
        if (me) me->DoOpenWorldBossInfo();
    }));
}
