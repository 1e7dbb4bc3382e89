/*
 * Turns amounts into short texts with units. The general forms choose the Korean or the global
 * variant by the game's language, and UnitOf then finds the unit by the amount's power of ten.
 * From there the amount is either scaled to one decimal or, in Mixed, split into a top part and
 * the next lower one. Amounts below the first unit, negative ones and infinity are written as
 * plain numbers without a unit.
 */
#include <charconv>

#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"

namespace {

using Units = std::span<const std::string_view>;

// Thousands, millions and so on; the letters go on after the trillions.
constexpr std::string_view kUnits[] = {"K", "M", "B", "T", "a", "b", "c", "d", "e", "f", "g", "h", "i", "j", "k",
                                       "l", "m", "n", "o", "p", "q", "r", "s", "t", "u", "v", "w", "x", "y", "z"};
// kKoreanGlyphs has to keep the same order and length: a unit is found by this table's size and
// then used as an index into either.
constexpr std::string_view kKorean[] = {"만", "억", "조", "경", "해", "자", "양", "구", "간", "정", "재", "a", "b",
                                        "c",  "d",  "e",  "f",  "g",  "h",  "i",  "j",  "k",  "l",  "m",  "n", "o"};
// The damage font draws the Korean words at these letters.
constexpr std::string_view kKoreanGlyphs[] = {"A", "B", "C", "D", "E", "F", "G", "H", "I", "J", "K", "a", "b",
                                              "c", "d", "e", "f", "g", "h", "i", "j", "k", "l", "m", "n", "o"};

// Which unit an amount is counted in, with so many digits a unit; -1 below the first one.
int UnitOf(double value, int digits, Units units) {
    // Zero gives minus infinity and a negative value gives NaN; the negated comparison below
    // catches both, where a plain "less than" would let NaN through.
    const double exponent = std::log10(value);
    if (!(exponent >= digits) || std::isinf(exponent)) return -1;
    // 1,234,567 has exponent 6; with 3 digits a unit that is 2, less 1 is index 1, "M". Amounts
    // beyond the table stay in its last unit.
    return std::min(int(exponent) / digits, int(units.size())) - 1;
}

// Unit 0 already stands for one group of digits, hence the + 1: index 1 with 3 digits divides by
// 10^6.
double InUnits(double value, int digits, int unit) { return value / std::pow(10.0, digits * (unit + 1)); }
// Drops further decimals instead of rounding: 1.96 becomes 1.9.
double Cut(double value) { return std::trunc(value * 10) / 10; }
enum class Rest { Short, Always };  // whether a lower part of zero is written

// Writes the amount as whole numbers of two neighbouring units: 1,234,567 gives 1M234K. What is
// smaller than the lower unit is cut off.
std::string Mixed(double value, int digits, Units units, Rest rest) {
    const int unit = UnitOf(value, digits, units);
    if (unit < 0) return Number(value, "0");
    const double scaled = InUnits(value, digits, unit);
    if (scaled >= 1e10)
        return Number(std::trunc(scaled), "0").append(units[unit]);  // past the last unit: its digits fill the label

    // Binary fractions would turn 1.234 into 1.233999…: go on with its 15 decimal digits.
    char text[32];
    // The layout is fixed: one digit, the point, 14 decimals at 2 to 15, "e" at 16 and the sign at
    // 17. Changing the precision moves the indexes below. from_chars accepts a minus but no plus,
    // so a plus is skipped.
    const char* end = std::to_chars(text, text + sizeof text, scaled, std::chars_format::scientific, 14).ptr;
    int exponent = 0;
    std::from_chars(text[17] == '-' ? text + 17 : text + 18, end, exponent);  // 1.23400000000000e+02
    int64_t lower = text[0] - '0';
    // Moves the decimal point right by one unit: 1.234567 with exponent 0 and 3 digits takes three
    // decimals and gives 1234, counted in the lower unit. As scaled is below 1e10 here, the index
    // stays within the 14 decimals.
    for (int i = 0; i < exponent + digits; ++i) lower = lower * 10 + text[2 + i] - '0';

    const int64_t group = digits == 4 ? 10'000 : 1'000;
    std::string out = Number(lower / group).append(units[unit]);
    if (lower % group == 0 && rest == Rest::Short) return out;
    out += Number(lower % group);
    // Below the first unit there is no word, so 1234 reads 1K234.
    return unit > 0 ? out.append(units[unit - 1]) : out;
}

}  // namespace

