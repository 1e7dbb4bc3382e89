#pragma once
#include <atomic>

#include "engine/rendering/Crew.h"
#include "engine/rendering/SoftPaint.h"

// Draws lists with the processor alone: the picture of CardRenderer, for a fraction of what a driver takes that acts
// the card.
//
// The window is cut into bands, and those into square cells. A cell is painted only when what it shows has changed, and
// only with the shapes that can be seen in it: none that is clear there, none behind one that is solid.
class SoftRenderer {
public:
    // The window's pixels, 0xffRRGGBB each, top row first. They must stay as the last call left them: see Forget.
    struct Target {
        uint32_t* pixels;
        int stride;
    };
    // Answers the parts that it painted.
    const std::vector<PixelBox>& Draw(DrawList& list, const Viewport& viewport, const Target& target);
    // The next call paints everything.
    void Forget() { _viewport = {}; }

    // Draws with all pictures that have arrived, however long it takes, and answers the canvas as RGBA, top row first.
    static std::vector<uint8_t> Picture(DrawList& list, const Viewport& viewport);

private:
    static constexpr int kCell = 16;  // pixels to a side

    struct Band {
        PixelBox box;
        std::vector<uint32_t> shapes;  // from back to front
        uint64_t look = 0, shownLook = 0;
        std::vector<uint64_t> shownCells;  // the look of each
        PixelBox painted;
    };
    // What one thread needs for a band.
    struct Easel {
        struct Cell {
            uint64_t look;
            bool isCovered, hasChanged;
        };
        struct Stroke {  // cells in a row where a shape is seen
            uint32_t shape;
            int first, end;
            bool isLevel;
        };
        std::vector<Cell> cells;
        std::vector<Stroke> strokes;  // from front to back
        std::vector<uint32_t> pixels;
    };

    void Fit(const Viewport& viewport);
    void Upload(const Page& page);
    void MakeShapes(DrawList& list);
    void FindChangedBands();
    void PaintChangedBands();
    void FindStrokes(const Band& band, Easel& easel) const;
    void Paint(Band& band, Easel& easel) const;

    Viewport _viewport;
    Target _target{};
    size_t _uploaded = 0, _uploadMost = kUploadBytesOfAFrame;
    std::vector<DrawList::Quad> _quads;
    std::vector<SoftShape> _shapes;
    std::vector<Band> _bands;
    std::vector<Band*> _changed;
    std::atomic<size_t> _nextChanged = 0;
    std::vector<PixelBox> _painted;
    std::vector<Easel> _easels;
    Crew _crew;
};
