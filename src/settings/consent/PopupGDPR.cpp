#include "settings/consent/PopupGDPR.h"

#include "settings/SystemOption.h"
#include "settings/consent/PopupGDPRNotice.h"
#include "settings/support/WebLink.h"
#include "ui/ZO_DialogManager.h"

void PopupGDPR::DoCheckGDPRPopup(std::function<void()> callback, std::function<void()> callbackReload) {
    if (SystemOption::GetGDPR())
        callback();
    else
        ZO_DialogManager::Instance()->DoShowPopup("PopupGDPR",
                                                  PopupData{std::move(callback), std::move(callbackReload)});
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
    ZO_DialogManager::Instance()->DoShowPopup("PopupGDPRNotice",
                                              PopupGDPRNotice::PopupData{.onAcceptCallback = refuse});
}

void PopupGDPR::OnClickMore() { WebLink::OpenDataProtection(); }
