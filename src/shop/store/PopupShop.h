#pragma once
#include "shop/store/IShop.h"
#include "shop/store/ShopProductList.h"
#include "shop/summon/UISkeltonController.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/Spark.h"

// The shop: a column of tabs, the keeper with a word on each, and its products.
class PopupShop : public ZO_Dialog, public IShop {
    COMPONENT(PopupShop, ZO_Dialog)

public:
    using Category = data_ShopProductInfo::Category;
    struct PopupData {
        Category defaultCategory = Category::None;  // the first tab
        ItemType wanted = ItemType::None;           // what the player has come for
    };
    static void Open(PopupData data);

    Part<PageTitle> _pageTitle;
    Part<CellList> _shopInfoList;
    Part<ShopProductList> _shopProductList;
    Part<UISkeltonController> _keeper;
    Part<Text> _textHeading, _textKeeper, _textCurrency;
    Part<Image> _banner, _imageGoods, _iconCurrency;
    Part<Spark> _spark;
    FIELDS(_pageTitle, _shopInfoList, _shopProductList, _keeper, _textHeading, _textKeeper, _textCurrency, _banner,
           _imageGoods, _iconCurrency, _spark)
    HANDLERS(OnCellClicked, OnPurchaseEffect, DoActiveNeedUpdate)

    void OnSet(const std::any& data) override;
    void OnHide() override;
    void OnTurn(Turn) override { _shopProductList->DoReBuild(); }
    void DoRebuild(const data_ShopProductInfo&) override { _shopProductList->Refresh(); }

private:
    void BuildTabs();
    void OnCellClicked(int category);
    void OnSelectShop(Category category);
    void SetCurrencyAmount();
    void OnPurchaseEffect();
    void DoActiveNeedUpdate();

    Category _category = Category::None;
    bool needUpdate = false;  // what was bought for real money comes into play with a new scene
};
