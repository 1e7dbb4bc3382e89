/*
 * Gathers the texts by which the program addresses its backend, saved records, shop, currencies,
 * pools, screens, layers, sounds and live events. Single names are constexpr pointers to literals,
 * fixed at compile time and usable before any set-up has run. The grouping collections are only
 * declared here and take their contents from one definition, so they exist once for the whole
 * program. Nothing ties a name to its use except the text itself: a changed letter still compiles
 * and then simply stops matching.
 */
#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

// Names that travel: to the backend, into saved data and tables, and to the assets. They stay as they are, odd
// spellings included.
struct GlobalStrings {
    using Names = std::vector<std::string>;
    using NameSet = std::set<std::string, std::less<>>;

    // Keys of the title data
    static constexpr const char* WhiteList = "WhiteList";
    // These constants are plain pointers. Comparing two of them with == compares addresses, not
    // letters, so one side must be a std::string or std::string_view for the text to count.
    static constexpr const char* TITLE_GAME_CONTENTS = "GameContents";
    static constexpr const char* TITLE_SPINDATA = "SpinData";
    static constexpr const char* TITLE_BATTLE_CONTENTS_DATA = "BattleContentsData";
    static constexpr const char* TITLE_EVENT_PRODUCT = "EventProduct";
    // Unlike the literals around it, this list is built while the program starts. A static object
    // in another source file that reads it during its own construction may come too early, as the
    // order between source files isn't fixed.
    static const Names InitTitleKeys;

    // The player's saved sections
    static constexpr const char* PLAYER_DATA_ARTIFACT = "ArtifactInventory";
    static constexpr const char* PLAYER_DATA_ATTENDATION = "Attendation";
    // Here the constant and its key differ, as they do for "Lab" and "Pet" below. Renaming a
    // constant changes nothing that is stored, while editing the text on the right cuts the
    // program off from what was saved under the old key.
    static constexpr const char* PLAYER_DATA_BATTLEPASS = "BP";
    static constexpr const char* PLAYER_DATA_BATTLE = "BattleData";
    static constexpr const char* PLAYER_DATA_GAME_PLAY = "GamePlayData";
    static constexpr const char* PLAYER_DATA_HUNTER = "HunterData";
    static constexpr const char* PLAYER_DATA_LABORATORY = "Lab";
    // The key itself is "MailBox"; only the constant has the extra letter.
    static constexpr const char* PLAYER_DATA_MAXIL_BOX = "MailBox";
    static constexpr const char* PLAYER_DATA_MISSION = "MissionData";
    static constexpr const char* PLAYER_DATA_MONSTER = "MonsterInventory";
    // LAYER_PET holds the same text, "Pet". The two are independent, so changing one must leave
    // the other alone.
    static constexpr const char* PLAYER_DATA_PET_DRAGON = "Pet";
    static constexpr const char* PLAYER_DATA_WT = "WT";
    static constexpr const char* PLAYER_DATA_WEAPON = "WeaponInventory";
    static constexpr const char* KEY_PLAYERDATA_LOGIN = "LoginTracker";
    static constexpr const char* PVP_PLAYER_DATA = "pvpPlayerData";
    // A vector keeps the order in which the keys are given, and would also keep a key that is
    // entered twice.
    static const Names InitPlayer_1_Keys;  // a sign-in reads these first, and then all others

    // Labels of parts of a section, for reports
    static constexpr const char* GAME_PLAY_DATA_TUTORIAL = "gamePlayData_tutorial";
    // These labels begin with a small letter, while the section's own key is "GamePlayData".
    // Cutting a label at its underscore therefore doesn't give the key of the section, and the
    // hunter labels below differ from "HunterData" in the same way.
    static constexpr const char* GAME_PLAY_DATA_VC = "gamePlayData_vc";
    static constexpr const char* GAME_PLAY_DATA_GAME_TIME = "gamePlayData_gameTime";
    static constexpr const char* GAME_PLAY_DATA_EXP = "gamePlayData_exp";
    static constexpr const char* HUNTER_DATA_RUNE = "hunter_rune";
    static constexpr const char* HUNTER_DATA_SKILL = "hunter_skill";
    static constexpr const char* HUNTER_DATA_COSTUME = "hunter_costume";

