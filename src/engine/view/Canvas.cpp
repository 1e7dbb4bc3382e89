#include "engine/view/Canvas.h"

#include "engine/platform/Platform.h"
#include "engine/scene/Rect.h"

namespace {
std::vector<Canvas*> canvases;
}

const std::vector<Canvas*>& Canvas::All() {
    // Enabled last is in front among those of one order. By insertion, as std::stable_sort takes memory each time.
    const auto isBefore = [](const Canvas* a, const Canvas* b) { return a->order > b->order; };
    for (auto next = canvases.begin(); next != canvases.end(); ++next)
        std::rotate(std::upper_bound(canvases.begin(), next, *next, isBefore), next, next + 1);
    return canvases;
}

void Canvas::OnEnable() { canvases.insert(canvases.begin(), this); }
void Canvas::OnDisable() { std::erase(canvases, this); }

// A canvas inside another one is placed like any rectangle.
void Canvas::FitScreen() {
    Rect* rect = GetObject().FindRect();
    if (!rect || (GetObject().Parent() && GetObject().Parent()->FindRect())) return;
    const Vec2 screen = Platform::Get().CanvasSize();
    rect->SetSizeDelta(screen);
    rect->SetAnchoredPosition(rect->Pivot() * screen);
}
