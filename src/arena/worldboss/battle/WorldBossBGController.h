#pragma once
#include "modes/frame/DungeonBackgroundController.h"

// The lair of the day's boss. It goes darker under a mighty skill than other backgrounds do, and for longer.
class WorldBossBGController : public DungeonBackgroundController {
    COMPONENT(WorldBossBGController, DungeonBackgroundController)

public:
    void LoadBG(const std::string& name);  // once a scene: the boss doesn't change in it
    void OnCastingSkill(float duration);
};
