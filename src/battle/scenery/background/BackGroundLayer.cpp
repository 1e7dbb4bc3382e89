#include "battle/scenery/background/BackGroundLayer.h"

#include "engine/drawing/DrawList.h"
#include "engine/scene/Object.h"

constexpr float kBeyond = 0.3f;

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
        const float right = float(
            origin + double(i + 1) * period);  // the next one's left, to the bit: translucent clouds show an overlap
        list.Add(region, {place, {{x, -height / 2}, {right, height / 2}}}, {.tint = colour});
        // The outermost rows go on a little, for when the camera shakes.
        const float row = 0.5f / float(region.page ? region.page->height : 1);
        Region top = region, bottom = region;
        top.top = top.bottom = region.top + row;
        bottom.top = bottom.bottom = region.bottom - row;
        list.Add(top, {place, {{x, height / 2}, {right, height / 2 + kBeyond}}}, {.tint = colour});
        list.Add(bottom, {place, {{x, -height / 2 - kBeyond}, {right, -height / 2}}}, {.tint = colour});
    }
}
