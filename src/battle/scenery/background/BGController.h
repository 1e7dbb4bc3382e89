#pragma once
#include "engine/scene/Object.h"
#include "engine/view/WorldSprite.h"

// A plainer background than StageBackgroundController, for a short way: a far and a near picture of the atlas
// "Regions", each 180 units long, and no weather.
class BGController : public Component {
    COMPONENT(BGController, Component)

public:
    std::string prefabBossStageEffect;
    std::vector<std::string> regions;            // what the names of their pictures begin with, by number
    Part<WorldSprite> _spriteBG03, _spriteBG01;  // far and near
    FIELDS(prefabBossStageEffect, regions, _spriteBG03, _spriteBG01)

    void LoadResource(int regionId);
    void SetBG(int regionType);  // at the start of a stage
    void OnCameraMove(float xChange, float xPosition);
    void OnEnterBossStage();
    void OnLeaveBossStage();
    void OnCastingSkill();

private:
    static void Show(WorldSprite& picture, const std::string& name);

    Ref<Object> _goBossStageEffect;
};
