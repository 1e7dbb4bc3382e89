#pragma once
#include "foundation/widgets/UITextBoxBG.h"

// A label whose background follows its text in width only: it is always _preferredHeight high.
class UIFontTextBG : public UITextBoxBG {
    COMPONENT(UIFontTextBG, UITextBoxBG)

protected:
    Vec2 Wanted() override;
};
