#include "settings/consent/PopupGDPR.h"

#include "settings/SystemOption.h"
#include "settings/consent/PopupGDPRNotice.h"
#include "settings/support/WebLink.h"
#include "ui/Screens.h"

void PopupGDPR::DoCheckGDPRPopup(std::function<void()> callback, std::function<void()> callbackReload) {
    if (SystemOption::GetGDPR())
        callback();
    else
        Screens::Open<PopupGDPR>({std::move(callback), std::move(callbackReload)});
}

void PopupGDPR::OnClickAgree() {
    SystemOption::SetGDPR();
    if (popupData.onAcceptCallback) popupData.onAcceptCallback();
    Close();
}

void PopupGDPR::OnClickDisagree() {
    const auto refuse = [data = popupData] {
        if (data.resetGDPR) SystemOption::ResetGDPR();
        if (data.onDisagreeCallback) data.onDisagreeCallback();
    };
    Screens::Open<PopupGDPRNotice>({.onAcceptCallback = refuse});
}

void PopupGDPR::OnClickMore() { WebLink::OpenDataProtection(); }
