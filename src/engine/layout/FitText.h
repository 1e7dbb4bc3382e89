#pragma once
#include "engine/layout/Layout.h"

class Text;

// Beside a Text: its rectangle becomes as large as the text, up to `most` in width. In a row that is too short it
// gets less, and the text smaller.
class FitText : public Layout {
    COMPONENT(FitText, Layout)

public:
    float most = 0;  // 0: any
    FIELDS(most)

    Vec2 Wanted() const;
    void Arrange() override;

private:
    uint64_t Look() const override;
    Text& GetText() const;
    mutable Text* _text = nullptr;
};
