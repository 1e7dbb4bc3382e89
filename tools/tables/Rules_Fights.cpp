// Rules of stages, lands and the side modes.
#include "records/ZO_Constants.h"
#include "tables/Rules.h"

using Role = data_MonsterInfo::Role;
using Tribe = data_MonsterInfo::TribeType;

void Rules::CheckStages() {
    size_t wavesOfTen = 0;
    Each(ROWS(stageDataList), [&](const data_StageData& row) {
        Need(row.stageInRegion == int(_index),
             "stages are taken by their place in the table: this is stageInRegion " + std::to_string(_index));
        wavesOfTen += row.waveList.size();
        for (size_t wave = 0; wave < row.waveList.size(); ++wave) {
            const std::string name = "wave" + std::to_string(wave + 1);
            // A fight goes on when a wave's last monster dies, so a wave without one never ends.
            Need(!row.waveList[wave].empty(), name + " has no monster");
            int count = 0;
            for (const Role role : row.waveList[wave]) {
                count += role == Role::BOSS ? 2 : 1;
                Need(role <= Role::BOSS,
                     name + " has a role that never fights in a stage: " + std::string(NameOf(role)));
                for (const Tribe tribe : {Tribe::Prime, Tribe::Life, Tribe::Dark})
                    Need(role >= Role::LEGENDARY ||
                             Any(data.monsterInfoList,
                                 [&](const auto& monster) { return monster.tribe == tribe && monster.role == role; }),
                         "no monster of the tribe " + std::string(NameOf(tribe)) + " is " + std::string(NameOf(role)));
            }
            Need(count <= ZO_Constants::MAX_MONSTER_IN_WAVE, name + " has more than six monsters");
        }
        if (_index % 10 == 9) {
            Need(wavesOfTen == 50, "the ten stages up to this one have " + std::to_string(wavesOfTen) +
                                       " waves, the adventure counts 50");
            wavesOfTen = 0;
        }
    });
    Need("stageDataList", data.stageDataList.size() == ZO_Constants::MAX_STAGE_IN_REGION, "a region has 100 stages");

    int step = 0;
    data_StepInfo last;
    Each(ROWS(stepInfoList), [&](const data_StepInfo& row) {
        Need(row.stepIndex == step++, "steps are numbered 0, 1, 2 …");
        Need(row.gd > 0 && row.ms > 0 && row.es > 0 && row.hc > 0, "a step has to pay something of each currency");
        const float share = data_StepInfo::ShareOf(ZO_Constants::MAX_STAGE_IN_REGION - 1);
        Need(row.gd >= share * last.gd && row.ms >= share * last.ms && row.es >= share * last.es &&
                 row.hc >= share * last.hc,
             "a step's first stage may not pay less than the last one of the step before it");
        last = row;
    });
    Need("stepInfoList", step > ZO_Constants::MAX_LAND_IN_WORLD * ZO_Constants::MAX_STAGE_IN_LAND / 100,
         "the last stage needs a step");

    NeedBands(
        ROWS(bossStageInfoList), [](const auto& row) { return row.minStage; },
        [](const auto& row) { return row.stage; });
    Each(ROWS(bossStageInfoList), [&](const data_bossStageInfo& row) {
        for (const int id : {row.legendary, row.boss1, row.boss2})
            Need(HasMonster(id), "there is no monster " + std::to_string(id));
    });
    Need("bossStageInfoList",
         !data.bossStageInfoList.empty() && data.bossStageInfoList.front().minStage == 0 &&
             data.bossStageInfoList.back().stage == ZO_Constants::MAX_STAGE_IN_LAND - 1,
         "every stage of a land, 0 to 1399, needs its leaders");

    Each(ROWS(stageClearInfoList), [&](const data_stageClearInfo& row) {
        Need(data.mailInfoList.Find(row.mailType), "there is no mail " + std::string(NameOf(row.mailType)));
    });

    int lands = 0, regions = 0;
    Each(ROWS(landInfoList), [&](const data_LandInfo& row) {
        const bool isLand = row.mapType == data_LandInfo::type::Land;
        const int size = isLand ? ZO_Constants::MAX_STAGE_IN_LAND : ZO_Constants::MAX_STAGE_IN_REGION,
                  id = isLand ? lands++ : regions++;
        Need(row.id == id && row.startStage == id * size && row.endStage == row.startStage + size - 1,
             "lands and regions follow each other without gaps");
    });
    Need("landInfoList", lands == ZO_Constants::MAX_LAND_IN_WORLD && regions == ZO_Constants::MAX_REGION_IN_LAND,
         "there are 15 lands and 14 regions");
}

