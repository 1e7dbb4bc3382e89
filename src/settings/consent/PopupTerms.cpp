#include "settings/consent/PopupTerms.h"

#include "foundation/app/GameController.h"
#include "foundation/utils/ZO_Utils.h"
#include "settings/support/WebLink.h"
#include "ui/Screens.h"
#include "ui/dialogs/PopupInstanceToast.h"

void PopupTerms::DoCheckTermsOfUsePopup(std::function<void()> callback) {
    if (SystemOption::GetTermOfUse() || !ZO_Utils::PlaysInKorean()) return callback();
    Screens::Open<PopupTerms>({}, [callback = std::move(callback)](ZO_Dialog&) { callback(); });
}

void PopupTerms::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickClose(); });
    for (Toggle* toggle : {toggleAllAgree.Get(), toggleGameService.Get(), togglePersonalData.Get()})
        toggle->SetSilently(false);
    AllCheck();
}

void PopupTerms::AllCheck() {
    isAllCheck = toggleGameService->IsOn() && togglePersonalData->IsOn();
    startButton->SetGrey(!isAllCheck);
}

void PopupTerms::OnAllAgree(bool isOn) {
    for (Toggle* toggle : {toggleGameService.Get(), togglePersonalData.Get()}) toggle->Set(isOn);
}

void PopupTerms::OnRequired(bool isOn) {
    if (!isOn) toggleAllAgree->SetSilently(false);
    AllCheck();
}

void PopupTerms::OnClickStart() {
    if (!isAllCheck) return PopupInstanceToast::Show("Notice/str_CheckRequired");
    SystemOption::SetTermOfUse();
    Close();
}

void PopupTerms::OnClickClose() {
    if (!isAllCheck) PopupInstanceToast::Show("Notice/str_CheckRequired");
}

void PopupTerms::OnClickGameService() { WebLink::OpenTerms(); }

void PopupTerms::OnClickPersonalData() { WebLink::OpenPrivacyPolicy(); }
