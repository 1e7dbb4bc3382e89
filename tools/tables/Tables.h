#pragma once
#include "tables/Sheet.h"

struct data_GameData;

// Reads the sheets of a folder and checks the rules. With faults the data is what could be read.
data_GameData ReadTables(const std::string& folder, Faults& faults);
