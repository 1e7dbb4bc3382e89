/*
 * Holds the numbers that stages, teams, combat, shop and leaderboards agree on, and two small
 * lookups for tribe advantage and rating colours. The values are compile-time constants without
 * state, so a change takes effect only in code that is compiled again. Units vary from group to
 * group: seconds, hours, days and ticks of 100 ns stand side by side, and a value must be
 * converted before it meets one of another unit.
 */
#pragma once
#include "engine/Math.h"
#include "records/tables/Monsters.h"

// Sizes and limits that several parts of the game share. Names and values are fixed, odd spellings included.
struct ZO_Constants {
    // Stage world
    static constexpr int MAX_REGION_IN_LAND = 14;
    static constexpr int MAX_STAGE_IN_REGION = 100;
    static constexpr int MAX_STAGE_IN_FORESET = 10;
    // Equals 14 regions of 100 stages, but is written out. Changing either factor above means
    // changing this too, while MAX_STAGE_IN_WORLD follows by itself: 1400 * 15 = 21000.
    static constexpr int MAX_STAGE_IN_LAND = 1400;
    static constexpr int MAX_LAND_IN_WORLD = 15;
    static constexpr int MAX_STAGE_IN_WORLD = MAX_STAGE_IN_LAND * MAX_LAND_IN_WORLD;
    static constexpr int MAX_REGION_IN_ADVENTURE_LAND = 10;
    static constexpr int MAX_STAGE_IN_ADVENTURE_REGION = 10;
    // Also a written-out product, 10 regions of 10 stages, which has to be kept in step by hand.
    static constexpr int MAX_STAGE_IN_ADVENTURE_LAND = 100;
    static constexpr int MAX_ADVENTURE_ID = 100;
    static constexpr int REFRESH_STAGE = 0;
    static constexpr int RELOAD_SCENE = 0;
    static constexpr float STAGE_TIME_LIMIT = 60;  // seconds
    static constexpr int MAX_MONSTER_IN_WAVE = 6;
    // A float, although it is a count. Dividing by it keeps the fraction, and it needs a cast
    // where a whole number is required, such as an array size.
    static constexpr float MAX_MONSTER_IN_STAGE = 30;

    // Teams
    static constexpr int MONSTER_ID_EMPTY = 0;
    static constexpr int MAX_COUNT_IN_DECK = 4;
    static constexpr int MAX_MONSTER_IN_DECK = 3;
    static constexpr int MAX_TRIBE = 3;
    static constexpr int HUNTER_ID = 6401;
    // GlobalStrings has members of the same two names that hold texts instead of ids.
    static constexpr int WEAPON_DEAFAULT_HUNTER = 21001;
    static constexpr int WEAPON_DEAFAULT_MONSTER = 21001;
    static constexpr int DEFAULT_SELECT_WEAPON = 25005;
    static constexpr int DEFAULT_COMPANY1 = 3001;
    static constexpr int DEFAULT_COMPANY2 = 3011;
    static constexpr int PET_SKILL_ID_8001 = 8001;
    static constexpr int PET_SKILL_ID_EMPTY = 0;
    static constexpr int PET_SKILL_LIST = 6;
    static constexpr int EVENT_BUFF_ID = 10;  // the blessing of meal times

    // Combat
    static constexpr float MAX_HUNTER_DETECT_DISTANCE = 4.3f;
    static constexpr float MAX_RANGE_DETECT_DISTANCE = 8.4f;
    static constexpr float MAX_MELEE_DETECT_DISTANCE = 4.2f;
    static constexpr float MAX_PET_DETECT_DISTANCE = 8.3f;
    static constexpr float SKILL_SPEED_PER_HUNTER = 0.5f;
    static constexpr float SKILL_SPEED_PER_MONSTER = 0.7f;
    static constexpr float SKILL_SPEED_PER_PET = 0.4f;
    static constexpr float MAX_RUN_SPEED = 19.4f;
    static constexpr float HUNTER_SPLASH_REDUCE = 0.68f;
    static constexpr int MONSTER_CROWDCONTROLIT_CHANCE_MIN = 22;
    static constexpr int MONSTER_CROWDCONTROLIT_CHANCE_MAX = 78;
    static constexpr int MONSTER_WORLDBOSS_CROWDCONTROLIT_CHANCE_MAX = 78;
    static constexpr float MAX_MONSTER_PENETRATION = 8.9f;
    static constexpr float BOSS_MONSTER_CRITICAL_CHANCE = 0.24f;
    static constexpr float WORLD_BOSS_CRITICAL_CHANCE = 0.28f;
    static constexpr float WORLD_BOSS_RAGE_GRADE = 19;
    static constexpr float WORLD_BOSS_MAX_LV_FOR_PENETRATION = 8000;
    static constexpr float WILD_MONSTER_MAX_LV_FOR_CC = 10000;
    static constexpr float WILD_MONSTER_MAX_LV_FOR_SKILL_DAMAGE = 10000;
    static constexpr float SUPER_SKILL_MULTIPLY = 7487;
    // The base factor for the winning pairing in GetAdvantageBonus. Despite its name it is no
    // ceiling: the bonus is added on top, so 3 with a bonus of 0.5 makes 3.5.
    static constexpr float MAX_ADVANTAGE_VALUE = 3;
    static constexpr float MAX_CC_REGISTER = 0.9f;
    static constexpr float SPAWN_MONSTER_CAMERA_WIDTH_HALF = 8.51f;
    static constexpr int MULTI_ATTACK_COUNT = 4;
    static constexpr float MULTI_ATTACK_DURATION = 0.8f;
    static constexpr int VAMP_MAX_COUNT = 1;
    static constexpr int DOUBLE_MUL = 2;
    static constexpr int TRIPLE_MUL = 2;

