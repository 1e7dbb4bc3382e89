/*
 * Checks that tutorial, guide and missions advance in step with the rewards paid for them, and
 * that the main screen shows the right goal. The first check compares two snapshots of the player,
 * taken at successive checks and kept in a static. The others look at the present state alone, two
 * of them only at rest, when open claims and half-built panels are no longer expected.
 */
#include "backend/ZO_PlayerData.h"
#include "engine/scene/World.h"
#include "engine/text/Format.h"
#include "guidance/guide/PanelGuideMission.h"
#include "guidance/guide/ZO_GuideMissionController.h"
#include "guidance/missions/ZO_MissionController.h"
#include "guidance/tutorial/PanelTutorial.h"
#include "guidance/tutorial/ZO_TutorialController.h"
#include "program/monkey/Invariant.h"

namespace {

// Where the player stood at one check.
struct GoalsReached {
    // The member initialisers do the reading, so writing {} anywhere takes a fresh snapshot of the
    // player.
    std::string player = ZO_PlayerData::playerId;
    // Capped, so that a stored value beyond MAX does not count as further steps that would need
    // rewards.
    int step = std::min(ZO_PlayerData::gamePlayData.tutorial, int(TutorialType::MAX));
    int mission = ZO_PlayerData::gamePlayData.guideMission;
    int paid = GoalPanel::GoalsPaid();
    int device = Platform::Get().run;  // after a cut, too: another process may have paid
};

const Invariant kGoalsRiseByOne("tutorial and guide go on by one for each reward paid, and never back",
                                Invariant::Always, [] {
                                    static GoalsReached last;
                                    // The new snapshot goes into last and the previous one comes
                                    // out. On the very first call last has only just been made, so
                                    // the differences start at zero.
                                    const GoalsReached before = std::exchange(last, {});
                                    const int steps = last.step - before.step, missions = last.mission - before.mission,
                                              paid = last.paid - before.paid;
                                    // Going from step 4 to 5 with one more reward passes; with two
                                    // more it reports "1 steps, 0 missions, 2 rewards". Another
                                    // player excuses everything, but another run of the device
                                    // excuses only the sum: going back still fails there.
                                    return Invariant::Unless(
                                        before.player != last.player ||
                                            (steps >= 0 && missions >= 0 &&
                                             (steps + missions == paid || before.device != last.device)),
                                        Format("{0} steps, {1} missions, {2} rewards", steps, missions, paid));
                                });

const Invariant kMissionsPayWhatIsDone("a mission has paid only for what was done", Invariant::Always, [] {
    // Stage and level are measured, and another device goes on from the last upload of the progress.
    const auto mayFall = [](int id) {
        return id == int(data_MissionInfo::Type::StageClear) || id == int(data_MissionInfo::Type::TeamLevel);
    };
    for (const ZO_SeasonMission& mission : ZO_PlayerData::missionData.seasonMissions)
        if (mission.rewardCount > mission.count && !mayFall(mission.id)) return ToJson(mission);
    // A daily mission has a mere flag for its reward, so its count is held against the condition
    // in its table row.
    for (const ZO_DailyMission& mission : ZO_PlayerData::missionData.dailyMissions)
        if (mission.reward && mission.count < data_MissionInfo::FindById(mission.id)->condition) return ToJson(mission);
    return std::string();
});

const Invariant kNoMissionClaimsAreHeld("the mission screen leaves nothing behind", Invariant::AtRest, [] {
    return Invariant::Unless(ZO_GamePlay::missionController.jobInfo.completedMissionList.empty(), "claims");
});

const Invariant kOneGoalIsShown(
    "the banner or the strip is there until the guide ends, never both", Invariant::AtRest, [] {
        const bool banner = World::FindComponent<PanelTutorial>(), strip = World::FindComponent<PanelGuideMission>();
        const bool hasEnded = ZO_TutorialController::TutorialDone() && ZO_GuideMissionController::GuideMissionDone();
        // Exactly one of the two satisfies the first test. After the end neither is fine as well,
        // but both together fail even then.
        return Invariant::Unless(banner != strip || (hasEnded && !banner), banner ? "both" : "neither");
    });

}  // namespace
