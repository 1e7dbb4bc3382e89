#pragma once
#include <functional>

// Plays the account twice more, beside this process: once with stones for all monsters alike, and once with stones for
// the team alone. The goal about the two compares them.
void BeginTwins(const std::function<int()>& live);
