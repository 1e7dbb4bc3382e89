/*
 * Shrinks a patch to half its size by averaging squares of two by two pixels, aligned to the page
 * and not to the patch.
 */
#include "engine/rendering/Halving.h"

#include <cstring>

Page::Patch Halved(const Page::Patch& from) {
    // Rounds outwards, so that partly covered squares count too: x = 3 and width 4 give columns 1
    // to 3, which stand for pixels 2 to 7.
    const int left = from.x / 2, top = from.y / 2, right = (from.x + from.width + 1) / 2,
              bottom = (from.y + from.height + 1) / 2;
    Page::Patch half{left, top, right - left, bottom - top,
                     std::vector<uint8_t>(size_t(right - left) * size_t(bottom - top) * 4)};
    const uint8_t* const in = from.pixels.data();
    const auto pixel = [in, width = from.width, height = from.height](int x, int y) {
        uint32_t value = 0;
        if (x >= 0 && y >= 0 && x < width && y < height) std::memcpy(&value, in + (y * width + x) * 4, 4);
        return value;
    };
    // Two colours a sum, with room between them.
    constexpr uint32_t kEveryOther = 0x00ff00ff, kRounding = 0x00020002;
    // Where the first square begins within the patch: -1 for an odd x, which pixel() answers with
    // 0.
    const int firstX = left * 2 - from.x, firstY = top * 2 - from.y, columns = half.width, rows = half.height;
    uint8_t* out = half.pixels.data();
    for (int y = firstY; y < firstY + rows * 2; y += 2)
        for (int x = firstX; x < firstX + columns * 2; x += 2, out += 4) {
            // Starting at 2 a colour rounds the division by four. Four times 255 plus 2 is 1022,
            // which stays within its sixteen bits.
            uint32_t even = kRounding, odd = kRounding;
            for (const uint32_t value : {pixel(x, y), pixel(x + 1, y), pixel(x, y + 1), pixel(x + 1, y + 1)}) {
                even += value & kEveryOther;
                odd += value >> 8 & kEveryOther;
            }
            const uint32_t mean = (even >> 2 & kEveryOther) | (odd >> 2 & kEveryOther) << 8;
            std::memcpy(out, &mean, 4);
        }
    return half;
}
