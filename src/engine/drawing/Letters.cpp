/*
 * Turns UTF-8 text into letters with colours and judges where lines may end between them.
 * ReadLetters goes through the bytes once, takes known tags out and gives each letter its byte
 * offset and the index of its colour. MayBreak and EndsAPhrase look at two neighbouring letters
 * and keep no state, so a layout can ask about places in whatever order it likes.
 */
#include "engine/drawing/Letters.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace {

// Moves on by at least one byte, so the caller's loop ends. A byte that doesn't continue the
// letter is left to be read as the next one; past the end, bytes read as 0 and stop it too. C3 A9
// gives 3 from the first byte, then 3 << 6 | 0x29 = 0xe9, an é.
char32_t Decode(std::string_view text, size_t& at) {
    const auto byte = [&](size_t i) { return i < text.size() ? uint8_t(text[i]) : 0u; };
    const unsigned first = byte(at++);
    if (first < 0x80) return first;
    const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : 1;
    char32_t code = first & (0x3fu >> more);
    for (int i = 0; i < more; ++i) {
        if ((byte(at) & 0xc0) != 0x80) return 0xfffd;
        code = code << 6 | (byte(at++) & 0x3f);
    }
    return first < 0xc0 || first > 0xf4 ? 0xfffd : code;
}

// "<color=#rrggbbaa>" at the start of the text; none when it is something else.
std::optional<Colour> ReadColour(std::string_view text, size_t& length) {
    constexpr std::string_view kStart = "<color=#";
    if (!text.starts_with(kStart)) return {};
    const size_t end = text.find('>');
    // Without a closing bracket there are no digits, which from_chars refuses.
    const std::string_view digits = text.substr(kStart.size(), end == text.npos ? 0 : end - kStart.size());
    uint32_t value = 0;
    const auto [rest, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
    if (error != std::errc() || rest != digits.data() + digits.size() || (digits.size() != 6 && digits.size() != 8))
        return {};
    length = end + 1;
    // Of eight digits the last two are alpha: ff800080 is the colour ff8000 at 128 / 255.
    return digits.size() == 6 ? Colour::Hex(value) : Colour::Hex(value >> 8, float(value & 255) / 255);
}

// Korean letters are left out, so that Korean text breaks at its blanks.
bool IsEastAsian(char32_t c) {
    return (c >= 0x2e80 && c < 0xa000 && !(c >= 0x3130 && c < 0x3190)) || (c >= 0xf900 && c < 0xfb00) ||
           (c >= 0xff00 && c < 0xfff0) || (c >= 0x20000 && c < 0x40000);
}

bool IsHiragana(char32_t c) { return c >= 0x3041 && c <= 0x309f; }

bool IsKanji(char32_t c) { return (c >= 0x3400 && c < 0xa000) || c == U'々'; }

bool IsDigit(char32_t c) { return c >= '0' && c <= '9'; }

bool IsKatakana(char32_t c) { return c >= 0x30a1 && c <= 0x30ff && c != U'・'; }

}  // namespace

// Replaces the letters but adds to the colours, which must already hold the text's own at index 0.
void ReadLetters(std::string_view text, bool tags, std::vector<Letter>& letters, std::vector<Colour>& colours) {
    letters.clear();
    constexpr size_t kDeepest = 8;  // of tags inside of tags; no text needs more than two
    // The colours of the tags now open; the lowest entry is the text's own and is never closed.
    uint32_t open[kDeepest] = {0};
    size_t depth = 0;
    bool isSmall = false;
    for (size_t at = 0; at < text.size();) {
        if (tags && text[at] == '<') {
            size_t length = 0;
            if (const auto colour = ReadColour(text.substr(at), length)) {
                if (depth + 1 < kDeepest) open[++depth] = uint32_t(colours.size());
                colours.push_back(*colour);
                at += length;
                continue;
            }
            if (constexpr std::string_view kEnd = "</color>"; text.substr(at).starts_with(kEnd)) {
                if (depth > 0) --depth;
                at += kEnd.size();
                continue;
            }
            const std::string_view rest = text.substr(at);
            if (rest.starts_with("<s>") || rest.starts_with("</s>")) {
                // True for the opening tag, as the closing one has a slash there. It is a switch,
                // not a depth: one closing tag ends it.
                isSmall = rest[1] == 's';
                at += rest.find('>') + 1;
                continue;
            }
        }
        // A bracket that starts no known tag ends up here and is shown as it is.
        const auto start = uint32_t(at);
        const char32_t code = Decode(text, at);
        if (code != '\r') letters.push_back({code, start, open[depth], isSmall});
    }
}

bool MayBreak(char32_t before, char32_t after) {
    constexpr std::u32string_view kNeverFirst =
        U"、。，．・：；？！ー々…‥）］｝〉》」』】〕”’%,.:;?!)]}ぁぃぅぇぉっゃゅょァィゥェォッャュョ％";
    constexpr std::u32string_view kNeverLast = U"（［｛〈《「『【〔“‘([{";
    constexpr std::u32string_view kAfterABlank = U"%:;?!»";  // French sets these apart, but not on a new line
    // Blanks stay at the end of the line before, so the next one doesn't begin with them.
    if (after == ' ' || after == '\n') return false;
    if (before == ' ' && kAfterABlank.find(after) != kAfterABlank.npos) return false;
    if (before == ' ' || before == '\t' || before == '\n') return true;
    // Must come after the blanks: between two letters of other scripts there is no break.
    if (!IsEastAsian(before) && !IsEastAsian(after)) return false;
    if (IsKatakana(before) && IsKatakana(after)) return false;  // a foreign word
    return kNeverFirst.find(after) == kNeverFirst.npos && kNeverLast.find(before) == kNeverLast.npos;
}

bool EndsAPhrase(char32_t before, char32_t after) {
    if (std::u32string_view(U" \t\n、。，．・：；！？…」』）】").find(before) != std::u32string_view::npos) return true;
    // Hiragana mostly carries on the word before it, and a number stays with what it counts, as in
    // 3月.
    if (IsHiragana(after) || IsDigit(before)) return false;
    if (IsHiragana(before)) return before != U'お' && before != U'ご';  // these two begin a word
    return !IsDigit(after) && !(IsKanji(before) && IsKanji(after));
}

bool IsWordLetter(char32_t c) {
    if (c < 0x80) return (c >= '0' && c <= '9') || ((c | 32) >= 'a' && (c | 32) <= 'z');
    // Leaves out × and ÷, the middle dot of katakana, and 0x2000 to 0x303f with its punctuation
    // and arrows.
    return (c >= 0xc0 && c < 0x2000 && c != 0xd7 && c != 0xf7) || (c >= 0x3040 && c < 0xff00 && c != 0x30fb) ||
           (c >= 0xff10 && c < 0xfff0) || c >= 0x20000;
}
