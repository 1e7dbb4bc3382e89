#pragma once
#include "battle/scenery/background/BackGroundLayer.h"
#include "engine/routines/Tween.h"
#include "engine/view/CanvasGroup.h"

// The background of a region or of a side mode: layers that lie at several depths, and whatever lives among them.
class BackGroundController : public CanvasGroup {
    COMPONENT(BackGroundController, CanvasGroup)

public:
    void Init();
    void OnCameraMove(float xChange, float xPosition);
    // For a distant picture that is moved inside its frame instead (WorldSprite::scroll); it begins anywhere.
    Vec2 CalcMoveOffset(float xPosition);
    void OnEnterBossStage() { _isBossStage = true; }  // the distance stands still
    void OnLeaveBossStage() { _isBossStage = false; }
    void OnCastingSkill(float shade = 0.35f, float seconds = 0.7f);  // darkens, and brightens again
    // While another sky covers the distance, that is not drawn, and the land lies in the other's light.
    void ShowDistance(bool isShown);
    // It is drawn, but can't be seen yet: so its pictures are there when it is shown.
    void AwaitDistance();

private:
    std::vector<BackGroundLayer*> _layers;
    std::optional<Tween> _brightening;
    std::optional<float> _startPosX;
    float _missed = 0;  // of the camera's way, by the distance
    bool _isBossStage = false;
};
