#include "engine/drawing/Text.h"

#include "engine/drawing/Fonts.h"
#include "engine/drawing/Letters.h"

namespace {

constexpr float kSmallest = 0.8f;    // of the wanted size, before a text is cut
constexpr float kSmallPart = 0.72f;  // of the size, behind <s>
constexpr float kTab = 2;            // sizes from one tab stop to the next, with at least half a size between

Face textFace = Face::TextKorean;
uint32_t languageVersion = 0;

// 1억2345만: the units of Korean numbers, which stand right behind a digit, or one blank further.
bool IsUnitOfNumber(const std::vector<Letter>& letters, size_t i) {
    constexpr std::u32string_view kUnits = U"만억조경해자양구간정재";
    if (kUnits.find(letters[i].code) == kUnits.npos) return false;
    if (i > 0 && letters[i - 1].code == ' ') --i;
    return i > 0 && letters[i - 1].code >= '0' && letters[i - 1].code <= '9';
}

// The display font if it has all letters, then the Korean one, which is too fat below 24 pixels of the window. Signs
// don't count: a lone arrow does not change the font of its text. Nor do units: numbers in a column look alike.
Face ChooseFace(const std::vector<Letter>& letters, const TextStyle& style) {
    if (style.font == FontRole::Text) return textFace;
    const auto has = [&](Face face, size_t i) {
        return !IsWordLetter(letters[i].code) || Fonts::Get().Has(face, letters[i].code);
    };
    bool isPlain = true, isNumber = true, isKorean = style.size * Fonts::Get().PixelScale() >= 36;
    for (size_t i = 0; i < letters.size(); ++i) {
        const bool isShown = has(Face::Display, i);
        isPlain &= isShown;
        isNumber &= isShown || IsUnitOfNumber(letters, i);
        isKorean = isKorean && has(Face::Korean, i);
    }
    if (isPlain) return Face::Display;
    if (isKorean) return Face::Korean;
    return isNumber ? Face::Display : textFace;
}

// Accents and the signs that join emoji: they belong to the letter before them.
bool IsMark(char32_t c) {
    return (c >= 0x300 && c < 0x370) || (c >= 0x591 && c < 0x5c8) || (c >= 0x64b && c < 0x660) || c == 0x200d ||
           (c >= 0xfe00 && c < 0xfe10) || (c >= 0x1f3fb && c <= 0x1f3ff);
}

}  // namespace

void SetTextLanguage(std::string_view code) {
    const Face face = code == "ja"        ? Face::TextJapanese
                      : code == "zh-Hans" ? Face::TextSimplified
                      : code == "zh-Hant" ? Face::TextTraditional
                                          : Face::TextKorean;
    if (face == textFace) return;
    textFace = face;
    ++languageVersion;
    Fonts::Get().CloseFiles();
}

struct TextPicture::Layout {
    std::string text;
    TextStyle style;
    Vec2 room;
    uint32_t language = languageVersion;

    struct Glyph {
        Face face;
        uint32_t id, letter;  // index into letters
        float advance, x, y;  // in sizes
        float blank;          // further width of a blank that comes from the contour, in pixels
        bool breaks;          // a line may end before it
        bool breaksWell;      // and should rather end here than elsewhere
        float part = 1;       // of the text's size
    };
    struct Line {
        uint32_t first, end;
        float width;
    };
    std::vector<Letter> letters;
    std::vector<Colour> colours;
    std::vector<Glyph> glyphs, dots;  // dots: the "…" of a cut text
    std::vector<Line> lines;
    float size = 0;
    bool cut = false;
    Face face = Face::Display;
    char32_t missing = 0;  // the first letter that no font has

    struct Quad {
        Region region;
        Box box;
        Rgba colour;
    };
    std::vector<Quad> quads;
    uint32_t fonts = 0;  // the version of Fonts that the quads belong to

    void Read();
    void Shape(const std::vector<Letter>& from, std::vector<Glyph>& into);
    Face FaceOf(const std::vector<Letter>& from, size_t letter) const;
    void Fit();
    void Break(float size, float width);
    bool BreakParagraph(uint32_t start, uint32_t end, float width, std::vector<Line>& into,
                        bool Glyph::*breaks = &Glyph::breaks) const;
    void Shrink(float wide);
    void Balance(float width);
    bool BreaksAWord() const;
    float Width(const Glyph& g, float size, float x) const;
    void CutLine(Line& line);
    void MakeQuads();
    float LineLeft(const Line& line) const;
    float LineMiddle(size_t line) const;
    template <class Each>
    void EachPen(const Line& line, const Each& each) const;
};

