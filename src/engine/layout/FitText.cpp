/*
 * Gives the rectangle the size that the text prefers; a width beyond `most` is held there, and a
 * text that wraps then gets the height it needs at that width.
 */
#include "engine/layout/FitText.h"

#include <bit>

#include "engine/widgets/Text.h"

Text& FitText::GetText() const {
    if (!_text) _text = &GetObject().Get<Text>();
    return *_text;
}

Vec2 FitText::Wanted() const {
    Text& text = GetText();
    const Vec2 size = text.Laid().PreferredSize();
    if (most == 0 || size.x <= most) return size;
    return {most, text.wraps ? text.Laid().HeightFor(most) : size.y};
}

uint64_t FitText::Look() const {
    const Text& text = GetText();
    return std::hash<std::string>()(text.text) + std::bit_cast<uint32_t>(text.fontSize) * 31u + text.other;
}

void FitText::Arrange() { OwnRect().SetSize(Wanted()); }
