#pragma once
#include <array>
#include <cstdint>
#include <istream>
#include <string_view>

// The checksum of zlib and Ethernet, most significant byte first.
class CRC32 {
public:
    static std::array<uint8_t, 4> ComputeHash(std::string_view data);
    static std::array<uint8_t, 4> ComputeHash(std::istream& stream);
};