TextPicture::TextPicture() : _layout(std::make_unique<Layout>()) {}
TextPicture::~TextPicture() = default;
TextPicture::TextPicture(TextPicture&&) noexcept = default;
TextPicture& TextPicture::operator=(TextPicture&&) noexcept = default;

void TextPicture::Set(std::string_view text, const TextStyle& style, Vec2 room) {
    Layout& l = *_layout;
    const bool sameText = l.text == text && l.language == languageVersion && l.style == style;
    if (sameText && l.room == room) return;
    l.text = text;
    l.style = style;
    l.room = room;
    l.language = languageVersion;
    if (!sameText) l.Read();
    l.Fit();
    l.fonts = 0;
}

void TextPicture::Layout::Read() {
    colours.assign(1, style.colour);
    ReadLetters(text, style.tags, letters, colours);
    face = ChooseFace(letters, style);
    missing = 0;
    Shape(letters, glyphs);
}

// A letter that the text's font lacks comes from the text font, then from those for all the world's letters.
Face TextPicture::Layout::FaceOf(const std::vector<Letter>& from, size_t letter) const {
    while (letter > 0 && IsMark(from[letter].code)) --letter;
    const char32_t code = from[letter].code;
    if (code < ' ') return face;
    // The other fonts have some of the emoji, but in one colour.
    constexpr char32_t kInColours = 0xfe0f;
    const bool isEmoji = code >= 0x1f300 || (letter + 1 < from.size() && from[letter + 1].code == kInColours);
    if (isEmoji && Fonts::Get().Has(Face::Emoji, code)) return Face::Emoji;
    for (const Face each : {face, textFace})
        if (Fonts::Get().Has(each, code)) return each;
    if (const std::optional<Face> other = Fonts::Get().FindOther(code)) return *other;
    return Fonts::Get().Has(Face::Emoji, code) ? Face::Emoji : face;
}

// Letters in a row that one font has are shaped together. What none has is left out.
void TextPicture::Layout::Shape(const std::vector<Letter>& from, std::vector<Glyph>& into) {
    Fonts& fonts = Fonts::Get();
    static std::vector<char32_t> run;
    into.clear();
    for (size_t start = 0; start < from.size();) {
        const Face own = FaceOf(from, start);
        // The words of a sentence that runs from right to left stay together.
        const auto goesOn = [&](size_t i) {
            if (own >= Face::Other && from[i].code == ' ' && i + 1 < from.size()) ++i;
            return FaceOf(from, i) == own;
        };
        size_t end = start;
        run.clear();
        while (end < from.size() && goesOn(end)) {
            run.push_back(from[end].code < ' ' ? U' ' : from[end].code);
            ++end;
        }
        for (const Fonts::Shaped& s : fonts.Shape(own, run.data(), run.size())) {
            const uint32_t letter = uint32_t(start) + s.cluster;
            if (s.glyph == 0) {
                if (!missing) missing = from[letter].code;
                continue;
            }
            const char32_t before = letter > 0 ? from[letter - 1].code : 0, code = from[letter].code;
            const bool breaks = letter > 0 && MayBreak(before, code);
            const bool breaksWell = breaks && EndsAPhrase(before, code);
            Glyph g{own, s.glyph, letter, s.advance, s.x, s.y, 0, breaks, breaksWell};
            if (from[letter].isSmall) {
                g.part = kSmallPart;
                g.advance *= kSmallPart;
                g.x *= kSmallPart;
                g.y *= kSmallPart;
            }
            // A contour eats into blanks, and the display font's are narrow.
            if (from[letter].code == ' ') {
                g.advance += own == Face::Display ? 0.07f : 0;
                g.blank = style.contour * (own == Face::Display ? 0.9f : 0.4f);
            }
            into.push_back(g);
        }
        start = end;
    }
}

