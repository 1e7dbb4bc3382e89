#include "engine/text/Essence.h"

#include <algorithm>
#include <clocale>
#include <cwchar>
#include <cwctype>

// As Germans write these without a keyboard of theirs.
static constexpr struct {
    char32_t letter;
    std::u32string_view spelled;
} kUmlauts[] = {{U'Ä', U"AE"}, {U'Ö', U"OE"}, {U'Ü', U"UE"}, {U'ß', U"SS"}};

std::u32string Essence(std::string_view text) {
    // The C library knows all of Unicode under this name, whatever the desktop's language is.
    static const locale_t unicode = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    constexpr std::u32string_view kConnectors = U"_‿⁀⁔︳︴﹍﹎﹏＿";
    const locale_t usual = uselocale(unicode);
    const std::wctype_t mark = std::wctype("combining");
    std::u32string essence;
    while (!text.empty()) {
        std::mbstate_t state{};
        wchar_t letter = 0;
        const size_t length = std::mbrtowc(&letter, text.data(), text.size(), &state);
        const bool isLetter = length > 0 && length <= text.size();
        text.remove_prefix(isLetter ? length : 1);
        if (!isLetter) continue;
        // East Asian keyboards write Latin letters and digits in full width, too.
        if (letter >= L'！' && letter <= L'～') letter -= L'！' - L'!';
        if (!std::iswalnum(letter) && !std::iswctype(letter, mark) && kConnectors.find(letter) == kConnectors.npos)
            continue;
        const auto capital = char32_t(std::towupper(letter));
        const auto* umlaut = std::ranges::find_if(kUmlauts, [=](const auto& each) { return each.letter == capital; });
        if (umlaut == std::end(kUmlauts))
            essence += capital;
        else
            essence += umlaut->spelled;
    }
    uselocale(usual);
    return essence;
}
