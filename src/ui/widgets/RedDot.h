#pragma once
#include "engine/scene/Object.h"

// The widget <dot/>: says that something can really be had behind what it sits on. It pops up when it appears.
class RedDot : public Component {
    COMPONENT(RedDot, Component)

public:
    void Show(bool isOn) { GetObject().SetActive(isOn); }
    bool IsShown() const { return GetObject().IsActiveSelf(); }

    void OnEnable() override;
};
