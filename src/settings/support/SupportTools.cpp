#include "settings/support/SupportTools.h"

#include <cstdlib>

#include "engine/data/Preferences.h"
#include "engine/platform/Platform.h"
#include "settings/support/WebLink.h"
#include "ui/dialogs/PopupInstanceToast.h"

std::string QD::SupportTools::getNationalCode() {
    const char* variable = std::getenv("LANG");
    const std::string locale = variable ? variable : "";
    const size_t mark = locale.find('_');
    return mark == std::string::npos ? "" : locale.substr(mark + 1, 2);
}

std::string QD::SupportTools::getLanguageCode() {
    const std::string language = Platform::Get().Language();
    return language.substr(0, language.find('-'));
}

void QD::SupportTools::share(const std::string& title, const std::string& packageName) {
    Platform::Get().SetClipboard(title + '\n' + kStorePage + packageName);
    PopupInstanceToast::Show("Notice/str_CopyAccountInfo");
}

void QD::SupportTools::openSupportCenter() { WebLink::Open(isKorLan() ? kHelpCentreKorean : kHelpCentreEnglish); }
void QD::SupportTools::openSocialPage() { WebLink::Open(kSocialPage); }
void QD::SupportTools::openVideoChannelPage() { WebLink::Open(kVideoChannel); }

std::string QD::SupportTools::UUID_LONG() {
    if (Preferences::GetText(ConstantData::KEY_UUID).empty())
        Preferences::Set(ConstantData::KEY_UUID, UUID::M_Create_UUID());
    return Preferences::GetText(ConstantData::KEY_UUID);
}

std::string QD::SupportTools::UUID_SHORT() {
    const std::string id = UUID_LONG();
    return id.substr(id.size() - std::min<size_t>(id.size(), 12));
}
