#pragma once
#include "records/tables/Monsters.h"

// What several panels of monsters and pets say.
namespace MonsterNotices {

std::string NotOwned(const data_MonsterInfo&);  // and how to get it

// Of one that has reached its limit: whether research raises that.
std::string Highest(data_MaxLevelInfo::Contetns kind, int level);

}  // namespace MonsterNotices
