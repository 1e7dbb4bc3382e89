#pragma once
#include "engine/scene/Object.h"

// Gives one field of a component its value out of the text of an attribute: "0.5", "true", "OutBack", "1 2" for a
// point, "#rrggbb" or "#rrggbbaa" for a colour, "a, b" for a list. An event takes the name of a method of the
// file's own class, with a value if the method wants one: "OnClickAccept", "OnClickTab(2)".
class AttributeReader final : public FieldVisitor {
public:
    AttributeReader(std::string_view name, std::string_view value, const Object& scope)
        : _name(name), _rest(value), _scope(scope) {}

    bool found = false;
    const char* fault = nullptr;

    bool Reads() const override { return true; }
    void Value(bool& value) override;
    void Value(int32_t& value) override { Number(value); }
    void Value(uint32_t& value) override { Number(value); }
    void Value(int64_t& value) override { Number(value); }
    void Value(uint64_t& value) override { Number(value); }
    void Value(float& value) override { Number(value); }
    void Value(double& value) override { Number(value); }
    void Value(std::string& value) override;
    void Enum(int32_t& value, const EnumNames* names) override;
    bool BeginRecord() override;
    bool Field(std::string_view name) override;
    void EndRecord() override;
    bool BeginList() override { return _inList = true; }
    bool NextItem() override { return !_rest.empty(); }
    void EndList() override { _inList = false; }
    bool BeginMap() override { return false; }
    bool NextKey(std::string&) override { return false; }
    void EndMap() override {}
    bool Maybe(bool) override { return true; }
    void Tie(EventBase& event) override;

private:
    std::string_view Next();
    template <class T>
    void Number(T& value);

    std::string_view _name, _rest;
    const Object& _scope;
    float _colour[4] = {};
    int _colourAt = -1, _depth = 0;
    bool _inList = false;
};
