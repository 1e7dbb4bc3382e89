/*
 * Checks the amounts in two places, the progress's virtual currencies and the wallet's codes, and
 * names the first unsound one.
 */
#include "backend/ZO_PlayerData.h"
#include "program/monkey/Invariant.h"
#include "records/GlobalStrings.h"

namespace {

const Invariant kBalancesAreSound("every balance is finite and not negative", Invariant::Always, [] {
    // NaN fails the comparison anyway; isfinite is there to catch infinity, which would pass it.
    const auto isSound = [](double amount) { return std::isfinite(amount) && amount >= 0; };
    for (const auto& [code, amount] : ZO_PlayerData::gamePlayData.virtualCurrency)
        if (!isSound(amount)) return Format("{0} is {1}", code, amount);
    for (const auto& code : GlobalStrings::moneyWallet)
        if (const double amount = ZO_PlayerData::GetWalletMoney(std::string(code)); !isSound(amount))
            return Format("{0} is {1}", code, amount);
    return std::string();
});

}  // namespace
