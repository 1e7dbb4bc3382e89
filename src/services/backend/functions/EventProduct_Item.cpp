/*
 * Sells event products: each id is looked up, its event must be on, its purchase limit is counted,
 * and its goods are granted, with one WalletDesk gathering the changes until Close. A refusal at a
 * later id undoes the earlier ones as well.
 */
#include "records/title/ZO_EventProduct.h"
#include "services/backend/functions/Products.h"
#include "services/backend/functions/WalletDesk.h"

struct EventProductArguments {
    std::vector<std::string> EventId;  // of products, not of events
    int Count = 0;
    FIELDS(EventId, Count)
};

// Grants what an event sells. The game has taken the price, which is counted in the player's progress.
std::string EventProduct_Item(FunctionCall& call) {
    const auto arguments = call.Read<EventProductArguments>();
    // Read fills in the run numbers, so the ids that the game sends must carry the current run.
    const auto products = call.server.titleData.Read<ZO_EventProduct>("EventProduct").eventProductList;
    if (arguments.EventId.empty() || arguments.Count < 1 || arguments.Count > kMostAtOnce)
        Refuse(BackendError::kInvalidParameter, "Nobody can buy so many");
    WalletDesk desk(call);
    for (const std::string& id : arguments.EventId) {
        const ZO_EventProductItem* product = FindFirst(products, &ZO_EventProductItem::productId, id);
        if (!product) Refuse(BackendError::kInvalidParameter, "There is no such product");
        if (!call.server.titleData.FindRunning(product->eventId))
            Refuse(BackendError::kNotAllowed, "The event is over");
        // Counted under the product's id: where that holds the run number, a new run starts a new
        // count.
        desk.Count(desk.wallet.eventLimitedGoodsData, id, product->limitedType, product->limitQuantity,
                   arguments.Count);
        // Goods of 5 with a Count of 3 grant 15.
        for (const ZO_Goods& goods : product->goods) desk.Grant(goods.vcKey, double(goods.amount) * arguments.Count);
    }
    return desk.Close();
}
