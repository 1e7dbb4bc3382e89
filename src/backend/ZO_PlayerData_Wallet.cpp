#include <cmath>

#include "backend/BackendLine.h"
#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameplayEventHub.h"
#include "records/GlobalStrings.h"

namespace {

struct Compound {
    std::string_view code, walletCode;
};
constexpr Compound kCompounds[] = {{"PSG", "PSW"}, {"RUP", "RUPW"}};

const Compound* FindCompound(std::string_view code) {
    for (const Compound& compound : kCompounds)
        if (code == compound.code) return &compound;
    return nullptr;
}

bool IsWalletPart(std::string_view code) {
    return std::ranges::any_of(kCompounds, [=](const Compound& c) { return c.walletCode == code; });
}

}  // namespace

double ZO_PlayerData::GetMoney(const std::string& code) {
    for (const Compound& compound : kCompounds)
        if (code == compound.code || code == compound.walletCode)
            return gamePlayData.GetMoney(std::string(compound.code)) + GetWalletMoney(std::string(compound.walletCode));
    return gamePlayData.GetMoney(code);
}

void ZO_PlayerData::AddMoney(const std::string& code, double earn) { gamePlayData.AddMoney(code, std::trunc(earn)); }

bool ZO_PlayerData::SpendMoney(const std::string& code, double money) {
    money = std::trunc(money);
    if (IsWalletPart(code)) return false;
    const Compound* compound = FindCompound(code);
    const double own = std::trunc(gamePlayData.GetMoney(code));
    if (!compound || money <= own) return gamePlayData.SpendMoney(code, money);
    // The wallet part first: when it can't cover the rest, nothing is spent.
    if (!SpendWalletMoney(std::string(compound->walletCode), money - own)) return false;
    return own == 0 || gamePlayData.SpendMoney(code, own);
}

double ZO_PlayerData::GetWalletMoney(const std::string& code) {
    return _state.serverWallet.GetWalletMoney(code) + _state.localWallet.GetWalletMoney(code);
}

void ZO_PlayerData::AddWalletMoney(const std::string& code, double earn) {
    earn = std::trunc(earn);
    if (!GlobalStrings::moneyWallet.contains(code) || !std::isfinite(earn)) return;
    _state.localWallet.AddWalletMoney(code, earn);

    constexpr int kEggs = 5, kGachaTickets = 7;
    const bool egg = code.size() == 3 && (code.starts_with("ME") || code.starts_with("WE"));
    if (egg) CanvasHub::RaiseGameplayEvent(GameplayEventType::NoticeForce, kEggs);
    if (code == "MG" || code == "WG") CanvasHub::RaiseGameplayEvent(GameplayEventType::NoticeForce, kGachaTickets);
}

bool ZO_PlayerData::SpendWalletMoney(const std::string& code, double spend) {
    spend = std::trunc(spend);
    if (!(spend <= GetWalletMoney(code))) return false;
    _state.localWallet.SpendWalletMoney(code, spend);
    return true;
}

std::map<std::string, double> ZO_PlayerData::GetWallet(const std::vector<std::string>& codes) {
    std::map<std::string, double> amounts;
    for (const std::string& code : codes)
        if (_state.serverWallet.vC.contains(code)) amounts[code] = _state.serverWallet.GetWalletMoney(code);
    return amounts;
}

bool ZO_PlayerData::GetSubscribe(const std::string& productId) {
    return std::ranges::find(_state.serverWallet.sP, productId) != _state.serverWallet.sP.end();
}

void ZO_PlayerData::GetWallet(OnDone callback) { BackendLine::Read(std::move(callback)); }

void ZO_PlayerData::SetWallet(const ZO_Wallet& wallet) {
    _state.serverWallet = wallet;
    ResetWorkingCopies();
}

void ZO_PlayerData::ResetWorkingCopies() {
    _state.localWallet.gachaLevelData = _state.serverWallet.gachaLevelData;
    _state.localWallet.limitedGoodsData = _state.serverWallet.limitedGoodsData;
    _state.localWallet.eventLimitedGoodsData = _state.serverWallet.eventLimitedGoodsData;
}

void ZO_PlayerData::ResetLocalWallet() {
    _state.localWallet.vC = BackendLine::ChangeUnderWay();
    ResetWorkingCopies();
}

void ZO_PlayerData::SettleChange(const std::map<std::string, double>& change) {
    for (const auto& [code, amount] : change) _state.localWallet.vC[code] -= amount;
    std::erase_if(_state.localWallet.vC, [](const auto& entry) { return entry.second == 0; });
}
