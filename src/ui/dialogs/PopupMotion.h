#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Image.h"

// How a dialog comes: what lies behind it darkens, and its body grows out of a flat line, once it has been filled.
class PopupMotion : public Component {
    COMPONENT(PopupMotion, Component)

public:
    Part<Image> _dim;
    Part<Object> _body;
    FIELDS(_dim, _body)

    void OnWake() override { _dark = _dim->colour.a; }
    void OnEnable() override;

private:
    Routine IEGrow();
    float _dark = 0;
};
