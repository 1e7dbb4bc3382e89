#pragma once
#include <string>

// Tells whether two texts are the same without giving the text away.
std::string DigestOf(const std::string& text);
