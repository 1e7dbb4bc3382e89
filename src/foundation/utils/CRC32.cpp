/*
 * Computes a CRC-32 bytewise with a table built at compile time. Both overloads start from all
 * ones, run the data through Add and invert once in Finish; "123456789" gives CB F4 39 26.
 */
#include "foundation/utils/CRC32.h"

namespace {

constexpr uint32_t kPolynomial = 0xEDB88320;
constexpr std::array<uint32_t, 256> kChecksumTable = [] {
    std::array<uint32_t, 256> table{};
    for (uint32_t i = 0; i < table.size(); ++i) {
        uint32_t entry = i;
        // Works from the low bit up: entry 128 shifts down to 1 in seven rounds, and the eighth
        // makes it kPolynomial.
        for (int bit = 0; bit < 8; ++bit) entry = entry & 1 ? entry >> 1 ^ kPolynomial : entry >> 1;
        table[i] = entry;
    }
    return table;
}();

uint32_t Add(uint32_t sum, std::string_view data) {
    for (const uint8_t byte : data) sum = kChecksumTable[(sum ^ byte) & 255] ^ sum >> 8;
    return sum;
}

std::array<uint8_t, 4> Finish(uint32_t sum) {
    sum = ~sum;
    return {uint8_t(sum >> 24), uint8_t(sum >> 16), uint8_t(sum >> 8), uint8_t(sum)};
}

}  // namespace

std::array<uint8_t, 4> CRC32::ComputeHash(std::string_view data) { return Finish(Add(~0u, data)); }

std::array<uint8_t, 4> CRC32::ComputeHash(std::istream& stream) {
    uint32_t sum = ~0u;
    // The last read usually falls short and fails, but gcount still tells how many bytes it
    // brought.
    char part[4096];
    while (stream.read(part, sizeof part), stream.gcount() > 0) sum = Add(sum, {part, size_t(stream.gcount())});
    return Finish(sum);
}