    // Damage-number marks
    static constexpr const char* STR_INVINSIBLE = "!";
    // Each mark is a single character and differs from the others, so one character is enough to
    // tell which mark was given.
    static constexpr const char* STR_EVADE = "~";
    static constexpr const char* STR_REVIVE = "@";
    static constexpr const char* STR_BLOCK = "$";

    // Kill counters
    static constexpr int MONSTER_KILL_FOR_SCENE_CHANGE = 3000;
    static constexpr int MONSTER_KILL_FOR_FORCE_SCENE_CHANGE = 1500;
    static constexpr int MONSTER_KILL_FOR_UNLOADUNUSEDASSETS = 900;

    // Limits and counts
    static constexpr int TUTORIAL_DONE = 1000;  // the step of a player who is through with it
    static constexpr int MAX_NEW_USER_EVENT_COUNT = 7;
    static constexpr int MAX_NEW_USER_EVENT_HUNTER_TOTAL_COUNT = 16;
    static constexpr float MAX_WIT_FOR_NETWORK = 7;  // seconds
    static constexpr int MAX_GACHA_COUNT = 11;
    static constexpr int MAX_AD_GACHA_COUNT = 5;
    static constexpr int MAX_PART_COUNT = 10;
    static constexpr int ARTIFACT_CHECK_LEVEL = 400;
    static constexpr int MIN_HOLD_TO_MULTI_ENCHANT = 15;
    static constexpr int MULTI_ENCHANT_COUNT = 5;
    static constexpr int MIN_HOLD_TO_MULTI_ENCHANT_LAB = 20;
    static constexpr int MULTI_ENCHANT_COUNT_LAB = 3;
    static constexpr float MAX_COSTUME_COUNT = 18;
    static constexpr int MAX_POTEN_LEVEL_COUNT = 20;
    // In days, while BIG_DEAL_TIME below spans the same seven days as 168 hours.
    static constexpr int MAIL_VALIDITY_DAY = 7;
    static constexpr int NICKNAME_CHARACTER_LENGTH_MIN = 3;
    // Names are kept as UTF-8, where std::string::size counts bytes. Ten Korean letters take 30
    // bytes, so a length in characters must be counted by letter.
    static constexpr int NICKNAME_CHARACTER_LENGTH_MAX = 10;
    static constexpr int GACHA_DIA_MIN_AMOUNT = 100;
    static constexpr int GACHA_TICKET_MIN_AMOUNT = 1;
    static constexpr int STAGE_CLEAR_MAIL_MAX_STAGE = 701;
    static constexpr int BIG_DEAL_TIME = 168;  // hours
    static constexpr int CHECK_HUNTER_LEVEL_MIN = 1000;
    static constexpr int CHECK_HUNTER_LEVEL = 8000;
    static constexpr int CHECK_NEWBIE_PLAY_DAY = 15;
    static constexpr int MAXIMUM_VARIATION = 1000000;
    // Nine hours are 32400 seconds, the form needed before this is combined with ONE_DAY.
    static constexpr int DEFAULT_TIME_OFFET = 9;  // hours
    static constexpr int ONE_DAY = 86400;         // seconds

