/*
 * Keeps the enabled layouts in one list, deepest first, and on each Settle arranges those whose
 * Look differs from the number last seen. Inner layouts thus get their size before an outer one
 * measures them.
 */
#include "engine/layout/Layout.h"

#include <bit>

namespace {
std::vector<Layout*> layouts;  // the innermost first
}

void Layout::OnEnable() {
    _depth = 0;
    _seen = 0;
    for (const Object* o = &GetObject(); o; o = o->Parent()) ++_depth;
    const auto at =
        std::find_if(layouts.begin(), layouts.end(), [this](const Layout* l) { return l->_depth <= _depth; });
    layouts.insert(at, this);
}

void Layout::OnDisable() { std::erase(layouts, this); }

void Layout::Settle() {
    for (size_t i = 0; i < layouts.size(); ++i) {
        Layout& layout = *layouts[i];
        if (layout.Look() == layout._seen) continue;
        layout.Arrange();
        // Taken anew, because Arrange may itself resize the children; the number from before would
        // cause another round next time.
        layout._seen = layout.Look();
    }
}

void Layout::Place(Rect& member, Vec2 corner, Vec2 size) {
    const Vec2 pivot = member.Pivot();
    member.SetAnchors({0, 1}, {0, 1});
    member.SetSizeDelta(size);
    // The anchor is the upper left corner and y points up: pivot 0.5, size 100 x 40 and corner
    // (10, 20) give (60, -40).
    member.SetAnchoredPosition({corner.x + pivot.x * size.x, (pivot.y - 1) * size.y - corner.y});
}

uint64_t Layout::Look() const {
    uint64_t look = 0;
    const auto add = [&look](uint64_t word) { look = (look ^ word) * 1099511628211u + 1; };
    add(std::bit_cast<uint64_t>(GivenSize()));
    for (const auto& child : GetObject().Children()) {
        if (!child->IsActiveSelf() || !child->FindRect()) continue;
        add(uintptr_t(child.get()));
        add(std::bit_cast<uint64_t>(child->FindRect()->Size()));
    }
    return look;
}

const std::vector<Rect*>& Layout::Members() const {
    // One list for all layouts: the next call, from whichever of them, overwrites it.
    static std::vector<Rect*> members;
    members.clear();
    for (const auto& child : GetObject().Children()) {
        if (!child->IsActiveSelf() || !child->FindRect()) continue;
        const auto* element = child->Find<LayoutElement>();
        if (!element || !element->ignored) members.push_back(child->FindRect());
    }
    return members;
}
