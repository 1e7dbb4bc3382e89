#include "shop/passes/BattlePass.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "shop/passes/PopupBattlePass.h"
#include "shop/passes/Zo_BattlePassManager.h"

void BattlePass::OnEnable() {
    CanvasHub::OnGameplayEvent.Add(this, &BattlePass::OnGameplayEventReceived);
    DotKeeper::OnEnable();
}

void BattlePass::OnDisable() { CanvasHub::OnGameplayEvent.Remove(this); }

void BattlePass::OnGameplayEventReceived(GameplayEventType type, int, int) {
    if (type == GameplayEventType::CheckNoticeBattlePass) CheckDot();
}

void BattlePass::OnClickBattlePass() { PopupBattlePass::Open(); }

bool BattlePass::HasNews() const { return Zo_BattlePassManager::CanClaimAny(ZO_PlayerData::battlePassData); }
