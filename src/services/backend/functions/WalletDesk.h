#pragma once
#include "services/backend/functions/Functions.h"

// The caller's wallet while a function works on it. Every change is checked: only currencies that a wallet holds,
// whole and finite amounts, and never a balance below 0.
class WalletDesk {
public:
    explicit WalletDesk(FunctionCall& call);

    ZO_Wallet wallet;

    // What the player has earned and spent on the device since the last reply.
    void Apply(const ZO_Wallet& changes);
    void Charge(const std::string& code, double amount);
    void Grant(const std::string& code, double amount);
    // Counts purchases within a limit; more than the limit allows is refused.
    void Count(ZO_EventLimitedGoodsData& limits, const std::string& productId, LimitedType type, int limit, int count);

    void Save() { _call.Save("WT", wallet); }
    // Stores the wallet, and answers it whole with what was granted.
    std::string Close();

private:
    FunctionCall& _call;
    std::map<std::string, double> _granted;
};
