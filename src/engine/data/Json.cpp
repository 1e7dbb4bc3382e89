#include "engine/data/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

#include "engine/text/Utf8.h"

namespace {

constexpr int kMaxDepth = 200;

template <class T>
void Append(std::string& text, T value) {
    char buffer[40];
    const auto end = std::to_chars(buffer, buffer + sizeof buffer, value).ptr;
    text.append(buffer, end);
}

template <class T>
void AppendFiniteOrNull(std::string& text, T value) {
    if (std::isfinite(value))
        Append(text, value);
    else
        text += "null";
}

bool ReadHex(const char*& at, const char* end, uint32_t& value) {
    if (end - at < 4) return false;
    const auto [last, error] = std::from_chars(at, at + 4, value, 16);
    if (error != std::errc() || last != at + 4) return false;
    at += 4;
    return true;
}

// What follows "\u". A letter beyond 16 bits comes as two such halves; a half alone is the replacement letter.
bool ReadEscapedLetter(const char*& at, const char* end, std::string& out) {
    uint32_t code = 0;
    if (!ReadHex(at, end, code)) return false;
    const bool isFirstHalf = code >= 0xD800 && code < 0xDC00;
    if (isFirstHalf && end - at >= 6 && at[0] == '\\' && at[1] == 'u') {
        at += 2;
        uint32_t low = 0;
        if (!ReadHex(at, end, low) || low < 0xDC00 || low > 0xDFFF) return false;
        code = 0x10000 + ((code - 0xD800) << 10) + (low - 0xDC00);
    }
    AppendLetter(out, code >= 0xD800 && code < 0xE000 ? 0xFFFD : code);
    return true;
}

}  // namespace

void JsonWriter::Value(bool& value) { _text += value ? "true" : "false"; }
void JsonWriter::Value(int32_t& value) { Append(_text, value); }
void JsonWriter::Value(uint32_t& value) { Append(_text, value); }
void JsonWriter::Value(int64_t& value) { Append(_text, value); }
void JsonWriter::Value(uint64_t& value) { Append(_text, value); }
void JsonWriter::Value(float& value) { AppendFiniteOrNull(_text, value); }
void JsonWriter::Value(double& value) { AppendFiniteOrNull(_text, value); }
void JsonWriter::Value(std::string& value) { Quote(value); }

bool JsonWriter::BeginRecord() {
    _text += '{';
    return true;
}
bool JsonWriter::BeginList() {
    _text += '[';
    return true;
}
bool JsonWriter::Field(std::string_view name) {
    if (_text.back() != '{') _text += ',';
    Quote(name);
    _text += ':';
    return true;
}
bool JsonWriter::NextItem() {
    if (_text.back() != '[') _text += ',';
    return true;
}
bool JsonWriter::Maybe(bool present) {
    if (!present) _text += "null";
    return present;
}

void JsonWriter::Quote(std::string_view text) {
    constexpr char kHex[] = "0123456789abcdef";
    _text += '"';
    for (const char c : text) {
        if (c == '"' || c == '\\')
            _text += {'\\', c};
        else if (c == '\n')
            _text += "\\n";
        else if (static_cast<unsigned char>(c) < 0x20)
            _text += {'\\', 'u', '0', '0', kHex[c >> 4], kHex[c & 15]};
        else
            _text += c;
    }
    _text += '"';
}

JsonReader::JsonReader(std::string_view text) : _text(text), _at(text.data()), _end(text.data() + text.size()) {}

std::string JsonReader::Finish() {
    Blank();
    if (_at != _end) Fault("something follows the end");
    return std::move(_fault);
}

void JsonReader::Fault(const char* what) {
    if (_fault.empty()) _fault = std::string(what) + " at byte " + std::to_string(_at - _text.data());
}

void JsonReader::Blank() {
    while (_at != _end && (*_at == ' ' || *_at == '\n' || *_at == '\t' || *_at == '\r')) ++_at;
}

