#pragma once
#include "engine/layout/Layout.h"

// Beside a Text: its rectangle becomes as large as the text, up to `most` in width.
class FitText : public Layout {
    COMPONENT(FitText, Layout)

public:
    float most = 0;  // 0: any
    FIELDS(most)

    void Arrange() override;

private:
    Vec2 Wanted() const;
    uint64_t Look() const override;
};
