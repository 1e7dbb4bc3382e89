#include "shop/store/PopupShop.h"

#include "backend/Purse.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/telemetry/ZO_Events.h"
#include "guidance/telemetry/ZO_PurchaseManager.h"
#include "records/tables/GameData.h"
#include "settings/AudioManager.h"
#include "shop/store/ShopInfoListItem.h"
#include "shop/store/ShopPurchase.h"
#include "ui/Screens.h"

namespace {

struct ShopTabLook {
    PopupShop::Category category;
    const char *icon, *goods, *keeperAlias;
    uint32_t banner;
    int keeperSkin;
    ItemType mainCurrency = ItemType::None;  // one that the currency bar doesn't show
};

const ShopTabLook& LookOfShopTab(PopupShop::Category category) {
    using enum PopupShop::Category;
    static constexpr ShopTabLook kLooks[] = {
        {Item, "emblem_knapsack", "gold_sack", "Shop/str_Keeper_Item", 0x7c4fd0, 0},
        {BigDeal, "emblem_tag", "Product_bd_big_03", "Shop/str_Keeper_BigDeal", 0xc9485a, 2},
        {Diamond, "diamond", "diamond_pile", "Shop/str_Keeper_Diamond", 0x2f7fcf, 1},
        {LimitedPackage, "emblem_present", "Product_Week", "Shop/str_Keeper_LimitedPackage", 0xcf6a3a, 0},
        {EventShop, "emblem_popper", "gold_chest", "Shop/str_Keeper_EventShop", 0xb84f9f, 2},
        {Buff, "spirit", "spirit", "Shop/str_Keeper_Buff", 0x5a52c8, 0},
        {Cube, "gold_piece", "egg_legend", "Shop/str_Keeper_Cube", 0x3f9a5a, 2},
        {WorldBoss, "boss_coin", "boss_coin", "Shop/str_Keeper_WorldBoss", 0x8a3550, 1, ItemType::WorldBossCoin},
        {RunePiece, "rune_purple", "rune_purple", "Shop/str_Keeper_RunePiece", 0x25868c, 1, ItemType::RunePiecePurple}};
    const auto found = std::ranges::find(kLooks, category, &ShopTabLook::category);
    return found == std::end(kLooks) ? kLooks[0] : *found;
}

const std::string& TitleAliasOfShopTab(PopupShop::Category category) {
    static const std::string kShop = "Main/str_Toolbar_Shop";
    const auto* tab =
        FirstRow(Tables().shopInfoList, [=](const data_ShopInfo& row) { return row.category == category; });
    return tab ? tab->titleAlias : kShop;
}

}  // namespace

void PopupShop::Open(PopupData data) {
    constexpr int kTutorialStep = 12;
    if (!Screens::CheckTutorial(kTutorialStep)) return;
    Screens::Open<PopupShop>(data, [](PopupShop&) {
        GuideMissionHub::RaiseGameplayEvent(GameplayEventType::PurchaseItem);
        ZO_Events::Purchase();
    });
}

void PopupShop::OnSet(const std::any& data) {
    PopupData popupData;
    Keep(data, popupData);
    _pageTitle->AddCloseEvent([this] { Close(); });
    ZO_GamePlay::purchaseManager.Init();
    needUpdate = false;
    ZO_GameData::CheckLimitedGoods();
    BuildTabs();
    const bool isGiven = popupData.defaultCategory != Category::None;
    OnSelectShop(isGiven ? popupData.defaultCategory : Category(_shopInfoList->Rows().front().front()));
    _shopInfoList->JumpTo(int(_category), 0);
    _shopProductList->JumpToGoods(popupData.wanted);
}

void PopupShop::OnHide() {
    // Not when it is a change of scene that closes the shop.
    SceneController& scenes = *GameController::Instance().sceneController;
    if (std::exchange(needUpdate, false) && scenes.requestScene == GameScenes::scGame)
        scenes.RequestSceneChange(GameScenes::scGame, 0.15f);
}

void PopupShop::BuildTabs() {
    CellList::Entries tabs;
    for (const data_ShopInfo& tab : Tables().shopInfoList) tabs.push_back(int(tab.category));
    if (!BigSale::CheckForBigSale())
        std::ranges::stable_partition(tabs, [](int tab) { return Category(tab) != Category::BigDeal; });
    _shopInfoList->Show<ShopInfoListItem>(tabs, [this](ShopInfoListItem& item, int tab) {
        const Category category = Category(tab);
        const ShopTabLook& look = LookOfShopTab(category);
        const std::string name = Format("Tab{0}", NameOf(category));
        item.UpdateData({name, TitleAliasOfShopTab(category), look.icon}, category == _category);
        item._notice->Show(category == Category::WorldBoss && ShopPurchase::IsWeeksStockWaiting());
    });
}

void PopupShop::OnCellClicked(int category) {
    if (Category(category) != _category) OnSelectShop(Category(category));
}

void PopupShop::OnSelectShop(Category category) {
    _category = category;
    _shopInfoList->Refresh();
    _shopProductList->Build(category);
    const ShopTabLook& look = LookOfShopTab(category);
    _banner->colour = Colour::Hex(look.banner);
    _imageGoods->sprite = look.goods;
    _keeper->SetSkin(look.keeperSkin);
    _textHeading->text = Localisation::Translate(TitleAliasOfShopTab(category));
    _textKeeper->text = Localisation::Translate(look.keeperAlias);
    SetCurrencyAmount();
}

void PopupShop::SetCurrencyAmount() {
    const data_ItemType* currency = data_ItemType::Find(LookOfShopTab(_category).mainCurrency);
    _textCurrency->GetObject().Parent()->SetActive(currency);
    if (!currency) return;
    _iconCurrency->sprite = currency->res;
    _textCurrency->text = Number(std::floor(Purse::Owned(currency->type)), "#,##0");
}

void PopupShop::OnPurchaseEffect() {
    AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
    SetCurrencyAmount();
    _shopInfoList->Refresh();
    _keeper->SetAnim(UISkeltonController::AniType::Action01);
    _spark->Play();
}

void PopupShop::DoActiveNeedUpdate() {
    needUpdate = true;
    OnPurchaseEffect();
}
