#include "shop/passes/BattlePass.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "shop/passes/Zo_BattlePassManager.h"
#include "ui/CanvasController.h"
#include "ui/menu/Screens.h"

void BattlePass::OnEnable() {
    CanvasController::OnGameplayEvent.Add(this, &BattlePass::OnGameplayEventReceived);
    CheckNoticeBattlePass();
}

void BattlePass::OnDisable() { CanvasController::OnGameplayEvent.Remove(this); }

void BattlePass::OnGameplayEventReceived(GameplayEventType type, int, int) {
    if (type == GameplayEventType::CheckNoticeBattlePass) CheckNoticeBattlePass();
}

void BattlePass::OnClickBattlePass() {
    Screens::Open("PopupBattlePass", {}, [](ZO_Dialog&) {
        ZO_Events::Purchase();
        ZO_GamePlay::battlePassManager.UpdateData();
        CanvasController::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
        CanvasController::RaiseGameplayEvent(GameplayEventType::CheckNoticeBattlePass);
    });
}

void BattlePass::CheckNoticeBattlePass() {
    const ZO_BattlePassData& claimed = ZO_PlayerData::battlePassData;
    _goNotice->Show(Zo_BattlePassManager::CanClaimAny(claimed, "bd_bp_01") ||
                    Zo_BattlePassManager::CanClaimAny(claimed, "bd_bp_02"));
}
