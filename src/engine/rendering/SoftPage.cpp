/*
 * Holds a page's pixels in up to three sizes, with a map of squares that tells a painter which
 * shortcuts a part allows. Write changes the pixels, then the smaller sizes that exist, then the
 * rim, and last the map, which reads the rim. CoverOf answers from summed counts, so its cost
 * doesn't grow with the part.
 */
#include "engine/rendering/SoftPage.h"

#include <cstring>

namespace {

// Each place is mixed of two rows, in the smallest size as well.
constexpr int kFewestRows = 2 << (kPageSizes - 1);

// One counter for all pages, so that a version number also tells pages apart.
uint32_t writesOfAllPages = 0;

uint8_t* PixelAt(Page::Patch& patch, int x, int y) { return &patch.pixels[size_t(y * patch.width + x) * 4]; }

void Paste(Page::Patch& patch, Page::Patch& into) {
    for (int y = 0; y < patch.height; ++y)
        std::memcpy(PixelAt(into, patch.x, patch.y + y), PixelAt(patch, 0, y), size_t(patch.width) * 4);
}

}  // namespace

// A page with smaller sizes gets at least 8 rows, which leaves 2 in the quarter. The rim also
// helps pages of a single row or column, which would have no neighbour to mix with.
SoftPage::SoftPage(const Page& page)
    : width(page.width),
      height(page.HasSmallerSizes() ? std::max(page.height, kFewestRows) : page.height),
      extent(page.Extent()),
      repeats(page.edge == Page::Edge::Repeats),
      _hasRim(repeats || width < 2 || height < 2),
      _columns((width + kBlock - 1) / kBlock),
      _rows((height + kBlock - 1) / kBlock),
      _squares(size_t(_columns * _rows), kSeenThrough),
      _sums(size_t((_columns + 1) * (_rows + 1))) {}

void SoftPage::Write(Page::Patch patch) {
    _version = ++writesOfAllPages;
    const PixelBox part{patch.x, patch.y, patch.x + patch.width, patch.y + patch.height};
    Page::Patch& whole = _sizes[0];
    // A first write of the whole page is taken over without a copy, unless a rim must be added.
    if (whole.pixels.empty() && !_hasRim && part == PixelBox{0, 0, width, height}) {
        whole = std::move(patch);
    } else {
        whole.width = width + _hasRim;
        whole.height = height + _hasRim;
        whole.pixels.resize(size_t(whole.width * whole.height) * 4);
        Paste(patch, whole);
        // The sizes are made in order, so the first empty one ends the chain.
        for (int size = 1; size < kPageSizes && !_sizes[size].pixels.empty(); ++size) {
            patch = Halved(patch);
            Paste(patch, _sizes[size]);
        }
    }
    if (_hasRim) FillRim();
    Survey(part);
}

void SoftPage::FillRim() {
    Page::Patch& whole = _sizes[0];
    for (int y = 0; y < height; ++y) std::memcpy(PixelAt(whole, width, y), PixelAt(whole, 0, y), 4);
    // Copies the rim's column as well, so it has to follow the loop above, which fills the
    // corner's source.
    std::memcpy(PixelAt(whole, 0, height), PixelAt(whole, 0, height - 1), size_t(whole.width) * 4);
}

const Page::Patch& SoftPage::Pixels(int halvings) {
    // Makes the size before it first, if need be. Write keeps both up to date from then on.
    if (halvings > 0 && _sizes[halvings].pixels.empty()) _sizes[halvings] = Halved(Pixels(halvings - 1));
    return _sizes[halvings];
}

// It also looks at the column to its right, so that level squares side by side are level together.
SoftPage::Counts SoftPage::LookAtSquare(int column, int row) {
    Page::Patch& whole = _sizes[0];
    // At the page's end it overlaps its neighbour instead: squares of one width are faster to look at.
    const int left = std::min(column * kBlock, whole.width - kBlock - 1);
    // Too narrow for a square and its right neighbour, so all three are counted against it and no
    // shortcut is claimed.
    if (left < 0) return kSeen + kSeenThrough + kUneven;
    uint64_t any = 0, all = ~any, change = 0;
    for (int y = row * kBlock; y < std::min(height, (row + 1) * kBlock); ++y)
        for (int x = 0; x < kBlock; x += 2) {
            uint64_t two, next;
            std::memcpy(&two, PixelAt(whole, left, y) + x * 4, sizeof two);
            std::memcpy(&next, PixelAt(whole, left, y) + x * 4 + 4, sizeof next);
            any |= two | next;
            all &= two & next;
            // Each pixel is compared with the one to its right. Differences between rows don't
            // matter.
            change |= two ^ next;
        }
    constexpr uint64_t kAlphas = 0xff000000ff000000;
    return (any ? kSeen : 0) + ((all & kAlphas) != kAlphas ? kSeenThrough : 0) + (change ? kUneven : 0);
}

void SoftPage::Survey(const PixelBox& part) {
    const int firstRow = part.top / kBlock;
    // The square to the left looks one pixel into this one, so a part that starts at 16 also
    // renews square 1. On a page that repeats, the last square sees the first column through the
    // rim.
    const int firstColumn = repeats ? 0 : std::max(0, part.left - 1) / kBlock;
    // Goes one square further than the part, because the last square may reach back over its
    // neighbour.
    const int endColumn = repeats ? _columns : std::min(_columns, part.right / kBlock + 2);
    for (int row = firstRow; row * kBlock < part.bottom; ++row)
        for (int column = firstColumn; column < endColumn; ++column)
            _squares[size_t(row * _columns + column)] = LookAtSquare(column, row);
    // The sums are built anew for the whole page, since a changed square counts in all corners
    // below and to the right of it. Row 0 and column 0 stay 0.
    for (int row = 0; row < _rows; ++row) {
        const Counts* above = &_sums[size_t(row * (_columns + 1))];
        Counts* sums = &_sums[size_t((row + 1) * (_columns + 1))];
        Counts before = 0;
        for (int column = 0; column < _columns; ++column) {
            before += _squares[size_t(row * _columns + column)];
            sums[column + 1] = above[column + 1] + before;
        }
    }
}

SoftPage::Cover SoftPage::CoverOf(PixelBox part) const {
    // A part that crosses the side comes in again at the other end, so the whole width is asked
    // about.
    if (repeats && (part.left < 0 || part.right > width)) part = {0, part.top, width, part.bottom};
    const int left = std::clamp(part.left, 0, width - 1) / kBlock, top = std::clamp(part.top, 0, height - 1) / kBlock;
    const int right = std::clamp(part.right - 1, 0, width - 1) / kBlock + 1;
    const int bottom = std::clamp(part.bottom - 1, 0, height - 1) / kBlock + 1;
    const Counts *above = &_sums[size_t(top * (_columns + 1))], *below = &_sums[size_t(bottom * (_columns + 1))];
    // The left strip and the upper strip are taken off, and their common corner, taken off twice,
    // is added again. All three counts go through this at once.
    const Counts counts = below[right] - below[left] - above[right] + above[left];
    // Each count has 21 bits below the next. A sum of kSeenThrough + 3 means three squares seen,
    // one seen through and none uneven: not clear, not solid, but level.
    return {counts % kSeenThrough == 0, counts % kUneven < kSeenThrough, counts < kUneven};
}
