#include "Reckoning.h"

#include <cmath>
#include <fstream>
#include <sstream>

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GameData.h"

const data_GameData& BuiltTables() {
    static const data_GameData tables = ReadBuiltTables();
    return tables;
}

void Add(Goods& goods, ItemType item, double amount) {
    const data_ItemType* row = data_ItemType::Find(item);
    if (row && row->category != data_ItemType::Category::No) goods[Owned(item)] += amount;
}

Reckoning Bought(const std::string& productId) {
    return [=](int pieces) {
        const data_ShopProductInfo& row = *data_ShopProductInfo::FindByProductId(productId);
        Goods goods;
        Add(goods, row.priceType, -row.price * pieces);
        const bool isDoubled = row.category == data_ShopProductInfo::Category::Diamond &&
                               ZO_GameData::IsInEventByType(data_EventInfo::Type::EventOnePlusOne);
        Add(goods, row.rewardType, row.amount * pieces * (isDoubled ? 2 : 1));
        return goods;
    };
}

std::string ReadTitleData(const std::string& name) {
    std::ostringstream text;
    text << std::ifstream("assets/titledata/" + name + ".json").rdbuf();
    return text.str();
}

Reckoning Each(Goods goods) {
    return [=](int pieces) {
        Goods all = goods;
        for (auto& [name, amount] : all) amount = {amount.least * pieces, amount.most * pieces};
        return all;
    };
}

double LevelsPrice(PriceCurve curve, Rating rating, int from, int count) {
    const data_PriceInfo& row = *FirstRow(
        Tables().priceInfoList, [=](const auto& each) { return each.type == curve && each.rating == rating; });
    double price = 0;
    for (int level = from + 1; level <= from + count; ++level)
        price += row.basePrice * std::pow(row.eCoeffi - level / double(row.levelForLerp) * row.eLerp, level);
    return price;
}

Goods Mailed(data_MailInfo::Type type, int count) {
    Goods goods;
    const data_MailInfo* row = data_MailInfo::Find(type);
    if (!row) return goods;  // some tables name none
    for (const auto& [item, amount] : {std::pair(row->rewardType, row->amount), {row->rewardType2, row->amount2}})
        if (item != ItemType::None) goods[Mailed(item)] += amount * count;
    return goods;
}

Goods Read(data_MailInfo::Type type, int count) {
    const data_MailInfo& row = *data_MailInfo::Find(type);
    Goods goods = Mailed(type, -count);
    Add(goods, row.rewardType, row.amount * count);
    Add(goods, row.rewardType2, row.amount2 * count);
    return goods;
}
