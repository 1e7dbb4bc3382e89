#include "settings/consent/SimpleGDPR.h"

#include <strings.h>

#include "engine/data/Preferences.h"
#include "settings/consent/CMPManager.h"
#include "settings/support/SupportTools.h"

// The consent to adverts is asked for in two more countries.
bool SimpleGDPR::IsEuCountry(std::string_view code) {
    const auto is = [&](const char* country) { return strncasecmp(code.data(), country, 2) == 0; };
    return CMPManager::IsEuCountry(code) && !is("CH") && !is("TR");
}

void SimpleGDPR::CheckGDPRApplicable(bool forceSkip, const std::function<void(bool)>& callback) {
    // Spelt so, and not the mark of PopupGDPR.
    const bool isSettled = forceSkip || Preferences::Has("GPDR");
    callback(!isSettled && IsEuCountry(QD::SupportTools::getNationalCode()));
}
