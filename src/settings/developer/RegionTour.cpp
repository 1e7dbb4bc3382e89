/*
 * Sends the camera after a steadily moving runner and passes its moves on to the background, while
 * a routine changes the region. At 4 seconds a region, the boss stage comes after 3.2 and stays
 * for 0.8.
 */
#include "settings/developer/RegionTour.h"

#include "foundation/app/LaterLoadPool.h"

void RegionTour::OnStart() {
    LaterLoadPool::Spawn();
    camera->FollowTarget = runner.Get();
    camera->onCameraMoveEvent = [this](float xChange, float xPosition) {
        background->OnCameraMove(xChange, xPosition);
    };
    camera->InIt(false);
    runner->SetPosition({0, -2.2f});
    IETour();
}

Routine RegionTour::IETour() {
    // Starts at the region set in the scene; of 14, number 13 is followed by 0.
    for (;; region = (region + 1) % regions) {
        background->SetBG(region);
        co_await Seconds(seconds * 0.8f);
        background->OnEnterBossStage();
        background->OnCastingSkill();
        co_await Seconds(seconds * 0.2f);
    }
}
