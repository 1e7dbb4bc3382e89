/*
 * Opens the shop and the gacha shop, and tells missions, notices and telemetry when they close.
 * Only the shop waits for the tutorial; the gacha shop opens without that check.
 */
#include "community/mail/PopupMailList.h"
#include "foundation/app/GameplayEventHub.h"
#include "guidance/telemetry/ZO_Events.h"
#include "shop/store/PopupShop.h"
#include "shop/summon/PopupGachaShop.h"
#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

constexpr int kTutorialStepOfShop = 12;

void ToolbarIcons::OnClickShop(int category) {
    if (!Screens::CheckTutorial(kTutorialStepOfShop)) return;
    Screens::Open("PopupShop", PopupShop::PopupData{PopupShop::Category(category)}, [](ZO_Dialog&) {
        GuideMissionHub::RaiseGameplayEvent(GameplayEventType::PurchaseItem);
        ZO_Events::Purchase();
    });
}

void ToolbarIcons::OnClickGacha(int category) {
    const PopupGachaShop::PopupData data{GachaCategory(category)};
    Screens::Open<PopupGachaShop>("PopupGachaShop", data, [](PopupGachaShop& closed) {
        GuideMissionHub::RaiseGameplayEvent(GameplayEventType::GachaShop);
        CanvasHub::RaiseGameplayEvent(GameplayEventType::CheckNoticeGachaShop);
        GamePlayHub::RaiseGameplayEvent(GameplayEventType::CheckAdReward);
        // Telemetry hears of the visit only if CheckUseGacha confirms that the shop was used.
        if (closed.CheckUseGacha()) ZO_Events::UseGachaShop(closed.curWallets);
        // Called on every closing, after the events, whether or not the shop was used.
        PopupMailList::ShowPopupPresentBox();
    });
}
