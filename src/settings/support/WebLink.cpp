#include "settings/support/WebLink.h"

#include "engine/platform/Platform.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GameData.h"
#include "settings/consent/TermsData.h"
#include "ui/dialogs/PopupInstanceToast.h"
#include "ui/dialogs/PopupToast.h"

bool WebLink::IsLive(const std::string& address) {
    const size_t scheme = address.find("://");
    if (scheme == std::string::npos) return false;
    const std::string_view host = std::string_view(address).substr(0, address.find('/', scheme + 3));
    return !host.ends_with(".example");
}

void WebLink::Open(const std::string& address) {
    if (IsLive(address))
        Platform::Get().OpenLink(address);
    else
        PopupInstanceToast::Show("Notice/str_NotYet");
}

void WebLink::OpenOrRead(const std::string& address, const char* title, const std::string& contents) {
    if (IsLive(address))
        Platform::Get().OpenLink(address);
    else
        PopupToast::Show({.titleAlias = title, .contentsMsg = Localisation::Expand(contents)});
}

void WebLink::OpenTerms() {
    const TermsData terms = TermsData::GetTermsData();
    OpenOrRead(ZO_GameData::GameContents.link_GameService_AOS, "Label/str_Terms",
               ZO_Utils::PlaysInKorean() ? terms.termsOfServiceContents_kr : terms.termsOfServiceContents_en);
}

void WebLink::OpenPrivacyPolicy() {
    const TermsData terms = TermsData::GetTermsData();
    OpenOrRead(ZO_GameData::GameContents.link_PrivacyPolicy_AOS, "Label/str_Privacy",
               ZO_Utils::PlaysInKorean() ? terms.privacyPolicyContents_kr : terms.privacyPolicyContents_en);
}

void WebLink::OpenRefunds() {
    OpenOrRead(ZO_GameData::GameContents.link_refund, "Label/str_AboutRefunds",
               Localisation::Translate("Notice/str_Refunds"));
}

void WebLink::OpenDataProtection() {
    OpenOrRead(ZO_GameData::GameContents.link_GDPR_AOS, "Label/str_Consent", TermsData::GetTermsData().GDPRContents);
}