    // Side modes
    static constexpr int SEARCH_CLEAR_TIME = 12;
    static constexpr float SEARCH_REWARD_RATE = 1.25f;
    static constexpr float MAX_SEARCH_MONSTER_TOTAL_LEVEL = 18000;
    static constexpr int WORLD_BOSS_HARD_MODE_STAGE = 1400;
    static constexpr int WORLD_BOSS_ENABLE_STAGE = 500;
    static constexpr int DEFAULT_WORLD_BOSS_SKILL_01 = 101;
    static constexpr int DEFAULT_WORLD_BOSS_SKILL_02 = 102;
    static constexpr int DEFAULT_WORLD_BOSS_SKILL_03 = 103;
    // Lies one below the first real floor. Floors run from 1 to 100, so 0 can stand for a player
    // who hasn't cleared one, and it must not be used to look up a floor.
    static constexpr int INIT_FLOOR_IN_TRIBE = 0;
    static constexpr int MIN_FLOOR_IN_TRIBE = 1;
    static constexpr int MAX_FLOOR_IN_TRIBE = 100;
    static constexpr int MAX_WAVE_COUNT_IN_TRIBE = 60;
    static constexpr int TRIBE_TOWER_DIFFICULTY_DETAIL = 15;
    static constexpr int DEFALUT_PVP = 1200;
    static constexpr int MONSTER_ADVENT_CRYSTAL_MIN = 1000;
    static constexpr int MONSTER_ADVENT_CRYSTAL_MAX = 5000;
    static constexpr int MONSTER_ADVENT_STONE_MIN = 100;
    static constexpr int MONSTER_ADVENT_STONE_MAX = 500;
    static constexpr int MONSTER_ADVENT_STONE_SOUL_MIN = 50;
    static constexpr int MONSTER_ADVENT_STONE_SOUL_MAX = 150;
    static constexpr int OPEN_MONSTER_ADVENT_BASIC_MONSTER_ID = 6009;
    static constexpr int ID_COSTUME = 4;
    static constexpr int ID_HUNTERSKIN = 5;
    static constexpr int COSTUME_DIV_CODE = 1000;

    // Leaderboards; times in ticks of 100 ns
    static constexpr int64_t MAX_TOP_LEADERBOARD_COUNT = 50;
    static constexpr int64_t MAX_AROUND_PLAYER_COUNT = 30;
    static constexpr int64_t MAX_MY_LEADERBOARD_COUNT = 2;
    static constexpr int64_t MIN_LEVEL_FOR_LEADERBOARD = 100;
    // A number far behind any place that the lists above can show, so it sorts last when ranks are
    // compared.
    static constexpr int64_t LEADERBOARD_DEFAULT_RANK = 9999999;
    // A second has 10,000,000 ticks, so 300 seconds make 3,000,000,000. That is already more than
    // a 32-bit int holds, which is why these are int64_t; sums and differences with them must stay
    // in 64 bits too.
    static constexpr int64_t LEADERBOARD_RELOADTERM = 3000000000;    // 5 minutes
    static constexpr int64_t LEADERBOARD_EVENT_RELOAD = 6000000000;  // 10 minutes
    static constexpr int64_t LEADERBOARD_EVENT_READ = 6000000000;
    static constexpr int64_t LEADERBOARD_EVENT_WRITE = 3000000000;
    static constexpr int LEADERBOARD_EVENT_RANDOM_MAX = 180;
    // 604,800 seconds of 10,000,000 ticks each.
    static constexpr int64_t TICKS_ONE_WEEK = 6048000000000;

    // Scene build indices
    static constexpr int BUILD_INDEX_SPLASH = 0;
    static constexpr int BUILD_INDEX_LOGIN = 1;
    static constexpr int BUILD_INDEX_EMPTY = 2;
    static constexpr int BUILD_INDEX_GAME = 3;
    static constexpr int BUILD_INDEX_DUNGEON = 4;
    static constexpr int BUILD_INDEX_WORLDBOSS = 5;
    static constexpr int BUILD_INDEX_TRIBE = 6;

    // Indexed from 0 by slot. The first two slots both ask for land 1, the third for land 2 and
    // the sixth for land 5. An index of 6 or more reads past the end, so check the slot first.
    static constexpr int petSlotRegionCondition[] = {1, 1, 2, 3, 4, 5};  // the land to leave behind for each pet slot

    // How much harder a tribe hits another. The bonus goes only to the strongest pairing.
    static float GetAdvantageBonus(data_MonsterInfo::TribeType dealer, data_MonsterInfo::TribeType target, float bonus);

    // Ratings 2 to 5 have a colour of their own; any other number, 1 included, gets the default
    // green.
    static Colour GetRatingColor(int rating);
};
