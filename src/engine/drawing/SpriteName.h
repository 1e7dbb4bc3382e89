#pragma once
#include "engine/data/Record.h"
#include "engine/drawing/Sprites.h"

// A picture that a component shows, set by its name: image.sprite = "panel_night"; in a template sprite="panel_night".
class SpriteName {
public:
    SpriteName() = default;
    SpriteName(const Sprite* sprite) : _sprite(sprite) {}
    SpriteName(std::string_view name)
        : _sprite(name.empty() ? nullptr : Sprites::All().Find(name)), _named(!name.empty()) {}
    SpriteName(const std::string& name) : SpriteName(std::string_view(name)) {}
    SpriteName(const char* name) : SpriteName(std::string_view(name)) {}

    std::string_view Name() const { return _sprite ? _sprite->name : std::string_view(); }
    bool IsUnknown() const { return _named && !_sprite; }  // set by a name that no picture has
    const Sprite* operator->() const { return _sprite; }
    operator const Sprite*() const { return _sprite; }

private:
    const Sprite* _sprite = nullptr;
    bool _named = false;
};

inline void Visit(FieldVisitor& visitor, SpriteName& sprite) {
    std::string name(sprite.Name());
    visitor.Value(name);
    if (!visitor.Reads()) return;
    sprite = name;
    if (!sprite && !name.empty() && Sprites::All().IsLoaded()) visitor.Refuse("there is no picture of that name");
}
