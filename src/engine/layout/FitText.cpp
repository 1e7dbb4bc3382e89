#include "engine/layout/FitText.h"

#include <bit>

#include "engine/widgets/Text.h"

Vec2 FitText::Wanted() const {
    Text& text = GetObject().Get<Text>();
    const Vec2 size = text.Laid().PreferredSize();
    if (most == 0 || size.x <= most) return size;
    return {most, text.wraps ? text.Laid().HeightFor(most) : size.y};
}

uint64_t FitText::Look() const { return std::bit_cast<uint64_t>(Wanted()); }
void FitText::Arrange() { OwnRect().SetSize(Wanted()); }
