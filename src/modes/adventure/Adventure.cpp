/*
 * Runs the adventure stages: the player's progress, the waves of a stage, clearing it, and
 * sweeping with tickets. One number, adventureId, is the state behind it all: the stage to play
 * next, with those below it cleared. ClearStage moves it up by one, while Sweep spends tickets on
 * the rewards of the last cleared stage and leaves it alone. Both request the reward and return a
 * list of what was granted.
 */
#include "modes/adventure/Adventure.h"

#include "backend/ZO_CloudScript.h"
#include "backend/ZO_PlayerData.h"
#include "gamedata/ZO_GamePlay.h"

namespace Adventure {

using RewardData = data_AdventureRewardInfo::RewardData;

int Progress() { return ZO_PlayerData::gamePlayData.adventureData.adventureId; }
bool IsComplete() { return Progress() >= ZO_Constants::MAX_ADVENTURE_ID; }

const data_AdventureLandInfo* RegionOf(int stage) {
    return data_AdventureLandInfo::Find(ZO_GamePlay::AdventureRegionId(stage));
}

State StateOf(const data_AdventureLandInfo& region) {
    if (Progress() < region.startStage) return State::LowLevel;
    // Past its end stage the last region stays open as a challenge, where the others turn to
    // Clear.
    const bool isLast = region.regionType == data_AdventureLandInfo::RegionType::region10;
    return Progress() <= region.endStage || isLast ? State::Challenge : State::Clear;
}

// Every region has the same ten stages, in its own tribe and strength.
WavePlan BuildWaveData(int stage) {
    WavePlan plan{.battlePower = STAGE_BASE + 130 * stage, .powerPerWave = 3, .nextWaveDelay = 0.15f};
    const data_AdventureLandInfo* region = RegionOf(stage);
    // A stage without a region gives a plan with no waves or bosses.
    if (!region) return plan;
    // Each stage of a region owns ten rows: stage 3 reads rows 30 to 39, and its bosses are found
    // under 30.
    const int base = ZO_GamePlay::AdventureStageInRegion(stage) * 10;
    for (int i = base; i < base + 10; ++i)
        if (const data_StageData* row = data_StageData::Find(i)) plan.AddWaves(*row, region->tribe);
    if (const data_adventureBossInfo* bosses = data_adventureBossInfo::Find(base))
        plan.SetBosses(region->tribe, bosses->boss1, bosses->boss2);
    // Counted from the list itself, because missing rows are skipped above.
    plan.maxWave = int(plan.waveList.size());
    return plan;
}

RewardList RewardsOf(int stage) {
    const RewardData reward = data_AdventureRewardInfo::CalculateReward(false, stage, 1);
    return WithoutEmpty({{ItemType::Diamond, 0, reward.da},
                         {ItemType::RunePieceRed, 0, reward.runePieceRed},
                         {ItemType::RunePieceYellow, 0, reward.runePieceYellow},
                         {ItemType::RunePieceGreen, 0, reward.runePieceGreen},
                         {ItemType::RunePieceBlue, 0, reward.runePieceBlue},
                         {ItemType::RunePiecePurple, 0, reward.runePiecePurple}});
}

Granted ClearStage(int stage) {
    // Only the current stage can be cleared. A second call for the same stage finds the progress
    // moved on and grants nothing.
    if (stage != Progress() || IsComplete() || !ZO_PlayerData::CanEarn()) return {};
    ZO_PlayerData::gamePlayData.adventureData.adventureId = stage + 1;
    ZO_GamePlay::RequestAdeventureReward(data_AdventureRewardInfo::CalculateReward(false, stage, 1), stage, 1, false);
    return RewardsOf(stage);
}

int Tickets() { return int(Purse::Owned(ItemType::AdventureTicket)); }

// Progress() - 1 is the last cleared stage. At progress 0 it would be -1, which is why Sweep
// refuses there.
static RewardData OfSweep(int count) { return data_AdventureRewardInfo::CalculateReward(true, Progress() - 1, count); }

RewardList RewardsOfSweep(int count) {
    const RewardData reward = OfSweep(count);
    // These four colours are listed even at zero; purple joins them only when there is some.
    RewardList rewards = {{ItemType::RunePieceRed, 0, reward.runePieceRed},
                          {ItemType::RunePieceBlue, 0, reward.runePieceBlue},
                          {ItemType::RunePieceGreen, 0, reward.runePieceGreen},
                          {ItemType::RunePieceYellow, 0, reward.runePieceYellow}};
    if (reward.runePiecePurple > 0) rewards.push_back({ItemType::RunePiecePurple, 0, reward.runePiecePurple});
    return rewards;
}

Granted Sweep(int count) {
    if (count < 1 || Progress() == 0 || !ZO_PlayerData::CheckLoginTracket()) return {};
    // The tickets go only after the other checks have passed, so a refusal above costs none.
    if (!Purse::Spend(ItemType::AdventureTicket, count)) return {};
    ZO_CloudScript::UpdateWT();
    // Progress does not change during a sweep, so the request and the returned list are worked out
    // from the same stage and count.
    ZO_GamePlay::RequestAdeventureReward(OfSweep(count), Progress() - 1, count, true);
    return RewardsOfSweep(count);
}

}  // namespace Adventure
