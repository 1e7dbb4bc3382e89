/*
 * Fetches the image's picture by atlas and name. The setters and OnEnable all lead to
 * ChangeSprite, which does nothing while the name is the one it last applied.
 */
#include "foundation/widgets/SpriteAtlasImage.h"

void SpriteAtlasImage::SetAtlas(std::string_view atlas) {
    if (atlas == m_SpriteAtlas) return;
    m_SpriteAtlas = atlas;
    // Without this, a name kept across the change would count as applied and the old atlas's
    // picture would stay.
    _lastSpriteName.clear();
    ChangeSprite();
}

void SpriteAtlasImage::SetSpriteName(std::string_view name) {
    if (name == m_SpriteName) return;
    m_SpriteName = name;
    ChangeSprite();
}

void SpriteAtlasImage::OnEnable() {
    if (sprite.Name() != m_SpriteName) ChangeSprite();
}

void SpriteAtlasImage::ChangeSprite() {
    if (m_SpriteName == _lastSpriteName) return;
    _lastSpriteName = m_SpriteName;
    sprite = m_SpriteAtlas.empty() || m_SpriteName.empty() ? nullptr : Sprites::All().Find(m_SpriteAtlas, m_SpriteName);
}
