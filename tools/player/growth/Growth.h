#pragma once
#include <string>

// How far the account has grown, in one line.
std::string DescribeGrowth();

// Of the hunter, a monster or a weapon. It may be asked while their screens are open.
bool IsAnyLevelAffordable();
