/*
 * Adds up what all open managers have staged on top of the money the backend line leaves free.
 * Managers enter a shared list when constructed and leave it when destroyed.
 */
#include "backend/Staging.h"

#include "backend/BackendLine.h"

namespace {

// Managers are static objects of many files: the list is made by the first that needs it.
std::vector<Staging*>& StagingManagers() {
    static std::vector<Staging*> managers;
    return managers;
}

}  // namespace

Staging::Staging() { StagingManagers().push_back(this); }

// The list is complete before any manager's constructor ends, so at exit it outlives static
// managers.
Staging::~Staging() { std::erase(StagingManagers(), this); }

double Staging::Balance(ItemType item) {
    double balance = BackendLine::FreeToSpend(item);
    for (const Staging* manager : StagingManagers()) balance += manager->StagedChange(item);
    return balance;
}

bool Staging::IsEarnedInFights(ItemType item) {
    return item == ItemType::Gold || item == ItemType::HunterCoin || item == ItemType::EnchantStone ||
           item == ItemType::MonsterStone;
}

bool Staging::Covers(ItemType item, double balance, double price) {
    return IsEarnedInFights(item) ? price < balance : price <= balance;
}

// The least whole balance that Covers accepts for a price above 0: for 100, Gold needs 101, other
// currencies 100.
double Staging::LeastFor(ItemType item, double price) {
    return IsEarnedInFights(item) && price > 0 ? std::floor(price) + 1 : std::ceil(price);
}

std::vector<Gain> Staging::KeptBack() {
    std::vector<Gain> gains;
    for (const Staging* manager : StagingManagers())
        if (Gain gain = manager->OwnKeptBack(); gain.add) gains.push_back(std::move(gain));
    return gains;
}

void Staging::ResetAll() {
    for (Staging* manager : StagingManagers()) manager->Reset();
}
