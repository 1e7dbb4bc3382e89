#pragma once
#include "foundation/widgets/UITextBG.h"

// A label whose background follows its text to any width.
class UITextBoxBG : public UITextBG {
    COMPONENT(UITextBoxBG, UITextBG)

public:
    float Width() const { return _width; }

protected:
    Vec2 Wanted() override;
};