void Rules::CheckSideModes() {
    Need("dungeonInfoList", data.dungeonInfoList.size() == 4, "there are four dungeons");
    NeedDistinct(ROWS(dungeonInfoList), [](const auto& row) { return row.type; });
    Each(ROWS(dungeonInfoList), [&](const data_DungeonInfo& row) {
        const data_MonsterInfo* boss = data.monsterInfoList.Find(row.monsterId);
        Need(boss && boss->rating == data_MonsterInfo::Rating::DungeonBoss, "its monster is no DungeonBoss");
        Need(row.maxDungeon > 0 && row.battleTime > 0, "maxDungeon and battleTime have to be above 0");
        const bool areTwo = row.chanceA.size() == 2 && row.chanceB.size() == 2 && row.chanceC.size() == 2;
        Need(areTwo, "chances are two numbers: at level 0 and at maxDungeon");
        for (const int end : {0, 1})
            Need(!areTwo || row.chanceA[end] + row.chanceB[end] + row.chanceC[end] == 100,
                 "the chances of A, B and C add up to 100: a miss ends the drawing");
        const data_ItemType* item = data.itemTypeList.Find(row.rewardType);
        Need(item && item->vcKey == row.vcKey, "vcKey isn't the code of its rewardType");
    });

    int index = 0;
    Each(ROWS(tribeTowerInfoList), [&](const data_TribeTowerInfo& row) {
        Need(row.tribeIndex == index++, "tribeIndex counts from 0");
        for (int level = 1; level <= row.maxLevel; ++level)
            Need(Any(data.tribeTowerRewardInfoList, [&](const auto& reward) { return reward.gradeLevel == level; }),
                 "level " + std::to_string(level) + " has no row in tribeTowerRewardInfoList");
    });
    Need("tribeTowerInfoList", index > 0, "the tower needs a tribe for each week");

    const auto needLeaders = [&](const char* table, const auto& rows, auto floor, int first, int step, size_t count) {
        Need(table, rows.size() == count, "there are " + std::to_string(count) + " rows");
        Each(table, rows, [&](const auto& row) {
            const int wanted = first + int(_index) * step;
            Need(floor(row) == wanted, "this is the row of " + std::to_string(wanted));
            Need(HasMonster(row.boss1) && HasMonster(row.boss2), "it names a monster that doesn't exist");
        });
    };
    needLeaders(
        ROWS(tribeBossInfoList), [](const auto& row) { return row.floor; }, 1, 1, ZO_Constants::MAX_FLOOR_IN_TRIBE);
    needLeaders(
        ROWS(adventureBossInfoList), [](const auto& row) { return row.stage; }, 0, 10, 10);

    int region = 0, stage = 0;
    Each(ROWS(adventureLandInfoList), [&](const data_AdventureLandInfo& row) {
        Need(row.regionId == region && int(row.regionType) == region && row.startStage == region * 10 &&
                 row.endStage == region * 10 + 9,
             "regions of ten stages follow each other without gaps");
        ++region;
    });
    Each(ROWS(adventureRewardInfoList),
         [&](const data_AdventureRewardInfo& row) { Need(row.stage == stage++, "stages are numbered 0, 1, 2 …"); });
    Need("adventureLandInfoList", region == 10 && stage == 100,
         "there are 10 regions, and a hundred stages in adventureRewardInfoList");
}

void Rules::CheckWorldBoss() {
    std::map<int, int> days;
    Each(ROWS(worldBossInfoList), [&](const data_WorldBossInfo& row) {
        for (const int day : row.weekOfDays)
            Need(day >= 0 && day < 7 && !days[day]++, "each weekday, 0 to 6, has one boss");
        Need(HasMonster(row.monsterId) && row.battleTime > 0 && row.rageNormal > 0 && row.rageElite > 0,
             "it needs a monster, a time and rage levels");
        for (const Role role : row.monsters)
            Need(role == Role::LEGENDARY ? !row.bossList.empty()
                                         : Any(data.monsterInfoList,
                                               [&](const auto& monster) {
                                                   return monster.tribe == row.monsterTribe && monster.role == role;
                                               }),
                 "nobody can play the role " + std::string(NameOf(role)));
        for (const int id : row.bossList) Need(HasMonster(id), "there is no monster " + std::to_string(id));
    });
    Need("worldBossInfoList", days.size() == 7, "every weekday needs a boss");

    NeedBands(
        ROWS(worldBossRankerRewardInfoList), [](const auto& row) { return row.rank.empty() ? 0 : row.rank[0]; },
        [](const auto& row) { return row.rank.size() == 2 ? row.rank[1] : -1; });
    Need("worldBossRankerRewardInfoList",
         data.worldBossRankerRewardInfoList.size() == size_t(data_WorldBossRankerRewardInfo::State::MAX),
         "there are ten grades");

    Each(ROWS(worldBossBuffInfoList), [&](const data_WorldBossBuffInfo& row) {
        Need(row.id == int(_index) && int(row.passive) == int(PassiveType::WB_buff_Attack) + row.id,
             "ids count from 0, in the order of the passives");
    });
    Need("worldBossBuffInfoList", data.worldBossBuffInfoList.size() == 9, "there are nine strengths");

    Each(ROWS(worldBossSkillInfoList), [&](const data_WorldBossSkillInfo& row) {
        Need(row.index == int(_index), "index counts from 0");
        Need(int(row.passive) == int(PassiveType::WorldBossSkill_JudgmentSpear) + row.index,
             "skills stand in the order of their passives");
        Need(row.price == 1 && row.maxLevel > 0 && !row.maxCountList.empty(),
             "a level costs one book, and uses are counted");
    });
    Need("worldBossSkillInfoList", data.worldBossSkillInfoList.size() == 8, "there are eight skills");
    for (const int id : {ZO_Constants::DEFAULT_WORLD_BOSS_SKILL_01, ZO_Constants::DEFAULT_WORLD_BOSS_SKILL_02,
                         ZO_Constants::DEFAULT_WORLD_BOSS_SKILL_03})
        Need("worldBossSkillInfoList", Any(data.worldBossSkillInfoList, [&](const auto& row) { return row.id == id; }),
             "players begin with skill " + std::to_string(id));
}
