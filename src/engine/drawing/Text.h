#pragma once
#include "engine/drawing/DrawList.h"
#include "engine/data/Record.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

// Display: names, numbers, buttons; Text: sentences. What a font lacks comes from the next: Korean, Japanese and
// Chinese may stand in one line with Latin.
ENUM(FontRole, Display, Text)
ENUM(AlignX, Left, Centre, Right)
ENUM(AlignY, Top, Middle, Bottom)

// All lengths in canvas pixels.
struct TextStyle {
    FontRole font = FontRole::Display;
    float size = 20;
    Colour colour = Colour::Hex(0xfff6df);
    float contour = 0;                      // width of the line around the letters
    Colour contourColour = Colour::Hex(0x2b2142);
    AlignX alignX = AlignX::Left;
    AlignY alignY = AlignY::Middle;
    bool wraps = false;                     // breaks lines that are wider than the room
    bool fits = true;                       // too much for the room: smaller, down to 80%, then "…"
    float lineHeight = 1.42f;               // in sizes

    bool operator==(const TextStyle&) const = default;
};

// A text, laid out once and kept as quads until it changes.
//
//     TextPicture title;
//     title.Set("Wave <color=#ffd75eff>12</color>", {.size = 28, .contour = 2.6f}, room);   // cheap when nothing changed
//     title.Draw(list, place);            // the room's lower left corner is at place(0, 0)
//
// Understands <color=#rrggbb> and <color=#rrggbbaa> … </color>, line breaks ("\n") and tabs.
class TextPicture {
public:
    TextPicture();
    ~TextPicture();
    TextPicture(TextPicture&&) noexcept;
    TextPicture& operator=(TextPicture&&) noexcept;

    // A side of 0 leaves the room open: the text starts, ends or centres at that place.
    void Set(std::string_view text, const TextStyle& style, Vec2 room = {});
    void Draw(DrawList& list, const Matrix& place, const Paint& paint = {});

    // What the text would like to have, known at once: on one line unless it holds breaks, or wrapped to a width.
    Vec2 PreferredSize() const;
    float HeightFor(float width) const;
    // What it takes in its room.
    Vec2 Size() const;
    // Where the letter with this index (in bytes of the text) starts; the end of the text for larger ones. For carets.
    Vec2 PlaceOf(size_t byte) const;
    size_t ByteAt(Vec2 place) const;

private:
    struct Layout;
    std::unique_ptr<Layout> _layout;
};

// Loads the fonts on first use; a language picks the shapes of the signs that Japanese and Chinese share.
void SetTextLanguage(std::string_view code);  // "ja", "ko", "zh-Hans", "zh-Hant"; others as "ko"