    // Statistics and rankings; the second server channel has its own
    static constexpr const char* KEY_STATISTICS_PVP = "pvp";
    static constexpr const char* KEY_STATISTICS_STAGE = "stage";
    // The second channel's name is the first one's with "_02" added: "stage" becomes "stage_02".
    // Others, such as "pvp" and "rich_da", have no such partner in this list, so the suffix can't
    // be added blindly to whatever name is at hand.
    static constexpr const char* KEY_STATISTICS_STAGE_02 = "stage_02";
    static constexpr const char* KEY_STATISTICS_WORLD_BOSS_NORMAL = "world_boss_normal";
    static constexpr const char* KEY_STATISTICS_WORLD_BOSS_NORMAL_02 = "world_boss_normal_02";
    static constexpr const char* KEY_STATISTICS_WORLD_BOSS_ELITE = "world_boss_elite";
    static constexpr const char* KEY_STATISTICS_WORLD_BOSS_ELITE_02 = "world_boss_elite_02";
    static constexpr const char* KEY_STATISTICS_EVENT01_GLOBAL = "event01_global";
    static constexpr const char* KEY_STATISTICS_EVENT01_GLOBAL_02 = "event01_global_02";
    static constexpr const char* KEY_STATISTICS_EVENT01_MINE = "event01_mine";
    static constexpr const char* KEY_STATISTICS_EVENT01_MINE_02 = "event01_mine_02";
    static constexpr const char* KEY_STATISTICS_EVENT02_GLOBAL = "event02_global";
    static constexpr const char* KEY_STATISTICS_EVENT02_GLOBAL_02 = "event02_global_02";
    static constexpr const char* KEY_STATISTICS_EVENT02_MINE = "event02_mine";
    static constexpr const char* KEY_STATISTICS_EVENT02_MINE_02 = "event02_mine_02";
    static constexpr const char* KEY_STATISTICS_RICH_DA = "rich_da";
    static constexpr const char* KEY_STATISTICS_RICH_GA = "rich_ga";
    // Capitals are part of the name: "Le_DA" is mixed, where "rich_da" above is all small.
    static constexpr const char* KEY_STATISTICS_LE_DA = "Le_DA";
    static constexpr const char* KEY_STATISTICS_LE_GA = "Le_GA";
    static constexpr const char* KEY_STATISTICS_LE_AF = "Le_AF";

    // Store
    static constexpr const char* PrimaryCatalogName = "HunterShop";
    static constexpr const char* KEY_STORE_DEFAULT = "Store_1";
    static constexpr const char* KEY_STORE_BUNDLE = "ShopBundle";

    // How the backend names a player
    static constexpr const char* PREFIX_TAG = "title.XXXXX.";

