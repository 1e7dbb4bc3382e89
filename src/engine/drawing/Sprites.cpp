#include "engine/drawing/Sprites.h"

#include <lz4.h>
#include <malloc.h>

#include <cstdio>
#include <cstring>
#include <fstream>

#include "engine/Mistakes.h"
#include "engine/drawing/SpriteFile.h"
#include "engine/drawing/Unpackers.h"

// The pages drawn last stay while they fit into this, so that a screen or a wave that comes back finds them.
constexpr size_t kRoomOfPages = 84 << 20;
constexpr int kKeptInRoom = 120, kKeptWithoutRoom = 2;  // seconds

static void Unpack(const std::string& file, size_t packedBytes, Page& page) {
    const size_t bytes = size_t(page.width) * size_t(page.height) * 4;
    std::vector<char> packed(packedBytes);
    std::vector<uint8_t> pixels(bytes);
    std::ifstream in(file, std::ios::binary);
    if (!in.read(packed.data(), std::streamsize(packedBytes)) ||
        LZ4_decompress_safe(packed.data(), reinterpret_cast<char*>(pixels.data()), int(packedBytes), int(bytes)) !=
            int(bytes))
        std::fprintf(stderr, "sprites: %s is damaged\n", file.c_str());
    page.Write(0, 0, page.width, page.height, std::move(pixels));
}

Sprites& Sprites::All() {
    static Sprites all;
    return all;
}

bool Sprites::Load(const std::string& folder) {
    std::ifstream in(folder + "/index", std::ios::binary);
    std::string data((std::istreambuf_iterator<char>(in)), {});
    SpriteFile head{};
    if (data.size() >= sizeof head) std::memcpy(&head, data.data(), sizeof head);
    const size_t rows = head.pages * sizeof(SpriteFile::Page) + head.sprites * sizeof(SpriteFile::Sprite) +
                        head.atlases * sizeof(SpriteFile::Atlas) + head.members * sizeof(uint32_t);
    if (head.version != SpriteFile::kVersion || data.size() != sizeof head + rows + head.letters) {
        std::fprintf(stderr, "sprites: no index of this version in %s\n", folder.c_str());
        return false;
    }

    _names = data.substr(sizeof head + rows);
    Settle();
    _sprites.clear();
    _atlases.clear();
    _pages.clear();
    const char* at = data.data() + sizeof head;
    const auto next = [&]<class Row>(Row row) {
        std::memcpy(&row, at, sizeof row);
        at += sizeof row;
        return row;
    };
    const auto name = [&](SpriteFile::Name n) { return std::string_view(_names).substr(n.at, n.length); };

    for (uint32_t i = 0; i < head.pages; ++i) {
        const auto row = next(SpriteFile::Page{});
        const std::string file = folder + "/page" + std::to_string(i);
        const auto load = [this, row, file](Page& page) {
            // No frame has time for this. The pictures come a frame or two later, while their screen is fading in.
            _unpacking.push_back(UnpackAside([file, row, &page] { Unpack(file, row.bytes, page); }));
        };
        _pages.push_back(
            std::make_unique<Page>(row.width, row.height, row.repeat ? Page::Edge::Repeats : Page::Edge::Ends, load));
    }
    _sprites.reserve(head.sprites);
    for (uint32_t i = 0; i < head.sprites; ++i) {
        const auto row = next(SpriteFile::Sprite{});
        const auto sides = [](const float(&s)[4]) { return Sides{s[0], s[1], s[2], s[3]}; };
        _sprites.push_back({name(row.name),
                            _pages.at(row.page)->Part(row.x, row.y, row.width, row.height),
                            {row.size[0], row.size[1]},
                            {row.pivot[0], row.size[1] - row.pivot[1]},
                            sides(row.border),
                            sides(row.outset)});
        if (_sprites.back().name == "white") _sprites.back().region = {};  // a plain colour needs no page
    }
    for (size_t i = 1, first = 0; i < _sprites.size(); ++i) {
        const std::string_view name = _sprites[i].name, of = _sprites[first].name;
        if (name.starts_with(of) && name.size() > of.size() && name[of.size()] == '!')
            ++_sprites[first].variants;
        else
            first = i;
    }
    std::vector<SpriteFile::Atlas> atlases;
    for (uint32_t i = 0; i < head.atlases; ++i) atlases.push_back(next(SpriteFile::Atlas{}));
    for (const auto& row : atlases) {
        _atlases.push_back({name(row.name), {}});
        for (uint32_t i = 0; i < row.count; ++i) _atlases.back().sprites.push_back(&_sprites.at(next(uint32_t{})));
    }
    return true;
}

