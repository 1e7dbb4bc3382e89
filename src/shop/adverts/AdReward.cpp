#include "shop/adverts/AdReward.h"

#include "ui/CanvasController.h"

void AdReward::OnClickGoAdReward() {
    CanvasController::RaiseGameplayEvent(GameplayEventType::OpenPopupGachaShop, int(_gachaCategory));
}
