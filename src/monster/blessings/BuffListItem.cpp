/*
 * Runs the card of one blessing, from its countdown to the two ways of paying. UpdateData with an
 * id binds the card to a table row and starts a loop that redraws the changing parts. Diamonds and
 * video both end in Activate, which asks the owner's callback and celebrates if that agrees.
 * Dialogs and videos answer later, when the card may be gone, so their callbacks hold a Ref and
 * test it first.
 */
#include "monster/blessings/BuffListItem.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "gamedata/ServerClock.h"
#include "guidance/telemetry/ZO_SocialAnalytics.h"
#include "monster/blessings/BuffTexts.h"
#include "settings/AudioManager.h"
#include "shop/adverts/ZO_Advertising.h"
#include "shop/store/ShopPurchase.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

static std::string HasAllForGood() { return Localisation::Translate("Skill/str_Soul_Infinity_Desc"); }

void BuffListItem::UpdateData(int buffId, OnActive onActiveCallvack) {
    _buffInfo = data_SoulBuffInfo::Find(buffId);
    GetObject().SetActive(_buffInfo);
    if (!_buffInfo) return;
    GetObject().name = NameOf(_buffInfo->passive);
    _onActiveCallvack = std::move(onActiveCallvack);
    _icon->sprite = _buffInfo->res;
    _textTitle->text = Localisation::Translate(_buffInfo->nameAlias);
    _textDesc->text = BuffTexts::OfSoulBuff(_buffInfo->passive);
    // The routine is kept in a member and restarted, so that a card that is filled again has one
    // loop.
    _IEUpdate.Restart(IEUpdate());
}

// The fight goes on behind the screen, and so does the wait for the next video.
Routine BuffListItem::IEUpdate() {
    while (true) {
        UpdateData();
        // Four times a second, so the shown seconds lag by a quarter of a second at most.
        co_await UnscaledSeconds(0.25f);
    }
}

void BuffListItem::UpdateData() {
    constexpr Colour kRunning = Colour::Hex(0xfff6df), kPromised = Colour::Hex(0xffa63d);
    const ZO_BuffPurchaseController& controller = ZO_GamePlay::buffPurchaseController;
    // CheckPurchaseDia is true once diamonds are due, so the first purchase is the free one.
    // Endless blessings leave nothing to give away.
    const bool isFree = !controller.HasEndless() && !controller.CheckPurchaseDia(_buffInfo->passive);
    _dotFree->Show(isFree);
    // Endless keeps the price on the button but gives it a refusal text, so a tap explains why
    // there is nothing to buy.
    if (controller.HasEndless())
        _buttonDia->Set({.item = ItemType::Diamond, .price = controller.GetBuffprice(), .refusal = HasAllForGood()});
    else if (!isFree)
        _buttonDia->Set({ItemType::Diamond, controller.GetBuffprice()});
    else
        _buttonDia->SetPlain(
            Localisation::Translate("Main/str_MainFree", Localisation::Translate("Common/str_OneTime")));
    // Grey is a look here: OnClickActive_ByAd checks the same two conditions and tells the player
    // which one holds.
    _buttonAd->SetGrey(controller.HasEndless() || GetRemainTimeToShow() > 0);

    const int seconds = int(controller.RemainTime(_buffInfo->id));
    _goActive->SetActive(seconds > 0);
    _goTime->SetActive(seconds > 0);
    // 125 seconds are shown as 2:05.
    _textTime->text = Format("{0}:{1:00}", seconds / 60, seconds % 60);
    // Time can be left while the buff is not on; the second colour marks that case.
    _textTime->colour = ZO_PlayerData::hunterData.buffData.IsBuff(_buffInfo->id) ? kRunning : kPromised;
}

Ticks BuffListItem::GetRemainTimeToShow() const {
    // Four minutes after a video six remain. From ten minutes on the result is zero or negative,
    // which callers take as ready.
    return kBetweenVideos - ServerClock::Since(ZO_GamePlay::buffPurchaseController.VideoTime(*_buffInfo));
}

void BuffListItem::OnClickActive_ByDia() {
    const auto accept = [me = Ref<BuffListItem>(this)] {
        if (me && me->IsRunning()) me->Activate(ZO_BuffPurchaseController::PaidBy::Diamonds);
    };
    std::string question =
        Localisation::Translate("Notice/str_ActiveSoulBuff", Localisation::Translate(_buffInfo->onlyNameAlias));
    // The first one is free, and asked for in the same words.
    if (ZO_GamePlay::buffPurchaseController.CheckPurchaseDia(_buffInfo->passive))
        question = ShopPurchase::WithPrice(question, ItemType::Diamond, ZO_BuffPurchaseController::GetBuffprice());
    PopupToast::Show(
        {.titleAlias = "Notice/str_Notify", .contentsMsg = std::move(question), .onAcceptCallback = accept});
}

void BuffListItem::OnClickActive_ByAd() {
    if (ZO_BuffPurchaseController::HasEndless()) return PopupInstanceToast::Show({.msg = HasAllForGood()});
    // Checked again at the tap, as the button's look can be up to a quarter of a second old.
    if (const Ticks wait = GetRemainTimeToShow(); wait > 0)
        return PopupInstanceToast::Show(
            {.msg = Localisation::Translate("Notice/str_AdWaitTime_Time", wait / kTicksPerSecond)});
    ZO_Advertising::Get().DoShowAd([me = Ref<BuffListItem>(this)](bool shown) {
        if (me && me->IsRunning()) me->OnShowRewardedAdCompleted(shown);
    });
}

void BuffListItem::OnShowRewardedAdCompleted(bool shown) {
    // A video that was not shown to the end of its reward gives nothing and is not logged.
    if (!shown) return;
    ZO_SocialAnalytics::SendSocialLog(ZO_SocialAnalytics::LogState::Reward, std::string(NameOf(_buffInfo->passive)));
    Activate(ZO_BuffPurchaseController::PaidBy::Video);
}

void BuffListItem::Activate(ZO_BuffPurchaseController::PaidBy paidBy) {
    // The owner decides whether the blessing is granted; on false there is no sound and no effect.
    if (!_onActiveCallvack(_buffInfo->id, paidBy)) return;
    AudioManager::PlaySound(AudioManager::SoundName::UIBuff);
    _spark->Play();
    _patron->PlayOnce("attack_01");
    // Shows the new time at once, without waiting for the loop.
    UpdateData();
}