float TextPicture::Layout::Width(const Glyph& g, float size, float x) const {
    if (letters[g.letter].code != '\t') return g.advance * size + g.blank;
    return (std::floor(x / (kTab * size) + 0.25f) + 1) * kTab * size - x;
}

// Fills the lines; a width of 0 breaks only where the text says so.
void TextPicture::Layout::Break(float size, float width) {
    this->size = size;
    lines.clear();
    const uint32_t count = uint32_t(glyphs.size());
    for (uint32_t start = 0, end = 0;; start = ++end) {
        while (end < count && letters[glyphs[end].letter].code != '\n') ++end;
        BreakParagraph(start, end, width, lines);
        if (end == count) return;
    }
}

// False when a word had to be broken.
bool TextPicture::Layout::BreakParagraph(uint32_t start, uint32_t end, float width, std::vector<Line>& into,
                                         bool Glyph::*breaks) const {
    float x = 0, inked = 0, brokenAt = 0;  // inked: without blanks at the end
    uint32_t chance = start;
    bool isWhole = true;
    for (uint32_t i = start; i < end; ++i) {
        const char32_t code = letters[glyphs[i].letter].code;
        if (glyphs[i].*breaks && i > start) {
            chance = i;
            brokenAt = inked;
        }
        const float advance = Width(glyphs[i], size, x);
        const bool blank = code == ' ' || code == '\t';
        if (width > 0 && !blank && x + advance > width + 0.01f && i > start) {
            // Words that are wider than the line break anywhere.
            const bool between = chance > start;
            const uint32_t next = between ? chance : i;
            isWhole &= between || glyphs[i].*breaks;
            into.push_back({start, next, between ? brokenAt : inked});
            start = next;
            x = inked = 0;
            i = next - 1;
            continue;
        }
        x += advance;
        if (!blank) inked = x;
    }
    into.push_back({start, end, inked});
    return isWhole;
}

// Leaves no word alone on a last line: each paragraph gets as narrow as it can with as many lines as it has.
void TextPicture::Layout::Balance(float width) {
    static std::vector<Line> narrow;
    for (size_t first = 0, next = 0; first < lines.size(); first = next) {
        while (++next < lines.size() && lines[next].first == lines[next - 1].end) {
        }
        if (next - first < 2) continue;
        const auto fits = [&](float wide, bool Glyph::*breaks) {
            narrow.clear();
            return BreakParagraph(lines[first].first, lines[next - 1].end, wide, narrow, breaks) &&
                   narrow.size() == next - first;
        };
        const auto breaks = fits(width, &Glyph::breaksWell) ? &Glyph::breaksWell : &Glyph::breaks;
        float least = width / 2, most = width;
        for (int tries = 0; tries < 7; ++tries) {
            const float middle = (least + most) / 2;
            (fits(middle, breaks) ? most : least) = middle;
        }
        if (fits(most, breaks)) std::ranges::copy(narrow, lines.begin() + ptrdiff_t(first));
    }
}

bool TextPicture::Layout::BreaksAWord() const {
    const auto goesOn = [&](const Line& line, const Line& next) {
        return line.end == next.first && !glyphs[next.first].breaks;
    };
    return std::ranges::adjacent_find(lines, goesOn) != lines.end();
}

void TextPicture::Layout::Fit() {
    cut = false;
    const float wide = style.wraps ? room.x : 0;
    Break(style.size, wide);
    if (glyphs.empty()) return;
    if (style.fits) Shrink(wide);
    // What is being typed must not jump.
    if (wide > 0 && style.tags && !cut) Balance(wide);
}

void TextPicture::Layout::Shrink(float wide) {
    const float full = style.size;

    const auto widest = [&] {
        float width = 0;
        for (const Line& line : lines) width = std::max(width, line.width);
        return width;
    };
    const auto tooHigh = [&] {
        return style.wraps && room.y > 0 && lines.size() > 1 && lines.size() * size * style.lineHeight > room.y + 0.01f;
    };
    // More than once, as the contour's share of a blank does not shrink with the letters.
    for (int tries = 0; tries < 4 && !style.wraps && room.x > 0 && widest() > room.x + 0.01f; ++tries)
        Break(std::max(full * kSmallest, size * room.x / widest()), 0);

    const auto shrinkWhile = [&](const auto& isAmiss) {
        for (float part = 0.95f; isAmiss() && part > kSmallest - 0.01f; part -= 0.05f) Break(full * part, wide);
    };
    shrinkWhile([&] { return tooHigh() || BreaksAWord(); });
    if (BreaksAWord()) {  // all the same: then it need not be small for that
        Break(full, wide);
        shrinkWhile(tooHigh);
    }

    if (tooHigh()) {
        const size_t fit = std::max<size_t>(1, size_t(room.y / (size * style.lineHeight) + 0.01f));
        lines.resize(fit);
        lines.back().width = room.x + 1;
    }
    for (Line& line : lines)
        if (room.x > 0 && line.width > room.x + 0.5f) CutLine(line);
}

