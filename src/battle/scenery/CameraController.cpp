/*
 * Places the battle's camera before each drawing: Follow works out the resting x, then the shake
 * is added on top. _x never contains the shake, so the listener hears of the following alone.
 * OnBeforeDraw does nothing until InIt has been called.
 */
#include "battle/scenery/CameraController.h"

#include "engine/view/MainCamera.h"
#include "foundation/app/GameController.h"

float CameraController::CameraHalfWidth() const { return MainCamera::View().HalfWidth(); }
float CameraController::CameraOrthographicSize() const { return MainCamera::View().halfHeight; }

void CameraController::InIt(bool startLeft) {
    _x = startLeft ? limitLeft + CameraHalfWidth() : 0;
    _prePositionX = _x - 0.001f;  // so that the first step counts as a move
    GetObject().SetPosition({_x, 0});
    if (FollowTarget) FollowTarget->SetPosition({});
    SetCameraShaking();
    _isFollowing = true;
}

void CameraController::DoResetPosition() {
    _x = 0;
    GetObject().SetPosition({});
}

void CameraController::SetCameraShaking() { _isShaking = GameController::Instance().systemOption.showsDisplayShake; }

void CameraController::OnShakeOnce() {
    // Another hit moves the end of the shake; it doesn't add to its strength.
    if (_isShaking) _shakesUntil = Time::now + _shakeTime;
}

void CameraController::OnBeforeDraw() {
    if (!_isFollowing) return;
    Follow(false);
    const float shift =
        Time::now < _shakesUntil ? std::sin(float(std::fmod(Time::now * _shakeSpeed, 2 * kPi))) * _shakeAmount : 0;
    GetObject().SetPosition({_x + shift, shift});
}

void CameraController::Follow(bool Immediatley) {
    if (!FollowTarget) return;
    constexpr float kInSight = 3.5f;  // from the middle: a giant is wide, and there are buttons at the edge
    float x = FollowTarget->Position().x + _followOffset;
    // With the followed one at 0 and the enemy at 10, x becomes 6.5 instead of 0.
    if (KeepInSight) x = std::max(x, KeepInSight->Position().x - kInSight);
    _x = smooth && !Immediatley ? Lerp(_x, x, Time::delta * smoothFactor) : x;
    GetObject().SetPosition({_x, 0});
    // Without a listener _prePositionX stays behind, so one that is set later first hears the
    // whole way since.
    if (!onCameraMoveEvent || _x == _prePositionX) return;
    onCameraMoveEvent(_x - _prePositionX, _x);
    _prePositionX = _x;
}
