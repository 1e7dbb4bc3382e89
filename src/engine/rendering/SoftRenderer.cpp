/*
 * Draws a frame in stages that feed one another: pages with news are written, quads become shapes
 * in window pixels, shapes are sorted into bands, and bands whose hash differs from the one shown
 * are painted. Within a band, shapes are walked from front to back to find the cells that show
 * them, then laid from back to front into a buffer of the thread. Changed cells are copied from
 * there to the target. The hashes outlast the frame, so they hold only while the viewport and the
 * target's pixels stay the same.
 */
#include "engine/rendering/SoftRenderer.h"

namespace {

// Two for a usual window, so that a slow processor keeps the rate as well.
constexpr int kPixelsOfAThread = 400'000;
// Asking where a shape is clear or solid costs more than painting a smaller one.
constexpr int kPixelsWorthAsking = 24 * 24;
// Fit leaves the shown looks at 0, so even an empty band or cell differs from them and is painted
// once.
constexpr uint64_t kLookOfNothing = 1;  // 0 is that of pixels that nobody knows

// Cards round corners to this, too; without it, edges that lie on the centres of pixels would flicker.
float OnSubpixel(float at) {
    // 10.3 becomes 2637 / 256, about 10.3008.
    constexpr float kSubpixels = 256;
    return std::rint(at * kSubpixels) / kSubpixels;
}

}  // namespace

const std::vector<PixelBox>& SoftRenderer::Draw(DrawList& list, const Viewport& viewport, const Target& target) {
    // The shown looks describe pixels in the old target, so another viewport or pixel pointer has
    // to drop them.
    if (viewport != _viewport || target.pixels != _target.pixels) Fit(viewport);
    _target = target;
    _uploaded = 0;
    list.EachPage([this](const Page& page) { Upload(page); });
    MakeShapes(list);
    FindChangedBands();
    PaintChangedBands();

    // The changed bands come from top to bottom, so those that touch join into one box wide enough
    // for both: columns 32 to 48 above columns 0 to 16 answer 0 to 48.
    _painted.clear();
    for (const Band* band : _changed) {
        const PixelBox& part = band->painted;
        if (part.IsEmpty()) continue;
        if (_painted.empty() || _painted.back().bottom != part.top) _painted.push_back(part);
        PixelBox& last = _painted.back();
        last = {std::min(last.left, part.left), last.top, std::max(last.right, part.right), part.bottom};
    }
    return _painted;
}

std::vector<uint8_t> SoftRenderer::Picture(DrawList& list, const Viewport& viewport) {
    const int width = viewport.across, height = viewport.up;
    std::vector<uint32_t> pixels(size_t(width * height));
    SoftRenderer renderer;
    // Keeps Upload from putting a page off.
    renderer._uploadMost = SIZE_MAX;
    renderer.Draw(list, {width, height, 0, 0, width, height}, {pixels.data(), width});
    // Paint has left the window's order, so swapping once more in place gives RGBA.
    SoftPaint::CopySwapped(pixels.data(), width * height, pixels.data());
    const auto* bytes = reinterpret_cast<const uint8_t*>(pixels.data());
    return {bytes, bytes + pixels.size() * 4};
}

void SoftRenderer::Fit(const Viewport& viewport) {
    _viewport = viewport;
    // Rounded up: a window 100 pixels wide has 7 cells, the last only 4 pixels wide.
    const size_t cells = size_t(viewport.width + kCell - 1) / kCell;
    _bands.clear();
    for (int top = 0; top < viewport.height; top += kCell)
        _bands.push_back({.box = {0, top, viewport.width, std::min(top + kCell, viewport.height)},
                          .shownCells = std::vector<uint64_t>(cells)});
    // 1920 by 1080 allows 5 threads, if the processor has as many. Small windows come to 0 here,
    // hence the least of one below.
    const int threads = std::min(viewport.width * viewport.height / kPixelsOfAThread,  //
                                 int(std::thread::hardware_concurrency()));
    _easels.assign(size_t(std::max(1, threads)),
                   {.cells = std::vector<Easel::Cell>(cells),
                    .pixels = std::vector<uint32_t>(size_t(viewport.width + SoftPaint::kAtOnce) * kCell)});
}

