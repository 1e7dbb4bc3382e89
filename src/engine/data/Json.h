#pragma once
#include <deque>

#include "engine/data/Record.h"

// Records as JSON. Keys are the field names in their order; enumerations are numbers; integers and
// floating-point numbers come back exactly. A number that JSON can't hold (infinity) is written as null.
class JsonWriter final : public FieldVisitor {
public:
    std::string Take() { return std::move(_text); }

    bool Reads() const override { return false; }
    void Value(bool& value) override;
    void Value(int32_t& value) override;
    void Value(uint32_t& value) override;
    void Value(int64_t& value) override;
    void Value(uint64_t& value) override;
    void Value(float& value) override;
    void Value(double& value) override;
    void Value(std::string& value) override;
    bool BeginRecord() override;
    bool Field(std::string_view name) override;
    void EndRecord() override { _text += '}'; }
    bool BeginList() override;
    bool NextItem() override;
    void EndList() override { _text += ']'; }
    bool BeginMap() override { return BeginRecord(); }
    bool NextKey(std::string& key) override { return Field(key); }
    void EndMap() override { _text += '}'; }
    bool Maybe(bool present) override;

private:
    void Quote(std::string_view text);
    std::string _text;
};

// Reads straight out of the text, without a tree in between. An absent key or null keeps the field as it is;
// unknown keys are passed over. A value of the wrong kind keeps the field, too, and is the reader's fault.
class JsonReader final : public FieldVisitor {
public:
    explicit JsonReader(std::string_view text);

    // The first thing that was wrong, with its place; empty when all was well. Also checks that the text ends.
    std::string Finish();

    bool Reads() const override { return true; }
    void Value(bool& value) override;
    void Value(int32_t& value) override;
    void Value(uint32_t& value) override;
    void Value(int64_t& value) override;
    void Value(uint64_t& value) override;
    void Value(float& value) override;
    void Value(double& value) override;
    void Value(std::string& value) override;
    bool BeginRecord() override;
    bool Field(std::string_view name) override;
    void EndField() override;
    void EndRecord() override;
    bool BeginList() override;
    bool NextItem() override;
    void EndList() override;
    bool BeginMap() override;
    bool NextKey(std::string& key) override;
    void EndMap() override;
    bool Maybe(bool present) override;

private:
    struct Key {
        std::string_view name;
        const char* value;
    };
    // An open object. Fields usually come in the record's order, so the next key is tried first;
    // after the first miss all keys are listed once.
    struct Open {
        const char* next;
        const char* end = nullptr;  // set once the keys are listed
        size_t firstKey = 0, hint = 0;
        bool first = true;
    };

    void Blank();
    bool Take(char c);
    bool ReadKey(std::string_view& name);
    void ListKeys(Open& open);
    bool ReadText(std::string& out);
    void Skip();
    void Fault(const char* what);
    void Stop(const char* what);  // a fault after which nothing more can be read
    bool BeginSequence(char bracket, const char* what);
    bool Continues(char bracket);
    void EndSequence(char bracket);
    bool TakeNull();
    template <class T>
    void Number(T& value);

    std::string_view _text;
    const char* _at;
    const char* _end;
    std::vector<Open> _open;
    std::vector<Key> _keys;
    std::deque<std::string> _decoded;  // keys that were written with escapes
    std::string _fault;
};

template <class T>
std::string ToJson(const T& value) {
    JsonWriter writer;
    Visit(writer, const_cast<T&>(value));  // a writer only looks
    return writer.Take();
}

inline void AppendFields(JsonWriter&) {}
template <class T, class... Rest>
void AppendFields(JsonWriter& writer, std::string_view name, const T& value, const Rest&... rest) {
    writer.Field(name);
    if constexpr (std::is_convertible_v<const T&, std::string_view>) {
        std::string text(value);
        writer.Value(text);
    } else {
        Visit(writer, const_cast<T&>(value));
    }
    AppendFields(writer, rest...);
}
// An object that no record describes: JsonObject("IapId", id, "Count", 1).
template <class... NamesAndValues>
std::string JsonObject(const NamesAndValues&... namesAndValues) {
    JsonWriter writer;
    writer.BeginRecord();
    AppendFields(writer, namesAndValues...);
    writer.EndRecord();
    return writer.Take();
}

// Fills the value as far as the text goes. False when the text is no JSON or a value is of the wrong kind.
template <class T>
bool FromJson(std::string_view text, T& value, std::string* fault = nullptr) {
    JsonReader reader(text);
    Visit(reader, value);
    std::string wrong = reader.Finish();
    const bool good = wrong.empty();
    if (fault) *fault = std::move(wrong);
    return good;
}

template <class T>
T Clone(const T& value) {
    T copy{};
    FromJson(ToJson(value), copy);
    return copy;
}
