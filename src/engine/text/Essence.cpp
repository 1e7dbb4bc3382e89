#include "engine/text/Essence.h"

#include <clocale>
#include <cwchar>
#include <cwctype>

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
        if (std::iswalnum(letter) || std::iswctype(letter, mark) || kConnectors.find(letter) != kConnectors.npos)
            essence += char32_t(std::towupper(letter));
    }
    uselocale(usual);
    return essence;
}
