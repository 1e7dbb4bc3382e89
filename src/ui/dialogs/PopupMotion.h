#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Image.h"

// How a dialog or a page comes: what lies behind it darkens, and its body grows out of a flat line, once it has been
// filled.
class PopupMotion : public Component {
    COMPONENT(PopupMotion, Component)

public:
    Part<Image> _dim;  // a page has none
    Part<Object> _body;
    FIELDS(_dim, _body)

    void OnWake() override { _dark = _dim ? _dim->colour.a : 0; }
    void OnEnable() override;

private:
    Routine IEGrow();
    float _dark = 0;
};
