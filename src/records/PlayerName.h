#pragma once
#include <string>
#include <string_view>

// What a player may be called. The name dialog tells while one types, and the service refuses by the same rules.
namespace PlayerName {

// A letter, accent or digit of any script that everybody's game can draw, or "_".
bool Takes(char32_t letter);

struct Typed {
    std::string name;     // what of it can be in one
    std::string refused;  // the first letter that can't
};
Typed Clean(std::string_view text);

// Accents in one letter with what they stand on, as the fonts have them: names that look alike are one.
std::string Composed(std::string_view text);

// It would pass for the game's own voice.
bool SoundsOfficial(std::string_view name);

}  // namespace PlayerName
