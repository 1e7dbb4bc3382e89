/*
 * Finds words in Latin letters that the present language doesn't know. Texts are cut into
 * lower-case words the same way when they are learnt and when they are checked, so both sides can
 * be compared directly. The words of the language are shared by all vocabularies and learnt again
 * when it changes, while allowed words belong to one object and stay.
 */
#include "program/Vocabulary.h"

#include <regex>

#include "engine/drawing/Letters.h"
#include "engine/text/Localisation.h"
#include "records/tables/GameData.h"

namespace {

// An id, an amount ("1K200"), a rating or a time zone is no word; a unit of time behind its number is one.
bool IsWordOfALanguage(std::string& word) {
    // Leading digits are cut off in the caller's string. "2h" leaves "h" and counts, a bare "h"
    // does not, and "1K200" leaves "K200", which its digits rule out.
    const size_t digits = std::min(word.find_first_not_of("0123456789"), word.size());
    word.erase(0, digits);
    if (word.size() < 2) return digits > 0 && word.find_first_of("hHms") == 0;
    return std::ranges::none_of(word, ::isdigit) && word != "SS" && word != "UTC";
}

// In small letters.
std::vector<std::string> LatinWordsOf(std::string_view text) {
    constexpr char32_t kLastLatin = 0x24f;
    std::vector<Letter> letters;
    std::vector<Colour> colours(1);
    ReadLetters(text, true, letters, colours);
    const auto isLatin = [](const Letter& letter) { return IsWordLetter(letter.code) && letter.code <= kLastLatin; };

    std::vector<std::string> words;
    for (auto from = letters.begin(); (from = std::find_if(from, letters.end(), isLatin)) != letters.end();) {
        std::string word;
        // A Latin letter beyond ASCII becomes a question mark, so "café" is kept as "caf?" on both
        // sides.
        for (; from != letters.end() && isLatin(*from); ++from) word += from->code < 0x80 ? char(from->code) : '?';
        if (!IsWordOfALanguage(word)) continue;
        // Lowered only after the filter, which compares with capitals.
        std::ranges::transform(word, word.begin(), ::tolower);
        words.push_back(std::move(word));
    }
    return words;
}

void LearnWords(std::string_view text, std::set<std::string>& words) {
    static const std::regex kPlace(R"(\{[^}]*\}|^(?=.$))");
    // Units are learnt as they are shown, behind a number: "{0}h", or a text that is only "h".
    const std::string filled = std::regex_replace(std::string(text), kPlace, "0");
    for (std::string& word : LatinWordsOf(filled)) words.insert(std::move(word));
}

}  // namespace

void Vocabulary::Allow(std::string_view text) { LearnWords(text, _allowed); }

std::string Vocabulary::FindStranger(std::string_view text) {
    if (Localisation::Language() == "English") return "";
    // English returns before this line, so going to English and back to the same language learns
    // nothing anew.
    if (std::exchange(_language, Localisation::Language()) != Localisation::Language()) {
        _words.clear();
        for (const std::string_view own : Localisation::OwnTexts()) LearnWords(own, _words);
    }
    for (const std::string& word : LatinWordsOf(text)) {
        if (_words.contains(word) || _allowed.contains(word)) continue;
        // The names of languages are added only once a word is unknown, and the word is then
        // looked up again.
        for (const data_LanguageCodeInfo& language : Tables().languageCodeInfoList) Allow(language.nativeName);
        if (!_allowed.contains(word)) return word;
    }
    return "";
}
