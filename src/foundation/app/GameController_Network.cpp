#include "backend/ZO_PlayerData.h"
#include "foundation/app/GameController.h"
#include "services/Services.h"
#include "ui/dialogs/PopupToast.h"

bool GameController::PingTest(std::function<void()> onTold) {
    if (Services::Get().network.reachable) return true;
    OnDisconnected(std::move(onTold));
    return false;
}

void GameController::OnDisconnected(std::function<void()> onTold) {
    const PopupToast::PopupData notice{.titleAlias = "Notice/str_InternetDisconntedTitle",
                                       .contentsAlias = "Notice/str_InternetDisconntedContents"};
    // Whoever waits for its end must not wait for a notice that another one has kept away.
    if (onTold)
        PopupToast::ShowAfterOthers(notice, std::move(onTold));
    else
        PopupToast::Show(notice);
}

Routine GameController::IEPing(std::function<void(bool)> syncResult) {
    co_await RealSeconds(0.2f);
    Services::Get().backend->GetTime([=](Ticks) { syncResult(true); }, [=](const BackendError&) { syncResult(false); });
}

void GameController::DoPurchaseUpdate(int tryCount, std::function<void(bool)> action) {
    constexpr int kMostTries = 4;
    if (tryCount >= kMostTries) {
        if (action) action(false);
        return;
    }
    ZO_PlayerData::UpdatePlayerWT([=](bool) {
        if (action)
            action(true);
        else
            DoPurchaseUpdate(tryCount + 1);
    });
}
