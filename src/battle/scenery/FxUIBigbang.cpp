/*
 * Scales the object by circleSize: 150 gives 1, 300 gives 2.
 */
#include "battle/scenery/FxUIBigbang.h"

void FxUIBigbang::UpdateData(float circleSize) { GetObject().SetScale(circleSize / 150); }
