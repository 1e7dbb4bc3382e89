/*
 * Finds sprites by name in an atlas chosen by language and remembers each result, misses included.
 */
#include "foundation/CachedSprite.h"

#include "engine/text/Localisation.h"

void CachedSprite::Init() {
    if (!_strAtlasTerm.empty()) _spriteAtlas = Localisation::Translate(_strAtlasTerm);
}

const Sprite* CachedSprite::getSprite(std::string_view spriteName) {
    // Nothing is remembered here, so lookups work once Init has set the atlas.
    if (_spriteAtlas.empty()) return nullptr;
    const auto known = spriteDic.find(spriteName);
    if (known != spriteDic.end()) return known->second;
    return spriteDic.emplace(spriteName, Sprites::All().Find(_spriteAtlas, spriteName)).first->second;
}
