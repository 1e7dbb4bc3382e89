#pragma once
#include <string>

// What the game loads: the folder `data` beside the program.
std::string DataFolder();
