/*
 * Describes the rows behind the shop: products, tabs, how the store handles real-money products,
 * draw buttons and the mails for draw levels. The rows are plain data, and the static finders
 * beside them read the shared tables, so no row object is needed to search. A product and its
 * catalog row are joined by iapId, while draw buttons and level rewards share GachaCategory. The
 * finders return pointers that can be null and have to be tested before use.
 */
#pragma once
#include "records/GachaCategory.h"
#include "records/LimitedType.h"
#include "records/tables/Items.h"
#include "records/tables/Mails.h"

// One thing on sale. The category says which group it belongs to and also how some of the other
// fields are to be read, such as commonData.
struct data_ShopProductInfo {
    INNER_ENUM(Category, None, Diamond, Item, SpecialDeal, LimitedPackage, PackageSet, MonthlyPackage, ADFree, Cube,
               Buff, BattlePass, SuperHotDeal, Subscribe, AdShop, BigDeal, DropEvent, Exchange, ThreeMeals, WorldBoss,
               RunePiece, EventShop, ChatEvent, ReachEvent01_Mine, ReachEvent01_All, ReachEvent02_Mine,
               ReachEvent02_All, EventRoulette, EventHunter, HunterSkin)
    INNER_ENUM(Sale, Normal, BestPrice, Popularity)
    using LimitedType = ::LimitedType;
    INNER_ENUM(SalesMethod, No, Single, Bulk)
    INNER_ENUM(Draw, No, Enchant, Advent, SkillBook)  // what it holds is drawn by the game (shop/store/ShopPurchase.h)

    Category category{};
    Sale sale{};
    // What is paid with and what is received, both as item types; `price` counts the first.
    ItemType priceType{}, rewardType{};
    Draw draw{};
    int price = 0, priority = 0;
    // Two separate ids: iapId links to data_CatalogInfo, productId is what the shop's own lookups
    // use. A search by one never looks at the other.
    std::string iapId, productId, productIcon;
    int limitQuantity = 0;
    LimitedType limitedType{};
    SalesMethod salesMethod{};
    int amount = 0;  // of a subscription: its days
    std::string titleAlias, subTitleAlias;
    int stageLimite = 0;
    // conditionId is searched together with the category; conditionSubId takes no part in the
    // finders below.
    std::string discount, conditionId, conditionSubId;
    int commonData = 0;  // of a blessing: its row in soulBuffInfoList; of a meal: its hour
    // Hides the row from FindAll only. The other finders still return it, so a caller that must
    // respect it has to test it.
    bool isShow = false;
    FIELDS(category, sale, priceType, rewardType, draw, price, priority, iapId, productId, productIcon, limitQuantity,
           limitedType, salesMethod, amount, titleAlias, subTitleAlias, stageLimite, discount, conditionId,
           conditionSubId, commonData, isShow)

    static const data_ShopProductInfo* FindByProductId(const std::string& productId);
    // Takes a string_view, so a caller can search without building a std::string; the overload
    // above needs one.
    static const data_ShopProductInfo* FindByProductId(Category category, std::string_view productId);
    static const data_ShopProductInfo* FindByIap(std::string_view iapId);
    static const data_ShopProductInfo* FindByIap(Category category, std::string_view iapId);
    static void FindAll(Category category, std::vector<const data_ShopProductInfo*>& list);  // only what is shown
    static const data_ShopProductInfo* FindByCommonData(Category category, int commonData);
    static const data_ShopProductInfo* FindByCondition(Category category, std::string_view condition);
};

// A tab of the shop.
struct data_ShopInfo {
    data_ShopProductInfo::Category category{};
    std::string titleAlias;
    FIELDS(category, titleAlias)
};

// How the store treats a product that costs real money.
struct data_CatalogInfo {
    // Whether a product can be bought repeatedly, once, or for a running period.
    INNER_ENUM(ProductType, Consumable, NonConsumable, Subscription)

    std::string iapId;
    ProductType productType{};
    FIELDS(iapId, productType)

    static const data_CatalogInfo* FindCatalogInfo(std::string_view searchKey) { return FindByIapId(searchKey); }
    // FindCatalogInfo forwards here, so its search key is an iapId and nothing else.
    static const data_CatalogInfo* FindByIapId(std::string_view iapId);
};

// A button of the draw: how much it draws, and what for.
struct data_GachaShopInfo {
    using GachaCategory = ::GachaCategory;
    INNER_ENUM(GachaMoneyType, No, AD, Ticket_Monster, Ticket_Weapon, Ticket_Pet, Dia)
    INNER_ENUM(GachaType, No, Type_1, Type_11, Type_34, Type_58, Type_120, Type_AD_1, Type_AD_2, Type_AD_3, Type_AD_4,
               Type_AD_5)
    INNER_ENUM(GachaPriceType, AD1, AD2, AD3, AD4, AD5, Ticketx1, Ticketx10, Ticketx30, Ticketx50, Ticketx100, Diax1,
               Diax2, Diax10, Diax20, Diax30, Diax60, Diax50, Diax50x2, Diax100, Diax200, Max)

    GachaPriceType gachaPriceType{};
    // Category, draw type and money type together pick out a button; the finders with two
    // arguments leave one of them open.
    GachaCategory gachaCategory{};
    GachaType gachaType{};
    GachaMoneyType moneyType{};
    std::string vcKey;
    // `price` is in the money that moneyType names, `amount` is how much is drawn.
    int price = 0, amount = 0;
    std::string titleAlias, alias, moneyTypeRes;
    FIELDS(gachaPriceType, gachaCategory, gachaType, moneyType, vcKey, price, amount, titleAlias, alias, moneyTypeRes)

    static const data_GachaShopInfo* Find(GachaType gachaType, GachaCategory category, GachaMoneyType moneyType);
    static const data_GachaShopInfo* Find(GachaType gachaType, GachaCategory category);
    static const data_GachaShopInfo* Find(GachaCategory category, GachaMoneyType moneyType);
};

// The mail that rewards reaching a draw level.
struct data_GachaLevelRewardInfo {
    int gachaLevel = 0;
    // Forms the key together with gachaLevel, so each category can have its own reward for the
    // same level.
    data_GachaShopInfo::GachaCategory category{};
    ItemType rewardType{};
    data_MailInfo::Type mailType{};
    FIELDS(gachaLevel, category, rewardType, mailType)

    static const data_GachaLevelRewardInfo* Find(data_GachaShopInfo::GachaCategory category, int level);
};
