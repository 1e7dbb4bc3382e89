#pragma once
#include "backend/RewardList.h"
#include "modes/frame/WavePlan.h"
#include "records/Calendar.h"
#include "records/ZO_Constants.h"
#include "records/tables/SideModes.h"

struct ZO_TribeTowerData;

// The rules of the tribe tower: a hundred floors a week, all of one tribe, at the level that the player has chosen.
namespace Tower {

constexpr int kOpensAt = 2800;  // cleared stage
constexpr int kWavesOfFloor = ZO_Constants::MAX_WAVE_COUNT_IN_TRIBE;
constexpr size_t kPartySize = 3;

// ---- the season
ZO_TribeTowerData& Record();
const data_TribeTowerInfo* OfThisWeek();
std::string RegionOf(const data_TribeTowerInfo& tower);  // the pictures of the land where it stands
bool IsSeasonOver();
bool StartSeasonIfDue();  // true when the record was reset
bool IsNew();             // nobody has entered it yet

// ---- before the climb
bool IsOpen();
bool IsAtTop();
int NextFloor();
int RecommendedStage(int level);   // from there on a team gets to the top
int RecommendedLevel();            // the highest at which this one does
bool IsTooHard();                  // and a lower level would take the player further
bool SetLevel(int level);          // refused once the tower was entered this week
bool ToggleMember(int monsterId);  // refused for a fourth
bool Enter();                      // fixes the level for the week

// ---- a floor
int BattlePower(int floor, int level);
WavePlan BuildWaveData(int floor);
RewardList RewardsOf(int floor, bool useClearTicket);  // of one clear, or of one sweep
Granted ClearFloor(int floor);
int Tickets();
bool CanSweep(int floor);  // tickets aside
Granted Sweep(int floor, int count);

}  // namespace Tower
