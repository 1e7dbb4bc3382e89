#pragma once
#include <string>

// Pages on the web. Until a deployment has its own, the title data names an example host, where nothing is: no player
// is sent there.
class WebLink {
public:
    static bool IsLive(const std::string& address);
    static void Open(const std::string& address);  // or says "Coming soon"

    // These ship with the game as well, and are read here when there is no page.
    static void OpenTerms();
    static void OpenPrivacyPolicy();
    static void OpenDataProtection();
    static void OpenRefunds();
    static void OpenOrRead(const std::string& address, const char* title, const std::string& contents);
};
