#pragma once
#include "engine/drawing/Text.h"
#include "engine/widgets/Graphic.h"

// A text in its rectangle: label.text = "Lv.<color=#ffd75e>12</color>". In a template it may be a key of the
// localisation ("Common/str_Confirm"), and then follows the language.
class Text : public Graphic {
    COMPONENT(Text, Graphic)

public:
    std::string text;
    FontRole font = FontRole::Display;
    float fontSize = 20;
    float contour = 0;
    std::optional<float> otherContour;
    Colour contourColour = TextStyle().contourColour;
    AlignX align = AlignX::Centre;
    AlignY alignY = AlignY::Middle;
    bool wraps = false;
    bool fits = true;  // too much for the rectangle: gets smaller, down to 80%, then ends in "…"
    bool tags = true;  // off for what players typed
    float lineHeight = TextStyle().lineHeight;
    FIELDS(text, font, fontSize, contour, otherContour, contourColour, align, alignY, wraps, fits, tags, lineHeight)

    Text() { colour = TextStyle().colour; }

    // What the text as it is now would like to have: in one line, or wrapped to the rectangle's width.
    Vec2 PreferredSize();
    // As it lies in the rectangle, for carets; places count from the rectangle's lower left corner.
    const TextPicture& Laid();

    void Draw(DrawList& list) override;
    void OnWake() override;

private:
    std::string _key, _translation;
    int _language = 0;
    TextPicture _picture;
};
