#pragma once
#include "foundation/widgets/SpriteAtlasImage.h"

// For developers: two buttons that give the linked image another picture, and another atlas.
class TestSpriteAtlasImage : public Component {
    COMPONENT(TestSpriteAtlasImage, Component)

public:
    static constexpr bool kNeedsRect = true;
    Part<SpriteAtlasImage> image;
    std::string spriteNameInSameAtlas = "icon_guojia";
    std::string otherAtlasPath = "ArtRes/Atlas/Icon-2", spriteNameInOtherAtlas = "icon_home";
    FIELDS(image, spriteNameInSameAtlas, otherAtlasPath, spriteNameInOtherAtlas)

    void OnStart() override;

private:
    void Show(const std::string& spriteName);
};
