/*
 * Keeps the enabled cameras in the order they were enabled and builds the view from the newest.
 * When that one is disabled, the one before it counts again.
 */
#include "engine/view/MainCamera.h"

#include "engine/platform/Platform.h"
#include "engine/scene/Object.h"

namespace {
std::vector<MainCamera*> cameras;  // the last one counts
}

MainCamera* MainCamera::Find() { return cameras.empty() ? nullptr : cameras.back(); }

Camera MainCamera::View() {
    Camera view{.canvas = Platform::Get().CanvasSize()};
    if (const MainCamera* camera = Find()) {
        view.at = camera->GetObject().Position().Flat();
        view.halfHeight = camera->size;
    }
    return view;
}

void MainCamera::OnEnable() { cameras.push_back(this); }
void MainCamera::OnDisable() { std::erase(cameras, this); }
