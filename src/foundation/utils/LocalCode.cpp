#include "foundation/utils/LocalCode.h"

#include "engine/platform/Platform.h"

namespace {

struct DeviceLanguage {
    std::string_view start, code, name;
};
constexpr DeviceLanguage kDevice[] = {
    {"zh-Hant", "zh-Hant", "Traditional"},
    {"zh-TW", "zh-Hant", "Traditional"},
    {"zh-HK", "zh-Hant", "Traditional"},
    {"zh", "zh-Hans", "Simplified"},
    {"fr", "fr", "French"},
    {"de", "de", "German"},
    {"ja", "ja", "Japanese"},
    {"ko", "ko", "Korean"},
    {"es", "es", "Spanish"},
    {"", "en", "English"},
};

const DeviceLanguage& OfDevice() {
    const std::string language = Platform::Get().Language();
    return *std::ranges::find_if(kDevice,
                                 [&](const DeviceLanguage& known) { return language.starts_with(known.start); });
}

constexpr std::pair<std::string_view, std::string_view> kCodes[] = {
    {"Chinese", "zh-CN"},     {"ChineseSimplified", "zh-CN"},
    {"Simplified", "zh-CN"},  {"ChineseTraditional", "zh-TW"},
    {"Traditional", "zh-TW"}, {"French", "fr"},
    {"German", "de"},         {"Japanese", "ja"},
    {"Korean", "ko"},         {"Portuguese", "pt"},
    {"Russian", "ru"},        {"Spanish", "es"},
};

}  // namespace

std::string_view LocalCode::GetLocalCode() { return OfDevice().code; }
std::string_view LocalCode::SystemLanguageName() { return OfDevice().name; }

std::string_view LocalCode::GetLocalCode(std::string_view strLanguage) {
    const auto found = std::ranges::find(kCodes, strLanguage, &std::pair<std::string_view, std::string_view>::first);
    return found == std::end(kCodes) ? "en" : found->second;
}
