#include "battle/scenery/effects/SkeletonFillUse.h"

void SkeletonFillUse::DoReset() {
    _IEShow.Stop();
    if (_body) _body->fill.a = 0;
}

// White would be a ghost on pale ground. Under a hail of blows somebody would keep the colour.
void SkeletonFillUse::OnHit() {
    if (Time::now - _lastHit < 0.45) return;
    _lastHit = Time::now;
    Show({1, 0.68f, 0.36f, flash}, 0.14f);
    _body->puppet.Flinch();
}

void SkeletonFillUse::Show(Colour fill, float time) { _IEShow.Restart(IEShow(fill, time)); }

Routine SkeletonFillUse::IEShow(Colour fill, float time) {
    _body->fill = fill;
    co_await Seconds(time);
    _body->fill.a = 0;
}
