/*
 * Fills placeholders such as {0:N1} in a text and appends the result to a string. AppendFormatted
 * finds them and lets TextValue write each value; numbers become a Decimal, which is rounded on
 * its decimal digits and written with the signs from NumberSigns::Now. After each value a Korean
 * ending with two forms is settled by looking at the end of the output, so the value has to be
 * written before its ending is chosen.
 */
#include "engine/text/Format.h"

#include <charconv>

#include "engine/text/NumberSigns.h"

namespace {

// A number as people write it: its digits, and how many of them stand before the point.
class Decimal {
public:
    // Skips the minus sign in the text and doesn't negate the value, so the smallest int64_t works
    // too. 1500 becomes the digits "15" with the point after 4.
    explicit Decimal(int64_t value) : _negative(value < 0) {
        char text[24];
        char* end = std::to_chars(text, text + sizeof text, value).ptr;
        _digits.assign(text + _negative, end);
        _point = static_cast<int>(_digits.size());
        DropZeros();
    }

    // Precision counts significant digits and must be at least 2, as the digits are taken from
    // around a point. 0.1f at 7 gives "1.000000e-01", hence "1" with the point at 0, and the
    // float's inexact tail is gone.
    Decimal(double value, int precision) : _negative(value < 0) {
        char text[40];
        const char* end =
            std::to_chars(text, text + sizeof text, std::abs(value), std::chars_format::scientific, precision - 1).ptr;
        const std::string_view all(text, end - text);  // "1.2345e+02"
        const size_t e = all.find('e');
        // from_chars accepts a minus but no plus, so the plus is stepped over.
        std::from_chars(text + e + (text[e + 1] == '+' ? 2 : 1), end, _point);
        ++_point;
        _digits.assign(all.substr(0, 1)).append(all.substr(2, e - 2));
        DropZeros();
    }

    // Rounds halves away from zero. 12.96 to one decimal keeps "129", drops the 9 and raises the
    // 2, giving "13" with the point still after 2. In 0.996 to two decimals only nines are kept,
    // so it becomes "1" and the point moves up by one.
    void Round(int decimals) {
        const int keep = _point + decimals;
        if (keep >= static_cast<int>(_digits.size())) return;
        // Keep is negative when the first digit lies beyond the place next to the last one kept,
        // as with 0.004 to one decimal; that can't round up.
        const bool up = keep >= 0 && _digits[keep] >= '5';
        _digits.resize(std::max(keep, 0));
        if (!up) return DropZeros();
        while (!_digits.empty() && _digits.back() == '9') _digits.pop_back();
        if (!_digits.empty())
            ++_digits.back();
        else {
            _digits = "1";
            ++_point;
        }
    }

    void AppendTo(std::string& out, int minWhole, int minDecimals, bool grouped) const {
        const NumberSigns& signs = NumberSigns::Now();
        // Zero has no digits, so -0.004 rounded to two decimals gets no minus.
        if (_negative && !_digits.empty()) out += '-';
        const int whole = std::max(_point, minWhole);
        // Left is the number of whole digits still to write, this one included. A separator
        // follows when a multiple of three remains: in 1234567 after the 1 and the 4. For 5 with
        // three whole digits, the first two indexes are negative and give zeros: 005.
        for (int left = whole; left > 0; --left) {
            out += Digit(_point - left);
            if (grouped && whole >= signs.leastGrouped && left > 1 && left % 3 == 1) out += signs.thousands;
        }
        // For 0.05 the one digit and the point at -1 make two decimals, the first read from index
        // -1 as a zero.
        const int decimals = std::max(static_cast<int>(_digits.size()) - _point, minDecimals);
        if (decimals > 0) out += signs.point;
        for (int i = 0; i < decimals; ++i) out += Digit(_point + i);
    }

private:
    void DropZeros() {
        // When nothing but zeros is left, npos + 1 is 0 and the whole string goes. The point is
        // then reset, so that zero has one form.
        _digits.erase(_digits.find_last_not_of('0') + 1);
        if (_digits.empty()) _point = 0;
    }
    char Digit(int i) const { return i >= 0 && i < static_cast<int>(_digits.size()) ? _digits[i] : '0'; }