    // Currency codes, and where each is held: in the progress record or in the server wallet
    static constexpr const char* KEY_GD_CURRENCY = "GD";
    static constexpr const char* KEY_MS_CURRENCY = "MS";
    static constexpr const char* KEY_HC_CURRENCY = "HC";
    static constexpr const char* KEY_ES_CURRENCY = "ES";
    static constexpr const char* KEY_MEM_CURRENCY = "MEM";
    static constexpr const char* KEY_WEM_CURRENCY = "WEM";
    static constexpr const char* KEY_PSG_CURRENCY = "PSG";
    static constexpr const char* KEY_RT_CURRENCY = "RT";
    static constexpr const char* KEY_RUR_CURRENCY = "RUR";
    static constexpr const char* KEY_RUG_CURRENCY = "RUG";
    static constexpr const char* KEY_RUB_CURRENCY = "RUB";
    static constexpr const char* KEY_RUY_CURRENCY = "RUY";
    // Codes have to be compared whole. "RUP" is also the beginning of "RUPW", and "ES" the ending
    // of "MES" and "WES", so a search for a part would confuse them.
    static constexpr const char* KEY_RUP_CURRENCY = "RUP";
    static constexpr const char* KEY_RUD_CURRENCY = "RUD";
    static constexpr const char* KEY_M_ESSENCE_CURRENCY = "MES";
    static constexpr const char* KEY_W_ESSENCE_CURRENCY = "WES";
    // From here to "SoulStone" the codes are whole words in mixed case, so code that handles
    // currencies can't count on two or three capitals.
    static constexpr const char* KEY_MagicPowder_CURRENCY = "MagicPowder";
    static constexpr const char* KEY_MagicCrystal_CURRENCY = "MagicCrystal";
    static constexpr const char* KEY_TreeCrystal_CURRENCY = "TreeCrystal";
    static constexpr const char* KEY_TeardropCrystal_CURRENCY = "TeardropCrystal";
    static constexpr const char* KEY_MysteryStone_CURRENCY = "MysteryStone";
    static constexpr const char* KEY_IceStone_CURRENCY = "IceStone";
    static constexpr const char* KEY_LifeStone_CURRENCY = "LifeStone";
    static constexpr const char* KEY_DarkStone_CURRENCY = "DarkStone";
    static constexpr const char* KEY_FireStone_CURRENCY = "FireStone";
    static constexpr const char* KEY_SoulStone_CURRENCY = "SoulStone";
    static constexpr const char* KEY_DA_CURRENCY = "DA";
    static constexpr const char* KEY_MG_CURRENCY = "MG";
    static constexpr const char* KEY_WG_CURRENCY = "WG";
    static constexpr const char* KEY_PG_CURRENCY = "PG";
    static constexpr const char* KEY_DT_CURRENCY = "DT";
    static constexpr const char* KEY_PT_CURRENCY = "PT";
    static constexpr const char* KEY_GP_CURRENCY = "GP";
    static constexpr const char* KEY_SP_CURRENCY = "SP";
    static constexpr const char* KEY_GC_CURRENCY = "GC";
    static constexpr const char* KEY_WC_CURRENCY = "WC";
    static constexpr const char* KEY_PSW_CURRENCY = "PSW";
    static constexpr const char* KEY_MER_CURRENCY = "MER";
    static constexpr const char* KEY_MEL_CURRENCY = "MEL";
    static constexpr const char* KEY_MEW_CURRENCY = "MEW";
    static constexpr const char* KEY_MEG_CURRENCY = "MEG";
    static constexpr const char* KEY_WER_CURRENCY = "WER";
    static constexpr const char* KEY_WEL_CURRENCY = "WEL";
    static constexpr const char* KEY_WEW_CURRENCY = "WEW";
    static constexpr const char* KEY_PC_CURRENCY = "PC";
    static constexpr const char* KEY_TT_CURRENCY = "TT";
    static constexpr const char* KEY_AT_CURRENCY = "AT";
    static constexpr const char* KEY_RUPW_CURRENCY = "RUPW";
    static constexpr const char* KEY_RM_CURRENCY = "RM";
    static constexpr const char* KEY_DI_CURRENCY = "DI";
    static constexpr const char* KEY_AD_CURRENCY = "AD";
    // Both sets have the transparent std::less<>, so find and contains take a literal or a
    // string_view without building a std::string first. A new currency needs an entry in one of
    // them besides its constant, or a lookup can't tell where its amount is held.
    static const NameSet moneyPlayGameData, moneyWallet;

    // Object pools
    static constexpr const char* POOL_MONSTER = "Monsters";
    // "Monsters" is the beginning of this name and of the next one, so pools must be told apart by
    // the whole name.
    static constexpr const char* POOL_MONSTER_DUNGEON = "MonstersDungeon";
    static constexpr const char* POOL_MONSTER_WORLDBOSS = "MonstersWorldBoss";
    static constexpr const char* POOL_BG_WORLDBOSS = "BackGroundWorldBoss";
    static constexpr const char* POOL_GAME_EFFECT = "GameEffect";
    static constexpr const char* POOL_WORLD_BOSS_SKILL_EFFECT = "WorldBossSkillEffect";
    static constexpr const char* POOL_GAME_UI = "GameUI";
    static constexpr const char* POOL_PET_SKILL = "PetSkillEffect";
    static constexpr const char* POOL_TRIBE_TOWER_UI = "TribeTowerUI";
    static constexpr const char* POOL_POPUP_COMMON = "PopupCommon";
    static constexpr const char* POOL_POPUP_MONSTER = "PopupMonster";