const Sprite& Sprite::For(Vec2 room) const {
    // The shorter side tells: the longer one of a plate may be any.
    const auto apart = [room](const Sprite& s) {
        return std::fabs(std::log(std::min(room.x, room.y) / std::min(s.size.x, s.size.y)));
    };
    const Sprite* best = this;
    for (const Sprite* s = this + 1; s <= this + variants; ++s)
        if (apart(*s) < apart(*best)) best = s;
    return *best;
}

const Sprite* Sprites::Find(std::string_view name) const {
    const auto found = std::lower_bound(_sprites.begin(), _sprites.end(), name,
                                        [](const Sprite& s, std::string_view n) { return s.name < n; });
    return found != _sprites.end() && found->name == name ? &*found : Report("", name);
}

const Sprite* Sprites::Find(std::string_view atlas, std::string_view name) const {
    if (const Atlas* members = Members(atlas)) {
        const auto& all = members->sprites;
        const std::string own = std::string(atlas) + "/" + std::string(name);
        for (const std::string_view wanted : {name, std::string_view(own)}) {
            const auto found = std::lower_bound(all.begin(), all.end(), wanted,
                                                [](const Sprite* s, std::string_view n) { return s->name < n; });
            if (found != all.end() && (*found)->name == wanted) return *found;
        }
    }
    return Report(atlas, name);
}

const Sprites::Atlas* Sprites::Members(std::string_view atlas) const {
    const auto found = std::lower_bound(_atlases.begin(), _atlases.end(), atlas,
                                        [](const Atlas& a, std::string_view n) { return a.name < n; });
    return found != _atlases.end() && found->name == atlas ? &*found : nullptr;
}

const Sprite* Sprites::Report(std::string_view atlas, std::string_view name) const {
    const std::string missing = atlas.empty() ? std::string(name) : std::string(atlas) + ": " + std::string(name);
    Mistakes::Report("sprites: no picture named " + missing);
    return nullptr;
}

void Sprites::Settle() {
    for (auto& page : _unpacking) page.wait();
    _unpacking.clear();
}

void Sprites::ReleaseAll() {
    for (const auto& page : _pages) page->Release();
}

void Sprites::ReleaseUnseen() {
    std::erase_if(_unpacking,
                  [](const auto& page) { return page.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    _loadedByAge.clear();
    _loadedByAge.reserve(_pages.size());
    for (const auto& page : _pages)
        if (page->IsLoaded()) _loadedByAge.emplace_back(page->Age(), page.get());
    std::ranges::sort(_loadedByAge);
    size_t bytes = 0;
    bool showsScenery = false;
    for (const auto& [seconds, page] : _loadedByAge) {
        bytes += size_t(page->width) * size_t(page->height) * 4;
        // A fight's scenery takes some frames to come back, so it goes only when another has taken its place.
        if (page->edge == Page::Edge::Repeats) {
            showsScenery |= seconds == 0;
            if (showsScenery && seconds >= kKeptWithoutRoom) page->Release();
            continue;
        }
        if (seconds >= (bytes > kRoomOfPages ? kKeptWithoutRoom : kKeptInRoom)) page->Release();
    }
#ifdef __GLIBC__
    // Or it stays ours: the C library keeps what lies between blocks that are in use.
    if (std::ranges::any_of(_loadedByAge, [](const auto& entry) { return !entry.second->IsLoaded(); })) malloc_trim(0);
#endif
}
