#include "battle/scenery/background/BackGroundLayer.h"

#include "engine/drawing/DrawList.h"
#include "engine/scene/Object.h"

// Wide enough for any screen: the picture is laid out as often as it takes.
void BackGroundLayer::Draw(DrawList& list) {
    if (!sprite) return;
    const float height = sprite->size.y * kPictureUnit, period = sprite->size.x * kPictureUnit / 2;
    const float reach = list.GetCamera().HalfWidth() + 1;  // a little more, for when it shakes
    const double origin = Time::now * wind - double(_camera) * share - period / 2;
    const Matrix& place = GetObject().ToWorld();
    for (auto i = int64_t(std::floor((-reach - origin) / period)); origin + double(i) * period < reach; ++i) {
        const float x = float(origin + double(i) * period);
        Region region = (i & 1 && other ? other : sprite)->region;
        region.right = region.left + (region.right - region.left) / 2;
        list.Add(region, {place, {{x, -height / 2}, {x + period + 0.005f, height / 2}}}, {.tint = colour});
    }
}
