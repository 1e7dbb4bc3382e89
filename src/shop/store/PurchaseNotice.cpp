#include "shop/store/PurchaseNotice.h"

#include "engine/text/Localisation.h"
#include "settings/support/WebLink.h"

void PurchaseNotice::OnEnable() { _button->SetActive(Localisation::LanguageCode() == "ko"); }

void PurchaseNotice::OnClickInfomation() { WebLink::OpenRefunds(); }
