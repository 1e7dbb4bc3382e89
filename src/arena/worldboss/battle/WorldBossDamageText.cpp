#include "arena/worldboss/battle/WorldBossDamageText.h"

void WorldBossDamageText::UpdateDataForWorBoss(std::string_view total, float towardsRage) {
    _total->Show(total);
    _total->Pulse(1.2f, 0.1f);
    _towardsRage->Set(towardsRage);
}

void WorldBossDamageText::UpdateDataForRage(int rageLevel) {
    _rage->Show(std::to_string(rageLevel));
    if (rageLevel == 1) return;
    _rage->Pulse(2, 0.15f);
    _spark->Play();
}
