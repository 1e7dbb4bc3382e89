#include "shop/adverts/ZO_Advertising.h"

#include "engine/platform/Platform.h"
#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "services/Services.h"
#include "ui/dialogs/PopupInstanceToast.h"

ZO_Advertising& ZO_Advertising::Get() {
    Object& owner = GameController::Instance().GetObject();
    ZO_Advertising* advertising = owner.Find<ZO_Advertising>();
    return advertising ? *advertising : owner.Add<ZO_Advertising>();
}

void ZO_Advertising::InitializeAds() { Services::Get().adverts->Initialize(); }

void ZO_Advertising::DoShowAd(std::function<void(bool)> callback) {
    AdvertService& adverts = *Services::Get().adverts;
    if (!adverts.IsRewardedVideoReady()) {
        PopupInstanceToast::Show("Notice/str_AdNotReady");
        if (callback) callback(false);
        return;
    }
    _rewardedAdCallback = std::move(callback);
    _begun = Platform::Get().Seconds();
    adverts.ShowRewardedVideo([me = Ref<ZO_Advertising>(this)](bool) {
        if (me) me->OnRewardedAdCompleted();
    });
    CanvasHub::RaiseGameplayEvent(GameplayEventType::Advertisement, 1);
}

// The time decides, whatever the service reports: not the clock, which may be put right meanwhile.
void ZO_Advertising::OnRewardedAdCompleted() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::Advertisement, 0);
    if (const auto callback = std::exchange(_rewardedAdCallback, nullptr))
        callback(Platform::Get().Seconds() - _begun > _minTimeForAd);
}
