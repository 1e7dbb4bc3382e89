#include "backend/Jobs.h"

#include <algorithm>

#include "backend/ZO_PlayerData.h"

namespace {

template <class Key>
double StagedAmount(const std::map<Key, double>& amounts, const Key& key) {
    const auto found = amounts.find(key);
    return found == amounts.end() ? 0 : found->second;
}

}  // namespace

JobItem& JobFor(JobList& jobs, int itemId) {
    const auto found = std::ranges::find(jobs, itemId, &JobItem::itemId);
    return found != jobs.end() ? *found : jobs.emplace_back(JobItem{itemId});
}

double HunterJobs::Change(ItemType item) const {
    switch (item) {
        case ItemType::Gold: return -spendMoneyGold;
        case ItemType::HunterCoin: return -spendMoneyHunterCoin;
        case ItemType::WeaponEssence: return -spendMoneyWeaponEssence;
        default: return 0;
    }
}

double WeaponJobs::Change(ItemType item) const {
    switch (item) {
        case ItemType::EnchantStone: return -spendMoney;
        case ItemType::PotenStone: return -spendWalletPotenStone;
        case ItemType::GemCoin: return -spendGemCoin;
        case ItemType::WeaponEssence: return earnWeaponEssence - spendWeaponEssence;
        default: return 0;
    }
}

double RuneJobs::Spent(ItemType item) const { return StagedAmount(spendMoneyDic, item); }

double RuneJobs::Earned(ItemType item) const {
    if (item == ItemType::RunePiecePurple) return earnRunePurplePiece;
    return item == ItemType::RunePowder ? earnRunePowder : 0;
}

double MonsterJobs::GetSpendMoney(const std::string& vcKey) const { return StagedAmount(spendMoneyDic, vcKey); }

double MonsterJobs::GetEarnMoney(const std::string& vcKey) const { return StagedAmount(earnMoneyDic, vcKey); }

double MonsterJobs::GetJobMoney(const std::string& vcKey) const {
    return ZO_PlayerData::GetMoney(vcKey) - GetSpendMoney(vcKey) + GetEarnMoney(vcKey);
}

bool MonsterJobs::CheckSpendMoney() const {
    return std::ranges::all_of(spendMoneyDic, [this](const auto& spent) {
        return ZO_PlayerData::GetMoney(spent.first) + GetEarnMoney(spent.first) >= spent.second;
    });
}

void MonsterJobs::DoSpendMoney() const {
    for (const auto& [code, amount] : spendMoneyDic) ZO_PlayerData::SpendMoney(code, amount);
}

double MonsterJobs::Change(ItemType item) const {
    const data_ItemType* row = data_ItemType::Find(item);
    return row ? GetEarnMoney(row->vcKey) - GetSpendMoney(row->vcKey) : 0;
}
