#include "services/backend/functions/WalletDesk.h"

struct ResetLimitedDataArguments {
    ZO_LimitedGoodsData LimitedGoodsData;
    ZO_EventLimitedGoodsData EventLimitedGoodsData;
    FIELDS(LimitedGoodsData, EventLimitedGoodsData)
};

// Drops the purchase counters of past days, weeks and months. Which have passed is for the service's clock to say,
// so the counters that the game sends along are not taken over.
std::string ResetLimitedData(FunctionCall& call) {
    call.Read<ResetLimitedDataArguments>();
    return WalletDesk(call).Close();
}
