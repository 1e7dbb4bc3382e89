/*
 * Scales the object so that a circleSize of 150 gives 1 and 300 gives 2.
 */
#include "battle/scenery/effects/FxUIBigbang.h"

void FxUIBigbang::UpdateData(float circleSize) { GetObject().SetScale(circleSize / 150); }
