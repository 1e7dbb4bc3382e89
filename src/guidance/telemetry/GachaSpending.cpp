#include "guidance/telemetry/GachaSpending.h"

#include "engine/text/Format.h"

void GachaSpending::Add(const data_GachaShopInfo& draw) {
    gachaType.push_back(
        Format("{0}({1})_{2}", NameOf(draw.gachaCategory), NameOf(draw.moneyType), NameOf(draw.gachaType)));
    if (draw.moneyType == data_GachaShopInfo::GachaMoneyType::AD) return;
    const bool isDia = draw.moneyType == data_GachaShopInfo::GachaMoneyType::Dia;
    switch (draw.gachaCategory) {
        case GachaCategory::Monster: (isDia ? spendMDia : spendMG) += draw.price; break;
        case GachaCategory::Weapon: (isDia ? spendWDia : spendWG) += draw.price; break;
        case GachaCategory::Pet: (isDia ? spendPDia : spendPG) += draw.price; break;
        case GachaCategory::No: break;
    }
}
