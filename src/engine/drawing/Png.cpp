#include "engine/drawing/Png.h"

#include <zlib.h>

#include <cstdio>
#include <memory>
#include <string_view>

namespace {

void Put(std::string& to, uint32_t number) {
    for (int shift = 24; shift >= 0; shift -= 8) to += char(number >> shift);
}

void PutChunk(std::string& to, std::string_view name, std::string_view data) {
    Put(to, uint32_t(data.size()));
    const size_t from = to.size();
    to.append(name).append(data);
    Put(to, uint32_t(crc32(0, reinterpret_cast<const Bytef*>(&to[from]), uInt(to.size() - from))));
}

}  // namespace

bool WritePng(const std::string& file, int width, int height, const std::vector<uint8_t>& pixels) {
    // Each row holds its difference from the one above, which suits flat colours.
    std::vector<uint8_t> rows;
    rows.reserve(size_t(height) * (width * 3 + 1));
    for (int y = 0; y < height; ++y) {
        rows.push_back(y ? 2 : 0);
        const uint8_t* p = &pixels[size_t(y) * width * 4];
        const uint8_t* above = y ? p - size_t(width) * 4 : nullptr;
        for (int i = 0; i < width * 4; ++i)
            if (i % 4 != 3) rows.push_back(uint8_t(p[i] - (above ? above[i] : 0)));
    }
    uLongf size = compressBound(rows.size());
    std::string packed(size, 0);
    compress2(reinterpret_cast<Bytef*>(packed.data()), &size, rows.data(), rows.size(), 1);
    packed.resize(size);

    std::string head, png = "\x89PNG\r\n\x1a\n";
    Put(head, uint32_t(width));
    Put(head, uint32_t(height));
    head += std::string_view("\x08\x02\0\0\0", 5);  // eight bits each of red, green and blue
    PutChunk(png, "IHDR", head);
    PutChunk(png, "IDAT", packed);
    PutChunk(png, "IEND", {});

    const std::unique_ptr<FILE, int (*)(FILE*)> out(std::fopen(file.c_str(), "wb"), &std::fclose);
    return out && std::fwrite(png.data(), 1, png.size(), out.get()) == png.size() && std::fflush(out.get()) == 0;
}
