/*
 * Puts a platform request to the player as a toast and reports the choice as a bool. Ask words the
 * question, for consent or for a purchase, and Show adds the callbacks.
 */
#include "ui/PlatformSheets.h"

#include "engine/text/Localisation.h"
#include "foundation/utils/Wording.h"
#include "records/tables/Shop.h"
#include "ui/dialogs/PopupToast.h"

static PopupToast::PopupData Ask(const PlatformSheet& sheet) {
    if (sheet.kind == PlatformSheet::kConsent)
        return {.titleAlias = "Label/str_Consent",
                .contentsAlias = "Notice/str_ConsentAsk",
                .secondButtonAlias = "Common/str_No",
                .firstButtonAlias = "Common/str_Agree"};
    // A product that isn't in the table still gets its question, with the price but without name
    // and picture.
    const data_ShopProductInfo* product = data_ShopProductInfo::FindByIap(sheet.iapId);
    const std::string name = product ? Localisation::Translate(product->titleAlias) + '\n' : std::string();
    return {.titleAlias = "Notice/str_BuyItem",
            .contentsMsg = name + sheet.priceText + Wording::Aside(Localisation::Translate("Shop/str_NoRealMoney")),
            .firstButtonAlias = "Notice/str_BuyItem",
            .picture = product ? product->productIcon : std::string()};
}

void PlatformSheets::Show(const PlatformSheet& sheet, std::function<void(bool)> answer) {
    // Shared by both callbacks and false from the start, so that any ending without an accept
    // answers no.
    const auto yes = std::make_shared<bool>(false);
    PopupToast::PopupData question = Ask(sheet);
    question.onAcceptCallback = [yes] { *yes = true; };
    question.onDenyCallback = [] {};
    PopupToast::ShowAfterOthers(std::move(question), [=] { answer(*yes); });
}
