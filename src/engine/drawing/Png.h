#pragma once
#include <cstdint>
#include <string>
#include <vector>

// Writes RGBA pixels, top row first, as an opaque PNG picture.
bool WritePng(const std::string& file, int width, int height, const std::vector<uint8_t>& pixels);
