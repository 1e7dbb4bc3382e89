#include "battle/stage/GamePlayController.h"
#include "community/mail/PopupMailList.h"
#include "guidance/guide/ZO_GuideMissionController.h"
#include "guidance/telemetry/ZO_Events.h"
#include "shop/store/PopupShop.h"
#include "shop/summon/PopupGachaShop.h"
#include "ui/CanvasController.h"
#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

constexpr int kTutorialStepOfShop = 12;

void ToolbarIcons::OnClickShop(int category) {
    if (!Screens::CheckTutorial(kTutorialStepOfShop)) return;
    Screens::Open("PopupShop", PopupShop::PopupData{PopupShop::Category(category)}, [](ZO_Dialog&) {
        ZO_GuideMissionController::RaiseGameplayEvent(GameplayEventType::PurchaseItem);
        ZO_Events::Purchase();
    });
}

void ToolbarIcons::OnClickGacha(int category) {
    const PopupGachaShop::PopupData data{GachaCategory(category)};
    Screens::Open<PopupGachaShop>("PopupGachaShop", data, [](PopupGachaShop& closed) {
        ZO_GuideMissionController::RaiseGameplayEvent(GameplayEventType::GachaShop);
        CanvasController::RaiseGameplayEvent(GameplayEventType::CheckNoticeGachaShop);
        GamePlayController::RaiseGameplayEvent(GameplayEventType::CheckAdReward);
        if (closed.CheckUseGacha()) ZO_Events::UseGachaShop(closed.curWallets);
        PopupMailList::ShowPopupPresentBox();
    });
}
