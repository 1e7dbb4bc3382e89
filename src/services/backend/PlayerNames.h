#pragma once
#include <string>

// Refuses a name that others couldn't read, or would take for the game's own voice. Besides what the name dialog takes,
// one may have blanks and dashes: a deleted account's has one.
void CheckPlayerName(const std::string& name);
