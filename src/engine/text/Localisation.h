#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/platform/DataFolder.h"
#include "engine/scene/Event.h"
#include "engine/text/Format.h"

// The game's texts in the player's language. assets/text/texts.csv holds them; docs/texts.md says how to add some.
class Localisation {
public:
    // Reads what the build packed; false when it isn't there. The language stays, or is English at first.
    static bool Load(const std::string& file = DataFolder() + "/text/texts.bin");

    static const std::string& Language() { return _language; }  // "Korean"
    static std::string_view LanguageCode();                     // "ko"
    static std::string_view NameOf(std::string_view code);      // empty: the game doesn't speak it

    // Switches every text, then raises languageChanged. False for a language that the game doesn't speak.
    static bool SetLanguage(std::string_view name);
    static inline Event<> languageChanged;

    static bool Has(std::string_view key);
    // English where the language lacks the text; empty, and one line in the log, for a key that doesn't exist.
    // The reference stays good; a switch of language changes what it says.
    static const std::string& Translate(std::string_view key);

    // The text with its places {0}, {1}, … filled.
    template <class First, class... Rest>
    static std::string Translate(std::string_view key, const First& first, const Rest&... rest) {
        return Format(Translate(key), first, rest...);
    }

    // For words from outside, such as news: a key in braces gives way to its text, all else stands as it is.
    static std::string Expand(std::string text);
    // All that is written in the present language, without what it takes from English.
    static std::vector<std::string_view> OwnTexts();

private:
    static inline std::string _language = "English";
};
