#pragma once
#include "engine/widgets/Image.h"

// An image whose picture is chosen by its name in an atlas.
class SpriteAtlasImage : public Image {
    COMPONENT(SpriteAtlasImage, Image)

public:
    std::string m_SpriteAtlas, m_SpriteName;  // to be set in templates; code uses the functions
    FIELDS(m_SpriteAtlas, m_SpriteName)

    const std::string& Atlas() const { return m_SpriteAtlas; }
    const std::string& SpriteName() const { return m_SpriteName; }
    void SetAtlas(std::string_view atlas);
    void SetSpriteName(std::string_view name);

    void OnEnable() override;

private:
    void ChangeSprite();
    std::string _lastSpriteName;
};
