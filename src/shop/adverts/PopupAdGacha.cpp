#include "shop/adverts/PopupAdGacha.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GameData.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/GlobalStrings.h"
#include "shop/adverts/ZO_Advertising.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/ResetTime.h"

void PopupAdGacha::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnShowRewardedAdCompleted(false); });
    _icon->sprite = Kind().picture;
    _textReset->text = ResetTime::OfDay();
    CheckForCount();
    CheckForTime();
}

// With the day, the steps begin anew.
void PopupAdGacha::OnTurn(Turn) {
    CheckForCount();
    CheckForTime();
}

const data_GachaShopInfo* PopupAdGacha::FindStep() const {
    if (!data_ShopProductInfo::FindByProductId(Kind().advertProduct)) return nullptr;
    return data_GachaShopInfo::Find(Kind().AdvertStep(), Kind().category);
}

void PopupAdGacha::CheckForCount() {
    const std::string& name = Localisation::Translate(Kind().titleAlias);
    const int steps = int(_textSteps.size()) - 1;
    const data_ShopProductInfo* heap = data_ShopProductInfo::FindByProductId(Kind().advertProduct);
    for (int i = 0; i < steps; ++i) {
        const auto* row = data_GachaShopInfo::Find(GachaType(int(GachaType::Type_AD_1) + i), Kind().category);
        _imageSteps[i]->sprite = i < 2 || !heap ? data_ItemType::Find(Kind().ticket)->res : heap->productIcon;
        _textAmounts[i]->text = Format("×{0}", row ? row->amount : 0);
        _textSteps[i]->text = Localisation::Translate("Shop/str_ADCount", i + 1, steps, name, row ? row->amount : 0);
    }
    _textSteps[steps]->text = Localisation::Translate("Shop/str_InfinityADGacha", name);
    for (int i = 0; i <= steps; ++i)
        Graphic::Switch(*_textSteps[i]->GetObject().Parent(), i == std::min(steps, Kind().StepsBeforeNextAdvert()));
}

void PopupAdGacha::CheckForTime() {
    const data_GachaShopInfo* step = FindStep();
    Countdown& countdown = _buttonAccept->GetObject().Get<Countdown>();
    countdown.Stop();
    _buttonAccept->SetGrey(!step || !Kind().IsAdvertDue());
    _buttonAccept->label->text = Localisation::Translate("Popup/str_GachaCount", step ? step->amount : 0);
    if (step && Kind().IsOpen() && !Kind().IsAdvertDue())
        countdown.Start(Kind().NextAdvert(), [this] { CheckForTime(); });
}

void PopupAdGacha::OnClickAccept() {
    if (!Kind().IsOpen()) {
        PopupToast::Show({.titleAlias = "Notice/str_Notify", .contentsAlias = "Notice/str_NotEnoughStagePetDragon"});
    } else if (!FindStep()) {
        const bool isMonster = Kind().category == GachaCategory::Monster;
        const auto& what = Localisation::Translate(isMonster ? "Shop/str_GachaMonsterAd" : "Shop/str_GachaWeaponAd");
        PopupInstanceToast::Show({.msg = Localisation::Translate("Notice/str_AdGachaMax", what)});
    } else if (!Kind().IsAdvertDue()) {
        PopupInstanceToast::Show("Notice/str_AdWaitTime");
    } else if (ZO_GamePlay::gamePlayCache.owesAdvertDraw || ZO_PlayerData::GetSubscribe(GlobalStrings::BUFF_BN_KEY_1) ||
               ZO_PlayerData::GetSubscribe(GlobalStrings::BUFF_BN_KEY_2)) {
        OnShowRewardedAdCompleted(true);
    } else {
        ZO_Advertising::Get().DoShowAd([me = Ref<PopupAdGacha>(this)](bool watched) {
            if (me) me->OnShowRewardedAdCompleted(watched);
        });
    }
}

void PopupAdGacha::OnShowRewardedAdCompleted(bool show) {
    Close();
    const auto accept = std::exchange(_popupData.onAcceptAction, nullptr);
    if (!show || !accept) return;
    // The draw has to wait for the line, but nobody watches another video for it.
    ZO_GamePlay::gamePlayCache.owesAdvertDraw = !ZO_PlayerData::CheckLoginTracket();
    if (ZO_GamePlay::gamePlayCache.owesAdvertDraw) return;
    // The day may have turned during the advert, and the server grants only the step whose turn it is.
    ZO_GameData::CheckLimitedGoods();
    accept(Kind().AdvertStep());
}
