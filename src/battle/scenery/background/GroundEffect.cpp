#include "battle/scenery/background/GroundEffect.h"

#include "engine/drawing/DrawList.h"
#include "engine/scene/Object.h"

void GroundEffect::Draw(DrawList& list) {
    constexpr float kPeriod = 2 * 1280 * kPictureUnit;  // there is wilderness between two of them
    const Camera& camera = list.GetCamera();
    const float reach = camera.HalfWidth() + 3;
    // The background goes along with the camera, the ground doesn't.
    const float home = GetObject().LocalPosition().x;
    for (float x = home + std::ceil((camera.at.x - reach - home) / kPeriod) * kPeriod; x < camera.at.x + reach;
         x += kPeriod)
        DrawAt(list, Matrix::Place({x, GetObject().Position().y}, 0, GetObject().Scale()));
}