    bool _negative;
    std::string _digits;
    int _point = 0;
};

void AppendNumber(std::string& out, Decimal number, std::string_view format) {
    if (format.empty()) return number.AppendTo(out, 1, 0, false);
    if (format[0] == 'N' || format[0] == 'F') {
        // Stays 2 when no number follows the letter, because from_chars leaves it untouched on
        // failure.
        int decimals = 2;
        std::from_chars(format.data() + 1, format.data() + format.size(), decimals);
        number.Round(decimals);
        return number.AppendTo(out, 1, decimals, format[0] == 'N');
    }
    // In a pattern such as "#,##0.0#" the places after the point set the rounding, here 2, and the
    // zeros set the fewest digits, here 1 on each side. The comma turns on grouping wherever it
    // stands before the point. Decimals includes the point itself, hence the - 1.
    const size_t point = std::min(format.find('.'), format.size());
    const std::string_view whole = format.substr(0, point), decimals = format.substr(point);
    number.Round(std::max<int>(decimals.size(), 1) - 1);
    number.AppendTo(out, std::ranges::count(whole, '0'), std::ranges::count(decimals, '0'),
                    std::ranges::count(whole, ',') > 0);
}

// Whole numbers below 1e15 go through int64_t, where they fit exactly. Others keep 7 significant
// digits for a float and 15 for a double. NaN and infinity ignore the format.
template <class T>
void AppendFraction(std::string& out, T number, std::string_view format) {
    if (std::isnan(number))
        out += "NaN";
    else if (std::isinf(number))
        out += number < 0 ? "-∞" : "∞";
    else if (std::trunc(number) == number && std::abs(number) < 1e15)
        AppendNumber(out, Decimal(static_cast<int64_t>(number)), format);
    else
        AppendNumber(out, Decimal(number, std::is_same_v<T, float> ? 7 : 15), format);
}

// L is apart because (으)로 treats a final ㄹ like a vowel, while the other endings treat it as a
// consonant.
enum class Ending { Vowel, Consonant, L };

// How a word ends when a Korean reads it aloud.
Ending EndingOf(std::string_view word) {
    // Closing brackets and quotes are not read aloud, so the letter before them decides.
    while (!word.empty() && (word.back() == ')' || word.back() == ']' || word.back() == '>' || word.back() == '"'))
        word.remove_suffix(1);
    if (word.empty()) return Ending::Vowel;
    if (const char c = word.back(); c >= '0' && c <= '9') {
        constexpr Ending kDigits[] = {Ending::Consonant, Ending::L,     Ending::Vowel,     Ending::Consonant,
                                      Ending::Vowel,     Ending::Vowel, Ending::Consonant, Ending::L,
                                      Ending::L,         Ending::Vowel};  // 영 일 이 삼 사 오 육 칠 팔 구
        return kDigits[c - '0'];
    }
    // A Hangul syllable takes three bytes in UTF-8. Whatever is not one, Latin letters included,
    // counts as ending in a vowel.
    if (word.size() < 3) return Ending::Vowel;
    const auto* last = reinterpret_cast<const unsigned char*>(word.data() + word.size() - 3);
    const int letter = (last[0] & 0x0f) << 12 | (last[1] & 0x3f) << 6 | (last[2] & 0x3f);
    if ((last[0] & 0xf0) != 0xe0 || letter < 0xac00 || letter > 0xd7a3) return Ending::Vowel;
    // Syllables are ordered in runs of 28 that differ only in this consonant. 말 is 0xb9d0, 3536
    // after the first, and 3536 % 28 is 8, the ㄹ.
    const int under = (letter - 0xac00) % 28;  // the consonant below, none for 0
    if (under == 0) return Ending::Vowel;
    return under == 8 ? Ending::L : Ending::Consonant;
}

// When the text goes on with an ending that has two forms, writes the right one and answers its length in the text.
size_t AppendKoreanEnding(std::string& out, std::string_view rest) {
    constexpr struct {
        std::string_view both, afterConsonant, afterVowel;
    } kEndings[] = {
        {"을(를)", "을", "를"}, {"이(가)", "이", "가"},   {"은(는)", "은", "는"},
        {"과(와)", "과", "와"}, {"(으)로", "으로", "로"},
    };
    for (const auto& ending : kEndings) {
        if (!rest.starts_with(ending.both)) continue;
        const Ending last = EndingOf(out);
        // So 서울 gives 서울로 but 서울을.
        const bool vowel = last == Ending::Vowel || (last == Ending::L && ending.afterVowel == "로");
        out += vowel ? ending.afterVowel : ending.afterConsonant;
        return ending.both.size();
    }
    return 0;
}

// À and Œ, too. What has no small letter stays.
void LowerFirstLetter(std::string& text, size_t at) {
    if (at >= text.size()) return;
    if (text[at] >= 'A' && text[at] <= 'Z') text[at] += 'a' - 'A';
    if (at + 1 >= text.size()) return;
    const auto lead = uint8_t(text[at]), rest = uint8_t(text[at + 1]);
    // These are the second bytes of À to Þ, whose small letters lie 0x20 higher; 0x97 is the sign
    // × and has none.
    if (lead == 0xc3 && rest >= 0x80 && rest <= 0x9e && rest != 0x97) text[at + 1] = char(rest + 0x20);
    if (lead == 0xc5 && rest == 0x92) text[at + 1] = char(0x93);
}

}  // namespace

