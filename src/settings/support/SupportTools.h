#pragma once
#include "foundation/utils/QD.h"

// What the publisher's tools know of the device, and the ways to the publisher's pages.
struct QD::SupportTools {
    static constexpr const char* kStorePage = "https://wildpact.example/store?id=";
    static constexpr const char* kHelpCentreKorean = "https://wildpact.example/ko/help";
    static constexpr const char* kHelpCentreEnglish = "https://wildpact.example/help";
    static constexpr const char* kSocialPage = "https://wildpact.example/social";
    static constexpr const char* kVideoChannel = "https://wildpact.example/videos";

    static std::string getNationalCode();  // the region of LANG; empty without one
    static std::string getLanguageCode();
    static bool isKorLan() { return getLanguageCode().starts_with("ko"); }

    // A desktop has no share sheet: the words go to the clipboard.
    static void share(const std::string& title, const std::string& packageName);
    static void openSupportCenter();
    static void openSocialPage();
    static void openVideoChannelPage();

    // Made at first use, and this installation's for good.
    static std::string UUID_LONG();
    static std::string UUID_SHORT();
};
