#include "backend/Staging.h"

#include "backend/ZO_PlayerData.h"

namespace {

// Managers are static objects of many files: the list is made by the first that needs it.
std::vector<Staging*>& StagingManagers() {
    static std::vector<Staging*> managers;
    return managers;
}

}  // namespace

Staging::Staging() { StagingManagers().push_back(this); }

Staging::~Staging() { std::erase(StagingManagers(), this); }

double Staging::Owned(ItemType item) {
    const data_ItemType* row = data_ItemType::Find(item);
    if (!row) return 0;
    const bool inWallet = row->category == data_ItemType::Category::Wallet && !row->isCompound;
    return inWallet ? ZO_PlayerData::GetWalletMoney(row->vcKey) : ZO_PlayerData::GetMoney(row->vcKey);
}

double Staging::Balance(ItemType item) {
    double balance = Owned(item);
    for (const Staging* manager : StagingManagers()) balance += manager->StagedChange(item);
    return balance;
}

bool Staging::Covers(ItemType item, double balance, double price) {
    const bool someMustStay = item == ItemType::Gold || item == ItemType::HunterCoin ||
                              item == ItemType::EnchantStone || item == ItemType::MonsterStone;
    return someMustStay ? price < balance : price <= balance;
}

void Staging::ResetAll() {
    for (Staging* manager : StagingManagers()) manager->Reset();
}
