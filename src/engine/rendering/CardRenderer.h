#pragma once
#include <memory>
#include <vector>

#include "engine/rendering/Viewport.h"

// Draws lists on a graphics card, with OpenGL 3.3. Lives within one context; only the window holds one.
class CardRenderer {
public:
    CardRenderer();  // throws std::runtime_error when the driver refuses
    ~CardRenderer();

    // Whether the present context's driver has no card behind it.
    static bool IsEmulated();

    void Draw(DrawList& list, const Viewport& viewport);
    // Draws with all pictures that have arrived, however long it takes, and answers the canvas as RGBA, top row first.
    std::vector<uint8_t> Picture(DrawList& list, const Viewport& viewport);

private:
    struct Layers;

    void Submit(DrawList& list, const Viewport& viewport);
    void Upload(const Page& page);
    void MakeRoom(uint32_t quads);

    uint32_t _program = 0, _array = 0, _vertices = 0, _indices = 0, _room = 0;
    int _view = 0;
    size_t _uploaded = 0, _uploadMost = 0;
    std::vector<std::shared_ptr<Layers>> _shared;  // the pages of the common size, one a layer
};
