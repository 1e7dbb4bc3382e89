#pragma once
#include <string>

// Refuses a name that others couldn't read, or would take for the game's own voice.
void CheckPlayerName(const std::string& name);
// Whether every game's fonts can draw it.
bool IsLetterOfNames(char32_t letter);
