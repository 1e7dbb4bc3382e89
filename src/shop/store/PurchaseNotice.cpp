#include "shop/store/PurchaseNotice.h"

#include "engine/text/Localisation.h"
#include "gamedata/ZO_GameData.h"
#include "settings/support/WebLink.h"

void PurchaseNotice::OnEnable() { _button->SetActive(Localisation::LanguageCode() == "ko"); }

void PurchaseNotice::OnClickInfomation() { WebLink::Open(ZO_GameData::GameContents.link_refund); }
