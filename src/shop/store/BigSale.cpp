#include "shop/store/BigSale.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "records/tables/Shop.h"

static bool IsStarterDeal(const data_ShopProductInfo& deal) { return deal.stageLimite == 0; }

// A deal of a stage is on offer until that stage is passed, a starter deal until it is bought.
bool BigSale::CheckForBigSale() {
    std::vector<const data_ShopProductInfo*> deals;
    data_ShopProductInfo::FindAll(data_ShopProductInfo::Category::BigDeal, deals);
    const int cleared = ZO_PlayerData::gamePlayData.clearStageId;
    const bool allPassed = std::ranges::all_of(
        deals, [&](const data_ShopProductInfo* deal) { return IsStarterDeal(*deal) || cleared >= deal->stageLimite; });
    for (const data_ShopProductInfo* deal : deals) {
        if (!ZO_PlayerData::GetLimitedGooldsData().CheckCanBuyOnlyOne(deal->productId)) continue;
        if (deal->stageLimite >= cleared) return !allPassed;
        if (IsStarterDeal(*deal)) return true;
    }
    return false;
}

void BigSale::OnClickGoShop() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupShop, int(data_ShopProductInfo::Category::BigDeal));
}
