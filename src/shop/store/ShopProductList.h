#pragma once
#include "shop/store/ShopPurchase.h"
#include "ui/widgets/CellList.h"

// The products of one tab, and the way from a tap on one to the notice that it is bought. While a purchase runs, a
// dialog or the busy overlay covers the list; the notice comes even when the shop has closed.
class ShopProductList : public CellList {
    COMPONENT(ShopProductList, CellList)

public:
    using Product = data_ShopProductInfo;

    Event<> purchased;  // for a currency of the game
    Event<> purchasedForCash;
    FIELDS(purchased, purchasedForCash)

    // After a purchase, Refresh is enough: what is sold out keeps its place until the next visit. The product behind it
    // would slide under the finger that has bought it up, and may cost far more.
    void Build(Product::Category category);
    void DoReBuild();  // sorts anew, and stays where it is
    void JumpToGoods(ItemType wanted);
    void OnClickItem(const Product& product);

    // What can't be had any more stands last.
    static std::vector<const Product*> ShopProductDataSort(Product::Category category);

private:
    void BuyForCash(const Product& product);
    void OnPurchase(const Product& product);
    void DoPurchase(const Product& product, int count);
    static void ShowPurchaseResult(const Product& product, int count, const ShopPurchase::Receipt& receipt);

    Product::Category _category = Product::Category::None;
};
