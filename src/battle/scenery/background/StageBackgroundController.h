#pragma once
#include "battle/scenery/background/BackGroundController.h"

// What lies behind the main story: the region's background, which goes along with the camera, and on boss stages
// another sky.
class StageBackgroundController : public Component {
    COMPONENT(StageBackgroundController, Component)

public:
    std::string prefabBossStageEffect;
    Part<BackGroundController> _goBossStageBG;
    FIELDS(prefabBossStageEffect, _goBossStageBG)

    void LoadResource(int regionId);
    void SetBG(int regionType);  // at the start of a stage
    void OnCameraMove(float xChange, float xPosition);
    void OnEnterBossStage();
    void OnLeaveBossStage();
    void OnCastingSkill();

private:
    void LeaveRegion();
    void ShowBossStage(bool isShown);
    Routine IEChangeSky();
    void ShowSky();

    Ref<BackGroundController> _backGroundController, _leaving;
    Ref<Object> _goBossStageEffect;
    int _regionType = -1;
    float _x = 0;
    bool _isBossStage = false;
    Routine _IEChangeSky;
};