void SoftRenderer::Upload(const Page& page) {
    // Only pages without a texture wait; one already here gets its news even beyond the limit. The
    // limit is looked at before a page is written, so the last one may overshoot it.
    if (!page.texture && _uploaded > _uploadMost) return;  // in the next frame
    if (!page.HasNews()) return;
    if (!page.texture) {
        page.texture = std::make_shared<SoftPage>(page);
        page.layer = 0;
    }
    for (Page::Patch& patch : page.TakeNews()) {
        _uploaded += patch.pixels.size();
        static_cast<SoftPage&>(*page.texture).Write(std::move(patch));
    }
}

void SoftRenderer::MakeShapes(DrawList& list) {
    const Camera& camera = list.GetCamera();
    // The canvas counts upwards and the window downwards, hence the minus. With 500 pixels for a
    // canvas 1000 high and nothing left over, a height of 250 lands at 500 - 125 = 375.
    const Vec2 pixel{float(_viewport.across) / camera.canvas.x, -float(_viewport.up) / camera.canvas.y};
    const Vec2 origin{float(_viewport.left), float(_viewport.height - _viewport.bottom)};
    // Twice the need, so that a list growing by a few quads does not resize this again.
    if (_quads.size() < list.QuadCount()) _quads.resize(list.QuadCount() * 2);
    _shapes.clear();
    for (const DrawList::Batch& batch : list.Sort(_quads.data(), _viewport.PixelScale(camera))) {
        const PixelBox room = _viewport.RoomOf(list, batch);
        auto* page = static_cast<SoftPage*>(batch.texture);
        for (DrawList::Quad& quad : std::span(_quads).subspan(batch.first, batch.count)) {
            for (DrawList::Vertex& corner : quad.corner) {
                const Vec2 at = origin + (batch.space == Space::World ? camera.ToScreen(corner.at) : corner.at) * pixel;
                corner.at = {OnSubpixel(at.x), OnSubpixel(at.y)};
            }
            // The first corner decides for the whole quad whether it has a picture.
            SoftShape::Add(quad, quad.corner[0].plain ? nullptr : page, room, _shapes);
        }
    }
}

void SoftRenderer::FindChangedBands() {
    for (Band& band : _bands) {
        band.shapes.clear();
        band.look = kLookOfNothing;
    }
    // Indices go in by drawing order, which FindStrokes relies on. Bounds from 10 to 40 reach
    // bands 0, 1 and 2. The room has kept them within the window, so the band exists.
    for (uint32_t i = 0; i < _shapes.size(); ++i)
        for (int at = _shapes[i].bounds.top / kCell; at * kCell < _shapes[i].bounds.bottom; ++at) {
            Band& band = _bands[size_t(at)];
            band.shapes.push_back(i);
            band.look = Mingled(band.look, _shapes[i].look);
        }
    // The shown look is replaced here already, so a band put on this list has to be painted in the
    // same frame.
    _changed.clear();
    for (Band& band : _bands)
        if (std::exchange(band.shownLook, band.look) != band.look) _changed.push_back(&band);
}

void SoftRenderer::PaintChangedBands() {
    _nextChanged = 0;
    // As large a share of the threads as of the bands, rounded up: with 4 easels and 34 of 68
    // bands changed, 2 hands work. Without changes it is 0.
    const size_t hands = (_easels.size() * _changed.size() + _bands.size() - 1) / _bands.size();
    _crew.Run(int(hands), [this](int hand) {
        Easel& easel = _easels[size_t(hand)];
        // The atomic counter gives each band to one hand, and a quick hand takes more of them. No
        // two hands write the same pixels, as each has its own easel and bands share no rows.
        for (size_t next; (next = _nextChanged++) < _changed.size();) {
            FindStrokes(*_changed[next], easel);
            Paint(*_changed[next], easel);
        }
    });
}

