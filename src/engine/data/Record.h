#pragma once
#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

class EnumNames;
class EventBase;
class PartBase;

// Walks through the fields of a record, reading them in or writing them out.
// One line in the record, FIELDS(id, level, …), serves every visitor: JSON, tables, templates, clones.
class FieldVisitor {
public:
    virtual ~FieldVisitor() = default;

    // True when the visitor fills the record, false when it only looks.
    virtual bool Reads() const = 0;

    virtual void Value(bool& value) = 0;
    virtual void Value(int32_t& value) = 0;
    virtual void Value(uint32_t& value) = 0;
    virtual void Value(int64_t& value) = 0;
    virtual void Value(uint64_t& value) = 0;
    virtual void Value(float& value) = 0;
    virtual void Value(double& value) = 0;
    virtual void Value(std::string& value) = 0;
    // An enumeration travels as its number; a visitor for people may use the names.
    virtual void Enum(int32_t& value, const EnumNames*) { Value(value); }

    // Each Begin answers false when there is nothing to go into; its End is then not called.
    virtual bool BeginRecord() = 0;
    virtual bool Field(std::string_view name) = 0;
    virtual void EndField() {}
    virtual void EndRecord() = 0;

    virtual bool BeginList() = 0;
    virtual bool NextItem() = 0;  // a reader answers whether another item follows
    virtual void EndList() = 0;

    virtual bool BeginMap() = 0;
    virtual bool NextKey(std::string& key) = 0;  // a reader fills the key and answers whether there was one
    virtual void EndMap() = 0;

    // A value that may be absent: a reader answers whether it is there.
    virtual bool Maybe(bool present) = 0;

    // Says why a value can't be right; for readers that can tell people where it stands.
    virtual void Refuse(const char* /*why*/) {}

    // Pieces of templates and events of components (see scene/); plain records have none.
    virtual void Link(PartBase&) {}
    virtual void Tie(EventBase&) {}
};

// The names in one FIELDS line or one enumeration, taken apart once.
class FieldNames {
public:
    explicit FieldNames(const char* list);
    std::string_view operator[](size_t i) const { return _names[i]; }
    size_t size() const { return _names.size(); }

private:
    std::vector<std::string_view> _names;
};

class EnumNames {
public:
    EnumNames(const char* type, const char* list);
    const char* Type() const { return _type; }
    std::optional<int32_t> Find(std::string_view name) const;
    std::string_view Name(int32_t value) const;  // empty when no name has that value
    const std::vector<std::pair<std::string_view, int32_t>>& All() const { return _all; }

private:
    const char* _type;
    std::vector<std::pair<std::string_view, int32_t>> _all;
};

