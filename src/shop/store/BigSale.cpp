#include "shop/store/BigSale.h"

#include "foundation/app/GameplayEventHub.h"
#include "records/tables/Shop.h"

void BigSale::OnClickGoShop() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupShop, int(data_ShopProductInfo::Category::BigDeal));
}
