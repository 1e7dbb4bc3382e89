#pragma once
#include <set>
#include <string>
#include <string_view>

// The words in Latin letters that the game's present language knows: those of its own column of the texts, and the
// names of the languages. Any other that is shown was written somewhere in English, or is somebody's name.
class Vocabulary {
public:
    // Names and what a player has typed are at home in every language.
    void Allow(std::string_view text);
    // Empty when it knows them all, and in English.
    std::string FindStranger(std::string_view text);

private:
    // Learnt once for all scripts: each step of the monkey is one.
    static inline std::string _language;
    static inline std::set<std::string> _words;
    std::set<std::string> _allowed;
};
