#include "services/backend/functions/WalletDesk.h"

#include "records/GlobalStrings.h"
#include "services/backend/functions/WalletDiary.h"

// Beyond this a double no longer holds every whole number.
constexpr double kMaxAmount = 9e15;

// What the operator has put in besides can be taken out.
static void CheckAmount(const ZO_Wallet& wallet, const std::string& code, double amount) {
    if (!GlobalStrings::moneyWallet.contains(code) && wallet.GetWalletMoney(code) <= 0)
        Refuse(BackendError::kInvalidParameter, "A wallet holds no " + code.substr(0, 20));
    if (!std::isfinite(amount) || amount != std::trunc(amount) || std::abs(amount) > kMaxAmount)
        Refuse(BackendError::kInvalidParameter, "This is no amount of " + code);
}

// The clock may be put right while somebody plays: then no sign-in stands between the wrong time and the right one.
static ZO_Wallet TakeOutWallet(FunctionCall& call) {
    if (IsWalletOfAnotherHour(call)) KeepWalletDiary(call);
    return call.Load<ZO_Wallet>("WT");
}

WalletDesk::WalletDesk(FunctionCall& call) : wallet(TakeOutWallet(call)), _call(call) {
    if (!call.player.isReady) Refuse(BackendError::kNotAllowed, "The account has no wallet yet");
    // Limits go by the service's own clock.
    const Calendar today(call.now);
    wallet.limitedGoodsData.ResetTurnedPeriods(today);
    wallet.eventLimitedGoodsData.ResetTurnedPeriods(today);
}

void WalletDesk::Apply(const ZO_Wallet& changes) {
    for (const auto& [code, amount] : changes.vC) {
        CheckAmount(wallet, code, amount);
        if (amount == 0) continue;
        const double balance = wallet.GetWalletMoney(code) + amount;
        if (balance < 0 || balance > kMaxAmount)
            Refuse(BackendError::kNotAllowed, "The wallet can't hold so much or so little " + code);
        wallet.vC[code] = balance;
    }
}

void WalletDesk::Charge(const std::string& code, double amount) {
    CheckAmount(wallet, code, amount);
    if (amount < 0 || wallet.GetWalletMoney(code) < amount)
        Refuse(BackendError::kNotAllowed, "There is not enough " + code);
    if (amount > 0) wallet.vC[code] -= amount;
}

void WalletDesk::Grant(const std::string& code, double amount) {
    CheckAmount(wallet, code, amount);
    if (amount <= 0 || wallet.GetWalletMoney(code) + amount > kMaxAmount)
        Refuse(BackendError::kNotAllowed, "The wallet can't take so much " + code);
    wallet.vC[code] += amount;
    _granted[code] += amount;
}

void WalletDesk::Count(ZO_EventLimitedGoodsData& limits, const std::string& productId, LimitedType type, int limit,
                       int count) {
    if (type == LimitedType::No) return;
    const ZO_LimitedGoods* bought = limits.Find(productId);
    if ((bought ? bought->buyCount : 0) + int64_t(count) > limit)
        Refuse(BackendError::kNotAllowed, "The limit of " + productId + " is reached");
    limits.AddBuyCount(productId, count, type);
}

std::string WalletDesk::Close() {
    Save();
    return ToJson(ZO_Result_Wallet{_granted, wallet});
}
