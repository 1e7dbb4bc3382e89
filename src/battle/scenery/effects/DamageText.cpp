/*
 * Shows the result of a hit as a row of letter sprites. ShowText takes an object from the pool,
 * places it and hands it to UpdateData, which picks the letters by the hit's flags and stores
 * glyphs, width, rise and starting time. Draw works out size, height and opacity from these.
 * OnWake prepares the letter sets and the badge's name that UpdateData reads.
 */
#include "battle/scenery/effects/DamageText.h"

#include "battle/combat/DamageData.h"
#include "engine/drawing/DrawList.h"
#include "engine/platform/Random.h"
#include "engine/routines/Tween.h"
#include "engine/scene/Pool.h"
#include "engine/text/Localisation.h"
#include "foundation/app/GameController.h"
#include "records/GlobalStrings.h"

// Looks only: the game's own random numbers stay as they are.
static Random chance;

void DamageText::ShowText(std::string_view strDamage, Vec2 ownerPosition, int damageState) {
    if (GameController::Instance().safeMode) return;
    Object* object = Pool::SpawnFrom(GlobalStrings::POOL_GAME_EFFECT, "DamageText");
    if (!object) return;
    // Side by side and in rows, so that a crowd of them can be read. Those with a badge are larger.
    static int shown = 0;
    const float room = damageState & (DamageState::Critical | DamageState::SuperCritical) ? 1.5f : 1;
    // The row goes 1, 2, 0 and round again, so three plain texts in turn stand 0.42, 0.84 and 0
    // above the owner.
    object->SetPosition(ownerPosition + Vec2{chance.Float(-0.6f, 0.6f) * room, 0.42f * room * float(++shown % 3)});
    const float rise = chance.Float(3.4f, 3.7f) + (damageState & DamageState::Critical ? 0.6f : 0);
    object->Get<DamageText>().UpdateData(strDamage, rise, damageState);
    // Draw has faded the text out after kShown + kFade = 0.65 seconds, so nothing visible is cut
    // off.
    Pool::Despawn(*object, 0.73f);
}

void DamageText::OnWake() {
    for (CachedSprite* letters : {&_cachedSpriteNormal, &_cachedSpriteCritical, &_cachedSpriteSuperCritical})
        letters->Init();
    _badgeName = Localisation::Translate("Atlas/str_CriticalBadge");
}

void DamageText::OnDestroy() {
    for (CachedSprite* letters : {&_cachedSpriteNormal, &_cachedSpriteCritical, &_cachedSpriteSuperCritical})
        letters->Release();
}

CachedSprite& DamageText::LettersFor(int damageState) {
    // Critical is asked first and wins if both flags are set.
    if (damageState & DamageState::Critical) return _cachedSpriteCritical;
    return damageState & DamageState::SuperCritical ? _cachedSpriteSuperCritical : _cachedSpriteNormal;
}

void DamageText::UpdateData(std::string_view strDamage, float rise, int damageState) {
    const bool isCritical = damageState & (DamageState::Critical | DamageState::SuperCritical);
    CachedSprite& letters = LettersFor(damageState);
    _start = Time::now;
    _rise = rise;
    // What the player's side suffers is grey, but not what it dodges.
    constexpr int kLooks = DamageState::HunterTeam | DamageState::Invincible | DamageState::Evade | DamageState::Block;
    // Grey needs HunterTeam alone among these four flags; flags outside the mask do not count.
    _isGrey = (damageState & kLooks) == DamageState::HunterTeam;
    _badge = isCritical ? letters.getSprite(_badgeName) : nullptr;
    // A pooled object may still hold the glyphs of a longer text.
    _glyphs = {};
    _width = 0;
    // Signs beyond the ninth are dropped.
    for (size_t i = 0; i < std::min<size_t>(kSlots, strDamage.size()); ++i) {
        const char sign = GlyphOf(strDamage[i]);
        _glyphs[i] = letters.getSprite({&sign, 1});
        // A sign without a picture leaves an empty slot, which takes no width and which Draw
        // skips.
        if (_glyphs[i]) _width += _glyphs[i]->size.x - kOverlap;
    }
}

// Where it is follows from its age alone, so that a hundred of them cost nothing between frames.
void DamageText::Draw(DrawList& list) {
    // Above 1 until kShown has passed, hence the cap in the paint; at 0.575 seconds it is 0.5.
    const float age = float(Time::now - _start), alpha = 1 - (age - kShown) / kFade;
    if (alpha <= 0) return;
    const float pulse = age < kSwell
                            ? std::lerp(1.f, 1.5f, Eased(Ease::OutBack, age / kSwell))
                            : std::lerp(1.5f, 0.6f, Eased(Ease::OutQuad, std::min(1.f, (age - kSwell) / kShrink)));
    const float size = kSize * pulse * (_badge ? 1.15f : 1) * kPictureUnit;
    const float height = _rise * Eased(Ease::InSine, std::min(1.f, age / kRise));
    const Matrix place = GetObject().ToWorld() * Matrix{size, 0, 0, size, 0, height};
    const Paint paint{.tint = Colour{1, 1, 1, std::min(1.f, alpha)}, .grey = uint8_t(_isGrey ? 255 : 0)};

    // The width lost an overlap for the last glyph too, so half of one is added back to centre the
    // row. Two glyphs 20 wide give a width of 33.2 and reach from -18.3 to 18.3.
    float x = -_width / 2 - kOverlap / 2, top = 0;
    for (const Sprite* glyph : _glyphs) {
        if (!glyph) continue;
        list.Add(glyph->region, {place, {{x, -glyph->size.y / 2}, {x + glyph->size.x, glyph->size.y / 2}}}, paint);
        x += glyph->size.x - kOverlap;
        top = glyph->size.y / 2;
    }
    if (_badge) {
        // The badge is drawn at 0.76 of its size, and its lower edge lies 7 below the top of the
        // last glyph.
        const Vec2 half = _badge->size * 0.38f;
        list.Add(_badge->region, {place, {{-half.x, top - 7}, {half.x, top - 7 + 2 * half.y}}}, paint);
    }
}
