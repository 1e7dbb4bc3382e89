#pragma once
#include <map>
#include <string>
#include <string_view>

// What stands between braces in a cell: + - * / ^ ( ), numbers, names, and min, max, floor, round, sig(x, digits).
// On a fault the value is 0 and `fault` says why.
double Evaluate(std::string_view formula, const std::map<std::string, double, std::less<>>& names, std::string& fault);
