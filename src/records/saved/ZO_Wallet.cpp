/*
 * Answers questions about the wallet without changing it: balances, draw counts and levels, and
 * whether a reward or an item is listed.
 */
#include "records/saved/ZO_Wallet.h"

double ZO_Wallet::GetWalletMoney(const std::string& code) const {
    // Looked up with find, since operator[] would insert a missing currency and cannot be used on
    // a const map.
    const auto found = vC.find(code);
    return found == vC.end() ? 0 : found->second;
}

bool ZO_Wallet::Empty() const {
    // Entries of 0 count as nothing, so after changes of +5 and -5 the wallet is empty again, just
    // like one without entries.
    return std::ranges::all_of(vC, [](const auto& entry) { return entry.second == 0; });
}

int ZO_Wallet::GetGachaCount(GachaCategory category) const {
    switch (category) {
        case GachaCategory::Monster: return gachaLevelData.gachaMonsterCount;
        case GachaCategory::Weapon: return gachaLevelData.gachaWeaponCount;
        case GachaCategory::Pet: return gachaLevelData.gachaPetCount;
        default: return 0;
    }
}

int ZO_Wallet::GetGachaLevel(GachaCategory category) const {
    switch (category) {
        case GachaCategory::Monster: return gachaLevelData.gachaMonsterLevel;
        case GachaCategory::Weapon: return gachaLevelData.gachaWeaponLevel;
        case GachaCategory::Pet: return gachaLevelData.gachaPetLevel;
        // Other categories stand at level 1, though their count is 0.
        default: return 1;
    }
}

bool ZO_Wallet::IsEventdataInWallet(const std::string& productId) const {
    return std::ranges::find(eventData, productId) != eventData.end();
}

bool ZO_Wallet::IsItemdataInWallet(const std::string& itemId) const {
    return std::ranges::find(itemData, itemId) != itemData.end();
}
