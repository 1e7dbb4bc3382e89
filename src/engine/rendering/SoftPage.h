#pragma once
#include "engine/rendering/Halving.h"
#include "engine/rendering/Viewport.h"

// A page as the processor draws from it: its pixels, and a coarse map of where they are clear, solid or level.
class SoftPage final : public Page::Texture {
public:
    explicit SoftPage(const Page& page);
    void Leave(uint8_t) override {}

    void Write(Page::Patch patch);
    // Another number after each write, and on each page.
    uint32_t Version() const { return _version; }

    // The page after so many halvings, which are made when first asked for. On a page that repeats, the first column
    // follows the last once more, and the last row itself, so that every pixel has its neighbours beside it.
    const Page::Patch& Pixels(int halvings);

    // What is known of a part. Where the map is too coarse to tell, or nothing is true of all its pixels: false.
    struct Cover {
        bool isClear = false, isSolid = false;
        bool isLevel = false;  // each row has one colour, as in a sky or a plain plate
    };
    // The part may reach beyond the page.
    Cover CoverOf(PixelBox part) const;

    const int width, height;
    const Vec2 extent;  // the pixels that lie between a region's 0 and 1
    const bool repeats;

private:
    static constexpr int kBlock = 8;  // pixels to a side of the map's squares
    // Of squares that are not clear, not solid, not level: three counts in one number.
    using Counts = uint64_t;
    static constexpr Counts kSeen = 1, kSeenThrough = kSeen << 21, kUneven = kSeenThrough << 21;

    void FillRim();
    Counts LookAtSquare(int column, int row);
    void Survey(const PixelBox& part);

    const bool _hasRim;
    const int _columns, _rows;  // of squares
    uint32_t _version = 0;
    Page::Patch _sizes[kPageSizes] = {};
    std::vector<Counts> _squares;
    std::vector<Counts> _sums;  // of all squares above and to the left of each corner: any part takes four looks
};
