// Packs rendered pictures into atlas pages and writes the index that the game reads.
//   pack FOLDER < list
// The list names pictures, then the sprites in each, then the atlases; see render.py.
#include <SDL_image.h>
#include <lz4hc.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <iostream>
#include <map>
#include <memory>
#include <sstream>
#include <string>
#include <thread>
#include <vector>

#include "engine/drawing/SpriteFile.h"

// A sprite in two places: x and y say where it lies in its picture, while row.page, row.x and
// row.y say where it goes on a page. The middle stays empty until Fill has seen the pixels, and
// afterwards too if they have no common colour.
struct Cut {
    std::string name;
    int x, y;  // in its picture
    SpriteFile::Sprite row;
    std::string middle = {};
};

struct Picture {
    std::string group, file;
    std::vector<Cut> cuts = {};
};

struct Page {
    int width, height;
    bool big = false, repeat = false;
    // These point into the pictures and their cuts, so neither of those vectors may grow once the
    // first pointer is taken.
    std::vector<std::pair<const Picture*, Cut*>> cuts = {};
    size_t bytes = 0;  // compressed
};

using Pixels = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

constexpr int kSide = 512;  // as in engine/drawing/Page.h
constexpr int kGap = 4;     // sprites stand on fours, too, so that neighbours stay apart at a quarter of their size

[[noreturn]] static void Fail(const std::string& what) {
    std::cerr << "pack: " << what << '\n';
    std::exit(1);
}

// Runs work once for each index below count and returns when all are done. Threads draw indices
// from one counter, so a slow item holds up nobody else. Calls overlap, so work may only write to
// what belongs to its index.
template <class Work>
static void InParallel(size_t count, Work work) {
    std::atomic<size_t> next = 0;
    std::vector<std::thread> threads;
    // The number of cores may be reported as 0 when it is unknown; one thread then does
    // everything.
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        threads.emplace_back([&] {
            // Drawing and counting up are one atomic step, so no index is handed out twice. Each
            // thread stops at its first index past the end.
            for (size_t at; (at = next++) < count;) work(at);
        });
    for (auto& thread : threads) thread.join();
}

static Pixels Read(const Picture& picture) {
    const Pixels loaded{IMG_Load(picture.file.c_str()), &SDL_FreeSurface};
    if (!loaded) Fail(picture.file + ": " + IMG_GetError());
    Pixels pixels{SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0), &SDL_FreeSurface};
    // SDL's own function does this for another order of the colours only.
    for (int y = 0; y < pixels->h; ++y) {
        // Rows start a pitch apart, which may be more than four bytes for each pixel of the width.
        auto* p = static_cast<uint8_t*>(pixels->pixels) + y * pixels->pitch;
        // Multiplies the colours by their alpha, rounding to the nearest: 200 at alpha 128 becomes
        // (25600 + 127) / 255 = 100. At alpha 255 a colour stays as it is, at 0 it becomes black.
        for (int x = 0; x < pixels->w; ++x, p += 4)
            for (int i = 0; i < 3; ++i) p[i] = uint8_t((p[i] * p[3] + 127) / 255);
    }
    return pixels;
}

// As its PNG begins.
static SDL_Point SizeOf(const Picture& picture) {
    // A PNG starts with eight bytes of signature, then the length and type of its header chunk,
    // then width and height as big-endian words. These are words 4 and 5, so 24 bytes are enough
    // and nothing is decoded.
    uint32_t head[6] = {};
    if (!std::ifstream(picture.file, std::ios::binary).read(reinterpret_cast<char*>(head), sizeof head))
        Fail("cannot read " + picture.file);
    return {int(SDL_SwapBE32(head[4])), int(SDL_SwapBE32(head[5]))};
}

// Puts pictures on pages, each sprite where the skyline is lowest. What was cut from one picture stays together,
// so that a fight loads only the pages of the creatures in it.
class Packer {
public:
    explicit Packer(std::vector<Page>& pages) : _pages(pages) {}

    // Tries to get all cuts onto one page that is already open, else gives them new pages. No cut
    // may be larger than kSide either way, or the loop at the end would add pages forever.
    void Place(const std::vector<Cut*>& cuts) {
        for (Open& open : _open) {
            // Fit places a cut as soon as it fits, so by the time a later one fails, the skyline
            // and the page's height have already changed. Both are put back; the places written
            // into the cuts are overwritten by the next success.
            const Open before = open;
            const int height = _pages[open.page].height;
            if (std::all_of(cuts.begin(), cuts.end(), [&](Cut* cut) { return Fit(open, *cut); })) return;
            open = before;
            _pages[open.page].height = height;
        }
        // From here on only pages added for these cuts count, so a picture that needs several
        // pages doesn't scatter its sprites over older ones.
        const auto first = std::ptrdiff_t(_open.size());
        for (Cut* cut : cuts)
            while (std::none_of(_open.begin() + first, _open.end(), [&](Open& open) { return Fit(open, *cut); }))
                AddPage();
    }

private:
    // For each column of a page, the skyline holds the first row that is still free, with the gap
    // below the last sprite already counted.
    struct Open {
        uint32_t page;
        std::vector<int> skyline;
    };

