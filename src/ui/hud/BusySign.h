#pragma once
#include "engine/scene/Rect.h"
#include "engine/view/CanvasGroup.h"

// Sparks that hop one after the other while the player waits. A short wait is over before they are seen.
class BusySign : public Component {
    COMPONENT(BusySign, Component)

public:
    Part<CanvasGroup> _sign;
    std::vector<Part<Rect>> _sparks;
    FIELDS(_sign, _sparks)

    void OnEnable() override;
    void OnUpdate() override;

private:
    float _shown = 0;  // seconds
};