void SoftRenderer::FindStrokes(const Band& band, Easel& easel) const {
    std::ranges::fill(easel.cells, Easel::Cell{kLookOfNothing});
    easel.strokes.clear();
    for (size_t i = band.shapes.size(); i-- > 0;) {
        const uint32_t index = band.shapes[i];
        const SoftShape& shape = _shapes[index];
        // A smaller shape counts as seen in each uncovered cell that its bounds touch, and hides
        // nothing behind it.
        const bool asks = shape.bounds.Width() * shape.bounds.Height() >= kPixelsWorthAsking;
        for (int at = shape.bounds.left / kCell; at * kCell < shape.bounds.right; ++at) {
            Easel::Cell& cell = easel.cells[size_t(at)];
            if (cell.isCovered) continue;
            SoftPage::Cover cover;
            if (asks) {
                const PixelBox whole = band.box.Within({at * kCell, band.box.top, (at + 1) * kCell, band.box.bottom});
                const PixelBox part = whole.Within(shape.bounds);
                cover = shape.CoverOf(part);
                if (cover.isClear) continue;
                // A solid shape that fills only part of the cell still lets others show beside it.
                cell.isCovered = cover.isSolid && part == whole;
            }
            // Only shapes that are seen count, so a change behind a solid one does not repaint the
            // cell.
            cell.look = Mingled(cell.look, shape.look);
            // Alike neighbours grow into one stroke: a shape seen in cells 3, 4 and 6 gives 3 to 5
            // and 6 to 7, ends excluded.
            Easel::Stroke* last = easel.strokes.empty() ? nullptr : &easel.strokes.back();
            if (last && last->shape == index && last->end == at && last->isLevel == cover.isLevel)
                ++last->end;
            else
                easel.strokes.push_back({index, at, at + 1, cover.isLevel});
        }
    }
}

void SoftRenderer::Paint(Band& band, Easel& easel) const {
    const int cells = int(easel.cells.size());
    for (size_t at = 0; at < easel.cells.size(); ++at) {
        Easel::Cell& cell = easel.cells[at];
        cell.hasChanged = std::exchange(band.shownCells[at], cell.look) != cell.look;
    }
    // Each row of changed cells among these.
    const auto eachChanged = [&](int first, int end, const auto& with) {
        for (int at = first; at < end; ++at) {
            const int from = at;
            while (at < end && easel.cells[size_t(at)].hasChanged) ++at;
            if (at > from) with(band.box.Within({from * kCell, band.box.top, at * kCell, band.box.bottom}));
        }
    };

    const SoftPaint::Rows rows{easel.pixels.data(), band.box.top, _viewport.width + SoftPaint::kAtOnce};
    // A covered cell needs no clearing, because its solid shape overwrites all of it.
    for (int at = 0; at < cells; ++at)
        if (!easel.cells[size_t(at)].isCovered)
            eachChanged(at, at + 1, [&](const PixelBox& part) {
                for (int y = part.top; y < part.bottom; ++y) std::fill_n(rows.Row(y) + part.left, part.Width(), 0);
            });
    // Strokes were found from front to back; laying them needs the opposite order.
    for (auto stroke = easel.strokes.rbegin(); stroke != easel.strokes.rend(); ++stroke) {
        const SoftShape& shape = _shapes[stroke->shape];
        eachChanged(stroke->first, stroke->end, [&](const PixelBox& part) {
            SoftPaint::Lay({shape, part.Within(shape.bounds), stroke->isLevel}, rows);
        });
    }
    // Spans from the first changed run to the last: runs at 16 to 32 and 64 to 80 answer 16 to 80,
    // though the pixels between were not written.
    band.painted = {};
    eachChanged(0, cells, [&](const PixelBox& part) {
        for (int y = part.top; y < part.bottom; ++y)
            SoftPaint::CopySwapped(rows.Row(y) + part.left, part.Width(),
                                   _target.pixels + y * _target.stride + part.left);
        if (band.painted.IsEmpty()) band.painted = part;
        band.painted.right = part.right;
    });
}
