#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Image.h"

// Shows who made the game, and starts everything that needs no player meanwhile, a step a frame. Then comes the login.
class SplashController : public Component {
    COMPONENT(SplashController, Component)

public:
    static constexpr float MAX_ANIMATION_TIME = 2, FADEOUT_TIME = 0.8f;

    Part<Image> _imageQuelvaneCI, _imageTarnwickCI;
    FIELDS(_imageQuelvaneCI, _imageTarnwickCI)

    void OnStart() override { IELoad(); }
    void DoFadeOut();

private:
    Routine IELoad();
    Routine IEWait();

    bool _isLoadCompleted = false;
};
