/*
 * Lets a screen wait for the server's answer without losing it. The routine owns the shared state,
 * and the answer holds it weakly: if the state is gone, the answer itself calls onDone, otherwise
 * the routine does, so a success is announced once.
 */
#include "events/hub/EventPurchase.h"

#include "events/hub/EventRewards.h"
#include "records/ZO_Constants.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupToast.h"
#include "ui/widgets/BusyGuard.h"

EventPurchase::Answer EventPurchase::Begin(float waitTime, std::function<void()> onDone) {
    const auto state = std::make_shared<PurchaseSate>(PurchaseSate::Working);
    _IEPurchaseResult.Restart(IEPurchaseResult(state, waitTime, onDone));
    return [screen = std::weak_ptr(state), onDone = std::move(onDone)](bool success) {
        const auto waiting = screen.lock();
        if (waiting) *waiting = success ? PurchaseSate::Done : PurchaseSate::Fail;
        EventRewards::UpdateCoins();
        if (!success) return PopupToast::ShowAndReload("Notice/str_PurchaseItemFail");
        if (!waiting) onDone();  // it has been closed
    };
}

Routine EventPurchase::IEPurchaseResult(std::shared_ptr<PurchaseSate> state, float waitTime,
                                        std::function<void()> onDone) {
    const BusyGuard busy;
    const double least = Time::real + waitTime, most = least + ZO_Constants::MAX_WIT_FOR_NETWORK;
    // With a waitTime of 0.8, a success after 0.3 seconds is held until 0.8, while a failure ends
    // the wait at once.
    while (*state != PurchaseSate::Fail && Time::real < (*state == PurchaseSate::Done ? least : most))
        co_await Frames(2);
    busy.Lower();
    const auto isAnswered = [state] { return *state != PurchaseSate::Working; };
    // The overlay is down by now, but the routine lives on and keeps the state alive for a late
    // answer.
    if (!isAnswered()) co_await Until(isAnswered);
    if (*state == PurchaseSate::Done) onDone();
}

void EventPurchase::Tell(std::string message) {
    Screens::AfterRun([message = std::move(message)] {
        PopupToast::ShowAfterOthers({.titleAlias = "Notice/str_Notify", .contentsMsg = message});
    });
}
