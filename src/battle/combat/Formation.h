#pragma once
#include "battle/combat/BotData.h"

// Whoever stands lower on the screen is drawn in front.
inline int OrderInLane(float y, float orthographicSize) {
    const int height = int(std::lround(200 * orthographicSize));
    return height - int(std::lround(100 * y)) - height / 2;
}

inline bool IsRange(const data_MonsterInfo& row) { return row.weaponType == data_MonsterInfo::WeaponType::Range; }