// Inside a record or a component: names its fields, in the order in which they are written.
// A trailing underscore, needed where a key is a word of the language, is not part of the key.
// A template, so that only those who visit a record pay for compiling the visit.
#define FIELDS(...)                                     \
    template <class Visitor_>                           \
    void VisitFields(Visitor_& visitor_) {              \
        static const ::FieldNames names_(#__VA_ARGS__); \
        VisitEach(visitor_, names_, __VA_ARGS__);       \
    }

// An enumeration that knows its names: ENUM outside of classes, INNER_ENUM inside of one.
#define ENUM(Name, ...)                                       \
    enum class Name : int32_t { __VA_ARGS__ };                \
    inline const ::EnumNames& NamesOf(Name) {                 \
        static const ::EnumNames names_(#Name, #__VA_ARGS__); \
        return names_;                                        \
    }
#define INNER_ENUM(Name, ...)                                 \
    enum class Name : int32_t { __VA_ARGS__ };                \
    friend const ::EnumNames& NamesOf(Name) {                 \
        static const ::EnumNames names_(#Name, #__VA_ARGS__); \
        return names_;                                        \
    }

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E e) {
    NamesOf(e);
};

template <class E>
std::string_view NameOf(E value) {
    return NamesOf(value).Name(static_cast<int32_t>(value));
}

template <class T>
concept Record = requires(T& record, FieldVisitor& visitor) {
    record.VisitFields(visitor);
};

template <class T>
requires std::is_arithmetic_v<T>
void Visit(FieldVisitor& visitor, T& value) { visitor.Value(value); }
inline void Visit(FieldVisitor& visitor, std::string& value) { visitor.Value(value); }
template <class T>
requires std::is_base_of_v<PartBase, T>
void Visit(FieldVisitor& visitor, T& part) { visitor.Link(part); }

template <class T>
requires std::is_base_of_v<EventBase, T>
void Visit(FieldVisitor& visitor, T& event) { visitor.Tie(event); }

template <class E>
requires std::is_enum_v<E>
void Visit(FieldVisitor& visitor, E& value) {
    auto number = static_cast<int32_t>(value);
    if constexpr (NamedEnum<E>)
        visitor.Enum(number, &NamesOf(value));
    else
        visitor.Enum(number, nullptr);
    value = static_cast<E>(number);
}

template <Record T>
void Visit(FieldVisitor& visitor, T& record) {
    if (!visitor.BeginRecord()) return;
    record.VisitFields(visitor);
    visitor.EndRecord();
}

template <class T>
void Visit(FieldVisitor& visitor, std::vector<T>& list);
template <class T, size_t N>
void Visit(FieldVisitor& visitor, std::array<T, N>& list);
template <class T>
void Visit(FieldVisitor& visitor, std::map<std::string, T>& map);
template <class T>
void Visit(FieldVisitor& visitor, std::optional<T>& value);
template <class T>
void Visit(FieldVisitor& visitor, std::shared_ptr<T>& value);
template <class T>
void Visit(FieldVisitor& visitor, std::unique_ptr<T>& value);

template <class T>
void Visit(FieldVisitor& visitor, std::vector<T>& list) {
    if (!visitor.BeginList()) return;
    if (visitor.Reads()) {
        list.clear();
        while (visitor.NextItem()) Visit(visitor, list.emplace_back());
    } else {
        for (T& item : list) {
            visitor.NextItem();
            Visit(visitor, item);
        }
    }
    visitor.EndList();
}

// Items beyond the array's size are passed over; missing ones stay as they are.
template <class T, size_t N>
void Visit(FieldVisitor& visitor, std::array<T, N>& list) {
    if (!visitor.BeginList()) return;
    T rest{};
    for (size_t i = 0; (visitor.Reads() || i < N) && visitor.NextItem(); ++i) Visit(visitor, i < N ? list[i] : rest);
    visitor.EndList();
}

template <class T>
void Visit(FieldVisitor& visitor, std::map<std::string, T>& map) {
    if (!visitor.BeginMap()) return;
    if (visitor.Reads()) {
        map.clear();
        for (std::string key; visitor.NextKey(key);) Visit(visitor, map[key]);
    } else {
        for (auto& [key, value] : map) {
            std::string name = key;
            visitor.NextKey(name);
            Visit(visitor, value);
        }
    }
    visitor.EndMap();
}

// False when the value is absent; a reader then empties it.
template <class Holder>
bool IsThere(FieldVisitor& visitor, Holder& value) {
    if (visitor.Maybe(bool(value))) return true;
    if (visitor.Reads()) value.reset();
    return false;
}
template <class T>
void Visit(FieldVisitor& visitor, std::optional<T>& value) {
    if (!IsThere(visitor, value)) return;
    if (!value) value.emplace();
    Visit(visitor, *value);
}
template <class T>
void Visit(FieldVisitor& visitor, std::shared_ptr<T>& value) {
    if (!IsThere(visitor, value)) return;
    if (!value) value = std::make_shared<T>();
    Visit(visitor, *value);
}
template <class T>
void Visit(FieldVisitor& visitor, std::unique_ptr<T>& value) {
    if (!IsThere(visitor, value)) return;
    if (!value) value = std::make_unique<T>();
    Visit(visitor, *value);
}

template <class T>
void VisitField(FieldVisitor& visitor, std::string_view name, T& field) {
    if (!visitor.Field(name)) return;
    Visit(visitor, field);
    visitor.EndField();
}

template <class... T>
void VisitEach(FieldVisitor& visitor, const FieldNames& names, T&... fields) {
    size_t i = 0;
    (VisitField(visitor, names[i++], fields), ...);
}
