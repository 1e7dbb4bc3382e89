#pragma once
#include "records/Calendar.h"
#include "records/GachaCategory.h"
#include "records/saved/ZO_LimitedGoodsData.h"

struct ZO_GachaLevelData {
    int gachaWeaponLevel = 0;
    int gachaWeaponCount = 0;  // drawn so far
    int gachaMonsterLevel = 0;
    int gachaMonsterCount = 0;
    int gachaPetLevel = 0;
    int gachaPetCount = 0;
    FIELDS(gachaWeaponLevel, gachaWeaponCount, gachaMonsterLevel, gachaMonsterCount, gachaPetLevel, gachaPetCount)
};

// A product that runs until a date.
struct ZO_TimeSubcribeProduct {
    std::string id;
    std::string endDate;
    FIELDS(id, endDate)

    // Without a date it ends now.
    Ticks GetEndDate(Ticks now) const { return FromIsoText(endDate).value_or(now); }
};

// The section "WT"; only the service writes it. The player's device keeps a second one for what has changed since.
struct ZO_Wallet {
    std::map<std::string, double> vC;  // amount of each currency
    std::vector<std::string> sP;       // bought special products
    ZO_GachaLevelData gachaLevelData;
    ZO_LimitedGoodsData limitedGoodsData;
    ZO_EventLimitedGoodsData eventLimitedGoodsData;
    std::vector<ZO_TimeSubcribeProduct> timeSpData;
    std::vector<std::string> eventData;  // event rewards received
    std::vector<std::string> itemData;   // such as hunter skins
    FIELDS(vC, sP, gachaLevelData, limitedGoodsData, eventLimitedGoodsData, timeSpData, eventData, itemData)

    double GetWalletMoney(const std::string& code) const;
    // Amounts may go below 0: on the device, they are changes.
    void AddWalletMoney(const std::string& code, double earn) { vC[code] += earn; }
    void SpendWalletMoney(const std::string& code, double spend) { vC[code] -= spend; }
    // Whether there is no money, or no change of it.
    bool Empty() const;

    int GetGachaCount(GachaCategory category) const;
    int GetGachaLevel(GachaCategory category) const;
    bool IsEventdataInWallet(const std::string& productId) const;
    bool IsItemdataInWallet(const std::string& itemId) const;
};
