#pragma once
#include "engine/data/SaveData.h"

// The terms as they ship with the game, for as long as nobody knows their pages.
struct TermsData {
    std::string termsOfServiceContents_kr, termsOfServiceContents_en;
    std::string privacyPolicyContents_kr, privacyPolicyContents_en;
    std::string GDPRContents;
    FIELDS(termsOfServiceContents_kr, termsOfServiceContents_en, privacyPolicyContents_kr, privacyPolicyContents_en,
           GDPRContents)

    static TermsData GetTermsData() {
        std::string json;
        TermsData data;
        SaveData::LoadBuiltIn("ES/Terms.bytes", "TERMS_DATA", json);
        FromJson(json, data);
        return data;
    }
};
