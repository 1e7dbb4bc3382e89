#include "records/title/ZO_EventProduct.h"
#include "services/backend/functions/WalletDesk.h"

struct RewardEventArguments {
    std::vector<std::string> EventId;
    ZO_Wallet LocalWallet;
    FIELDS(EventId, LocalWallet)
};

// Notes rewards of the reach event as received. The game has put them among its changes of the wallet, so a claim
// that comes twice ends without a result: the game then drops those changes.
std::string RewardEvent_Item(FunctionCall& call) {
    const auto arguments = call.Read<RewardEventArguments>();
    const auto steps = call.server.titleData.Read<ZO_EventProduct>("EventProduct").achieveProductItemList;
    if (arguments.EventId.empty()) Refuse(BackendError::kInvalidParameter, "There is no reward to note");
    WalletDesk desk(call);
    for (const std::string& id : arguments.EventId) {
        if (!FindFirst(steps, &ZO_AchieveProductItem::productId, id))
            Refuse(BackendError::kInvalidParameter, "There is no such reward");
        if (desk.wallet.IsEventdataInWallet(id)) throw NothingGranted();
        desk.wallet.eventData.push_back(id);
    }
    desk.Apply(arguments.LocalWallet);
    return desk.Close();
}
