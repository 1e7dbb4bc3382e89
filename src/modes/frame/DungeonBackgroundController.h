#pragma once
#include "battle/scenery/background/BackGroundController.h"

// Holds the one background of a side mode's scene, and goes along with the camera.
class DungeonBackgroundController : public Component {
    COMPONENT(DungeonBackgroundController, Component)

public:
    std::string prefix = "Prefabs/BackGround";  // the folder of the backgrounds
    FIELDS(prefix)

    void LoadResource(const std::string& field);  // the one that is there, or on its way, stays
    void OnCameraMove(float xChange, float xPosition);
    void OnCastingSkill();

protected:
    void Hold(BackGroundController& background);

    Ref<BackGroundController> backGroundController;
    std::string strField;
};
