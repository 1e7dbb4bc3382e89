#include "services/backend/functions/Products.h"

struct RequestEventArguments {
    std::vector<std::string> EventId;
    int Count = 0;
    FIELDS(EventId, Count)
};

// Grants the reward for saying a chat event's phrase, once a period. The product of a day is had on that day, and as
// long after it as the phrase may be on its way.
std::string RequestEvent_Item(FunctionCall& call) {
    const auto arguments = call.Read<RequestEventArguments>();
    if (arguments.EventId.empty() || arguments.Count != 1)
        Refuse(BackendError::kInvalidParameter, "There is one reward at once");
    WalletDesk desk(call);
    for (const std::string& id : arguments.EventId) {
        const auto* product = data_ShopProductInfo::FindByIap(data_ShopProductInfo::Category::ChatEvent, id);
        if (!product || id.empty()) Refuse(BackendError::kInvalidParameter, "There is no such reward");
        const bool weekly = product->conditionId == "Week";
        const auto isOf = [&](Ticks moment) { return product->conditionId == Calendar(moment).WeekdayName(); };
        if (!weekly && !isOf(call.now) && !isOf(call.now - TitleData::kOnADeadLine))
            Refuse(BackendError::kNotAllowed, "This is another day's reward");
        if (!call.server.titleData.FindRunning(weekly ? "ChatEvent_Week" : "ChatEvent"))
            Refuse(BackendError::kNotAllowed, "The event is over");
        SellProduct(call, desk, *product, 1);
    }
    return desk.Close();
}
