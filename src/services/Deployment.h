#pragma once
#include <string>

// Settings of this deployment: which worlds the backend hosts, and the accounts that hold what a whole world shares.
struct Deployment {
    static constexpr const char* kTitleLive = "A17C3";
    static constexpr const char* kTitleQa = "B52E8";
    static constexpr const char* kTitleDev = "C90D4";

    static constexpr const char* kMasterLive = "5E1A0C77D2B94F31";
    static constexpr const char* kMasterQa = "5E1A0C77D2B94F32";
    static constexpr const char* kMasterDev = "5E1A0C77D2B94F33";

    // The account that carries what all players of a world have done together.
    static const char* MasterOf(const std::string& titleId) {
        return titleId == kTitleLive ? kMasterLive : titleId == kTitleQa ? kMasterQa : kMasterDev;
    }

    static constexpr const char* kChatApplicationId = "7d0b6a52-1c3e-4f7a-9b21-5c8e04d9a6f1";
};
