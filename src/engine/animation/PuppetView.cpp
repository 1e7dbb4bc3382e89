#include "engine/animation/PuppetView.h"

#include "engine/drawing/Sprites.h"
#include "engine/scene/Rect.h"
#include "engine/scene/Time.h"

void PuppetView::OnWake() {
    if (!figure.empty()) puppet.Wear(figure);
    if (!weapon.empty()) puppet.Wear(weapon);
    if (!clip.empty() && puppet.Playing().empty()) puppet.Play(clip, Loop::Yes);
}

void PuppetView::OnUpdate() {
    if (!isDriven) puppet.Update(GetObject().FindRect() ? Time::unscaledDelta : Time::delta);
}

void PuppetView::Draw(DrawList& list) {
    const Figure* shown = puppet.GetFigure();
    if (!shown) return;
    Matrix place = GetObject().ToWorld();
    if (const Rect* rect = GetObject().FindRect()) {
        if (shown != _measured) {
            _bounds = puppet.Bounds();
            _measured = shown;
        }
        const Box room = rect->Local();
        const Vec2 size = _bounds.Size();
        const float scale = fits ? std::min(room.Size().x / size.x, room.Size().y / size.y) : 1;
        const Vec2 feet{room.Centre().x - _bounds.Centre().x * scale,
                        room.min.y - std::min(0.f, _bounds.min.y) * scale};
        place = place * Matrix::Place(feet, 0, {scale, scale});
        if (const Sprite* ground = shadow ? Sprites::All().Find("shadow") : nullptr) {
            const float half = size.x * 0.36f;
            list.Add(ground->region, {place, Box{{-half, -half * 0.15f}, {half, half * 0.15f}}}, {.tint = colour});
        }
    } else {
        place = place * Matrix{kPictureUnit, 0, 0, kPictureUnit, 0, 0};
    }
    puppet.Draw(list, place, {.tint = colour, .fill = fill, .grey = uint8_t(grey ? 255 : 0)});
}
