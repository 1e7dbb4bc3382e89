#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

// What a place in a text can hold: words, a whole number or a fractional one.
class TextValue {
public:
    template <class T>
    requires std::is_integral_v<T> TextValue(T number) : _value(static_cast<int64_t>(number)) {}
    TextValue(float number) : _value(number) {}
    TextValue(double number) : _value(number) {}
    TextValue(std::string_view text) : _value(text) {}
    TextValue(const std::string& text) : _value(std::string_view(text)) {}
    TextValue(const char* text) : _value(std::string_view(text)) {}

    void AppendTo(std::string& out, std::string_view format = {}) const;

private:
    std::variant<int64_t, float, double, std::string_view> _value;
};

// Fills the places {0}, {1:N2}, … of a text; {{ and }} stand for braces. A place without a value stays as it is.
// {0:lower} writes a name inside a sentence: "Not enough gold".
// Korean endings follow the word before them: "{0}을(를)" becomes 검을 or 도끼를, "{0}(으)로" 3으로 or 4로.
void AppendFormatted(std::string& out, std::string_view text, std::span<const TextValue> values);

template <class... T>
std::string Format(std::string_view text, const T&... values) {
    std::string out;
    if constexpr (sizeof...(T) == 0) {
        AppendFormatted(out, text, {});
    } else {
        const TextValue list[] = {TextValue(values)...};
        AppendFormatted(out, text, list);
    }
    return out;
}

// A number by itself, with the signs of the present language (NumberSigns.h). Formats: "N2" 1,234.50 and "F2" 1234.50
// (two decimals when the digit is missing); patterns such as "#,##0", "0.0", "00" and "0.##"; none shows it as short as
// it is, a float with 7 digits at most and a double with 15. Halves round away from zero.
inline std::string Number(TextValue number, std::string_view format = {}) {
    std::string out;
    number.AppendTo(out, format);
    return out;
}
