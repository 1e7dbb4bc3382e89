/*
 * Lets the player pick the size of a summon and hands it to the caller's callback. The slider runs
 * over values of GachaType, not over numbers of draws, and FindRow turns such a value into the
 * table row with price and amount. OnShow starts at the remembered size, lowered to what can be
 * paid; accepting checks the payment again, remembers the choice in gamePlayCache, closes and
 * calls back.
 */
#include "shop/summon/PopupBulkGacha.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameplayEventHub.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "gamedata/ZO_GamePlay.h"
#include "shop/summon/Summoning.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupToast.h"

void PopupBulkGacha::OnShow() {
    if (!_popupData.titleAlias.empty()) _popupTitle->SetTitleText(Localisation::Translate(_popupData.titleAlias));
    _icon->sprite = GachaKind::Of(_popupData.gachaCategory).picture;
    Offer(int(GachaType::Type_120), ValueType::Min);
    _slider->Set(float(SetSelectNumber()));
}

// What was chosen last, or less, if the player can't pay for that any more.
int PopupBulkGacha::SetSelectNumber() {
    constexpr int CONST_DEFAULT_SELECT = int(GachaType::Type_11);
    // What was chosen for tickets says nothing about diamonds, at this opening or at any later one.
    if (std::exchange(_moneyType, _popupData.moneyType) != _popupData.moneyType) {
        ZO_GamePlayCache& cache = ZO_GamePlay::gamePlayCache;
        cache.spawnMonsterIndex = cache.spawnWeaponIndex = cache.spawnPetIndex = 0;
    }
    // 0 in the cache stands for no choice yet.
    int size = LastChoice() != 0 ? LastChoice() : CONST_DEFAULT_SELECT;
    // A size without a row counts as one that can't be paid, so the search goes on downwards. It
    // stops at Type_1 even if that is too dear as well.
    const auto canPay = [this](int wanted) {
        const data_GachaShopInfo* row = FindRow(wanted);
        return row && Summoning::CanPay(*row);
    };
    while (size > int(GachaType::Type_1) && !canPay(size)) --size;
    return size;
}

// Returns a reference into the cache, so assigning to it stores the choice. The array must keep
// the order of GachaCategory, since Index() is the category less one; Of() turns anything else
// into monsters, which keeps the index within the three.
int& PopupBulkGacha::LastChoice() const {
    ZO_GamePlayCache& cache = ZO_GamePlay::gamePlayCache;
    int* choices[] = {&cache.spawnMonsterIndex, &cache.spawnWeaponIndex, &cache.spawnPetIndex};
    return *choices[GachaKind::Of(_popupData.gachaCategory).Index()];
}

const data_GachaShopInfo* PopupBulkGacha::FindRow(int size) const {
    return data_GachaShopInfo::Find(GachaType(size), _popupData.gachaCategory, _popupData.moneyType);
}

// A dot asks to spend each ticket as it comes.
std::string PopupBulkGacha::WhatMoreBrings() const {
    // Needs rows for Type_1, Type_11 and Type_120 in the current kind and money. With prices of
    // 100 and 1000 and an amount of 11, the text gets 10 and 11: pay for ten, receive eleven. The
    // max keeps a price of 0 from being a divisor.
    const data_GachaShopInfo &ten = *FindRow(int(GachaType::Type_11)), &hundred = *FindRow(int(GachaType::Type_120));
    const int priceOfOne = std::max(1, FindRow(int(GachaType::Type_1))->price);
    return Localisation::Translate("Shop/str_GachaMoreAtOnce", ten.price / priceOfOne, ten.amount,
                                   hundred.price / priceOfOne, hundred.amount);
}

void PopupBulkGacha::UpdateSelectedText() {
    const data_GachaShopInfo* row = FindRow(SelectedNumber());
    // Without a row or its money, the texts and the offer stay as they were.
    const data_ItemType* money = row ? data_ItemType::Find(row->vcKey) : nullptr;
    if (!money) return;
    _textSize->text = Localisation::Translate(row->alias);
    _textCur->text = WhatMoreBrings();  // which of the sizes it is tells nobody anything
    PriceButton::Offer offer{money->type, double(row->price)};
    // A kind that isn't open yet still shows its price, but the offer carries the reason for
    // refusing it.
    if (!GachaKind::Of(row->gachaCategory).IsOpen())
        offer.refusal = Localisation::Translate("Notice/str_NotEnoughStagePetDragon");
    _buttonAccept->Set(offer);
}

void PopupBulkGacha::OnClickAccept() {
    const data_GachaShopInfo* row = FindRow(SelectedNumber());
    if (!row) return;
    // The opening size is lowered to what can be paid, but the slider can be moved beyond it.
    if (Summoning::CanPay(*row)) {
        // Whose tickets paid for no more has not chosen: with ten of them, eleven come at once.
        const bool isChosen =
            row->moneyType == GachaMoneyType::Dia || Summoning::CanPay(*FindRow(int(GachaType::Type_11)));
        // Storing 0 lets the next opening try Type_11 first again.
        LastChoice() = isChosen ? SelectedNumber() : 0;
        Close();
        // The callback is taken out before it runs, so a second click can't start another summon.
        if (const auto accept = std::exchange(_popupData.onAcceptAction, nullptr)) accept(row->gachaType);
    } else if (row->moneyType == GachaMoneyType::Dia) {
        PopupToast::Show({.titleAlias = "Notice/str_Notify",
                          .contentsAlias = "Popup/str_ChangeNickNameShortDiaVer2",
                          .onAcceptCallback = [this] { OnGoShopCallBack(); },
                          .onDenyCallback = [] {}});
    } else {
        // Some tickets, but too few, are told with both numbers; with none at all the general text
        // for that ticket is used.
        const int held = int(ZO_PlayerData::GetWalletMoney(row->vcKey));
        const std::string lack =
            held > 0 ? Localisation::Translate("Notice/str_TooFewTickets", held, row->price)
                     : PriceButton::NotEnough(data_ItemType::Find(row->vcKey)->type, "Notice/str_NotEnoughTicket");
        PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsMsg = lack});
    }
}

void PopupBulkGacha::OnGoShopCallBack() {
    Close();
    ZO_DialogManager::Instance()->DoHideMe("PopupGachaShop");
    constexpr int kTab = int(data_ShopProductInfo::Category::Diamond);
    // The shop opens a moment after both dialogs were told to go. The lambda holds nothing of this
    // dialog, which may be gone by then.
    ZO_Coroutine::WaitTime([] { CanvasHub::RaiseGameplayEvent(GameplayEventType::OpenPopupShop, kTab); }, 0.1f);
}
