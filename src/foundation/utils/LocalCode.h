#pragma once
#include <string_view>

// Short codes of languages, as accounts and the terms of use carry them.
class LocalCode {
public:
    // Of the device's language: "en", "ko", "zh-Hans"…
    static std::string_view GetLocalCode();
    // What the game calls the device's language: "English", "Korean", "Simplified"…
    static std::string_view SystemLanguageName();
    // Of a language as the game calls it; "en" for any other text.
    static std::string_view GetLocalCode(std::string_view strLanguage);
};
