/*
 * Sets the camera's size once, at the start, so that the visible width stays the same whatever the
 * shape of the canvas.
 */
#include "settings/developer/samples/FixedCamera.h"

#include "engine/scene/World.h"
#include "engine/view/MainCamera.h"
#include "settings/developer/samples/GameMode.h"

void FixedCamera::OnStart() {
    const GameMode* mode = World::FindComponent<GameMode>();
    MainCamera* camera = MainCamera::Find();
    if (!mode || !camera) return;
    // 3.8 at 1280 x 720 gives 6.76, half the visible width. A square canvas then gets size 6.76,
    // and one of 16:9 gets 3.8 again.
    const float fixedWidth = orthographicSize * mode->resolution.x / mode->resolution.y;
    const Vec2 screen = MainCamera::View().canvas;
    camera->size = fixedWidth * screen.y / screen.x;
}
