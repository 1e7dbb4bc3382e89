#include "settings/consent/CMPManager.h"

#include <algorithm>

#include "engine/data/Json.h"
#include "foundation/utils/ZO_Coroutine.h"
#include "services/Services.h"
#include "settings/SystemOption.h"
#include "ui/dialogs/PopupToast.h"

namespace {

constexpr std::string_view kCountries[] = {"AT", "BE", "BG", "CH", "CY", "CZ", "DE", "DK", "EE", "ES", "FI",
                                           "FR", "GB", "GR", "HR", "HU", "IE", "IS", "IT", "LI", "LT", "LU",
                                           "LV", "MT", "NL", "NO", "PL", "PT", "RO", "SE", "SI", "SK", "TR"};
constexpr float kPatience = 4;  // real seconds for the look-up

struct GetIPResult {
    std::string country_code;
    FIELDS(country_code)
};

}  // namespace

bool CMPManager::IsEuCountry(std::string_view code) {
    const auto isSame = [&](std::string_view country) {
        return code.size() >= 2 && std::toupper(code[0]) == country[0] && std::toupper(code[1]) == country[1];
    };
    return std::ranges::any_of(kCountries, isSame);
}

// Without an answer the player is asked: better once too often than against the law.
void CMPManager::CheckCMPApplicable(std::function<void(bool)> callback) {
    const auto answer = [waiting = std::make_shared<std::function<void(bool)>>(std::move(callback))](bool applies) {
        const auto call = std::exchange(*waiting, nullptr);
        if (call) call(isEEA = applies);
    };
    Services::Get().geolocation->Lookup([answer](const std::string& json) {
        GetIPResult result;
        answer(!FromJson(json, result) || IsEuCountry(result.country_code));
    });
    ZO_Coroutine::WaitTime([answer] { answer(true); }, kPatience);
}

void CMPManager::DoCheckCMP(Action callback, Action callbackReload) {
    if (SystemOption::GetGDPRCMP()) return callback();
    onAgreementToCMP = std::move(callback);
    doReload = std::move(callbackReload);
    ShowPrivacyOptions(false);
}

void CMPManager::ShowPrivacyOptions(bool isOption) {
    Services::Get().consent->UpdateInformation(false, isOption ? OnClickCMP : OnConsentInfoUpdated);
}

void CMPManager::OnConsentInfoUpdated(const std::string& error) {
    if (!error.empty()) return ShowErrorPopup();
    Services::Get().consent->LoadAndShowFormIfRequired([](const std::string& error) {
        if (!error.empty() || !Services::Get().consent->CanRequestAds()) return ShowErrorPopup();
        SystemOption::SetGDPRCMP();
        if (const Action next = std::exchange(onAgreementToCMP, nullptr)) next();
    });
}

void CMPManager::OnClickCMP(const std::string& error) {
    if (!error.empty()) return ShowErrorPopup();
    Services::Get().consent->LoadForm([](const std::string& error) {
        if (!error.empty()) return ShowErrorPopup();
        Services::Get().consent->ShowForm({});
    });
}

void CMPManager::ShowErrorPopup() {
    PopupToast::ShowAfterOthers({.titleAlias = "Notice/str_Notify",
                                 .contentsAlias = "Notice/str_ConsentFail",
                                 .onAcceptCallback = doReload,
                                 .onCancelCallback = doReload});
}
