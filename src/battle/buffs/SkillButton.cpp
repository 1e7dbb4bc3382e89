/*
 * Shows a skill's charge on its cover and opens the button for input once the charge reaches 1.
 */
#include "battle/buffs/SkillButton.h"

void SkillButton::OnSpUpdate(float charageRate) {
    _imageCover->amount = charageRate;
    if (charageRate >= 1) Allow(true);
}
