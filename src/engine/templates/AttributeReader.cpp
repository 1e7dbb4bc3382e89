/*
 * Visits the fields of a component and fills the one that an attribute names from the attribute's
 * text. Outside a record Field picks that one, and the value calls that follow eat the text from
 * _rest, so the way in which the caller nests records and lists decides how it is cut up. A bad
 * value doesn't stop the visit; the caller has to look at found and fault afterwards.
 */
#include "engine/templates/AttributeReader.h"

#include <charconv>

std::string_view AttributeReader::Next() {
    // Items of a list are parted by commas alone and may hold spaces: "a b, c" gives "a b" and
    // "c". Within a record spaces part the words as well.
    const size_t end = std::min(_rest.find_first_of(_inList && !_depth ? "," : " ,"), _rest.size());
    const std::string_view word = _rest.substr(0, end);
    const size_t next = _rest.find_first_not_of(" ,", end);
    _rest = next == std::string_view::npos ? std::string_view() : _rest.substr(next);
    return word;
}

template <class T>
void AttributeReader::Number(T& value) {
    // While a colour is open its four parts answer instead of the text, which BeginRecord has
    // already eaten.
    if (_colourAt >= 0) {
        value = T(_colour[_colourAt++ & 3]);
        return;
    }
    const std::string_view word = Next();
    const char* end = word.data() + word.size();
    // The number must fill the whole word: "12px" is a fault.
    if (word.empty() || std::from_chars(word.data(), end, value).ptr != end) fault = "a number was expected";
}
template void AttributeReader::Number(int32_t&);
template void AttributeReader::Number(uint32_t&);
template void AttributeReader::Number(int64_t&);
template void AttributeReader::Number(uint64_t&);
template void AttributeReader::Number(float&);
template void AttributeReader::Number(double&);

void AttributeReader::Value(bool& value) {
    const std::string_view word = Next();
    if (word != "true" && word != "false") fault = "true or false was expected";
    value = word == "true";
}

void AttributeReader::Value(std::string& value) { value = _inList ? Next() : std::exchange(_rest, {}); }

void AttributeReader::Enum(int32_t& value, const EnumNames* names) {
    const auto known = names ? names->Find(Next()) : std::nullopt;
    if (known)
        value = *known;
    else
        fault = "an unknown name";
}

bool AttributeReader::BeginRecord() {
    // The component itself comes without a record around its fields; what opens one is a point or a colour.
    if (_rest.starts_with('#')) {
        const std::string_view digits = Next().substr(1);
        uint32_t rgba = 0;
        std::from_chars(digits.data(), digits.data() + digits.size(), rgba, 16);
        if (digits.size() == 6)
            rgba = rgba << 8 | 255;
        else if (digits.size() != 8)
            fault = "a colour is #rrggbb or #rrggbbaa";
        // The highest byte comes first: #ff8000 has become ff8000ff by now, which gives 1, about
        // 0.5, 0 and 1.
        for (int i = 0; i < 4; ++i) _colour[i] = float(rgba >> (24 - 8 * i) & 255) / 255;
        _colourAt = 0;
    }
    ++_depth;
    return true;
}

bool AttributeReader::Field(std::string_view name) {
    // Inside a record names don't matter; fields take the words in turn, and "1 2" leaves a third
    // coordinate as it was. Outside, the attribute speed also fits a member _speed.
    if (_depth) return _colourAt >= 0 || !_rest.empty();
    if (found || (name != _name && !(name.starts_with('_') && name.substr(1) == _name))) return false;
    return found = true;
}

void AttributeReader::EndRecord() {
    --_depth;
    _colourAt = -1;
}

void AttributeReader::Tie(EventBase& event) {
    // "OnClickTab(2)" is cut into the method OnClickTab and the value 2. Without a bracket find
    // gives npos, and the whole text is the method.
    const std::string_view call = std::exchange(_rest, {}), method = call.substr(0, call.find('('));
    for (const auto& component : _scope.Components()) {
        Handler handler = component->FindHandler(method);
        if (!handler) continue;
        if (method.size() < call.size()) {
            const std::string_view given = call.substr(method.size() + 1, call.size() - method.size() - 2);
            EventValue value = std::string(given);
            int number = 0;
            if (std::from_chars(given.data(), given.data() + given.size(), number).ptr == given.data() + given.size() &&
                !given.empty())
                value = number;
            else if (given == "true" || given == "false")
                value = given == "true";
            // The written value takes the place of whatever the event sends.
            handler = [handler = std::move(handler), value = std::move(value)](const EventValue&) { handler(value); };
        }
        return event.Tie(*component, std::move(handler));
    }
    fault = "no class of this file has such a handler";
}
