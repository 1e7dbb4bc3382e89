/*
 * Feeds the trail the present places of tip and hilt, with the time since the last Draw.
 */
#include "engine/view/TrailEffect.h"

#include "engine/scene/Object.h"

void TrailEffect::VisitFields(FieldVisitor& visitor) {
    static const FieldNames names("tip, hilt, life, narrows, glows, emits");
    VisitEach(visitor, names, tip, hilt, trail.life, trail.narrows, trail.glows, trail.emits);
}

void TrailEffect::OnEnable() {
    // Without this and the new time mark, the streak would reach back to where the object was
    // before.
    trail.Clear();
    _drawn = Time::now;
}

void TrailEffect::Draw(DrawList& list) {
    const Matrix& place = GetObject().ToWorld();
    trail.colour = colour;
    trail.Update(float(Time::now - _drawn), place(tip), place(hilt));
    _drawn = Time::now;
    trail.Draw(list);
}
