/*
 * Decides which letters a player's name may hold and brings equal-looking spellings into one form.
 * Clean and Composed both run the text through ComposedLetters first, so an accent is judged
 * together with its base letter; Clean then puts each result to Takes. SoundsOfficial is a
 * separate check on the finished name and composes nothing itself, so its caller should pass a
 * name that is already composed.
 */
#include "records/PlayerName.h"

#include <hb.h>

#include "engine/drawing/Letters.h"
#include "engine/text/Utf8.h"

namespace PlayerName {
namespace {

// Of scripts that have a font each (engine/drawing/Fonts.cpp).
constexpr std::pair<char32_t, char32_t> kRanges[] = {
    {U'0', 0x34e},    {0x370, 0x52f},   {0x531, 0x5ea},   {0x620, 0x6ff},   {0x780, 0x7b1},
    {0x900, 0x10ff},  {0x1200, 0x139f}, {0x1780, 0x17e9}, {0x1e00, 0x1fff}, {0x3005, 0x318e},
    {0x3400, 0x4db5}, {0x4e00, 0x9fef}, {0xac00, 0xd7a3},
};
// Fillers that nobody sees, and letters that are newer than the fonts.
constexpr std::u32string_view kUnseen =
    U"\u17b4\u17b5\u3164"
    U"\u0b55\u0c3c\u0c5d\u0cdd\u0cf3\u0e86\u0e89\u0e8c\u0e8e\u0e8f\u0e90\u0e91\u0e92\u0e93\u0e98\u0ea0\u0ea8\u0ea9"
    U"\u0eac\u0eba\u0ece";

// Joins each letter to the one before it wherever Unicode has a single code for the pair. Since
// the result replaces the last letter, chains work too: a, U+0302 and U+0301 become first U+00E2
// and then U+1EA5. A mark without such a code stays separate.
std::u32string ComposedLetters(std::string_view text) {
    std::vector<Letter> letters;
    std::vector<Colour> colours;
    ReadLetters(text, false, letters, colours);
    std::u32string composed;
    for (const Letter& letter : letters) {
        hb_codepoint_t both = 0;
        const bool joins = !composed.empty() &&
                           hb_unicode_compose(hb_unicode_funcs_get_default(), composed.back(), letter.code, &both);
        if (joins)
            composed.back() = both;
        else
            composed += letter.code;
    }
    return composed;
}

}  // namespace

// The ranges alone aren't enough: ":" lies within the first one and is turned away by its
// category. A space or "-" already falls below '0'.
bool Takes(char32_t letter) {
    const auto holds = [=](const auto& range) { return letter >= range.first && letter <= range.second; };
    if (std::ranges::none_of(kRanges, holds) || kUnseen.find(letter) != kUnseen.npos) return false;
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), letter)) {
        case HB_UNICODE_GENERAL_CATEGORY_UPPERCASE_LETTER:
        case HB_UNICODE_GENERAL_CATEGORY_LOWERCASE_LETTER:
        case HB_UNICODE_GENERAL_CATEGORY_TITLECASE_LETTER:
        case HB_UNICODE_GENERAL_CATEGORY_MODIFIER_LETTER:
        case HB_UNICODE_GENERAL_CATEGORY_OTHER_LETTER:
        case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_DECIMAL_NUMBER:
        case HB_UNICODE_GENERAL_CATEGORY_CONNECT_PUNCTUATION: return true;
        default: return false;
    }
}

// Drops what isn't allowed and goes on, so A, "-", b, space, c give the name "Abc" and "-" as the
// refused letter.
Typed Clean(std::string_view text) {
    Typed typed;
    for (const char32_t letter : ComposedLetters(text)) {
        if (Takes(letter))
            AppendLetter(typed.name, letter);
        else if (typed.refused.empty())
            AppendLetter(typed.refused, letter);
    }
    return typed;
}

std::string Composed(std::string_view text) {
    std::string composed;
    for (const char32_t letter : ComposedLetters(text)) AppendLetter(composed, letter);
    return composed;
}

// Spaces, "_" and "-" are skipped and only ASCII is lowered, so "Ad_Min 1" becomes "admin1" and
// matches. Bytes from 0x80 up stay as they are, which lets the Korean, Japanese and Chinese words
// match byte by byte.
bool SoundsOfficial(std::string_view name) {
    std::string plain;
    for (const unsigned char c : name)
        if (c != ' ' && c != '_' && c != '-') plain += char(c < 0x80 ? std::tolower(c) : c);
    constexpr const char* kWords[] = {"admin",  "gamemaster", "moderator", "wildpact", "운영자",
                                      "관리자", "運営",       "管理员",    "管理員"};
    return std::ranges::any_of(kWords, [&](const char* word) { return plain.find(word) != plain.npos; });
}

}  // namespace PlayerName
