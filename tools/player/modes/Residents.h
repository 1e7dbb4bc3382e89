#pragma once
#include <string>

class Player;
struct ZO_PvpPlayerData;

// The other players of a new world, as the rankings show them.
namespace Residents {

const ZO_PvpPlayerData* FetchTeam(Player& player, const std::string& playerId);
int LevelsOf(const ZO_PvpPlayerData& team);  // of all its members

// After a battle with the world boss; for the line about them.
void Compare(Player& player);

}  // namespace Residents
