#pragma once
#include <map>
#include <string>

#include "engine/drawing/Sprites.h"

// Signs that are drawn as pictures, such as the digits of damage. Each language may have its own atlas for them.
// The component that owns one calls Init when it is made and Release when it is destroyed.
struct CachedSprite {
    std::string _strAtlasTerm;  // the text of this key names the atlas
    std::string _spriteAtlas;
    using Signs = std::map<std::string, const Sprite*, std::less<>>;
    Signs* spriteDic = nullptr;  // shared by all of this atlas: a hundred numbers on the screen learn the digits once
    FIELDS(_strAtlasTerm)

    void Init();
    void Release() { spriteDic = nullptr; }
    // None for a sign that the atlas lacks; it is looked up once.
    const Sprite* getSprite(std::string_view spriteName);
};
