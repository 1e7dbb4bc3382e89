#pragma once
#include <string>

// What the game loads: the folder `data` beside the program.
std::string DataFolder();

// Where a player's files live, unless they say otherwise.
std::string SaveFolder();

// A folder as a player names it. Menu entries pass "~/lisa" on as it stands: only shells know what ~ is.
std::string NamedFolder(const std::string& name);