// One shared object, handed out by reference: a change to it shows in numbers written afterwards.
NumberSigns& NumberSigns::Now() {
    static NumberSigns signs;
    return signs;
}

void TextValue::AppendTo(std::string& out, std::string_view format) const {
    if (const auto* text = std::get_if<std::string_view>(&_value)) {
        // Remembered because out may already hold text, and only this value's first letter is to
        // change.
        const size_t start = out.size();
        out += *text;
        if (format == "lower") LowerFirstLetter(out, start);
    } else if (const auto* whole = std::get_if<int64_t>(&_value)) {
        AppendNumber(out, Decimal(*whole), format);
    } else if (const auto* number = std::get_if<float>(&_value)) {
        AppendFraction(out, *number, format);
    } else {
        AppendFraction(out, std::get<double>(_value), format);
    }
}

void AppendFormatted(std::string& out, std::string_view text, std::span<const TextValue> values) {
    while (!text.empty()) {
        const size_t brace = std::min(text.find_first_of("{}"), text.size());
        out += text.substr(0, brace);
        text.remove_prefix(brace);
        if (text.empty()) return;
        if (text.size() > 1 && text[1] == text[0]) {
            out += text[0];
            text.remove_prefix(2);
            continue;
        }
        const size_t end = text.find('}');
        // Starts out of range, so a placeholder without a readable number fails the check below.
        // That check tests the index first, and after is read only once a number has been found.
        size_t index = values.size();
        const char* after = text.data() + 1;
        if (text[0] == '{' && end != text.npos) after = std::from_chars(text.data() + 1, text.data() + end, index).ptr;
        if (index >= values.size() || (*after != '}' && *after != ':')) {
            // A brace that opens no valid placeholder is written as it stands, and the search goes
            // on right behind it.
            out += text[0];
            text.remove_prefix(1);
            continue;
        }
        // In "{0:N1}" the format starts at 3 and ends at 6. In "{0}" the start would lie past the
        // brace, so it is held at end and the format is empty.
        const size_t colon = std::min<size_t>(after - text.data() + 1, end);
        values[index].AppendTo(out, text.substr(colon, end - colon));
        text.remove_prefix(end + 1);
        text.remove_prefix(AppendKoreanEnding(out, text));
    }
}
