#pragma once
#include <cstdint>

// The index of all pictures as the build writes it and the game reads it: this head, then the pages, the sprites
// sorted by name, the atlases sorted by name, the sprite numbers that the atlases list, and all names.
// Each page's pixels lie in a file of its own: premultiplied RGBA, compressed as one LZ4 block.
struct SpriteFile {
    static constexpr uint32_t kVersion = 0x57505331;

    uint32_t version, pages, sprites, atlases, members, letters;

    struct Page {
        uint16_t width, height;
        uint32_t bytes;   // compressed
        uint16_t big;     // a picture of its own, too large to wait for
        uint16_t repeat;  // continues to the sides
    };
    struct Name {
        uint32_t at, length;
    };
    struct Sprite {
        Name name;
        uint32_t page;
        uint16_t x, y, width, height;                   // in the page's pixels, from the upper left
        float size[2], pivot[2], border[4], outset[4];  // units; left, top, right, bottom
    };
    struct Atlas {
        Name name;
        uint32_t first, count;
    };
};
