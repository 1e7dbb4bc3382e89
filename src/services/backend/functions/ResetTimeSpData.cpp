#include "services/backend/functions/WalletDesk.h"

// Drops the products whose time is over. Unlike the others it answers the bare wallet.
std::string ResetTimeSpData(FunctionCall& call) {
    WalletDesk desk(call);
    std::erase_if(desk.wallet.timeSpData,
                  [&](const ZO_TimeSubcribeProduct& product) { return product.GetEndDate(call.now) <= call.now; });
    desk.Save();
    return ToJson(desk.wallet);
}
