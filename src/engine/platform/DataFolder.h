#pragma once
#include <string>

// Where the build puts what the game loads.
std::string DataFolder();
