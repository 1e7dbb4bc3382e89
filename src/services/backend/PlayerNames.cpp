#include "services/backend/PlayerNames.h"

#include "engine/drawing/Letters.h"
#include "services/backend/Refusal.h"

bool IsLetterOfNames(char32_t letter) {
    static constexpr std::pair<char32_t, char32_t> kRanges[] = {
        {'0', '9'},     {'A', 'Z'},     {'_', '_'},     {'a', 'z'},     {U'À', U'Ö'},   {U'Ø', U'ö'},    {U'ø', U'ÿ'},
        {U'Œ', U'œ'},   {U'Α', U'Ρ'},   {U'Σ', U'Ω'},   {U'α', U'ω'},   {U'Ё', U'Ё'},   {U'А', U'я'},    {U'ё', U'ё'},
        {U'々', U'々'}, {U'ぁ', U'ゖ'}, {U'ァ', U'ヺ'}, {U'ー', U'ー'}, {U'ㄱ', U'ㅣ'}, {U'一', U'鿕'}, {U'가', U'힣'},
    };
    return std::ranges::any_of(kRanges,
                               [=](const auto& range) { return letter >= range.first && letter <= range.second; });
}

void CheckPlayerName(const std::string& name) {
    constexpr size_t kShortest = 3, kLongest = 25, kMostBytes = 3 * kLongest;
    std::vector<Letter> letters;
    std::vector<Colour> colours;
    if (name.size() <= kMostBytes) ReadLetters(name, false, letters, colours);
    if (letters.size() < kShortest || letters.size() > kLongest)
        RefuseParameter("DisplayName", "Names have 3 to 25 characters.");

    const auto fits = [](const Letter& letter) {
        return letter.code == ' ' || letter.code == '-' || IsLetterOfNames(letter.code);
    };
    if (!std::ranges::all_of(letters, fits) || name.front() == ' ' || name.back() == ' ' ||
        name.find('\r') != name.npos)
        RefuseParameter("DisplayName", "Names are made of letters and digits.");

    std::string plain;
    for (const unsigned char c : name)
        if (c != ' ' && c != '_' && c != '-') plain += char(c < 0x80 ? std::tolower(c) : c);
    for (const char* office :
         {"admin", "gamemaster", "moderator", "wildpact", "운영자", "관리자", "運営", "管理员", "管理員"})
        if (plain.find(office) != plain.npos) RefuseParameter("DisplayName", "This name is kept for the operator.");
}
