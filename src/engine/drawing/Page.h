#pragma once
#include <atomic>
#include <functional>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/Math.h"

class Page;

// A part of a page, made by Page::Part. Swapping two sides mirrors the picture; on a page that repeats, adding to
// left and right moves it.
struct Region {
    const Page* page = nullptr;  // none: one plain colour
    float left = 0, top = 0, right = 1, bottom = 1;
};

// A picture in memory that quads show parts of: an atlas page, a background, a page of letters.
// It knows no renderer: the window takes the pixels over when the page is drawn, big pictures over several frames.
// Until then, and wherever nothing was written, the page is clear.
//
//     Page page(512, 512);
//     page.Write(0, 0, 512, 512, std::move(pixels));  // on any thread
//     list.Add(page.Part(64, 0, 32, 32), …);
class Page {
public:
    enum class Edge { Ends, Repeats };  // what lies beyond its sides; above and below it always ends

    // Atlases and letters should be this wide, and no higher: such pages are drawn together, in one call.
    // Small, because a page is in memory whole for the one icon on it that is shown.
    static constexpr int kSide = 512;
    bool IsShared() const { return width == kSide && height <= kSide && edge == Edge::Ends; }
    // Whether it also exists in half and in quarter size, so that small figures and icons don't flicker.
    bool HasSmallerSizes() const { return IsShared() || (edge == Edge::Ends && width % 8 == 0 && height % 8 == 0); }
    // The pixels that lie between a region's 0 and 1.
    Vec2 Extent() const { return {float(width), float(IsShared() ? kSide : height)}; }

    // A page with a loader stays empty until it is drawn. The loader is called by whoever draws; it writes the pixels
    // there and then, or later from another thread.
    using Loader = std::function<void(Page&)>;
    Page(int width, int height, Edge edge = Edge::Ends, Loader load = {});
    ~Page();
    Page(const Page&) = delete;
    Page& operator=(const Page&) = delete;

    const int width, height;
    const Edge edge;

    // Four bytes a pixel: red, green, blue, alpha; colours multiplied by alpha; the top row first.
    void Write(int x, int y, int width, int height, std::vector<uint8_t> pixels);

    bool IsLoaded() const { return _isLoaded; }
    // Counts the calls since the page was last drawn.
    int Age() { return _age++; }
    // Gives the memory of a page with a loader back. It is loaded again when somebody draws it.
    void Release();

    // In pixels, from the upper left corner.
    Region Part(float x, float y, float w, float h) const {
        const auto [across, up] = Extent();
        return {this, x / across, y / up, (x + w) / across, (y + h) / up};
    }
    Region Whole() const { return Part(0, 0, float(width), float(height)); }

    // ---- for the window

    struct Patch {
        int x, y, width, height;
        std::vector<uint8_t> pixels;
    };
    struct Texture {
        virtual ~Texture() = default;
        virtual void Leave(uint8_t layer) = 0;
    };
    bool HasNews() const {
        _age = 0;
        if (!_isLoaded && _load) Load();
        return _news;
    }
    std::vector<Patch> TakeNews() const;
    mutable std::shared_ptr<Texture> texture;  // may hold several pages, one a layer
    mutable uint8_t layer = 0;

private:
    void Load() const;

    const Loader _load;
    mutable bool _isLoaded = false;
    mutable int _age = 0;
    mutable std::mutex _mutex;
    mutable std::atomic<bool> _news = false;
    mutable std::vector<Patch> _patches;
};
