#pragma once
#include <string>
#include <string_view>

// Short codes of languages, as accounts and the terms of use carry them.
class LocalCode {
public:
    // Of the device's language: "en", "ko", "zh-Hans"… "en" for one that the game doesn't speak.
    static std::string GetLocalCode();
    // What the game calls that: "English", "Korean", "Simplified"…
    static std::string_view SystemLanguageName();
    // Of a language as the game calls it; "en" for any other text.
    static std::string_view GetLocalCode(std::string_view strLanguage);
};
