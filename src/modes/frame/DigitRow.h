#pragma once
#include "engine/widgets/Image.h"
#include "foundation/widgets/CachedSprite.h"

// A number in the pictures of damage, as high as its rectangle and around its middle. What has no image left is cut.
class DigitRow : public Component {
    COMPONENT(DigitRow, Component)

public:
    static constexpr bool kNeedsRect = true;
    CachedSprite cachedSprite;
    std::vector<Part<Image>> sprites;
    FIELDS(cachedSprite, sprites)

    void Show(std::string_view text);
    void Pulse(float size, float seconds);  // swells so much in that time, and goes back

    void OnDestroy() override { cachedSprite.Release(); }
};
