#pragma once
#include "engine/scene/Object.h"

// The camera of a battle, beside a MainCamera. Follows somebody to the right and left, tells one listener how far it
// went, and shakes when a skill lands.
class CameraController : public Component {
    COMPONENT(CameraController, Component)

public:
    float limitLeft = -31;    // the stage's left edge, where a battle begins
    float smoothFactor = 3;   // how much of the way it catches up in a second, while `smooth`
    float _followOffset = 0;  // ahead of the one it follows
    float _shakeSpeed = 60, _shakeAmount = 0.16f, _shakeTime = 0.22f;
    FIELDS(limitLeft, smoothFactor, _followOffset, _shakeSpeed, _shakeAmount, _shakeTime)

    using CameraMoveDelegate = std::function<void(float xChange, float xPosition)>;
    CameraMoveDelegate onCameraMoveEvent;
    bool smooth = false;
    Ref<Object> FollowTarget;
    Ref<Object> KeepInSight;  // an enemy that must not leave the picture, however far back the followed one stands

    // Begins a battle, at the stage's left edge or in its middle. Whom it follows stands at the origin then.
    void InIt(bool startLeft);
    void SetCameraShaking();  // the device's choice
    void OnShakeOnce();
    void DoResetPosition();
    void Follow(bool Immediatley);  // one step; at once even while `smooth`
    float CameraHalfWidth() const;
    float CameraOrthographicSize() const;

    void OnBeforeDraw() override;

private:
    float _x = 0;  // where it stands when it doesn't shake
    float _prePositionX = 0;
    double _shakesUntil = 0;
    bool _isFollowing = false, _isShaking = false;
};
