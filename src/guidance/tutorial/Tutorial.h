#pragma once
#include "engine/routines/Routine.h"
#include "engine/view/CanvasGroup.h"

// Keeps a piece of the interface out of sight for its first seconds.
class Tutorial : public Component {
    COMPONENT(Tutorial, Component)

public:
    float delayShow = 3;
    Part<CanvasGroup> canvasG;
    FIELDS(delayShow, canvasG)

    void OnStart() override { IEShow(); }

private:
    Routine IEShow() {
        canvasG->colour.a = 0;
        co_await Seconds(delayShow);
        canvasG->colour.a = 1;
    }
};