    void AddPage() {
        // The height starts at 0 and grows in Fit, so that a page that is hardly filled stays low.
        _pages.push_back({kSide, 0});
        _open.push_back({uint32_t(_pages.size() - 1), std::vector<int>(kSide, 0)});
    }

    // Finds the lowest place for a cut, writes it into the cut's row and raises the skyline there.
    // If it returns false, nothing has changed. A sprite 30 wide takes 32 + 4 = 36 columns.
    bool Fit(Open& open, Cut& cut) {
        // The gap may lie beyond the page's end.
        const int width = std::min((cut.row.width + 3) / 4 * 4 + kGap, kSide), height = cut.row.height;
        // Starting from kSide rules out columns that are full. The comparison below is strict, so
        // of equally low places the leftmost wins.
        int best = kSide, bestX = -1;
        for (int x = 0; x + width <= kSide; x += 4) {
            // A sprite rests on the highest column beneath it; what is free under it in the other
            // columns is lost.
            const int top = *std::max_element(open.skyline.begin() + x, open.skyline.begin() + x + width);
            if (top < best) {
                best = top;
                bestX = x;
            }
        }
        if (bestX < 0 || best + height > kSide) return false;
        // Rounding the height keeps every later row a multiple of four: a sprite 30 high at row 0
        // moves the skyline to 32 + 4 = 36.
        std::fill_n(open.skyline.begin() + bestX, width, best + (height + 3) / 4 * 4 + kGap);
        cut.row.page = open.page;
        cut.row.x = uint16_t(bestX);
        cut.row.y = uint16_t(best);
        Page& page = _pages[open.page];
        // Heights go up in steps of 64: a sprite of 30 rows at row 36 ends at 66, so the page
        // becomes 128 high. It never shrinks, as another sprite may reach further down.
        page.height = std::max(page.height, std::min(kSide, (best + height + 63) / 64 * 64));
        return true;
    }

    std::vector<Page>& _pages;
    std::vector<Open> _open;
};

// A sprite that no common page holds. Its own has a clear rim as they do, and sides that can be halved.
static void PlaceAlone(Cut& cut, std::vector<Page>& pages) {
    // Room for a gap on both sides, rounded up to a multiple of eight: 513 pixels need 521 and get
    // 528.
    const auto side = [](int pixels) { return (pixels + 2 * kGap + 7) / 8 * 8; };
    cut.row.page = uint32_t(pages.size());
    cut.row.x = cut.row.y = kGap;
    pages.push_back({side(cut.row.width), side(cut.row.height)});
}

// "rrggbbaa" for a sprite whose middle, inside of its border, has one colour: what is written on it must stand out.
static std::string MiddleOf(const Cut& cut, const SDL_Surface& pixels) {
    constexpr float kSameColour = 7;  // how far off a pixel may be on average, of 255
    const SpriteFile::Sprite& row = cut.row;
    // Borders are given in the units of size, so they are scaled to pixels first: 200 pixels for a
    // size of 100 turn a border of 10 into 20 pixels.
    const float across = float(row.width) / row.size[0], up = float(row.height) / row.size[1];
    const int left = int(row.border[0] * across), right = row.width - int(row.border[2] * across);
    const int top = int(row.border[1] * up), bottom = row.height - int(row.border[3] * up);
    const float count = float(right - left) * float(bottom - top);
    // Borders that meet or overlap leave no middle to judge.
    if (count <= 0) return {};
    const auto each = [&](auto see) {
        for (int y = cut.y + top; y < cut.y + bottom; ++y)
            for (int x = cut.x + left; x < std::min(cut.x + right, pixels.w); ++x)
                for (int i = 0; i < 4; ++i)
                    see(i, static_cast<const uint8_t*>(pixels.pixels)[y * pixels.pitch + x * 4 + i]);
    };
    // The mean must be complete before the distances from it can be added up, hence two passes. If
    // half of the pixels have 100 in every channel and the others 110, the mean is 105 and off is
    // 5, which still passes as one colour.
    float mean[4] = {}, off = 0;
    each([&](int i, uint8_t value) { mean[i] += float(value) / count; });
    each([&](int i, uint8_t value) { off += std::fabs(float(value) - mean[i]) / count / 4; });
    if (off > kSameColour) return {};
    char colour[16];
    // The colours come from Read and are thus already multiplied by alpha. Means of 255, 128, 0
    // and 255 give "ff8000ff".
    std::snprintf(colour, sizeof colour, "%02x%02x%02x%02x", int(mean[0]), int(mean[1]), int(mean[2]), int(mean[3]));
    return colour;
}

