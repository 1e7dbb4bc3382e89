#include "services/backend/PlayerNames.h"

#include "engine/text/Utf8.h"
#include "records/PlayerName.h"
#include "services/backend/Refusal.h"

void CheckPlayerName(const std::string& name) {
    constexpr int kShortest = 3, kLongest = 25, kMostBytes = 3 * kLongest;
    if (int(name.size()) > kMostBytes || CountLetters(name) < kShortest || CountLetters(name) > kLongest)
        RefuseParameter("DisplayName", "Names have 3 to 25 characters.");

    std::string word = name;
    std::erase_if(word, [](char c) { return c == ' ' || c == '-'; });
    if (!PlayerName::Clean(word).refused.empty() || name.front() == ' ' || name.back() == ' ' ||
        name.find('\r') != name.npos)
        RefuseParameter("DisplayName", "Names are made of letters and digits.");
    if (PlayerName::SoundsOfficial(name)) RefuseParameter("DisplayName", "This name is kept for the operator.");
}
