/*
 * Builds an identifier from the clock and three random 16-bit numbers, then prints it in five
 * groups.
 */
#include "foundation/utils/QD.h"

#include "engine/platform/Platform.h"

std::string QD::UUID::M_Create_UUID() {
    constexpr uint64_t kFrom1582To1970 = 0x01B21DD213814000;  // in 100 nanoseconds
    const uint64_t now = Platform::Get().UtcMicroseconds();
    const uint64_t time = now * 10 + kFrom1582To1970;
    const uint32_t clock = (now / 1'000'000 * 214013 + 2531011) >> 16;

    uint16_t node[3];
    for (uint16_t& pair : node) pair = uint16_t(Platform::Get().random.Int(0, 65535));
    node[0] |= 0x0100;  // says that the node is no network card

    char text[37];
    // 0x1000 makes the third group begin with 1, the version; 0x8000 makes the fourth begin with
    // 8, 9, A or B.
    std::snprintf(text, sizeof text, "%08X-%04X-%04X-%04X-%04X%04X%04X", uint32_t(time), uint32_t(time >> 32 & 0xFFFF),
                  uint32_t(time >> 48 & 0x0FFF) | 0x1000, (clock & 0x3FFF) | 0x8000, node[0], node[1], node[2]);
    return text;
}