// Writes the elements as they lie in memory, so T must be plain data, and a reader needs the same
// layout and byte order.
template <class T>
static void Write(std::ofstream& out, const std::vector<T>& all) {
    out.write(reinterpret_cast<const char*>(all.data()), std::streamsize(all.size() * sizeof(T)));
}

// Pages are filled one after the other, as all pictures together take more memory than a small laptop has.
static std::vector<uint32_t> Fill(const Page& page) {
    // All zeros, which is clear, so gaps and rims need no drawing.
    std::vector<uint32_t> filled(size_t(page.width) * size_t(page.height));
    const Picture* last = nullptr;
    Pixels pixels{nullptr, &SDL_FreeSurface};
    for (const auto& [picture, cut] : page.cuts) {
        // Cuts of one picture follow each other in the page's list, so comparing with the last one
        // is enough to load each picture once for a page.
        if (picture != last) pixels = Read(*picture);
        last = picture;
        const int width = std::min<int>(cut->row.width, page.width);  // a repeating sprite is wider than its page
        for (int y = 0; y < cut->row.height; ++y) {
            // The pitch counts bytes, so the row is found with a char pointer before it is read as
            // whole pixels.
            const auto* from =
                reinterpret_cast<uint32_t*>(static_cast<char*>(pixels->pixels) + (cut->y + y) * pixels->pitch);
            std::copy_n(from + cut->x, width, &filled[size_t(cut->row.y + y) * size_t(page.width) + cut->row.x]);
        }
        // Done here because the picture is loaded just now. A cut is on one page only, so no two
        // threads write the same middle.
        cut->middle = MiddleOf(*cut, *pixels);
    }
    return filled;
}

