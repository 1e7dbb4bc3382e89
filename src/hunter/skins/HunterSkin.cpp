/*
 * Shows the skins as cards and handles wearing and buying them. Wearing goes through the callback
 * given to DoShow, after which the cards are refreshed. Buying splits three ways: no product leads
 * to the drop event, real money goes to the store, and anything else passes a login check, a
 * question and a server call. The grant follows a successful answer directly, while the messages
 * and the putting on need the screen to be there still.
 */
#include "hunter/skins/HunterSkin.h"

#include "backend/BackendLine.h"
#include "backend/Staging.h"
#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "hunter/skins/HunterSkinListItem.h"
#include "records/tables/GameData.h"
#include "shop/store/CashPurchase.h"
#include "shop/store/ShopPurchase.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/LoginCheck.h"

namespace {

// Whether or not the screen is still there.
void GrantSkinBonus(const data_ShopProductInfo& product) {
    ZO_GameData::PurchaseResultHunterSkin(product.productId);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::UpdateCoinDia);
}

// A skin that no shop sells is the prize of the drop event.
void GoPopupEvent() {
    ZO_DialogManager::Instance()->DoHideMe("PopupHunterManager");
    CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupEvent, int(data_EventInfo::Type::DropEvent));
}

}  // namespace

void HunterSkin::DoShow(std::function<void(int)> onNeedUpdate) {
    _onNeedUpdate = std::move(onNeedUpdate);
    // The list opens with the costume id of a freshly made hunter record, the default look, ahead
    // of those from the table.
    CellList::Entries looks{ZO_HunterData().selectedCostumeID};
    for (const data_HunterSkinInfo& skin : Tables().hunterSkinInfoList) {
        const bool isOwned = ZO_PlayerData::IsItemdataInWallet(skin.productId);
        if (isOwned) ZO_GameData::PurchaseResultHunterSkin(skin.productId);  // its purchase's answer may have been lost
        // An owned skin stays listed even when it is no longer on display.
        if (isOwned || skin.isDisplay) looks.push_back(skin.id);
    }
    _hunterSkinList->Show<HunterSkinListItem>(looks, [this](HunterSkinListItem& card, int id) {
        card.onWear = [this, id] { DoSelectSkin(id); };
        card.onPurchase = [this, id] { OnClickPurchase(id); };
        card.UpdateData(id);
    });
}

void HunterSkin::DoRebuild(const data_ShopProductInfo& product) {
    const data_HunterSkinInfo* skin = data_HunterSkinInfo::FindByProductId(product.productId);
    // Puts the new skin on before the refresh, so the cards are redrawn with it worn. A product
    // that belongs to no skin only causes the refresh.
    if (skin) _onNeedUpdate(skin->id);
    _hunterSkinList->Refresh();
}

void HunterSkin::DoSelectSkin(int skinId) {
    // Wearing the same skin again is answered with a notice, and the callback is not troubled.
    if (skinId == ZO_PlayerData::hunterData.selectedCostumeID) {
        const std::string& what = Localisation::Translate("Item/str_NameCostume");
        PopupInstanceToast::Show({.msg = Localisation::Translate("Notice/str_alreadyUse", what)});
        return;
    }
    _onNeedUpdate(skinId);
    _hunterSkinList->Refresh();
}

void HunterSkin::OnClickPurchase(int skinId) {
    const data_ShopProductInfo* product = data_ShopProductInfo::FindByIap(data_HunterSkinInfo::Find(skinId)->iapId);
    if (!product) return GoPopupEvent();
    if (product->priceType == ItemType::RM) {
        // The store tells the hunter screen, too, and that puts the skin on.
        CashPurchase::Buy(*product, [product](bool bought) {
            // Holds only the product and not the screen, so the grant happens even if the screen
            // was closed meanwhile.
            if (bought) GrantSkinBonus(*product);
        });
        return;
    }
    if (!ZO_PlayerData::CheckLoginTracket()) return;
    AfterLoginCheck(*this, [this, product] { Confirm(*product); });
}

void HunterSkin::Confirm(const data_ShopProductInfo& product) {
    // The product is held by reference here and in Purchase, so it must outlive the question and
    // the answer, as a table row does.
    const auto accept = [self = Ref<HunterSkin>(this), &product] {
        if (self) self->Purchase(product);
    };
    PopupToast::Show({.titleAlias = "Notice/str_BuyItem",
                      .contentsMsg = ShopPurchase::QuestionFor(product),
                      .onAcceptCallback = accept,
                      .onDenyCallback = [] {}});
}

void HunterSkin::Purchase(const data_ShopProductInfo& product) {
    if (!ZO_PlayerData::CheckLoginTracket()) return;  // the line may have died during the question
    // Keeps a second request for the same product from starting while the first is unanswered.
    if (BackendLine::IsUnderWay(product.iapId)) return PopupInstanceToast::Show("Label/str_Wait");
    // Asked now and not before the question, since the balance may have changed while it was open.
    if (!Staging::CanPay(product.priceType, product.price)) {
        PopupInstanceToast::Show({.msg = PriceButton::NotEnough(product.priceType)});
        return;
    }
    // The start time and the busy guard are taken as the lambda is made, before the request goes
    // out, so the wait is measured from there.
    const auto answered = [self = Ref<HunterSkin>(this), &product, since = Time::real,
                           busy = BusyGuard()](const ZO_Result_Wallet* reply) {
        if (!reply) return PopupToast::ShowAndReload("Notice/str_PurchaseItemFail");
        // Comes before the test of self: the purchase stands whether or not there is a screen left
        // to show it.
        GrantSkinBonus(product);
        if (self) self->IEPurchaseResult(&product, since, busy);
    };
    ZO_CloudScript::PurchaseProduct_Item(product.iapId, 1, answered, {.price = {{product.priceType, product.price}}});
}

// However quick the answer, the wait is seen for a moment.
Routine HunterSkin::IEPurchaseResult(const data_ShopProductInfo* product, double since, BusyGuard busy) {
    constexpr float kLeastWait = 1.2f;
    // Waits only for what is left: an answer after 0.5 seconds leaves 0.7 to go.
    co_await RealSeconds(kLeastWait - float(Time::real - since));
    // Lowered before the message appears, so that the busy state does not lie over it.
    busy.Lower();
    const std::string& name = Localisation::Translate(product->titleAlias);
    PopupToast::Show(
        {.titleAlias = "Notice/str_Notify", .contentsMsg = Localisation::Translate("Notice/str_SingleBuyItem", name)});
    DoRebuild(*product);
}
