#include "battle/scenery/background/BackGroundLayer.h"

#include "engine/drawing/DrawList.h"
#include "engine/scene/Object.h"

// Wide enough for any screen: the picture is laid out as often as it takes.
void BackGroundLayer::Draw(DrawList& list) {
    if (!sprite) return;
    const float height = sprite->size.y * kPictureUnit, period = sprite->size.x * kPictureUnit / 2;
    const float passed = std::fmod(float(std::fmod(Time::now * wind, period)) - _camera * share, period);
    const Camera& camera = list.GetCamera();
    const float left = -camera.HalfWidth() - 1, right = -left;  // a little more, for when it shakes
    const Matrix& place = GetObject().ToWorld();
    Region region = sprite->region;
    region.right = region.left + (region.right - region.left) / 2;
    const float first = passed - period / 2;
    for (float x = first + std::floor((left - first) / period) * period; x < right; x += period)
        list.Add(region, {place, {{x, -height / 2}, {x + period + 0.005f, height / 2}}}, {.tint = colour});
}
