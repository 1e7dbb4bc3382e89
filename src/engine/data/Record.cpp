/*
 * Takes apart the source text of a FIELDS or ENUM list into names, and for enumerations numbers,
 * then answers lookups by linear search. The names are views into that text, so it must outlive
 * these objects, as the macros' string literals do.
 */
#include "engine/data/Record.h"

#include <charconv>

namespace {

std::string_view Trimmed(std::string_view text) {
    while (!text.empty() && (text.front() == ' ' || text.front() == '\n')) text.remove_prefix(1);
    while (!text.empty() && (text.back() == ' ' || text.back() == '\n')) text.remove_suffix(1);
    return text;
}

template <class Each>
void Split(std::string_view list, Each each) {
    while (!list.empty()) {
        const size_t comma = list.find(',');
        const std::string_view item = Trimmed(list.substr(0, comma));
        // Empty pieces are dropped, so a comma at the end of a list adds no name.
        if (!item.empty()) each(item);
        list = comma == std::string_view::npos ? std::string_view() : list.substr(comma + 1);
    }
}

}  // namespace

FieldNames::FieldNames(const char* list) {
    Split(list, [this](std::string_view name) {
        if (name.back() == '_') name.remove_suffix(1);
        _names.push_back(name);
    });
}

EnumNames::EnumNames(const char* type, const char* list) : _type(type) {
    // Counts as the language does: "A, B = 5, C_" gives A 0, B 5 and C 6.
    int32_t next = 0;
    Split(list, [&](std::string_view item) {
        const size_t equals = item.find('=');
        if (equals != std::string_view::npos) {
            const std::string_view number = Trimmed(item.substr(equals + 1));
            std::from_chars(number.data(), number.data() + number.size(), next);
            item = Trimmed(item.substr(0, equals));
        }
        if (item.back() == '_') item.remove_suffix(1);
        _all.emplace_back(item, next++);
    });
}

std::optional<int32_t> EnumNames::Find(std::string_view name) const {
    for (const auto& [known, value] : _all)
        if (known == name) return value;
    return std::nullopt;
}

std::string_view EnumNames::Name(int32_t value) const {
    // When several names share a value, the one listed first is returned.
    for (const auto& [name, known] : _all)
        if (known == value) return name;
    return {};
}
