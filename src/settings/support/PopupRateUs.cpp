#include "settings/support/PopupRateUs.h"

#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GameData.h"
#include "settings/SystemOption.h"
#include "settings/support/WebLink.h"
#include "ui/dialogs/PopupInstanceToast.h"

void PopupRateUs::OnShow() {
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    _hunter->Dress(ZO_PlayerData::hunterData);
}

void PopupRateUs::OnClickGoRate() {
    SystemOption::SetRateUs();
    const std::string& store = ZO_GameData::GameContents.link_Review_AOS;
    if (WebLink::IsLive(store)) WebLink::Open(store);
    Close([] { PopupInstanceToast::Show("Notice/str_RateUsThanks"); });
}

void PopupRateUs::OnClickCancel() { Close(); }
