/*
 * Draw empties the list, picks the trees to show and hands each to DrawTree. That one draws an
 * object's own drawables, then its children, then calls DrawEnd, so what a Draw pushes also covers
 * the children. Runs tell the list which space and order the next pictures belong to.
 */
#include "engine/view/SceneView.h"

#include <algorithm>
#include <span>

#include "engine/drawing/Fonts.h"
#include "engine/scene/World.h"
#include "engine/view/Canvas.h"
#include "engine/view/MainCamera.h"

void SceneView::Draw(DrawList& list) {
    Fonts::Get().Tidy();
    list.Clear(MainCamera::View());
    const std::vector<Canvas*>& canvases = Canvas::All();
    // The front canvas comes first, so this finds the foremost opaque one; only it and those
    // before it are drawn.
    const auto cover = std::ranges::find(canvases, true, &Canvas::opaque);
    if (cover != canvases.end()) {
        const auto seen = std::span(canvases.begin(), cover + 1);
        for (const Canvas* canvas : seen) {
            const auto holdsIt = [canvas](const Canvas* other) {
                return other != canvas && canvas->GetObject().IsInside(other->GetObject());
            };
            // A canvas inside another seen one is already drawn with that one's tree.
            if (std::ranges::none_of(seen, holdsIt)) DrawTree(list, canvas->GetObject(), nullptr);
        }
        return;
    }
    for (const Object* root : {&World::SceneRoot(), &World::KeptRoot()}) DrawTree(list, *root, nullptr);
}

// `outer` is the figure or canvas that everything here belongs to, if any.
void SceneView::DrawTree(DrawList& list, const Object& object, const Run* outer) {
    using enum Drawable::Reach;
    Run own;
    const Run* run = outer;
    for (Drawable* d = object._drawable; d; d = d->_next) {
        if (!d->IsRunning()) continue;
        const Drawable::Reach reach = d->GetReach();
        // Outside a figure or canvas every drawable begins its own run. Inside one it joins that
        // run, except a canvas, which always begins a new one.
        if (!run || reach == Canvas) {
            own = {reach == Canvas ? Space::Interface : Space::World, d->order};
            list.BeginRun(own.space, own.order);
            if (reach == Figure || reach == Canvas) run = &own;
        }
        d->Draw(list);
    }
    for (const auto& child : object._children)
        if (child->_active) DrawTree(list, *child, run);
    for (Drawable* d = object._drawable; d; d = d->_next)
        if (d->IsRunning()) d->DrawEnd(list);
    // What follows in the outer figure or canvas must go on in its run, not in this one.
    if (run != outer && outer) list.BeginRun(outer->space, outer->order);
}
