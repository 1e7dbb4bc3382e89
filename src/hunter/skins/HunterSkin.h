#pragma once
#include "engine/routines/Routine.h"
#include "records/tables/Shop.h"
#include "ui/widgets/BusyGuard.h"
#include "ui/widgets/CellList.h"

// The looks tab: the first outfit and the skins, to be bought and worn. A skin's bonus counts for whoever owns it, worn
// or not. Purchases run here and not in the cards, which are used again while an answer is on its way.
class HunterSkin : public Component {
    COMPONENT(HunterSkin, Component)

public:
    Part<CellList> _hunterSkinList;
    FIELDS(_hunterSkinList)

    void DoShow(std::function<void(int skinId)> onNeedUpdate);  // which puts the look on
    void DoRebuild(const data_ShopProductInfo& product);        // after a purchase: wears what was bought

private:
    void DoSelectSkin(int skinId);
    void OnClickPurchase(int skinId);
    void Confirm(const data_ShopProductInfo& product);
    void Purchase(const data_ShopProductInfo& product);
    Routine IEPurchaseResult(const data_ShopProductInfo* product, double since, BusyGuard busy);

    std::function<void(int)> _onNeedUpdate;
};
