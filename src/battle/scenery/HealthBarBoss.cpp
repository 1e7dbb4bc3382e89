/*
 * Passes the health rate to the bar, with NaN or infinity as 0.
 */
#include "battle/scenery/HealthBarBoss.h"

void HealthBarBoss::UpdateHealth(float rate) { rtHpProgress->Set(std::isfinite(rate) ? rate : 0); }