    // Screens
    static constexpr const char* MEDAL_LIST = "PopupMedalList";
    static constexpr const char* DECK_COLLECTION = "PopupDeckCollection";
    static constexpr const char* HUNTER_MANAGER = "PopupHunterManager";
    static constexpr const char* GACHA_SHOP = "PopupGachaShop";
    static constexpr const char* POPUP_EVENT = "PopupEvent";
    // Leads from a screen's name to the pool it comes from. The map is const and so has no
    // operator[]: a reader uses find and checks for end(), or uses at, which throws for a screen
    // that isn't listed. Like the currency sets, it can be searched with a literal directly.
    static const std::map<std::string, std::string, std::less<>> POPUP_NAME_TO_POOL_NAME;

    // Platforms
    static constexpr const char* PLATFORM_IOS = "ios";
    static constexpr const char* PLATFORM_ANDROID = "android";
    // An ordinary value like the two above. Comparing it with "ios" or "android" fails, so code
    // that accepts either platform has to ask for this one as well.
    static constexpr const char* PLATFORM_ANYTHING = "anything";

    // Products
    static constexpr const char* BUFF_BN_KEY_1 = "bd_step_00";
    // The ids count from 00 while the constants count from 1: BUFF_BN_KEY_1 is "bd_step_00" and
    // this one "bd_step_01". The run goes on to "bd_step_04" through constants that carry no step
    // number.
    static constexpr const char* BUFF_BN_KEY_2 = "bd_step_01";
    static constexpr const char* BUFF_BS_KEY = "bd_step_02";
    static constexpr const char* BUFF_BM_KEY = "bd_step_03";
    static constexpr const char* BUFF_BL_KEY = "bd_step_04";
    static constexpr const char* BUFF_PS1_KEY = "bd_buff_01";
    static constexpr const char* BUFF_PS2_KEY = "bd_buff_02";
    static constexpr const char* KEY_ATTEND_PASS = "AttendPassEvent";
    static constexpr const char* KEY_LPG_PASS_01 = "bd_lpg_ps_01";
    static constexpr const char* KEY_BATTLE_PASS_1 = "bd_bp_01";
    static constexpr const char* KEY_BATTLE_PASS_2 = "bd_bp_02";
    static constexpr const char* KEY_BATTLE_PASS_3 = "bd_bp_03";
    static constexpr const char* KEY_BATTLE_PASS_4 = "bd_bp_04";
    static constexpr const char* KEY_BIG_DEAL_1 = "bd_big_01";
    static constexpr const char* KEY_BIG_DEAL_2 = "bd_big_02";
    static constexpr const char* KEY_BIG_DEAL_3 = "bd_big_03";
    static constexpr const char* KEY_BIG_DEAL_4 = "bd_big_04";
    // ShopOffer::CanBeDoubled compares product ids with this same text, written out there as a
    // literal. Change both together, or this pack would become one that can be doubled.
    static constexpr const char* KEY_DIA_0006 = "bd_dia_0006";
    static constexpr const char* KEY_BD_SKIN_1 = "bd_skin_01";
    static constexpr const char* KEY_BD_SKIN_2 = "bd_skin_02";
    static constexpr const char* KEY_BD_SKIN_3 = "bd_skin_03";
    // The ids jump from 03 to 105 here, and this series has no constant numbered 4; "item_skin_04"
    // below has another prefix. An id therefore can't be put together from a running number.
    static constexpr const char* KEY_BD_SKIN_5 = "bd_skin_105";
    static constexpr const char* KEY_BD_SKIN_6 = "bd_skin_106";
    static constexpr const char* KEY_BD_SKIN_7 = "bd_skin_107";
    static constexpr const char* KEY_BD_SKIN_8 = "bd_skin_108";
    static constexpr const char* KEY_BD_EVNET_1 = "bd_event_01";
    static constexpr const char* KEY_BD_EVNET_2 = "bd_event_02";
    static constexpr const char* KEY_BD_EVNET_3 = "bd_event_03";
    static constexpr const char* KEY_BD_START_1 = "bd_start_01";
    static constexpr const char* KEY_BD_START_2 = "bd_start_02";
    static constexpr const char* KEY_EXCHANGE_1 = "item_ex_01";
    static constexpr const char* KEY_ITEM_EVENT_5 = "item_event_05";
    static constexpr const char* KEY_ITEM_SKIN_4 = "item_skin_04";