int main(int argc, char** argv) {
    if (argc != 2) Fail("name the folder to write to");
    const std::string folder = argv[1];

    std::vector<Picture> pictures;
    // Filled by lines of any other kind, whose fields after the name are sprites. Several lines
    // with one name add to the same atlas, and a line without sprites makes none.
    std::map<std::string, std::vector<std::string>> atlases;
    for (std::string line; std::getline(std::cin, line);) {
        std::istringstream parts(line);
        std::string kind, name, rest;
        std::getline(parts, kind, '\t');
        std::getline(parts, name, '\t');
        if (kind == "picture") {
            std::getline(parts, rest);
            pictures.push_back({name, rest});
        } else if (kind == "icon") {  // the game itself reads no PNG
            if (SDL_SaveBMP(IMG_Load(name.c_str()), (folder + "/icon.bmp").c_str()) != 0) Fail(SDL_GetError());
        } else if (kind == "sprite") {
            Cut cut{name, 0, 0, {}};
            SpriteFile::Sprite& row = cut.row;
            // These skip the tabs by themselves. The sixteen numbers must come in this order:
            // place, width and height, size, pivot, border, outset.
            parts >> cut.x >> cut.y >> row.width >> row.height;
            for (float* units : {row.size, row.pivot}) parts >> units[0] >> units[1];
            for (float* units : {row.border, row.outset}) parts >> units[0] >> units[1] >> units[2] >> units[3];
            // A stream that has failed once stays failed, so one check covers all the numbers.
            if (!parts) Fail("bad line: " + line);
            // A sprite belongs to the picture line last read, so one must have come before it.
            pictures.back().cuts.push_back(cut);
        } else {
            while (std::getline(parts, rest, '\t')) atlases[name].push_back(rest);
        }
    }

    std::vector<Page> pages;
    // For each group, one list of cuts for each picture. Pointers to cuts are fine from here on,
    // as all pictures have been read.
    std::map<std::string, std::vector<std::vector<Cut*>>> groups;
    for (Picture& picture : pictures) {
        const bool repeat = picture.group == "repeat";
        if (repeat || picture.group == "alone") {
            const SDL_Point size = SizeOf(picture);
            // The whole picture becomes the page, and its sprites stay where they are in it.
            pages.push_back({size.x, size.y, true, repeat});
            for (Cut& cut : picture.cuts) {
                cut.row.page = uint32_t(pages.size() - 1);
                cut.row.x = uint16_t(cut.x);
                cut.row.y = uint16_t(cut.y);
            }
        } else {
            std::vector<Cut*> cuts;
            for (Cut& cut : picture.cuts)
                if (std::max(cut.row.width, cut.row.height) > kSide)
                    PlaceAlone(cut, pages);
                else
                    cuts.push_back(&cut);
            // Tall sprites go first, as low ones fill up what remains. It also puts the tallest in
            // front, which the sorting of whole pictures below relies on. Being stable, it keeps
            // equals in the list's order.
            std::stable_sort(cuts.begin(), cuts.end(), [](Cut* a, Cut* b) { return a->row.height > b->row.height; });
            if (!cuts.empty()) groups[picture.group].push_back(std::move(cuts));
        }
    }
    for (auto& [group, all] : groups) {
        std::stable_sort(all.begin(), all.end(),
                         [](const auto& a, const auto& b) { return a[0]->row.height > b[0]->row.height; });
        // A new packer knows no open pages, so groups never share one.
        Packer packer(pages);
        for (const auto& cuts : all) packer.Place(cuts);
    }

    // Going through the pictures in order keeps the cuts of each together on every page, as Fill
    // needs.
    for (Picture& picture : pictures)
        for (Cut& cut : picture.cuts) pages[cut.row.page].cuts.emplace_back(&picture, &cut);
    InParallel(pages.size(), [&](size_t i) {
        const std::vector<uint32_t> pixels = Fill(pages[i]);
        const int bytes = int(pixels.size() * 4);
        // Room for the worst case, cut down to what the compression really used.
        std::vector<char> packed(size_t(LZ4_compressBound(bytes)));
        packed.resize(size_t(LZ4_compress_HC(reinterpret_cast<const char*>(pixels.data()), packed.data(), bytes,
                                             int(packed.size()), 9)));
        // Goes into the index, so the page rows can only be made after this loop.
        pages[i].bytes = packed.size();
        std::ofstream out(folder + "/page" + std::to_string(i), std::ios::binary);
        Write(out, packed);
        if (!out) Fail("cannot write to " + folder);
    });

    std::string names;
    // Names are strung together without separators, and each is found by offset and length: "ab"
    // and then "cde" give 0, 2 and 2, 3.
    const auto keep = [&](const std::string& name) {
        SpriteFile::Name at{uint32_t(names.size()), uint32_t(name.size())};
        names += name;
        return at;
    };
    // The order of this map becomes the order of the sprite rows.
    std::map<std::string, const Cut*> sorted;
    for (const Picture& picture : pictures)
        for (const Cut& cut : picture.cuts)
            if (!sorted.emplace(cut.name, &cut).second) Fail("two sprites are named " + cut.name);

    std::ofstream middles(folder + "/middles");
    for (const Picture& picture : pictures)
        for (const Cut& cut : picture.cuts)
            if (!cut.middle.empty()) middles << cut.name << ' ' << cut.middle << '\n';
    if (!middles.flush()) Fail("cannot write to " + folder);

    std::vector<SpriteFile::Page> pageRows;
    for (const Page& page : pages)
        pageRows.push_back({uint16_t(page.width), uint16_t(page.height), uint32_t(page.bytes), page.big, page.repeat});
    std::vector<SpriteFile::Sprite> spriteRows;
    std::map<std::string, uint32_t> numbers;
    for (const auto& [name, cut] : sorted) {
        // The row's number, taken before the row is added, is how atlases refer to a sprite.
        numbers[name] = uint32_t(spriteRows.size());
        spriteRows.push_back(cut->row);
        spriteRows.back().name = keep(name);
    }
    std::vector<SpriteFile::Atlas> atlasRows;
    std::vector<uint32_t> members;
    for (auto& [name, sprites] : atlases) {
        // An atlas is a stretch of members, so its start must be noted before its own are added:
        // after a first atlas of three sprites, the second starts at 3.
        atlasRows.push_back({keep(name), uint32_t(members.size()), uint32_t(sprites.size())});
        std::sort(sprites.begin(), sprites.end());
        // Throws if an atlas names a sprite that isn't in the list.
        for (const std::string& sprite : sprites) members.push_back(numbers.at(sprite));
    }
    // The counts tell where each section ends, so the sections below must be written in just this
    // order.
    const SpriteFile head{SpriteFile::kVersion,       uint32_t(pageRows.size()), uint32_t(spriteRows.size()),
                          uint32_t(atlasRows.size()), uint32_t(members.size()),  uint32_t(names.size())};
    std::ofstream out(folder + "/index", std::ios::binary);
    out.write(reinterpret_cast<const char*>(&head), sizeof head);
    Write(out, pageRows);
    Write(out, spriteRows);
    Write(out, atlasRows);
    Write(out, members);
    out << names;
    // Flushing brings out errors of the last buffered bytes while they can still be reported.
    if (!out.flush()) Fail("cannot write to " + folder);
}
