/*
 * Registers the console commands for the story's progress: tutorial, guide mission, stages, medal,
 * attendance and missions. They write straight into the player's data and then save just the
 * sections they changed; GoStage and AddpsCount don't save and leave that to a later save. Setting
 * a tutorial step or guide mission also clears the records and local counters of the old one, and
 * then restarts the guidance on screen. That restart comes last, as it has to see the new values.
 */
#include "backend/ZO_PlayerData.h"
#include "battle/stage/GamePlayController.h"
#include "engine/scene/World.h"
#include "foundation/app/GameController.h"
#include "foundation/utils/DeviceClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "records/tables/GameData.h"
#include "settings/developer/console/DevConsoleCommands.h"

// Ids count from 0 while the player sees them from 1, so the last valid id is MAX_STAGE_IN_WORLD -
// 1.
static void RequireStoryStage(int stageId) {
    CommandTable::RequireWithin(stageId, 0, ZO_Constants::MAX_STAGE_IN_WORLD - 1, "a stage's id");
}

// Beyond the tutorial, season missions without any count look like lost data.
static void CountTeamLevelIfNothingElse() {
    ZO_MissionData& missions = ZO_PlayerData::missionData;
    // A mission with a count of 0 doesn't help, and an empty list gives false, so in both cases
    // the team level is added below.
    if (std::ranges::any_of(missions.seasonMissions, [](const ZO_SeasonMission& each) { return each.count > 0; }))
        return;
    missions.AddMission(int(data_MissionInfo::Type::TeamLevel), ZO_PlayerData::gamePlayData.GetTeamLevel());
}

static void ShowGuidanceAnew() {
    GameController::Instance().tutorialController.reset();  // it may hold another step for done
    // Outside the story's scene there is no such component, and then only the controller's state
    // is reset.
    if (auto* story = World::FindComponent<GamePlayController>()) story->InitGuidance();
}

void DevConsoleCommands::AddStory(CommandTable& table) {
    static ZO_MainStoryPlayData& story = ZO_PlayerData::gamePlayData;

    table.Add("Tutorial", "num", "Sets the tutorial's step; 1000 ends it", [](int num) {
        // One step past the table is allowed: with 12 rows, 1 to 13 are accepted. Numbers from
        // TUTORIAL_DONE up skip this check and count as ended.
        if (num < ZO_Constants::TUTORIAL_DONE)
            RequireWithin(num, 1, Tables().tutorialInfoList.size() + 1, "a step below 1000");
        story.tutorial = num;
        // The record of done steps would otherwise still speak for the step that is being set
        // again.
        story.ClearPlayRecord(ZO_PlayRecord::DoneTutorialStep);
        ZO_PlayerData::localData.tutorial = ZO_PlayerData::localData.tutorialItemCount = 0;  // it is still to be done
        if (num >= ZO_Constants::TUTORIAL_DONE) {
            CountTeamLevelIfNothingElse();
            GameController::SpareGreeting();  // or the stamps would cover a script's next start
        }
        // The mission section is included only when the tutorial ends, since only that branch may
        // have added a mission.
        Save({.gamePlayData = true, .mission = num >= ZO_Constants::TUTORIAL_DONE});
        ShowGuidanceAnew();
    });
    table.Add("GuideMission", "num", "Sets the guide mission", [](Level num) {
        story.guideMission = num;
        story.ClearPlayRecord(ZO_PlayRecord::DoneGuideMission);
        ZO_PlayerData::localData.guideMission = 0;
        Save({.gamePlayData = true});
        ShowGuidanceAnew();
    });
    table.Add("ChangeExp", "n", "Sets the team's experience", [](int n) {
        Require(n > 0, "experience begins at 1");
        story.exp = n;
        Save({.showBusy = true, .gamePlayData = true});
    });
    table.Add("SetStageClear", "n", "Sets the id of the cleared stage", [](int n) {
        RequireStoryStage(n);
        story.clearStageId = n;
        Save({.gamePlayData = true});
    });
    table.Add("ResetStage", "[no]", "Sets the cleared and the present stage to id 1", [] {
        story.clearStageId = story.curStageId = 1;
        Save({.showBusy = true, .gamePlayData = true});
    });
    table.Add("GoStage", "n", "Goes to the stage of that id (shown as n + 1); the next save carries it", [](int n) {
        RequireStoryStage(n);
        story.curStageId = n;
        // Challenge and repeat are switched off before the scene is entered, so the visit starts
        // as a plain run of the stage: 9 goes to the one shown as 10.
        ZO_GamePlay::challengeStage = 0;
        ZO_GamePlay::repeatPlay = false;
        GoToGame();
    });
    table.Add("SetMedal", "n", "Sets the medal", [](int n) {
        // The medal is an index into the table, so its size itself is already out of range.
        RequireWithin(n, 0, Tables().medalInfoList.size() - 1, "the medal");
        story.medal = n;
        Save({.gamePlayData = true});
    });
    table.Add("AddpsCount", "n", "Adds to the potential stones that waves have dropped",
              [](int n) { story.psCount = PartsAfter(story.psCount, n); });
    table.Add("EventDay", "day", "Makes that day of the attendance the one to claim", [](Level day) {
        ZO_AttendationData& attendance = ZO_PlayerData::attendationData;
        // The counts below are the days already behind. Day 5 sets both to 4; day 10 sets the main
        // count to 9 and holds the other at 7; from day 29 on the main count keeps its old value.
        attendance.lastMainAttendDay = attendance.lastsubAttendDay = -1;
        if (day < 29) attendance.mainAttendCount = day - 1;
        attendance.subAttendCount = day <= 7 ? day - 1 : 7;
        Save({.attendation = true});
    });
    table.Add("ResetMission", "[num]", "Makes every mission ready to claim", [] {
        ZO_MissionData& missions = ZO_PlayerData::missionData;
        // Both lists are rebuilt from the table, so earlier entries and their state are gone. Each
        // new entry's count equals the row's condition, the amount that completes it; its other
        // fields keep their defaults.
        missions.dailyMissions.clear();
        missions.seasonMissions.clear();
        for (const data_MissionInfo& row : Tables().missionInfoList) {
            if (row.isDaily == data_MissionInfo::IsDaily::Daily)
                missions.dailyMissions.push_back({.id = int(row.missionType), .count = row.condition});
            else
                missions.seasonMissions.push_back({.id = int(row.missionType), .count = row.condition});
        }
        Save({.mission = true});
    });
    table.Add("DeleteAccountAfter3", "[n]", "Has the account deleted in three minutes", [] {
        story.deleteAccountData.requestDate = 100;
        // The date is counted in the device clock's ticks, hence the minutes are multiplied up
        // before they are added.
        story.deleteAccountData.deleteDate = DeviceClock::Now() + 3 * kTicksPerMinute;
        Save({.gamePlayData = true});
    });
}
