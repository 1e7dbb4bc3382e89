#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/Math.h"

// Takes a text apart: letters, tags, and where a line may end.

struct Letter {
    char32_t code;
    uint32_t byte;    // where it begins in the text
    uint32_t colour;  // index into the colours
    bool isSmall = false;
};

// colours[0] is the text's own colour; tags add theirs. Broken bytes become "\uFFFD".
void ReadLetters(std::string_view text, bool tags, std::vector<Letter>& letters, std::vector<Colour>& colours);

// Whether a line may end between two letters: after blanks; in Japanese and Chinese anywhere, except inside a word of
// katakana, before closing and after opening signs.
bool MayBreak(char32_t before, char32_t after);

// Whether such a place also looks like the end of a phrase: in Japanese and Chinese after signs and after endings in
// hiragana, but not between the signs of one word.
bool EndsAPhrase(char32_t before, char32_t after);

// Letters and digits, but no punctuation, arrows or other signs.
bool IsWordLetter(char32_t code);
