/*
 * Answers the lookups on the shop, store catalog and draw tables. Apart from one lookup by product
 * id, which goes through the table's own Find, they scan the rows and compare the fields given.
 * The results are pointers to rows inside the shared tables, not copies, so callers read them but
 * don't own them. Where a lookup compares fewer fields than another, the order of the rows decides
 * between several that fit.
 */
#include "records/tables/Shop.h"

#include "records/tables/GameData.h"

const data_ShopProductInfo* data_ShopProductInfo::FindByProductId(const std::string& productId) {
    return Tables().shopProductInfoList.Find(productId);
}

// Both fields have to match, so a product id that exists under another category is not found here.
const data_ShopProductInfo* data_ShopProductInfo::FindByProductId(Category category, std::string_view productId) {
    return FirstRow(Tables().shopProductInfoList,
                    [&](const auto& row) { return row.category == category && row.productId == productId; });
}

// Looks across all categories; the overload below narrows the search when the caller knows the
// category.
const data_ShopProductInfo* data_ShopProductInfo::FindByIap(std::string_view iapId) {
    return FirstRow(Tables().shopProductInfoList, [&](const auto& row) { return row.iapId == iapId; });
}

const data_ShopProductInfo* data_ShopProductInfo::FindByIap(Category category, std::string_view iapId) {
    return FirstRow(Tables().shopProductInfoList,
                    [&](const auto& row) { return row.category == category && row.iapId == iapId; });
}

// Appends in table order and does not clear `list`, so a caller can gather several categories in
// one list, and has to empty it before using it again.
void data_ShopProductInfo::FindAll(Category category, std::vector<const data_ShopProductInfo*>& list) {
    for (const auto& row : Tables().shopProductInfoList)
        if (row.category == category && row.isShow) list.push_back(&row);
}

// The category has to be compared too, because the meaning of commonData changes with it.
const data_ShopProductInfo* data_ShopProductInfo::FindByCommonData(Category category, int commonData) {
    return FirstRow(Tables().shopProductInfoList,
                    [&](const auto& row) { return row.category == category && row.commonData == commonData; });
}

// Compares conditionId alone; rows that differ just in conditionSubId are not told apart.
const data_ShopProductInfo* data_ShopProductInfo::FindByCondition(Category category, std::string_view condition) {
    return FirstRow(Tables().shopProductInfoList,
                    [&](const auto& row) { return row.category == category && row.conditionId == condition; });
}

const data_CatalogInfo* data_CatalogInfo::FindByIapId(std::string_view iapId) {
    return FirstRow(Tables().catalogInfoList, [&](const auto& row) { return row.iapId == iapId; });
}

const data_GachaShopInfo* data_GachaShopInfo::Find(GachaType gachaType, GachaCategory category,
                                                   GachaMoneyType moneyType) {
    return FirstRow(Tables().gachaShopInfoList, [&](const auto& row) {
        return row.gachaType == gachaType && row.gachaCategory == category && row.moneyType == moneyType;
    });
}

// Leaves the money type open: if a category offers the same draw for a ticket and for diamonds,
// the earlier row is taken.
const data_GachaShopInfo* data_GachaShopInfo::Find(GachaType gachaType, GachaCategory category) {
    return FirstRow(Tables().gachaShopInfoList,
                    [&](const auto& row) { return row.gachaType == gachaType && row.gachaCategory == category; });
}

// Leaves the draw type open, so the earlier row of that category and money type stands for all its
// sizes.
const data_GachaShopInfo* data_GachaShopInfo::Find(GachaCategory category, GachaMoneyType moneyType) {
    return FirstRow(Tables().gachaShopInfoList,
                    [&](const auto& row) { return row.gachaCategory == category && row.moneyType == moneyType; });
}

// The level has to match exactly: with rows for levels 2 and 4, level 3 has no reward of its own
// and does not fall back to 2.
const data_GachaLevelRewardInfo* data_GachaLevelRewardInfo::Find(data_GachaShopInfo::GachaCategory category,
                                                                 int level) {
    return FirstRow(Tables().gachaLevelRewardInfoList,
                    [&](const auto& row) { return row.category == category && row.gachaLevel == level; });
}
