/*
 * Fits a background to its label: Resize asks the virtual Wanted for the size, so each kind of
 * label differs just in how it measures.
 */
#include "foundation/widgets/UIFontTextBG.h"

void UITextBG::SetText(std::string text) {
    _text->text = std::move(text);
    Resize();
}

void UITextBG::Resize() {
    const Vec2 size = Wanted();
    _width = size.x;
    _height = size.y;
    _rtTextBG->SetSize(size);
}

Vec2 UITextBG::Wanted() {
    const Vec2 text = _text->PreferredSize();
    // A text 300 wide in a rectangle of 200 with a margin of 20 gives 220; the height has no such
    // limit.
    return {std::min(text.x, _text->GetObject().FindRect()->Size().x) + _preferredWidth, text.y + _preferredHeight};
}
Vec2 UITextBoxBG::Wanted() { return _text->PreferredSize() + Vec2{_preferredWidth, _preferredHeight}; }
Vec2 UIFontTextBG::Wanted() { return {_text->PreferredSize().x + _preferredWidth, _preferredHeight}; }
