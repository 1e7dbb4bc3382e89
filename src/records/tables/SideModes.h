/*
 * Describes the table rows of the modes beside the main story, together with the functions that
 * search them and turn them into rewards, buffs and tiers. Each mode has its own rows, and the
 * reward functions are static: they take a level, stage or floor, find the row themselves and
 * return amounts, so a caller needs no row first. The finders return pointers to table rows that
 * can be null. World-boss rows work differently: the caller finds a strength or skill row and then
 * lets it write into a buff.
 */
#pragma once
#include "records/GameplayEventType.h"
#include "records/tables/Monsters.h"

// Declared only, since this header uses these types just by reference or pointer. Code that fills
// or reads them has to include their own headers.
struct ZO_Buff_WorldBoss;
struct ZO_Buff_WorldBoss_Skill;
struct ZO_MainStoryPlayData;
struct ZO_WorldBossSkillOptionData;

// A region of the adventure.
struct data_AdventureLandInfo {
    INNER_ENUM(RegionType, region01, region02, region03, region04, region05, region06, region07, region08, region09,
               region10)

    int regionId = 0;
    data_MonsterInfo::TribeType tribe{};
    RegionType regionType{};
    // endStage is also the highest stage that a search of the region is paid for.
    int startStage = 0, endStage = 0, clearTime = 0, condition = 0;
    std::string bgName, tribeIcon, themaAlias, tileAlias;
    FIELDS(regionId, tribe, regionType, startStage, endStage, clearTime, condition, bgName, tribeIcon, themaAlias,
           tileAlias)

    static const data_AdventureLandInfo* Find(int regionId);
    static const data_AdventureLandInfo* FindByRegionType(RegionType regionType);
};

// The rune pieces and diamonds of an adventure stage.
struct data_AdventureRewardInfo {
    // What a reward comes to after scaling. The zeros are also the answer for a stage without a
    // row.
    struct RewardData {
        float runePieceRed = 0, runePieceBlue = 0, runePieceGreen = 0, runePieceYellow = 0, runePiecePurple = 0, da = 0;
    };
    struct SearchData {
        // A float, so that dividing it by the highest total level keeps the fraction.
        float totalLevel = 0;  // of the monsters sent out
    };

    int stage = 0;
    // Amounts for a single clear at rate 1, before a search scales the pieces; `da` is not scaled.
    float red = 0, blue = 0, green = 0, yellow = 0, purple = 0, da = 0;
    FIELDS(stage, red, blue, green, yellow, purple, da)

    static const data_AdventureRewardInfo* Find(int stage);
    // Leave `search` out for a stage that was fought; passing it turns on the rate by monster
    // level.
    static RewardData CalculateReward(bool useClearTicket, int stage, int clearCount,
                                      const SearchData* search = nullptr);
    // The stage that a search of the region pays for, given how far the player came.
    static int GetSearchStage(const data_AdventureLandInfo& region, int adventureId);
};

// The two bosses of an adventure stage, found by the exact stage.
struct data_adventureBossInfo {
    int stage = 0, boss1 = 0, boss2 = 0;
    FIELDS(stage, boss1, boss2)

    static const data_adventureBossInfo* Find(int stage);
};

// An elemental dungeon. Its chances are percentages, at level 0 and at maxDungeon.
struct data_DungeonInfo {
    INNER_ENUM(Type, None, Fire, Ice, Poison, Gold)

    Type type{};
    std::string tribeIcon;
    int monsterId = 0;
    std::string dragonRes, bgRes;
    // maxDungeon is the level at which the chances reach their second value; being a float, it
    // keeps the fraction when a level is divided by it.
    float battleTime = 0, maxDungeon = 0;
    // Two entries each, tested in the order A, B, C. They should add up to about 100 at every
    // level, as a roll beyond their sum gets no rating.
    std::vector<float> chanceC, chanceB, chanceA;
    // Selects which amount of the step row CalculateReward pays: gold, hunter coins, monster
    // stones or enchant stones. Another item type pays 0.
    ItemType rewardType{};
    std::string vcKey, nameAlias, descAlias;
    FIELDS(type, tribeIcon, monsterId, dragonRes, bgRes, battleTime, maxDungeon, chanceC, chanceB, chanceA, rewardType,
           vcKey, nameAlias, descAlias)

    static const data_DungeonInfo* Find(Type type);
    // Stays 0 if either the dungeon or the step of that level has no row.
    static double CalculateReward(Type type, int levelId, int clearCount);
    static int GetClearId(Type type, const ZO_MainStoryPlayData& progress);              // the level cleared
    // May hold fewer ids than `amount`, and is empty for an unknown dungeon.
    static std::vector<int> CalculateMonsterReward(Type type, int levelId, int amount);  // monster ids
};

// The tribe that the tower asks for, week by week.
struct data_TribeTowerInfo {
    // The week's place in the cycle, counted from 0.
    int tribeIndex = 0;
    data_MonsterInfo::TribeType tribeType{};
    std::string tribeIcon, nameAlias, bgName;
    int maxLevel = 0;
    FIELDS(tribeIndex, tribeType, tribeIcon, nameAlias, bgName, maxLevel)

    static const data_TribeTowerInfo* Find(int curWeek);
};

// What the tribe tower pays for a grade, scaled by the floor reached.
struct data_TribeTowerRewardInfo {
    struct RewardData {
        float da = 0, psw = 0, pc = 0;
    };

    int gradeLevel = 0;
    // The full amounts, of which a floor pays a share; each is cut to a whole number before the
    // clears are counted.
    float da = 0, psw = 0, pc = 0;
    FIELDS(gradeLevel, da, psw, pc)

