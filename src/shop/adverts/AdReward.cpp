#include "shop/adverts/AdReward.h"

#include "foundation/app/GameplayEventHub.h"

void AdReward::OnClickGoAdReward() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupGachaShop, int(_gachaCategory));
}
