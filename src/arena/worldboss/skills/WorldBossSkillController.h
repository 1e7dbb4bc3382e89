#pragma once
#include "arena/worldboss/skills/BotSkill.h"
#include "arena/worldboss/skills/WorldBossSkill.h"

// The three skills that the player fires by hand. Counts their uses, which last for one battle.
class WorldBossSkillController : public Component {
    COMPONENT(WorldBossSkillController, Component)

public:
    std::vector<Part<WorldBossSkill>> _buttons;  // by slot
    FIELDS(_buttons)

    void InitSkill(CameraController& camera);
    void Stop() { GetObject().SetActive(false); }  // the battle is over

private:
    void OnClickUseSkill(size_t slot);

    std::vector<ZO_WorldBossSkillLevelData> _slots;
    Ref<CameraController> _camera;
};
