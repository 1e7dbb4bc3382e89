#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"

// Opens one scene by itself after a while, and shows how far it has come. For scenes that are only a way to another.
class FlashScene : public Component {
    COMPONENT(FlashScene, Component)

public:
    std::string sceneLoad = "scene name";
    float delay = 2;
    Part<Object> LoadingObj;
    Part<Slider> slider;
    Part<Text> progressText;
    FIELDS(sceneLoad, delay, LoadingObj, slider, progressText)

    void OnWake() override { IELoad(); }

private:
    Routine IELoad();
};
