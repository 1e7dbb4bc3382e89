#pragma once
#include "engine/animation/PuppetView.h"
#include "engine/routines/Routine.h"
#include "engine/scene/Object.h"

// On a fighter's body: covers it with a colour for a moment. The latest tint holds.
class SkeletonFillUse : public Component {
    COMPONENT(SkeletonFillUse, Component)

public:
    float flash = 0.8f;  // how much a hit covers it
    FIELDS(flash)

    void Init() { DoReset(); }
    void DoReset();
    void OnHit();
    void OnHitBurn(float time) { Show({0.99f, 0.29f, 0.29f, 0.6f}, time); }
    void OnHitPoison(float time) { Show({0.6f, 0, 0.97f, 0.6f}, time); }
    void OnHitFreze(float time) { Show({0, 0.14f, 0.97f, 0.6f}, time); }

    void OnWake() override { _body = &GetObject().Get<PuppetView>(); }
    void OnDisable() override { DoReset(); }

private:
    void Show(Colour fill, float time);
    Routine IEShow(Colour fill, float time);

    PuppetView* _body = nullptr;
    double _lastHit = -1;
    Routine _IEShow;
};
