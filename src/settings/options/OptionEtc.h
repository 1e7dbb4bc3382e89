/*
 * Joins the tab's widgets to the handlers behind them. The picked language is the state they
 * share: OnLanguageSelect writes it and OnClickChangeLanguage reads it, after Init has given it a
 * first value.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "settings/options/Choices.h"
#include "settings/options/OptionSwitch.h"

// This header uses the type by reference alone, so a declaration is enough.
struct data_LanguageCodeInfo;

// The second tab of the options: the language, notices to the device, consent, and the service's pages.
class OptionEtc : public Component {
    COMPONENT(OptionEtc, Component)

public:
    Part<OptionSwitch> togglePushAlarm, toggleNightPushAlarm;
    Part<Choices> dropdown;
    Part<Text> textDropdownLabel;
    Part<Button> buttonChangeLangue;
    Part<Object> goTermsOfUse, goPrivacyPolicy, goGDPR;
    FIELDS(togglePushAlarm, toggleNightPushAlarm, dropdown, textDropdownLabel, buttonChangeLangue, goTermsOfUse,
           goPrivacyPolicy, goGDPR)
    HANDLERS(OnLanguageSelect, OnClickChangeLanguage, OnClickGDPR, OnClickTermsGameService, OnClickTermsPersonalData,
             OnClickQnA, OnClickGoCafe, OnClickInquiry, OnClickWriteReview, OnClickCoupon)

    void Init();
    // Public because the options page forwards its own cafe button here.
    void OnClickGoCafe();

private:
    void SetDropdownOptions();
    void OnLanguageSelect(int index);
    void OnClickChangeLanguage();
    static void DoChangeLanguage(const data_LanguageCodeInfo& language);

    void OnClickGDPR();
    void OnClickTermsGameService();
    void OnClickTermsPersonalData();
    void OnClickQnA();
    void OnClickInquiry();
    void OnClickWriteReview();
    void OnClickCoupon();

    // The row's `name`, not the native name that the plates show.
    std::string selectedLanguageName;
};
