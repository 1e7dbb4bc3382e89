#include "battle/scenery/HealthBarEnemy.h"

void HealthBarEnemy::UpdateHealth(float rate) {
    if (!std::isfinite(rate)) rate = 0;  // a fighter without any maximum
    healthBar->Set(rate);
    GetObject().SetActive(rate > 0);
}
