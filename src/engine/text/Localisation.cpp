#include "engine/text/Localisation.h"

#include <cstdio>
#include <fstream>
#include <set>

namespace {

struct Spoken {
    std::string_view name, code;
};
struct Text {
    std::string now;
    std::vector<std::string_view> all;  // by language, English first
};

std::string packed;  // every text below points into it
std::vector<Spoken> languages;
std::unordered_map<std::string_view, Text> texts;
std::set<std::string, std::less<>> missing;

bool Show(std::string_view language) {
    const auto found = std::ranges::find(languages, language, &Spoken::name);
    if (found == languages.end()) return false;
    const size_t index = found - languages.begin();
    for (auto& [key, text] : texts) text.now = text.all[text.all[index].empty() ? 0 : index];
    return true;
}

}  // namespace

// The packed file is the sheet's cells, each ended by a zero byte: a name and a code for every language
// and an empty cell, then for every text its key and one cell a language.
bool Localisation::Load(const std::string& file) {
    std::ifstream in(file, std::ios::binary);
    if (!in) return false;
    texts.clear();
    languages.clear();
    packed.assign(std::istreambuf_iterator<char>(in), {});
    size_t at = 0;
    const auto cell = [&at] {
        const std::string_view next(packed.c_str() + std::min(at, packed.size()));
        at += next.size() + 1;
        return next;
    };
    for (std::string_view name = cell(); !name.empty(); name = cell()) languages.push_back({name, cell()});
    while (at < packed.size()) {
        Text& text = texts[cell()];
        for (size_t i = 0; i < languages.size(); ++i) text.all.push_back(cell());
    }
    return Show(_language) || SetLanguage("English");
}

std::string_view Localisation::LanguageCode() {
    const auto found = std::ranges::find(languages, _language, &Spoken::name);
    return found == languages.end() ? "en" : found->code;
}

bool Localisation::SetLanguage(std::string_view name) {
    if (!Show(name)) return false;
    if (name == _language) return true;
    _language = name;
    languageChanged.Raise();
    return true;
}

const std::string& Localisation::Translate(std::string_view key) {
    static const std::string kNone;
    const auto found = texts.find(key);
    if (found != texts.end()) return found->second.now;
    if (!key.empty() && !texts.empty() && missing.emplace(key).second)
        std::fprintf(stderr, "No text for the key \"%.*s\"\n", static_cast<int>(key.size()), key.data());
    return kNone;
}
