#pragma once
#include <functional>
#include <string_view>

// Consent to adverts, which the law of some countries asks for before the first sign-in. The advert service brings the
// form.
class CMPManager {
public:
    using Action = std::function<void()>;

    // Looks up whether the player is in one of those countries.
    static void CheckCMPApplicable(std::function<void(bool isEEA)> callback);
    static bool IsEuCountry(std::string_view code);  // only the first two letters count, in any case
    static bool IsEEA() { return isEEA; }

    // The sign-in's step: goes on at once where the player has answered before.
    static void DoCheckCMP(Action callback, Action callbackReload);
    // isOption: the player wants to see the form again, whatever was chosen before.
    static void ShowPrivacyOptions(bool isOption);

private:
    static void OnConsentInfoUpdated(const std::string& error);
    static void OnClickCMP(const std::string& error);
    static void ShowErrorPopup();

    static inline bool isEEA = false;
    static inline Action onAgreementToCMP, doReload;
};
