#include "records/saved/ZO_HunterData.h"
#include "services/backend/functions/WalletDesk.h"

struct UpdateCostumeAbilityArguments {
    ZO_Wallet LocalWallet;
    ZO_HunterData HData;
    FIELDS(LocalWallet, HData)
};

// Keeps newly drawn costume abilities and takes what they cost. The rest of the sent hunter does not count.
std::string UpdateCostumeAbility(FunctionCall& call) {
    const auto arguments = call.Read<UpdateCostumeAbilityArguments>();
    if (arguments.HData.costumeAbility.slots.empty())
        Refuse(BackendError::kInvalidParameter, "The hunter has no costume abilities");
    WalletDesk desk(call);
    desk.Apply(arguments.LocalWallet);
    auto hunter = call.Load<ZO_HunterData>("HunterData");
    hunter.costumeAbility = arguments.HData.costumeAbility;
    call.Save("HunterData", hunter, true);
    return desk.Close();
}
