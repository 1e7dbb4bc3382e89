#pragma once
#include "battle/scenery/background/BackGroundLayer.h"
#include "engine/routines/Tween.h"
#include "engine/view/CanvasGroup.h"

// The background of a region or of a side mode: layers that lie at several depths, and whatever lives among them.
class BackGroundController : public CanvasGroup {
    COMPONENT(BackGroundController, CanvasGroup)

public:
    void Init();
    void OnCameraMove(float xPosition);
    void OnEnterBossStage() { ShowDistance(false); }
    void OnLeaveBossStage() { ShowDistance(true); }
    void OnCastingSkill();  // darkens, and brightens again

private:
    void ShowDistance(bool isShown);

    std::vector<BackGroundLayer*> _layers;
    std::optional<Tween> _brightening;
};