    // Items and advertisement draws
    static constexpr const char* ITEM_RUNE_01 = "item_rune_01";
    static constexpr const char* ITEM_RUNE_02 = "item_rune_02";
    static constexpr const char* ITEM_RUNE_03 = "item_rune_03";
    static constexpr const char* ITEM_RUNE_04 = "item_rune_04";
    static constexpr const char* ITEM_DUNGEON_TICKET_ID = "item_item_01";
    // The ticket ids aren't consecutive: 01 for the dungeon, 04 and 05 for the tower and the
    // adventure.
    static constexpr const char* ITEM_TRIBETOWER_TICKET_ID = "item_item_04";
    static constexpr const char* ITEM_ADVENTURE_TICKET_ID = "item_item_05";
    static constexpr const char* KEY_ITEM_WORLD_BOSS_SKILL = "item_world_03";
    static constexpr const char* AD_MONSTER_GACHA = "ad_mon";
    static constexpr const char* AD_WEAPON_GACHA = "ad_wea";
    static constexpr const char* AD_PET_GACHA = "ad_pet";

    // Weapon skins
    static constexpr const char* WEAPON_DEAFAULT_HUNTER = "Tarnwick";
    // ZO_Constants has two members of the same names that are numbers, and there both are 21001.
    // Here they are texts, and they differ from each other.
    static constexpr const char* WEAPON_DEAFAULT_MONSTER = "DefaultSword";

    // Layers
    static constexpr const char* LAYER_DEFAULT = "Default";
    static constexpr const char* LAYER_PLAYER = "Player";
    static constexpr const char* LAYER_PET = "Pet";
    static constexpr const char* LAYER_ENEMY = "Enemy";

    // Sounds
    static constexpr const char* AUDIO_SKILL_CASTING = "Skill_Casting";
    static constexpr const char* AUDIO_PET_SKILL_CASTING = "PetSkill_Cast";
    // This sound and the three after it are spelled "SKill", with a capital K, unlike
    // "Skill_Casting" above. A lookup by exact text finds them only in this form.
    static constexpr const char* AUDIO_SKILL_FEMALE_DRAGONCHARGE_PREPARE = "SKill_DragonCharge_Prepare";
    static constexpr const char* AUDIO_SKILL_FEMALE_DRAGONCHARGE_SHOOT = "SKill_DragonCharge_Shoot";
    // A male variant has the text of the female one with "_Male" at its end. The female text
    // carries no mark of its own, so a sound without the ending isn't necessarily meant for both.
    // The two attack voices below follow the same pattern.
    static constexpr const char* AUDIO_SKILL_MALE_DRAGONCHARGE_PREPARE = "SKill_DragonCharge_Prepare_Male";
    static constexpr const char* AUDIO_SKILL_MALE_DRAGONCHARGE_SHOOT = "SKill_DragonCharge_Shoot_Male";
    static constexpr const char* AUDIO_SKILL_HALF_MOON = "Skill_HalfMoon";
    static constexpr const char* AUDIO_SLASH_MULTIHIT = "Slash_MultiHit";
    static constexpr const char* AUDIO_TOVIK_FEMALE_VOICE_ATTACK01 = "Tovik_Attack01";
    static constexpr const char* AUDIO_TOVIK_FEMALE_VOICE_ATTACK02 = "Tovik_Attack02";
    static constexpr const char* AUDIO_TOVIK_MALE_VOICE_ATTACK01 = "Tovik_Attack01_Male";
    static constexpr const char* AUDIO_TOVIK_MALE_VOICE_ATTACK02 = "Tovik_Attack02_Male";
    static constexpr const char* AUDIO_ATTACK_CRITICAL = "Hunter_CriticalAttack_Whoosh";
    static constexpr const char* AUDIO_SKILL_MULTI_HIT = "MonsterNormal_MeleeHit_ManyTime";
    static constexpr const char* AUDIO_COIN_DROP = "MonsterDead_MoneyDrop";
    static constexpr const char* AUDIO_UI_ENCHANT = "UIEnchant";

