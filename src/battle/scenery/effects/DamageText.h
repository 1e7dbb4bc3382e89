#pragma once
#include "engine/scene/Drawable.h"
#include "foundation/widgets/CachedSprite.h"

// A number or a sign that pops up over a fighter, rises and fades: template "DamageText" of the pool "GameEffect".
// What the hit was decides its letters (see DamageState).
class DamageText : public Drawable {
    COMPONENT(DamageText, Drawable)

public:
    static constexpr float kOverlap = 3.4f;  // letters share their contours

    // The text is a damage in short notation, or one of the marks of ZO_Constants.
    static void ShowText(std::string_view strDamage, Vec2 ownerPosition, int damageState);

    // The picture of a sign; the atlas has other names for the decimal points.
    static char GlyphOf(char sign) { return sign == '.' ? '#' : sign == ',' ? '&' : sign; }

    CachedSprite _cachedSpriteNormal, _cachedSpriteCritical, _cachedSpriteSuperCritical;
    FIELDS(_cachedSpriteNormal, _cachedSpriteCritical, _cachedSpriteSuperCritical)

    void UpdateData(std::string_view strDamage, float rise, int damageState);

    void OnWake() override;
    void OnDestroy() override;
    void Draw(DrawList& list) override;

private:
    CachedSprite& LettersFor(int damageState);

    static constexpr int kSlots = 9;
    static constexpr float kSize = 0.8f;

    static constexpr float kShown = 0.5f, kFade = 0.15f, kRise = 0.72f, kSwell = 0.1f, kShrink = 0.35f;  // seconds
    std::array<const Sprite*, kSlots> _glyphs{};
    std::string _badgeName;
    const Sprite* _badge = nullptr;  // "CRITICAL", in the player's language
    float _width = 0, _rise = 0;
    double _start = 0;
    bool _isGrey = false;
};
