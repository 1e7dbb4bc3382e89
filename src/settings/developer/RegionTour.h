#pragma once
#include "battle/scenery/CameraController.h"
#include "battle/scenery/background/StageBackgroundController.h"
#include "engine/routines/Routine.h"

// For developers: runs through all regions, a few seconds each, and ends each with its boss stage.
//
//     ./play --do "scene scRegions; wait 3; picture woods.png"
class RegionTour : public Component {
    COMPONENT(RegionTour, Component)

public:
    int region = 0, regions = 14;
    float seconds = 4;  // in each
    float speed = 3;    // units a second
    Part<CameraController> camera;
    Part<StageBackgroundController> background;
    Part<Object> runner;  // whom the camera follows
    FIELDS(region, regions, seconds, speed, camera, background, runner)

    void OnStart() override;
    void OnUpdate() override { runner->SetPosition(runner->Position() + Vec3(speed * Time::delta, 0)); }

private:
    Routine IETour();
};