    // Chat commands of an administrator
    static constexpr const char* ADMIN_KICKALL = "KICKALL";
    // The commands are in capitals. Text typed in small letters equals none of them unless it is
    // converted before the comparison.
    static constexpr const char* ADMIN_MEGAPHONE = "MEGAPHONE";
    static constexpr const char* ADMIN_GAMECONTENT = "GAMECONTENT";

    // Live events
    static constexpr const char* EVENT_ID_BUFFEVENT = "BuffEvent";
    static constexpr const char* EVENT_ID_CHATEVENT = "ChatEvent";
    // Begins with the whole of "ChatEvent", so a test by prefix would take the weekly event for
    // the plain one. In the same way "GemBuffEvent" below contains "BuffEvent". Event ids need a
    // comparison for equality.
    static constexpr const char* EVENT_ID_CHATEVENT_WEEK = "ChatEvent_Week";
    static constexpr const char* EVENT_ID_GEMBUFF = "GemBuffEvent";
    static constexpr const char* EVENT_ID_DROPEVENT = "DropEvent";
    static constexpr const char* EVENT_ID_EVENTSHOP = "EventShop";
    static constexpr const char* EVENT_ID_EVENTONEPLUSONE = "EventOnePlusOne";
    static constexpr const char* EVENT_ID_ACHIEVEEVENT = "AchieveEvent";
    static constexpr const char* EVENT_ID_EGGEVENT = "EggGetEvent";
    static constexpr const char* EVENT_ID_EVENT7 = "Event7";
    static constexpr const char* EVENT_ID_EVENTHUNTER = "EventHunter";
    // This name and the four after it consist of the id "BuffEvent", an underscore and what the
    // buff concerns. "MS" and "GD" are spelled here exactly like the currency codes above.
    static constexpr const char* BUFFEVENT_MS = "BuffEvent_MS";
    static constexpr const char* BUFFEVENT_GD = "BuffEvent_GD";
    static constexpr const char* BUFFEVENT_ATTACK = "BuffEvent_Attack";
    static constexpr const char* BUFFEVENT_ATTACKSPEED = "BuffEvent_AttackSpeed";
    static constexpr const char* BUFFEVENT_POTENSTONE = "BuffEvent_PotenStone";
    static constexpr const char* GEMCOIN_BONUS_EVENT = "GemCoinBonusEvent";

    // Others
    static constexpr const char* KEY_AUTO_SAVE = "AutoSave";
    static constexpr const char* LANGUAGE_KOREAN = "Korean";
    static constexpr const char* STRING_WEEK = "Week";
    // Colours are written as "#" and two hexadecimal digits each for red, green and blue. F7, 53
    // and 4A are 247, 83 and 74, a light red; the active colour below is plain white. Neither has
    // digits for opacity.
    static constexpr const char* COLOR_INACTIVE = "#F7534A";
    static constexpr const char* COLOR_ACTIVE = "#FFFFFF";

    // Held as plain int, so this header does not have to include the one that declares the mail
    // record. A type that is missing here counts as one a mail may not have.
    static const std::set<int> mailTypes;  // the values of data_MailInfo::Type that a mail may have
};
