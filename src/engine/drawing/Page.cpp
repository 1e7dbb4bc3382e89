/*
 * Collects written pixels as patches until the renderer takes them, and lets pages with a loader
 * be emptied and loaded again.
 */
#include "engine/drawing/Page.h"

#include <cassert>

Page::Page(int width, int height, Edge edge, Loader load)
    : width(width), height(height), edge(edge), _load(std::move(load)) {}
Page::~Page() {
    if (texture) texture->Leave(layer);
}

void Page::Load() const {
    _isLoaded = true;
    _load(const_cast<Page&>(*this));
}

void Page::Release() {
    // With neither texture nor news, a loader may still be at work on another thread; forgetting
    // that now would start it a second time.
    const bool hasArrived = texture || _news;
    if (!_load || !hasArrived) return;
    TakeNews();
    if (texture) texture->Leave(layer);
    texture = nullptr;
    _isLoaded = false;
}

void Page::Write(int x, int y, int w, int h, std::vector<uint8_t> pixels) {
    assert(x >= 0 && y >= 0 && x + w <= width && y + h <= height && pixels.size() == size_t(w) * h * 4);
    std::scoped_lock lock(_mutex);
    _patches.push_back({x, y, w, h, std::move(pixels)});
    _news = true;
}

std::vector<Page::Patch> Page::TakeNews() const {
    std::scoped_lock lock(_mutex);
    _news = false;
    return std::move(_patches);
}
