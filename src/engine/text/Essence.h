#pragma once
#include <string>
#include <string_view>

// What a typed text is compared by: only its letters, digits, their marks and underscores, in upper case and
// in the usual width, with ä as ae.
std::u32string Essence(std::string_view text);
