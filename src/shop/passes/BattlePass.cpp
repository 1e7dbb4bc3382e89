#include "shop/passes/BattlePass.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GamePlay.h"
#include "guidance/telemetry/ZO_Events.h"
#include "shop/passes/Zo_BattlePassManager.h"
#include "ui/menu/Screens.h"

void BattlePass::OnEnable() {
    CanvasHub::OnGameplayEvent.Add(this, &BattlePass::OnGameplayEventReceived);
    CheckNoticeBattlePass();
}

void BattlePass::OnDisable() { CanvasHub::OnGameplayEvent.Remove(this); }

void BattlePass::OnGameplayEventReceived(GameplayEventType type, int, int) {
    if (type == GameplayEventType::CheckNoticeBattlePass) CheckNoticeBattlePass();
}

void BattlePass::OnClickBattlePass() {
    Screens::Open("PopupBattlePass", {}, [](ZO_Dialog&) {
        ZO_Events::Purchase();
        ZO_GamePlay::battlePassManager.UpdateData();
        CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
        CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeBattlePass);
    });
}

void BattlePass::CheckNoticeBattlePass() {
    const ZO_BattlePassData& claimed = ZO_PlayerData::battlePassData;
    _goNotice->Show(Zo_BattlePassManager::CanClaimAny(claimed, "bd_bp_01") ||
                    Zo_BattlePassManager::CanClaimAny(claimed, "bd_bp_02"));
}
