#include "arena/worldboss/battle/WorldBossBGController.h"

#include "engine/scene/Pool.h"
#include "records/GlobalStrings.h"

void WorldBossBGController::LoadBG(const std::string& name) {
    if (backGroundController) return;
    if (Object* lair = Pool::SpawnFrom(GlobalStrings::POOL_BG_WORLDBOSS, name, &GetObject()))
        Hold(lair->Get<BackGroundController>());
}

void WorldBossBGController::OnCastingSkill(float duration) {
    constexpr float kShade = 0.2f, kBrightening = 0.7f;
    if (backGroundController) backGroundController->OnCastingSkill(kShade, duration + kBrightening);
}
