#pragma once
#include "backend/RewardList.h"
#include "modes/dungeon/ZO_DungeonPlayData.h"

// The rules of the four dungeons. A ticket buys one run, which pays for each bar that was broken, or one sweep of a
// cleared level, which pays for all of them.
namespace Dungeon {

int Tickets();
int ClearedLevel(const data_DungeonInfo& dungeon);
bool CanEnter(const data_DungeonInfo& dungeon, int level);  // tickets aside
bool CanSweep(const data_DungeonInfo& dungeon, int level);
int RecommendedStage(int level);
int OutgrownLevel(const data_DungeonInfo& dungeon);  // the next one to clear, if the team is far beyond it; else 0

// Takes the ticket and makes this the run of ZO_GamePlay::dungeonPlayData. False: nothing has changed. The ticket comes
// back should the game end before a bar is broken.
bool PayEntry(const data_DungeonInfo& dungeon, int level);
// From then on, the bars so far are paid in its place, with the monster.
void KeepRun(const data_DungeonInfo& dungeon, int level, int clearCount);
Granted FinishRun(const data_DungeonInfo& dungeon, int level, int clearCount);
Granted Sweep(const data_DungeonInfo& dungeon, int level, int count);

// ---- what the lobby promises
float ShownBonus(const data_DungeonInfo& dungeon);  // in whole percent

}  // namespace Dungeon
