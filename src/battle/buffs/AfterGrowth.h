#pragma once
#include "backend/Jobs.h"

// What follows when the player has grown: the buffs are folded anew, then the fight reads them, then the tutorial and
// the guide measure. Whoever commits hands on the answer, and knows no order:
//
//     AfterGrowth(ZO_PlayerData::UpgradeRune(manager.jobInfo));
//
// Of a refused commit only the goals hear: they are measured at every visit's end.
void AfterGrowth(Growth growth);
