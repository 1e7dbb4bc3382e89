#include "services/backend/functions/WalletDesk.h"

struct UpdateWTArguments {
    ZO_Wallet LocalWallet;
    FIELDS(LocalWallet)
};

// Takes over what the player has earned and spent. Of the sent wallet only the amounts count; they are changes.
std::string UpdateWT(FunctionCall& call) {
    WalletDesk desk(call);
    desk.Apply(call.Read<UpdateWTArguments>().LocalWallet);
    return desk.Close();
}
