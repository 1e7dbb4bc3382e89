#include "records/tables/GameData.h"
#include "services/backend/functions/WalletDesk.h"

struct ChangeNickNameArguments {
    std::string DisplayName;
    FIELDS(DisplayName)
};

// Another name, and its price. Who asks for the same one again pays once.
std::string ChangeNickName(FunctionCall& call) {
    const auto [name] = call.Read<ChangeNickNameArguments>();
    Accounts& accounts = call.server.accounts;
    WalletDesk desk(call);
    if (accounts.GetCombinedInfo(call.player).account.displayName != name)
        desk.Charge("DA", Tables().constData.CHANGE_NICKNAME_PRICE);
    accounts.SetDisplayName(call.player, name);
    return desk.Close();
}
