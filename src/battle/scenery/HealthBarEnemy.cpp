/*
 * Shows an enemy's health, and switches the object off at a rate of 0 or less. Init stops its
 * tweens and restores the alpha, so a bar faded by HideBar can serve again.
 */
#include "battle/scenery/HealthBarEnemy.h"

#include "engine/routines/Tween.h"
#include "engine/view/CanvasGroup.h"

void HealthBarEnemy::Init() {
    Tween::Stop(GetObject());
    GetObject().Get<CanvasGroup>().colour.a = 1;
    UpdateHealth(1);
}

void HealthBarEnemy::HideBar() {
    if (GetObject().IsActive()) Tween::Fade(GetObject().Get<CanvasGroup>(), 0, hideSpeed);
}

void HealthBarEnemy::UpdateHealth(float rate) {
    if (!std::isfinite(rate)) rate = 0;  // a fighter without any maximum
    healthBar->Set(rate);
    GetObject().SetActive(rate > 0);
}
