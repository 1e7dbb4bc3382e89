#include "shop/store/BigSale.h"

#include "records/tables/Shop.h"
#include "ui/CanvasController.h"

void BigSale::OnClickGoShop() {
    CanvasController::RaiseGameplayEvent(GameplayEventType::OpenPopupShop,
                                         int(data_ShopProductInfo::Category::BigDeal));
}
