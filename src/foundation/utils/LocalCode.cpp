/*
 * Translates between the device's language, the game's names for languages and short codes, with
 * English as the fallback. The two GetLocalCode overloads spell Chinese differently: one passes on
 * the platform's code, the other takes its code from the table.
 */
#include "foundation/utils/LocalCode.h"

#include "engine/platform/Platform.h"
#include "engine/text/Localisation.h"

namespace {

// English needs no entry, since a miss gives "en".
constexpr std::pair<std::string_view, std::string_view> kCodes[] = {
    {"Chinese", "zh-CN"},     {"ChineseSimplified", "zh-CN"},
    {"Simplified", "zh-CN"},  {"ChineseTraditional", "zh-TW"},
    {"Traditional", "zh-TW"}, {"French", "fr"},
    {"German", "de"},         {"Japanese", "ja"},
    {"Korean", "ko"},         {"Portuguese", "pt"},
    {"Russian", "ru"},        {"Spanish", "es"},
};

}  // namespace

std::string LocalCode::GetLocalCode() {
    const std::string code = Platform::Get().Language();
    return Localisation::NameOf(code).empty() ? "en" : code;
}

std::string_view LocalCode::SystemLanguageName() { return Localisation::NameOf(GetLocalCode()); }

std::string_view LocalCode::GetLocalCode(std::string_view strLanguage) {
    // The match is exact, so "korean" in small letters gives "en".
    const auto found = std::ranges::find(kCodes, strLanguage, &std::pair<std::string_view, std::string_view>::first);
    return found == std::end(kCodes) ? "en" : found->second;
}
