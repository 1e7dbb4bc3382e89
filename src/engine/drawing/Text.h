#pragma once
#include <memory>
#include <string_view>
#include <vector>

#include "engine/data/Record.h"
#include "engine/drawing/DrawList.h"

// Display: names, numbers, buttons; Text: sentences. A text whose letters a font lacks takes the next one, so that
// Latin, Korean, Japanese and Chinese may stand in one line.
ENUM(FontRole, Display, Text)
ENUM(AlignX, Left, Centre, Right)
ENUM(AlignY, Top, Middle, Bottom)

// Lengths in canvas pixels.
struct TextStyle {
    FontRole font = FontRole::Display;
    float size = 20;
    Colour colour = Colour::Hex(0xfff6df);
    float contour = 0;  // width of the line around the letters
    Colour contourColour = Colour::Hex(0x2b2142);
    AlignX alignX = AlignX::Left;
    AlignY alignY = AlignY::Middle;
    bool wraps = false;        // breaks lines that are wider than the room
    bool fits = true;          // too much for the room: gets smaller, down to 80%, then ends in "…"
    bool tags = true;          // understands <color=…>; off for what players typed
    float lineHeight = 1.42f;  // in sizes

    bool operator==(const TextStyle&) const = default;
};

// A text, laid out once and kept as quads until it changes.
//
//     TextPicture wave;
//     wave.Set("Wave <color=#ffd75eff>12</color>", {.size = 28, .contour = 2.6f}, {200, 40});  // cheap when nothing
//     changed wave.Draw(list, place);        // inside of a run; the room's lower left corner lies at place(0, 0)
//
// Tags are <color=#rrggbb> and <color=#rrggbbaa> … </color>, and <s> … </s> for smaller letters; line breaks and
// tabs work, too.
// All sizes are known at once, with and without a window.
class TextPicture {
public:
    TextPicture();
    ~TextPicture();
    TextPicture(TextPicture&&) noexcept;
    TextPicture& operator=(TextPicture&&) noexcept;

    // A side of the room that is 0 is open: the text starts, ends or centres there and has as much as it wants.
    void Set(std::string_view text, const TextStyle& style, Vec2 room = {});
    void Draw(DrawList& list, const Matrix& place, const Paint& paint = {});

    // What the text would like to have: in full size, broken only where it holds line breaks.
    Vec2 PreferredSize() const;
    // The same, wrapped to a width.
    float HeightFor(float width) const;
    // What it really takes.
    Box Bounds() const;
    // The letters of each line, without the air around them.
    std::vector<Box> Lines() const;
    bool IsCut() const;              // it ends in "…" for want of room
    char32_t MissingLetter() const;  // the first that no font has, or 0

    // For carets: where the letter stands that begins at this byte of the text, and the byte nearest to a place.
    Vec2 PlaceOf(size_t byte) const;
    size_t ByteAt(Vec2 place) const;

private:
    struct Layout;
    std::unique_ptr<Layout> _layout;
};

// Picks the shapes of the signs that Japanese and Chinese share: "ja", "zh-Hans", "zh-Hant"; all others are as "ko".
void SetTextLanguage(std::string_view code);
