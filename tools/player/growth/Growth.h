#pragma once
#include <string>

// How far the account has grown, in one line.
std::string DescribeGrowth();