    static const data_TribeTowerRewardInfo* Find(int gradeLevel);
    // `useClearTicket` takes away just the diamonds; the other two amounts are still paid for each
    // clear.
    static RewardData CalculateReward(bool useClearTicket, int gradeLevel, int floor, int clearCount);
};

// The two bosses of a tower floor.
struct data_tribeBossInfo {
    int floor = 0, boss1 = 0, boss2 = 0;
    FIELDS(floor, boss1, boss2)

    static const data_tribeBossInfo* Find(int floor);
};

// The world boss of some days of the week (Sunday is 0).
struct data_WorldBossInfo {
    INNER_ENUM(Type, None, Fire, Ice, Poison)
    INNER_ENUM(Difficult, None, NotAllowed, Normal, Elite)

    Type type{};
    data_MonsterInfo::TribeType bossTribe{};
    std::string tribeIcon;
    int monsterId = 0;
    std::string dragonRes, bgRes, bgUIRes;
    // The days on which this boss appears; Find looks for the day in this list.
    std::vector<int> weekOfDays;
    float battleTime = 0;
    data_MonsterInfo::TribeType monsterTribe{};
    int rageNormal = 0, rageElite = 0;
    std::vector<data_MonsterInfo::Role> monsters;
    std::vector<int> bossList;
    std::string nameAlias, descAlias;
    FIELDS(type, bossTribe, tribeIcon, monsterId, dragonRes, bgRes, bgUIRes, weekOfDays, battleTime, monsterTribe,
           rageNormal, rageElite, monsters, bossList, nameAlias, descAlias)

    static const data_WorldBossInfo* Find(int dayOfWeek);
};

// What a band of the world-boss ranking earns.
struct data_WorldBossRankerRewardInfo {
    INNER_ENUM(State, Grade1, Grade2, Grade3, Grade4, Grade5, Grade6, Grade7, Grade8, Grade9, Grade10, MAX)

    int id = 0;
    State state{};
    // Read by position, so both entries are needed even for a band of a single rank, such as 1 and
    // 1.
    std::vector<int> rank;  // first and last
    int diaAmountNormal = 0, diaAmountHard = 0, wcAmountNormal = 0, wcAmountHard = 0;
    std::string nameAlias;
    FIELDS(id, state, rank, diaAmountNormal, diaAmountHard, wcAmountNormal, wcAmountHard, nameAlias)

    static const data_WorldBossRankerRewardInfo* FindByRank(int rank);
};

// A strength that the world boss may have.
struct data_WorldBossBuffInfo {
    int id = 0;
    // Decides which field of the buff CalcBuff sets. The strength itself is not in the row, so the
    // caller passes it.
    PassiveType passive{};
    std::string nameAlias;
    FIELDS(id, passive, nameAlias)

    static const data_WorldBossBuffInfo* Find(int id);
    void CalcBuff(float passiveValue, ZO_Buff_WorldBoss& bossBuff) const;
};

// A skill that the player fires at the world boss. How strong it is at present comes from the server: without an option
// its values are 0.
struct data_WorldBossSkillInfo {
    INNER_ENUM(OptionType, NO, Multiple, Percent)

    OptionType optionType{};
    int index = 0, id = 0, maxLevel = 0, descType = 0, price = 0;
    // The growth in the table. CalcValidTime and CalcOption don't read it, but work from the
    // option they are given.
    float reloadTime = 0, baseTime = 0, timePerLevel = 0, baseOption = 0, optionPerLevel = 0;
    // Indexed by level divided by 10, so its order matters.
    std::vector<int> maxCountList;
    float onHitTime = 0;
    std::string skillRes, skillSfx, skillFx, targetLayer, nameAlias, descAlias;
    float animationSpeed = 0;
    // Serves both as a search key and to choose the buff field that CalcOption writes.
    PassiveType passive{};
    data_MonsterInfo::SkillEffect skillEffect{};
    FIELDS(optionType, index, id, maxLevel, descType, price, reloadTime, baseTime, timePerLevel, baseOption,
           optionPerLevel, maxCountList, onHitTime, skillRes, skillSfx, skillFx, targetLayer, nameAlias, descAlias,
           animationSpeed, passive, skillEffect)

    static const data_WorldBossSkillInfo* FindById(int skillId);
    static const data_WorldBossSkillInfo* FindByType(PassiveType passive);

    // Static, since everything it needs is in the option; no skill row has to be found first.
    static float CalcValidTime(int lv, const ZO_WorldBossSkillOptionData* option);
    static float CalcOption(int lv, const ZO_WorldBossSkillOptionData* option);
    // Not static, unlike the overload above: it needs the row's passive to know where the value
    // goes.
    void CalcOption(int lv, const ZO_WorldBossSkillOptionData* option, ZO_Buff_WorldBoss_Skill& buff) const;
    int CalcMaxCount(int level) const;
};

// An entry in the list of battle modes, with the event type that goes with it.
struct data_BattleListInfo {
    INNER_ENUM(Type, Dungeon, WorldBoss, TribeTower, Adventure)

    Type type{};
    std::string icon, alias;
    GameplayEventType eventType{};
    FIELDS(type, icon, alias, eventType)
};

// Has no rows of its own: the tiers come from fixed point limits in GetTierType.
struct data_PvpIfo {
    INNER_ENUM(TierType, Bronze, Silver, Gold, Platinum, Dia, Challenger)

    static TierType GetTierType(int point);
};
