#pragma once
#include <memory>
#include <vector>

#include "engine/drawing/DrawList.h"

// Draws lists with OpenGL 3.3. Lives within one context; only the window holds one.
class Renderer {
public:
    Renderer();  // throws std::runtime_error when the driver refuses
    ~Renderer();

    // Where the canvas lies in the window, in pixels; what is left over stays black.
    struct Frame {
        int width = 0, height = 0, left = 0, bottom = 0, across = 0, up = 0;
    };
    void Draw(DrawList& list, const Frame& frame);
    // Draws with all pictures that have arrived, however long it takes, and answers the canvas as RGBA, top row first.
    std::vector<uint8_t> Picture(DrawList& list, const Frame& frame);

private:
    struct Layers;

    void Submit(DrawList& list, const Frame& frame);
    void Upload(const Page& page);
    void MakeRoom(uint32_t quads);

    uint32_t _program = 0, _array = 0, _vertices = 0, _indices = 0, _room = 0;
    int _view = 0;
    size_t _uploaded = 0, _uploadMost = 0;
    std::vector<std::shared_ptr<Layers>> _shared;  // the pages of the common size, one a layer
};
