#pragma once
#include "records/tables/Shop.h"

// What one visit to the summoning has cost and brought, as the telemetry sends it.
struct GachaSpending {
    std::vector<std::string> gachaLevelUp;  // "Monster_7"
    std::vector<std::string> gachaType;     // "Weapon(Dia)_Type_11"
    int spendMG = 0, spendWG = 0, spendPG = 0;
    int spendWDia = 0, spendMDia = 0, spendPDia = 0;
    FIELDS(gachaLevelUp, gachaType, spendMG, spendWG, spendPG, spendWDia, spendMDia, spendPDia)

    void Add(const data_GachaShopInfo& draw);
};
