/*
 * Hands the camera's position to the layers, and tints or hides them. Init has to run once the
 * layers are in place, since it collects them from the children and the loops here go through that
 * list.
 */
#include "battle/scenery/background/BackGroundController.h"

#include "engine/platform/Platform.h"
#include "engine/scene/Object.h"

void BackGroundController::Init() {
    _isBossStage = false;
    _startPosX.reset();
    _layers.clear();
    GetObject().CollectInChildren(_layers);
}

void BackGroundController::OnCameraMove(float xChange, float xPosition) {
    // What the camera travels in a boss stage stays subtracted: after 5 of 20 units there, distant
    // layers are told 15 and don't jump when it ends.
    if (_isBossStage) _missed += xChange;
    for (BackGroundLayer* layer : _layers) layer->OnCameraMove(layer->isDistance ? xPosition - _missed : xPosition);
}

Vec2 BackGroundController::CalcMoveOffset(float xPosition) {
    constexpr float kEarliestStart = -50, kShareOfDistance = 0.6f;
    if (!_startPosX) _startPosX = Platform::Get().random.Float(kEarliestStart, 0);
    // With a start at -2, an x of 0 gives 1.2, of which 0.2 is kept.
    return {std::fmod((xPosition - *_startPosX) * kShareOfDistance, 1.f), 0};
}

void BackGroundController::OnCastingSkill(float shade, float seconds) {
    if (_brightening) _brightening->Stop();
    colour = {shade, shade, shade, 1};
    _brightening = Tween::Tint(*this, {1, 1, 1, 1}, seconds).With(Ease::InCubic);
}

void BackGroundController::ShowDistance(bool isShown) {
    const Colour light = isShown ? Colour() : Colour::Hex(0xb798cc);
    for (BackGroundLayer* layer : _layers) {
        if (layer->isDistance) {
            layer->SetEnabled(isShown);
            // Undoes the 0 that AwaitDistance leaves.
            layer->colour.a = 1;
        } else {
            layer->colour = light;
        }
    }
}

void BackGroundController::AwaitDistance() {
    for (BackGroundLayer* layer : _layers)
        if (layer->isDistance) {
            layer->SetEnabled(true);
            layer->colour.a = 0;
        }
}
