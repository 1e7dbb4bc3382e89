#include "modes/frame/DigitRow.h"

#include "battle/scenery/effects/DamageText.h"
#include "engine/routines/Tween.h"
#include "engine/scene/Rect.h"

void DigitRow::Show(std::string_view text) {
    if (!cachedSprite.spriteDic) cachedSprite.Init();
    const Sprite* zero = cachedSprite.getSprite("0");
    if (!zero) return;
    const float scale = GetObject().FindRect()->Size().y / zero->size.y;

    float width = 0;
    for (size_t i = 0; i < sprites.size(); ++i) {
        const char sign = i < text.size() ? DamageText::GlyphOf(text[i]) : '\0';
        const Sprite* glyph = sign ? cachedSprite.getSprite({&sign, 1}) : nullptr;
        Object& place = sprites[i]->GetObject();
        place.SetActive(glyph);
        if (!glyph) continue;
        const float step = (glyph->size.x - DamageText::kOverlap) * scale;
        sprites[i]->sprite = glyph;
        place.FindRect()->SetSize(glyph->size * scale);
        place.FindRect()->SetAnchoredPosition({width + step / 2, 0});
        width += step;
    }
    for (Image* image : sprites) {
        Rect& rect = *image->GetObject().FindRect();
        if (image->GetObject().IsActiveSelf()) rect.SetAnchoredPosition(rect.AnchoredPosition() - Vec2{width / 2, 0});
    }
}

void DigitRow::Pulse(float size, float seconds) {
    Tween::Stop(GetObject());
    GetObject().SetScale(1);
    Tween::Scale(GetObject(), {size, size}, seconds).With(Ease::OutBack).Then([this] {
        Tween::Scale(GetObject(), {1, 1}, 0.35f);
    });
}