bool ZO_Utils::PlaysInKorean() { return Localisation::Language() == LANGUAGENAME_KOREAN; }

std::string ZO_Utils::ShortNotation(double value) {
    return PlaysInKorean() ? ShortNotationKr(value, false) : ShortNotationGlobal(value, false);
}
// In steps of the one decimal that is shown. The small part takes the noise of binary fractions.
static double StepOf(double value) {
    const int digits = ZO_Utils::PlaysInKorean() ? 4 : 3, unit = UnitOf(value, digits, kUnits);
    // One tenth of the unit: for 1,234,567 counted in threes it is 10^5. That makes 12.3 steps, so
    // Up gives 1.3M and Down 1.2M.
    return unit < 0 ? 1 : std::pow(10.0, digits * (unit + 1) - 1);
}
std::string ZO_Utils::ShortNotationUp(double value) {
    const double step = StepOf(value);
    // ShortNotation chooses the unit anew, so 999,950 goes up to 1,000,000 and reads 1.0M, not
    // 1000.0K.
    return ShortNotation(std::ceil(value / step - 1e-6) * step);
}
std::string ZO_Utils::ShortNotationDown(double value) {
    const double step = StepOf(value);
    return ShortNotation(std::floor(value / step + 1e-6) * step);
}
std::string ZO_Utils::ShortNotationForDamage(double value) {
    return PlaysInKorean() ? ShortNotationKr(value, true) : ShortNotationGlobal(value, false);
}
std::string ZO_Utils::ShortNotationHud(double value) {
    return PlaysInKorean() ? ShortNotationKrHud_(value) : ShortNotationGlobalHud(value);
}
std::string ZO_Utils::ShortNotation8Digits(double value, bool forSprite) {
    return PlaysInKorean() ? ShortNotationKr8Digits(value, forSprite) : ShortNotationGlobal8Digits(value);
}

std::string ZO_Utils::ShortNotationKr(double value, bool forDamage) {
    const int unit = UnitOf(value, 4, kKorean);
    if (unit < 0) return Number(value, "0");
    return Number(Cut(InUnits(value, 4, unit)), "0.0")
        .append(forDamage ? "" : " ")
        .append(forDamage ? kKoreanGlyphs[unit] : kKorean[unit]);
}

std::string ZO_Utils::ShortNotationGlobal(double value, bool needSpace) {
    const int unit = UnitOf(value, 3, kUnits);
    if (unit < 0) return Number(value, "0");
    // The scaled value is not cut first, unlike in the Korean and Alphabat forms; the last digit
    // is left to Number.
    return Number(InUnits(value, 3, unit), "0.0").append(needSpace ? " " : "").append(kUnits[unit]);
}

std::string ZO_Utils::ShortNotationAlphabat(double value, bool needSpace) {
    // Just the first 26 units are used, so the last is "v", and larger amounts get a longer number
    // before it.
    const int unit = UnitOf(value, 3, Units(kUnits).first(26));
    if (unit < 0) return Number(value, "0");
    return Number(Cut(InUnits(value, 3, unit)), "0.0").append(needSpace ? " " : "").append(kUnits[unit]);
}

std::string ZO_Utils::ShortNotationKrHud_(double value) { return Mixed(value, 4, kKorean, Rest::Short); }
std::string ZO_Utils::ShortNotationGlobalHud(double value) { return Mixed(value, 3, kUnits, Rest::Short); }
std::string ZO_Utils::ShortNotationKr8Digits(double value, bool forSprite) {
    return Mixed(value, 4, forSprite ? Units(kKoreanGlyphs) : Units(kKorean), Rest::Always);
}
std::string ZO_Utils::ShortNotationGlobal8Digits(double value) { return Mixed(value, 3, kUnits, Rest::Always); }

std::string ZO_Utils::WithSmallRest(std::string amount) {
    // 1M234K becomes 1M<s>234K</s>. The search goes by bytes, which suits Korean words too, as no
    // byte of theirs in UTF-8 is a digit. Without a second number the text stays as it is.
    const size_t unit = amount.find_first_not_of("0123456789"), rest = amount.find_first_of("0123456789", unit);
    if (unit != amount.npos && rest != amount.npos) amount.insert(rest, "<s>").append("</s>");
    return amount;
}
