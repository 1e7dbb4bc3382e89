/*
 * Finds an atlas's pictures by name and remembers them in one map per atlas, kept for the whole
 * run. Until Init has chosen a map, getSprite answers none.
 */
#include "foundation/widgets/CachedSprite.h"

#include "engine/text/Localisation.h"

void CachedSprite::Init() {
    static std::map<std::string, Signs> atlases;
    if (!_strAtlasTerm.empty()) _spriteAtlas = Localisation::Translate(_strAtlasTerm);
    // Entries of a std::map don't move, so this pointer holds while other atlases are added.
    if (!_spriteAtlas.empty()) spriteDic = &atlases[_spriteAtlas];
}

const Sprite* CachedSprite::getSprite(std::string_view spriteName) {
    if (!spriteDic) return nullptr;
    const auto known = spriteDic->find(spriteName);
    if (known != spriteDic->end()) return known->second;
    return spriteDic->emplace(spriteName, Sprites::All().Find(_spriteAtlas, spriteName)).first->second;
}
