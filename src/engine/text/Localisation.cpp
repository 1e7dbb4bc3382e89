/*
 * Load reads the packed texts into one string and cuts it into views: the languages, a flat row of
 * cells, and a table from each key to its first cell. Show then copies the cells of one language
 * into that table and sets the number signs to match, so Translate is a plain lookup. SetLanguage
 * runs Show again and tells the listeners. The views, and the references that Translate gives out,
 * last until the next Load.
 */
#include "engine/text/Localisation.h"

#include <fstream>

#include "engine/Mistakes.h"
#include "engine/text/NumberSigns.h"

namespace {

struct Spoken {
    std::string_view name, code;
};
struct Text {
    std::string now;
    size_t first;  // its English cell; the other languages follow
};

std::string packed;  // everything below points into it
std::vector<Spoken> languages;
std::vector<std::string_view> cells;
std::unordered_map<std::string_view, Text> texts;

bool Show(std::string_view language) {
    const auto found = std::ranges::find(languages, language, &Spoken::name);
    if (found == languages.end()) return false;
    const size_t index = found - languages.begin();
    // An empty cell falls back to English, which is column 0: with first 6 and index 2 the text is
    // cells[8], or cells[6] when that is empty.
    for (auto& [key, text] : texts) text.now = cells[text.first + (cells[text.first + index].empty() ? 0 : index)];
    NumberSigns signs;
    // Without a point the default signs hold; with one, the other two keys must exist too, as at()
    // throws.
    if (const auto point = texts.find("Number/str_Point"); point != texts.end()) {
        signs.point = point->second.now;
        signs.thousands = texts.at("Number/str_Thousands").now;
        signs.leastGrouped = std::stoi(texts.at("Number/str_LeastGrouped").now);
    }
    NumberSigns::Now() = signs;
    return true;
}

}  // namespace

// The packed file is the sheet's cells, each ended by a zero byte: a name and a code for every language
// and an empty cell, then for every text its key and one cell a language.
bool Localisation::Load(const std::string& file) {
    std::ifstream in(file, std::ios::binary | std::ios::ate);
    if (!in) return false;
    packed.resize(in.tellg());
    in.seekg(0).read(packed.data(), packed.size());
    texts.clear();
    cells.clear();
    languages.clear();
    size_t at = 0;
    const auto cell = [&at] {
        // Reads up to the next zero byte. Past the end it meets the string's own terminator and
        // gives an empty cell.
        const std::string_view next(packed.c_str() + std::min(at, packed.size()));
        at += next.size() + 1;
        return next;
    };
    for (std::string_view name = cell(); !name.empty(); name = cell()) languages.push_back({name, cell()});
    while (at < packed.size()) {
        // With three languages the first text begins at cell 0, the second at 3. A repeated key
        // takes its later row.
        texts[cell()].first = cells.size();
        for (size_t i = 0; i < languages.size(); ++i) cells.push_back(cell());
    }
    // Raises languageChanged only if the file lacks the present language and English takes over.
    return Show(_language) || SetLanguage("English");
}

std::string_view Localisation::LanguageCode() {
    const auto found = std::ranges::find(languages, _language, &Spoken::name);
    return found == languages.end() ? "en" : found->code;
}

std::string_view Localisation::NameOf(std::string_view code) {
    const auto found = std::ranges::find(languages, code, &Spoken::code);
    return found == languages.end() ? std::string_view() : found->name;
}

bool Localisation::SetLanguage(std::string_view name) {
    if (!Show(name)) return false;
    if (name == _language) return true;
    _language = name;
    languageChanged.Raise();
    return true;
}

bool Localisation::Has(std::string_view key) { return texts.contains(key); }

const std::string& Localisation::Translate(std::string_view key) {
    static const std::string kNone;
    const auto found = texts.find(key);
    if (found != texts.end()) return found->second.now;
    // Before anything is loaded, missing keys aren't reported.
    if (!key.empty() && !texts.empty()) Mistakes::Report("No text for the key \"" + std::string(key) + '"');
    return kNone;
}

std::string Localisation::Expand(std::string text) {
    for (size_t open = 0; (open = text.find('{', open)) != text.npos; ++open) {
        const size_t close = text.find('}', open);
        if (close == text.npos) break;
        const std::string key = text.substr(open + 1, close - open - 1);
        // An unknown key stays and the search goes on one character later, so in "{x {Key}" the
        // inner key is still found.
        if (Has(key)) text.replace(open, close - open + 1, Translate(key));
    }
    return text;
}

std::vector<std::string_view> Localisation::OwnTexts() {
    std::vector<std::string_view> own;
    const size_t index = std::ranges::find(languages, _language, &Spoken::name) - languages.begin();
    // Takes the cells, not `now`, so a text that the language lacks comes out empty.
    for (const auto& [key, text] : texts) own.push_back(cells[text.first + index]);
    return own;
}
