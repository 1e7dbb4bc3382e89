/*
 * Lays out and draws a text, translating it if it is a key. Laid brings language, style and size
 * up to date, and drawing and measuring both go through it first.
 */
#include "engine/widgets/Text.h"

#include "engine/scene/Rect.h"
#include "engine/text/Localisation.h"

namespace {

// Moves on with every change of the language.
int Language() {
    static int version = 0;
    // The first call registers for changes and makes the version 1, so it differs from the 0 a
    // text starts with.
    if (version > 0) return version;
    const auto change = [] {
        SetTextLanguage(Localisation::LanguageCode());
        ++version;
    };
    Localisation::languageChanged.AddStatic(&version, change);
    change();
    return version;
}

}  // namespace

void Text::OnWake() {
    if (text.find("/str_") == std::string::npos && !Localisation::Has(text)) return;
    _key = text;
    text = _translation = Localisation::Translate(_key);
    _language = Language();
}

const TextPicture& Text::Laid() {
    if (const int language = Language(); language != _language) {
        _language = language;
        // A text that code has replaced since differs from the last translation and is left alone.
        if (!_key.empty() && text == _translation) text = _translation = Localisation::Translate(_key);
    }
    const float line = other && otherContour ? *otherContour : contour;
    // The style is opaque; the colour's alpha comes in as a tint when drawing.
    const TextStyle style{font, fontSize,  ShownColour().WithAlpha(1), line, contourColour, align, alignY, wraps, fits,
                          tags, lineHeight};
    _picture.Set(text, style, GetObject().FindRect()->Size());
    return _picture;
}

Vec2 Text::PreferredSize() {
    Laid();
    if (!wraps) return _picture.PreferredSize();
    const float width = GetObject().FindRect()->Size().x;
    return {std::min(width, _picture.PreferredSize().x), _picture.HeightFor(width)};
}

void Text::Draw(DrawList& list) {
    if (text.empty()) return;
    Laid();
    const Box box = GetObject().FindRect()->Local();
    Matrix place = GetObject().ToWorld();
    // The picture counts from the rectangle's lower left corner, so the matrix is moved there.
    const Vec2 corner = place(box.min);
    place.tx = corner.x;
    place.ty = corner.y;
    _picture.Draw(list, place, {.tint = Colour{1, 1, 1, colour.a}});
}
