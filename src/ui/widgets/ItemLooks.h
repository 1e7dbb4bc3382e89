#pragma once
#include "engine/Math.h"
#include "records/tables/Equipment.h"
#include "records/tables/Monsters.h"

// The names of the pictures by which a player knows ratings, tribes and roles. A pet's rating looks like a monster's.
namespace ItemLooks {

const char* GetBGName(data_MonsterInfo::Rating rating);
const char* GetBGName(data_WeaponInfo::Rating rating);
const char* GetRatingImageName(data_MonsterInfo::Rating rating);
const char* GetRatingImageName(data_WeaponInfo::Rating rating);
const char* GetTribeRes(data_MonsterInfo::TribeType tribe);
const char* GetTeamRoleRes(data_MonsterInfo::TeamRole teamRole);
std::string GetStarName(const data_MonsterInfo& monster);  // empty for a U monster, which has none
std::string GetStarName(const data_WeaponInfo& weapon);

std::string LevelText(int level);  // "Lv.12"
// "Lv.12 / Lv.50", with the first in red while the condition is not met.
std::string LevelCondition(int level, int required, bool isMet);

// The light that an item stands in on a shelf: the tint of a `sunburst`.
Colour LightOf(ItemType item);

// Covers what the player does not own yet: an Image's `shade`, a PuppetView's `fill`.
Colour Silhouette(bool isOwn);

}  // namespace ItemLooks
