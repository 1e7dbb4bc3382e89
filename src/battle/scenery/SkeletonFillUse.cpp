/*
 * Fills the body with a colour for some seconds; a new Show cuts off the one still running.
 */
#include "battle/scenery/SkeletonFillUse.h"

void SkeletonFillUse::DoReset() {
    _IEShow.Stop();
    if (_body) _body->fill.a = 0;
}

void SkeletonFillUse::Show(Colour fill, float time) {
    _IEShow.Stop();
    _IEShow = IEShow(fill, time);
}

Routine SkeletonFillUse::IEShow(Colour fill, float time) {
    _body->fill = fill;
    co_await Seconds(time);
    _body->fill.a = 0;
}
