#pragma once
#include "engine/widgets/Toggle.h"

// Whether the same stage is played over and over.
class Repeat : public Component {
    COMPONENT(Repeat, Component)

public:
    Part<Object> _goImageRing;
    Part<Toggle> _toggleRepeat;
    FIELDS(_goImageRing, _toggleRepeat)
    HANDLERS(OnToggleRepeat)

    void UpdateData();
    void OnToggleRepeat(bool isOn);
};
