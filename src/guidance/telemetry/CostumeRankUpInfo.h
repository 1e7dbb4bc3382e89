#pragma once
#include "engine/data/Record.h"

// What became of one costume set on one visit, for telemetry.
struct CostumeRankUpInfo {
    int slot = 0;
    int enchantCount = 0;
    int prevLevel = 0;
    int curLevel = 0;
    FIELDS(slot, enchantCount, prevLevel, curLevel)
};
