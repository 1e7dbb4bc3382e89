#include "shop/adverts/ZO_Advertising.h"

#include "foundation/app/GameController.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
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
    _lastRequestTime = ServerClock::Now();
    adverts.ShowRewardedVideo([me = Ref<ZO_Advertising>(this)](bool) {
        if (me) me->OnRewardedAdCompleted();
    });
    CanvasHub::RaiseGameplayEvent(GameplayEventType::Advertisement, 1);
}

// The clock decides, whatever the service reports.
void ZO_Advertising::OnRewardedAdCompleted() {
    CanvasHub::RaiseGameplayEvent(GameplayEventType::Advertisement, 0);
    if (const auto callback = std::exchange(_rewardedAdCallback, nullptr))
        callback(ServerClock::Now() - _lastRequestTime > _minTimeForAd);
}
