/*
 * Sets how far the player has come in the dungeons, the adventure, the tribe tower and the world
 * boss. Progress in dungeons and adventure lies in gamePlayData, that of tower and boss in
 * battleData, and each command names its section to Save. The world boss's scores take another
 * way: they go straight to UpdateWorldBossRecord under the key of their board.
 */
#include "backend/ZO_PlayerData.h"
#include "records/ZO_Constants.h"
#include "records/tables/GameData.h"
#include "settings/developer/console/DevConsoleCommands.h"

namespace {

// Ties a dungeon's type to the field that holds its cleared level, so that one piece of code
// serves all four. A further dungeon needs only a row in the table below.
struct DungeonProgress {
    data_DungeonInfo::Type type;
    int ZO_MainStoryPlayData::*cleared;
};
constexpr DungeonProgress kDungeonProgress[] = {
    {data_DungeonInfo::Type::Fire, &ZO_MainStoryPlayData::dungeonFireClearId},
    {data_DungeonInfo::Type::Ice, &ZO_MainStoryPlayData::dungeonIceClearId},
    {data_DungeonInfo::Type::Poison, &ZO_MainStoryPlayData::dungeonPoisonClearId},
    {data_DungeonInfo::Type::Gold, &ZO_MainStoryPlayData::dungeonGoldClearId},
};

void RequireDungeonLevel(const DungeonProgress& dungeon, int level) {
    // Without a row for the type the highest level is 0, so that only 0 is accepted.
    const data_DungeonInfo* row = data_DungeonInfo::Find(dungeon.type);
    CommandTable::RequireWithin(level, 0, row ? int(row->maxDungeon) : 0, "a dungeon's level");
}

// Only the sign is checked here; the score has no upper limit.
void SetWorldBossScore(const std::string& board, int score) {
    CommandTable::Require(score >= 0, "a score begins at 0");
    ZO_PlayerData::UpdateWorldBossRecord(score, board);
}

}  // namespace

void DevConsoleCommands::AddModes(CommandTable& table) {
    static ZO_MainStoryPlayData& story = ZO_PlayerData::gamePlayData;
    static ZO_BattleData& battle = ZO_PlayerData::battleData;

    table.Add("DungeonClear", "dungeonType lv", "Sets the cleared level of Fire, Ice, Poison or Gold",
              [](const std::string& dungeonType, int lv) {
                  // The typed word must match NameOf letter for letter, although the command's own
                  // name may be typed in any case.
                  const auto dungeon = std::ranges::find(kDungeonProgress, dungeonType,
                                                         [](const DungeonProgress& each) { return NameOf(each.type); });
                  Require(dungeon != std::end(kDungeonProgress), "the dungeons are Fire, Ice, Poison and Gold");
                  RequireDungeonLevel(*dungeon, lv);
                  // The arrow binds before the pointer to member, so this writes the field of
                  // story that the row points to.
                  story.*dungeon->cleared = lv;
                  Save({.showBusy = true, .gamePlayData = true});
              });
    table.Add("AllDungeonClear", "lv", "Sets that of all four", [](int lv) {
        // All four are checked before the first is written. If one dungeon ends at 30 and the
        // others at 50, level 40 is refused and none of them changes.
        for (const DungeonProgress& dungeon : kDungeonProgress) RequireDungeonLevel(dungeon, lv);
        for (const DungeonProgress& dungeon : kDungeonProgress) story.*dungeon.cleared = lv;
        Save({.showBusy = true, .gamePlayData = true});
    });
    table.Add("AdventureStage", "stage", "Sets the adventure's progress, 100 at most", [](int stage) {
        Require(stage >= 0, "the adventure begins at 0");
        // A stage beyond the end is lowered to the last one, while a negative one is refused. The
        // tower's level and floor below follow the same pattern.
        story.adventureData.adventureId = std::min(stage, ZO_Constants::MAX_ADVENTURE_ID);
        Save({.showBusy = true, .gamePlayData = true});
    });
    table.Add("SearchClear", "[n]", "Ends every search now", [] {
        // Tick 1 lies far in the past, so a search's end has already gone by.
        for (ZO_SearchData& search : story.adventureData.searchDataList) search.endTick = 1;
        Save({});
    });

    table.Add("TribeLevel", "level", "Sets the tower's level, 30 at most", [](int level) {
        Require(level >= 1, "levels begin at 1");
        battle.tribeTowerData.level = std::min(level, 30);
        Save({.battleData = true});
    });
    table.Add("TribeFloor", "floor", "Sets the tower's floor, 100 at most", [](int floor) {
        Require(floor >= 0, "floors begin at 0");
        battle.tribeTowerData.floor = std::min(floor, ZO_Constants::MAX_FLOOR_IN_TRIBE);
        Save({.battleData = true});
    });

    table.Add("ResetWorldBoss", "", "Forgets today's fights against the world boss", [] {
        battle.worldBossData.battleCount = 0;
        Save({.showBusy = true, .battleData = true});
    });
    table.Add("WorldBossSkillLevel", "count", "Gives every world-boss skill at that level", [](Level count) {
        // The list is built anew from the table. The new records name only id and level, so books
        // collected before are not carried over.
        battle.worldBossData.wb_SkillData.clear();
        for (const data_WorldBossSkillInfo& row : Tables().worldBossSkillInfoList)
            battle.AddWorldBossSkill({.id = row.id, .lv = count});
        Save({.showBusy = true, .battleData = true});
    });
    table.Add("WorldBossSkillBook", "id count", "Sets the books of a world-boss skill", [](int id, int count) {
        // Starting from 0 makes the count the new total instead of an addition, and still holds it
        // within the limits for spare copies.
        Found(battle.FindSkill(id), "skill among those owned").parts = PartsAfter(0, count);
        Save({.battleData = true});
    });
    table.Add("UpdateWbScore_Normal", "score", "Sets the score against the normal world boss",
              [](int score) { SetWorldBossScore(ZO_PlayerData::GetStatisticsKey_WorldBoss_Normal(), score); });
    table.Add("UpdateWbScore_Elite", "score", "Sets the score against the elite world boss",
              [](int score) { SetWorldBossScore(ZO_PlayerData::GetStatisticsKey_WorldBoss_Elite(), score); });
}