void TextPicture::Layout::CutLine(Line& line) {
    static const std::vector<Letter> kDots = {{U'…', 0, 0}};
    if (!cut) Shape(kDots, dots);
    cut = true;
    const float more = dots[0].advance * size;
    float x = 0;
    uint32_t end = line.first;
    for (uint32_t i = line.first; i < line.end; ++i) {
        const float advance = Width(glyphs[i], size, x);
        if (x + advance + more > room.x) break;
        x += advance;
        end = i + 1;
    }
    while (end > line.first && letters[glyphs[end - 1].letter].code == ' ') x -= Width(glyphs[--end], size, x);
    if (end > line.first) dots[0].letter = glyphs[end - 1].letter;  // their colour
    line = {line.first, end, x + more};
}

float TextPicture::Layout::LineLeft(const Line& line) const {
    const float part = style.alignX == AlignX::Left ? 0 : style.alignX == AlignX::Centre ? 0.5f : 1;
    return (room.x - line.width) * part;
}

// The height of the middle of a line's capitals.
float TextPicture::Layout::LineMiddle(size_t line) const {
    const float step = size * style.lineHeight, all = step * float(lines.size());
    const float part = style.alignY == AlignY::Bottom ? 0 : style.alignY == AlignY::Middle ? 0.5f : 1;
    return room.y * part + all * (1 - part) - step * (float(line) + 0.5f);
}

template <class Each>
void TextPicture::Layout::EachPen(const Line& line, const Each& each) const {
    float x = 0;
    const float left = LineLeft(line);
    for (uint32_t i = line.first; i < line.end; ++i) {
        each(glyphs[i], left + x);
        x += Width(glyphs[i], size, x);
    }
    // A cut line is as wide as its letters and the dots.
    if (cut && line.width > x + 0.01f) each(dots[0], left + x);
}

void TextPicture::Layout::MakeQuads() {
    Fonts& all = Fonts::Get();
    fonts = all.Version();
    quads.clear();
    const float scale = all.PixelScale();
    const auto draw = [&](float contour) {
        for (size_t i = 0; i < lines.size(); ++i) {
            const float baseline = std::round((LineMiddle(i) - size * Fonts::Middle(face)) * scale);
            EachPen(lines[i], [&](const Glyph& g, float x) {
                const float pen = (x + g.x * size) * scale, whole = std::floor(pen);
                const Fonts::Picture& picture =
                    all.Draw(g.face, g.id, size * g.part * scale, contour * scale, pen - whole);
                if (!picture.region.page) return;
                const Vec2 at{whole, baseline + g.y * size * scale};
                Colour colour = colours[letters[g.letter].colour];
                if (picture.hasColours) colour = Colour{1, 1, 1, colour.a};
                if (contour > 0) colour = style.contourColour.WithAlpha(style.contourColour.a * colour.a);
                quads.push_back(
                    {picture.region, {(picture.box.min + at) / scale, (picture.box.max + at) / scale}, colour});
            });
        }
    };
    // All contours first, so that none covers a neighbour's letter.
    if (style.contour > 0) draw(style.contour);
    draw(0);
}

void TextPicture::Draw(DrawList& list, const Matrix& place, const Paint& paint) {
    Layout& l = *_layout;
    if (l.glyphs.empty()) return;
    if (l.fonts != Fonts::Get().Version()) l.MakeQuads();

    // Text that is neither turned nor scaled stands on whole pixels, where it is sharpest.
    Matrix m = place;
    if (m.a == 1 && m.b == 0 && m.c == 0 && m.d == 1) {
        const float scale = Fonts::Get().PixelScale();
        m.tx = std::round(m.tx * scale) / scale;
        m.ty = std::round(m.ty * scale) / scale;
    }
    Paint own = paint;
    for (const Layout::Quad& quad : l.quads) {
        own.tint = quad.colour * paint.tint;
        list.Add(quad.region, {m, quad.box}, own);
    }
}

