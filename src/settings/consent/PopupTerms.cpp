#include "settings/consent/PopupTerms.h"

#include "engine/platform/Platform.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "gamedata/ZO_GameData.h"
#include "settings/consent/PushMessageMgr.h"
#include "settings/consent/TermsData.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

// The pages' addresses come with the first sign-in; until then the terms are read here.
static void Read(const std::string& page, const char* title, const std::string& contents) {
    if (page.empty())
        PopupToast::Show({.titleAlias = title, .contentsMsg = contents});
    else
        Platform::Get().OpenLink(page);
}

void PopupTerms::DoCheckTermsOfUsePopup(std::function<void()> callback) {
    if (SystemOption::GetTermOfUse() || Localisation::Language() != "Korean") return callback();
    ZO_DialogManager::Instance()->DoShowPopup("PopupTerms", {}, nullptr,
                                              [callback = std::move(callback)](ZO_Dialog&) { callback(); });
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
    for (Toggle* toggle : {toggleGameService.Get(), togglePersonalData.Get(), togglePushMessage.Get()})
        toggle->Set(isOn);
}

void PopupTerms::OnRequired(bool isOn) {
    if (!isOn) toggleAllAgree->SetSilently(false);
    AllCheck();
}

void PopupTerms::OnPushMessage(bool isOn) {
    if (!isOn) toggleAllAgree->SetSilently(false);
    SystemOption& options = GameController::Instance().systemOption;
    options.Set(&SystemOption::showPushAlarmAtNight, isOn);
    options.SetupPushMessage();
    PopupInstanceToast::Show(
        {.msg = PushMessageMgr::Confirmation(isOn ? "Notice/str_OptionNightPushOn" : "Notice/str_OptionNightPushOff")});
}

void PopupTerms::OnClickStart() {
    if (!isAllCheck) return PopupInstanceToast::Show("Notice/str_CheckRequired");
    SystemOption::SetTermOfUse();
    ZO_DialogManager::Instance()->DoHideMe("PopupTerms");
}

void PopupTerms::OnClickClose() {
    if (!isAllCheck) PopupInstanceToast::Show("Notice/str_CheckRequired");
}

void PopupTerms::OnClickGameService() {
    Read(ZO_GameData::GameContents.link_GameService_AOS, "Label/str_Terms",
         TermsData::GetTermsData().termsOfServiceContents_kr);
}

void PopupTerms::OnClickPersonalData() {
    Read(ZO_GameData::GameContents.link_PrivacyPolicy_AOS, "Label/str_Privacy",
         TermsData::GetTermsData().privacyPolicyContents_kr);
}