bool JsonReader::Take(char c) {
    Blank();
    if (_at == _end || *_at != c) return false;
    ++_at;
    return true;
}

bool JsonReader::TakeNull() {
    Blank();
    if (_end - _at < 4 || std::string_view(_at, 4) != "null") return false;
    _at += 4;
    return true;
}

bool JsonReader::ReadText(std::string& out) {
    if (!Take('"')) return false;
    out.clear();
    while (_at != _end && *_at != '"') {
        const char* run = _at;
        while (_at != _end && *_at != '"' && *_at != '\\') ++_at;
        out.append(run, _at);
        if (_at == _end || *_at == '"') break;
        if (++_at == _end) break;
        switch (const char c = *_at++) {
            case 'n': out += '\n'; break;
            case 't': out += '\t'; break;
            case 'r': out += '\r'; break;
            case 'b': out += '\b'; break;
            case 'f': out += '\f'; break;
            case 'u':
                if (ReadEscapedLetter(_at, _end, out)) break;
                Fault("a broken escape");
                return false;
            default: out += c;
        }
    }
    if (_at == _end) {
        Fault("a text without an end");
        return false;
    }
    ++_at;
    return true;
}

// Passes over one value of any kind, without recursion.
void JsonReader::Skip() {
    int depth = 0;
    do {
        Blank();
        if (_at == _end) return Fault("an early end");
        const char c = *_at;
        if (c == '"') {
            for (++_at; _at != _end && *_at != '"'; ++_at)
                if (*_at == '\\' && ++_at == _end) break;
            if (_at == _end) return Fault("a text without an end");
            ++_at;
        } else if (c == '{' || c == '[') {
            if (++depth > kMaxDepth) {
                Fault("too many levels");
                _at = _end;
                return;
            }
            ++_at;
        } else if (c == '}' || c == ']') {
            if (--depth < 0) return Fault("a value is missing");
            ++_at;
        } else if (depth && (c == ',' || c == ':')) {
            ++_at;
        } else {
            const char* start = _at;
            while (_at != _end && *_at != ',' && *_at != '}' && *_at != ']' && *_at != ':' && *_at != '"' && *_at > ' ')
                ++_at;
            if (_at == start) return Fault("a value is missing");
            const std::string_view word(start, _at - start);
            double number;
            if (word != "true" && word != "false" && word != "null" && std::from_chars(start, _at, number).ptr != _at)
                return Fault("an unknown word");
        }
    } while (depth > 0);
}

template <class T>
void JsonReader::Number(T& value) {
    if (TakeNull()) return;
    T read{};
    const auto [end, error] = std::from_chars(_at, _end, read);
    const bool whole = end == _end || (*end != '.' && *end != 'e' && *end != 'E');
    if (error == std::errc() && (whole || std::is_floating_point_v<T>)) {
        value = read;
        _at = end;
        return;
    }
    if constexpr (std::is_integral_v<T>) {  // "3.0" and "1e3" are whole numbers, too
        double wide = 0;
        const auto [last, fault] = std::from_chars(_at, _end, wide);
        if (fault == std::errc() && wide == std::floor(wide) && std::abs(wide) < 9e15 &&
            wide >= double(std::numeric_limits<T>::min()) && wide <= double(std::numeric_limits<T>::max())) {
            value = T(wide);
            _at = last;
            return;
        }
    }
    Fault("a number of this kind was expected");
    Skip();
}

void JsonReader::Value(int32_t& value) { Number(value); }
void JsonReader::Value(uint32_t& value) { Number(value); }
void JsonReader::Value(int64_t& value) { Number(value); }
void JsonReader::Value(uint64_t& value) { Number(value); }
void JsonReader::Value(float& value) { Number(value); }
void JsonReader::Value(double& value) { Number(value); }

void JsonReader::Value(bool& value) {
    if (TakeNull()) return;
    const std::string_view rest(_at, _end - _at);
    if (rest.starts_with("true")) {
        value = true;
        _at += 4;
    } else if (rest.starts_with("false")) {
        value = false;
        _at += 5;
    } else {
        Fault("true or false was expected");
        Skip();
    }
}