Vec2 TextPicture::PreferredSize() const {
    const Layout& l = *_layout;
    float widest = 0, x = 0;
    int lines = 1;
    for (const Layout::Glyph& g : l.glyphs) {
        if (l.letters[g.letter].code == '\n') {
            x = 0;
            ++lines;
        } else {
            x += l.Width(g, l.style.size, x);
            widest = std::max(widest, x);
        }
    }
    return {widest, l.glyphs.empty() ? 0 : float(lines) * l.style.size * l.style.lineHeight};
}

float TextPicture::HeightFor(float width) const {
    if (_layout->glyphs.empty()) return 0;
    Layout& l = *_layout;
    const float size = l.size;
    auto lines = l.lines;
    l.Break(l.style.size, width);
    const float height = float(l.lines.size()) * l.style.size * l.style.lineHeight;
    l.lines = std::move(lines);
    l.size = size;
    return height;
}

Box TextPicture::Bounds() const {
    const Layout& l = *_layout;
    if (l.glyphs.empty()) return {};
    const float half = l.size * l.style.lineHeight / 2;
    Box box{{1e9f, l.LineMiddle(l.lines.size() - 1) - half}, {-1e9f, l.LineMiddle(0) + half}};
    for (const Layout::Line& line : l.lines) {
        box.min.x = std::min(box.min.x, l.LineLeft(line));
        box.max.x = std::max(box.max.x, l.LineLeft(line) + line.width);
    }
    return box;
}

std::vector<Box> TextPicture::Lines() const {
    constexpr float kHalfLetter = 0.45f;  // in sizes
    const Layout& l = *_layout;
    std::vector<Box> boxes;
    for (size_t i = 0; i < l.lines.size(); ++i) {
        const float left = l.LineLeft(l.lines[i]), middle = l.LineMiddle(i), half = kHalfLetter * l.size;
        boxes.push_back({{left, middle - half}, {left + l.lines[i].width, middle + half}});
    }
    return boxes;
}

bool TextPicture::IsCut() const { return _layout->cut; }

char32_t TextPicture::MissingLetter() const { return _layout->missing; }

Vec2 TextPicture::PlaceOf(size_t byte) const {
    const Layout& l = *_layout;
    Vec2 place{l.LineLeft({}), l.lines.empty() ? 0 : l.LineMiddle(0)};
    for (size_t i = 0; i < l.lines.size(); ++i) {
        place = {l.LineLeft(l.lines[i]), l.LineMiddle(i)};
        float x = 0;
        for (uint32_t g = l.lines[i].first; g < l.lines[i].end; ++g) {
            if (l.letters[l.glyphs[g].letter].byte >= byte) return place;
            x += l.Width(l.glyphs[g], l.size, x);
            place.x = l.LineLeft(l.lines[i]) + x;
        }
        // The place before a line break is the end of its line; the one before a wrapped word is the next line's start.
        if (l.lines[i].end == l.glyphs.size()) return place;
        const Letter& next = l.letters[l.glyphs[l.lines[i].end].letter];
        if (next.code == '\n' && next.byte >= byte) return place;
    }
    return place;
}

size_t TextPicture::ByteAt(Vec2 place) const {
    const Layout& l = *_layout;
    for (size_t i = 0; i < l.lines.size(); ++i) {
        const bool last = i + 1 == l.lines.size();
        if (!last && place.y < l.LineMiddle(i) - l.size * l.style.lineHeight / 2) continue;
        float x = l.LineLeft(l.lines[i]), start = x;
        for (uint32_t g = l.lines[i].first; g < l.lines[i].end; ++g) {
            const float advance = l.Width(l.glyphs[g], l.size, x - start);
            if (place.x < x + advance / 2) return l.letters[l.glyphs[g].letter].byte;
            x += advance;
        }
        return last ? l.text.size() : l.letters[l.glyphs[l.lines[i].end].letter].byte;
    }
    return 0;
}
