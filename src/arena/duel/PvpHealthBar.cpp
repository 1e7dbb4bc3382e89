/*
 * Writes a side's health as text and fills its bar to match.
 */
#include "arena/duel/PvpHealthBar.h"

#include "foundation/utils/ZO_Utils.h"

void PvpHealthBar::UpdateData(double maxHealth) {
    // At least 1, because 0 means that no maximum is known yet.
    _maxHealth = std::max(1.0, maxHealth);
    _strMaxHealth = ZO_Utils::ShortNotation(_maxHealth);
    UpdateHealth(_maxHealth);
}

void PvpHealthBar::UpdateHealth(double health) {
    if (_maxHealth == 0) return;
    _textHealth->text.assign(ZO_Utils::ShortNotation(health)).append("/").append(_strMaxHealth);
    _bar->Set(float(std::min(1.0, health / _maxHealth)));
}