void JsonReader::Value(std::string& value) {
    if (TakeNull() || ReadText(value)) return;
    Fault("a text was expected");
    Skip();
}

void JsonReader::Stop(const char* what) {
    Fault(what);
    _at = _end;
}

// Reads `"name":`. A name with escapes, which is rare, is decoded and kept aside.
bool JsonReader::ReadKey(std::string_view& name) {
    Blank();
    const char* start = _at + 1;
    const char* quote = _at == _end ? _end : std::find_if(start, _end, [](char c) { return c == '"' || c == '\\'; });
    if (quote != _end && *_at == '"' && *quote == '"') {
        name = {start, size_t(quote - start)};
        _at = quote + 1;
    } else {
        std::string text;
        if (!ReadText(text)) {
            Stop("a key was expected");
            return false;
        }
        name = _decoded.emplace_back(std::move(text));
    }
    if (!Take(':')) {
        Stop("a colon was expected");
        return false;
    }
    return true;
}

void JsonReader::ListKeys(Open& open) {
    _at = open.next;
    while (!Take('}')) {
        if (!open.first && !Take(',')) {
            Stop("a comma was expected");
            open.end = _end;
            return;
        }
        open.first = false;
        Key key{};
        if (!ReadKey(key.name)) {
            open.end = _end;
            return;
        }
        key.value = _at;
        Skip();
        _keys.push_back(key);
    }
    open.end = _at;
}

bool JsonReader::Field(std::string_view name) {
    Open& open = _open.back();
    if (!open.end) {
        _at = open.next;
        Blank();
        if (_at != _end && *_at == '}') return false;
        std::string_view key;
        if ((open.first || Take(',')) && ReadKey(key) && key == name) {
            open.first = false;
            return true;
        }
        ListKeys(open);
        open.hint = open.firstKey;
    }
    const auto first = _keys.begin() + open.firstKey, hint = _keys.begin() + open.hint;
    const auto named = [name](const Key& key) { return key.name == name; };
    auto found = std::find_if(hint, _keys.end(), named);
    if (found == _keys.end()) found = std::find_if(first, hint, named);
    if (found == _keys.end() || !named(*found)) return false;
    open.hint = found - _keys.begin() + 1;
    _at = found->value;
    return true;
}

void JsonReader::EndField() { _open.back().next = _at; }

void JsonReader::EndRecord() {
    Open& open = _open.back();
    if (!open.end) ListKeys(open);
    _at = open.end;
    _keys.resize(open.firstKey);
    _open.pop_back();
}

bool JsonReader::BeginSequence(char bracket, const char* what) {
    if (TakeNull()) return false;
    if (!Take(bracket)) {
        Fault(what);
        Skip();
        return false;
    }
    _open.push_back({_at, nullptr, _keys.size()});
    return true;
}

bool JsonReader::Continues(char bracket) {
    Open& open = _open.back();
    Blank();
    if (_at == _end) {
        Fault("an early end");
        return false;
    }
    if (*_at == bracket) return false;
    if (!open.first && !Take(',')) {
        Stop("a comma was expected");
        return false;
    }
    open.first = false;
    return true;
}

void JsonReader::EndSequence(char bracket) {
    Take(bracket);
    _open.pop_back();
}

bool JsonReader::BeginRecord() { return BeginSequence('{', "an object was expected"); }
bool JsonReader::BeginList() { return BeginSequence('[', "a list was expected"); }
bool JsonReader::NextItem() { return Continues(']'); }
void JsonReader::EndList() { EndSequence(']'); }
bool JsonReader::BeginMap() { return BeginSequence('{', "an object was expected"); }
void JsonReader::EndMap() { EndSequence('}'); }

bool JsonReader::NextKey(std::string& key) {
    std::string_view name;
    if (!Continues('}') || !ReadKey(name)) return false;
    key = name;
    return true;
}

bool JsonReader::Maybe(bool) { return !TakeNull(); }
