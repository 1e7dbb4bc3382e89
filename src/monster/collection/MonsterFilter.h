#pragma once
#include "records/tables/Monsters.h"

ENUM(MonsterFilter, None, Prime, Life, Dark, All)

bool IsCollectable(const data_MonsterInfo& monsterInfo);

// The ids of the collectable monsters that pass the filter and `isShown`, in the table's order: a group for each
// rating.
std::vector<std::vector<int>> MonstersByRating(MonsterFilter filter, const std::function<bool(int monsterId)>& isShown);
