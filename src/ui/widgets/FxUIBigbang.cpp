/*
 * Scales the burst to the circle: 300 doubles it.
 */
#include "ui/widgets/FxUIBigbang.h"

void FxUIBigbang::UpdateData(float circleSize) { GetObject().SetScale(circleSize / 150); }
