#include "shop/passes/BattlePass.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "shop/passes/PopupBattlePass.h"
#include "shop/passes/Zo_BattlePassManager.h"

void BattlePass::OnEnable() {
    CanvasHub::OnGameplayEvent.Add(this, &BattlePass::OnGameplayEventReceived);
    CheckNoticeBattlePass();
}

void BattlePass::OnDisable() { CanvasHub::OnGameplayEvent.Remove(this); }

void BattlePass::OnGameplayEventReceived(GameplayEventType type, int, int) {
    if (type == GameplayEventType::CheckNoticeBattlePass) CheckNoticeBattlePass();
}

void BattlePass::OnClickBattlePass() { PopupBattlePass::Open(); }

void BattlePass::CheckNoticeBattlePass() {
    const ZO_BattlePassData& claimed = ZO_PlayerData::battlePassData;
    _goNotice->Show(Zo_BattlePassManager::CanClaimAny(claimed, "bd_bp_01") ||
                    Zo_BattlePassManager::CanClaimAny(claimed, "bd_bp_02"));
}
