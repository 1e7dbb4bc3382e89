#pragma once
#include <map>
#include <string>

#include "engine/drawing/Sprites.h"

// Signs that are drawn as pictures, such as the digits of damage. Each language may have its own atlas for them.
// The component that owns one calls Init when it is made and Release when it is destroyed.
struct CachedSprite {
    std::string _strAtlasTerm;  // the text of this key names the atlas
    std::string _spriteAtlas;
    std::map<std::string, const Sprite*, std::less<>> spriteDic;
    FIELDS(_strAtlasTerm)

    void Init();
    void Release() { spriteDic.clear(); }
    // None for a sign that the atlas lacks; it is looked up once.
    const Sprite* getSprite(std::string_view spriteName);
};
