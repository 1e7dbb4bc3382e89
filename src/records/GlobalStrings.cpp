/*
 * Holds the constant name tables of the game: keys of the player's and the title's data, the codes
 * of the currencies in two groups, the pool of each dialog, and the mail types. They are filled
 * once, when the program starts, and are const from then on. The two larger tables are built by
 * lambdas that run on the spot, which lets loops fill them although they are const. Code that runs
 * during the start-up of another source file can't count on them being filled yet.
 */
#include "records/GlobalStrings.h"

// The names are keys, so their spelling must stay exactly as it is, odd forms included.
const GlobalStrings::Names GlobalStrings::InitTitleKeys = {"GameContents", "SpinData", "BattleContentsData",
                                                           "EventProduct"};
const GlobalStrings::Names GlobalStrings::InitPlayer_1_Keys = {"HunterData", "MonsterInventory",  "WeaponInventory",
                                                               "WT",         "ArtifactInventory", "Attendation"};

// Currencies are split over this set and moneyWallet, and no code stands in both. The shop's
// checks follow the same split: they read RUP, from this set, with GetMoney, and DA, from the
// other, with GetWalletMoney. A new currency belongs in one of the two.
const GlobalStrings::NameSet GlobalStrings::moneyPlayGameData = {
    "GD",           "MS",          "HC",           "ES",          "MEM",
    "WEM",          "PSG",         "RT",           "RUR",         "RUG",
    "RUB",          "RUY",         "RUP",          "RUD",         "MES",
    "WES",          "MagicPowder", "MagicCrystal", "TreeCrystal", "TeardropCrystal",
    "MysteryStone", "IceStone",    "LifeStone",    "DarkStone",   "FireStone",
    "SoulStone"};
// Some codes differ from those above by a single letter, such as MEW and MEM, WEW and WEM, or RUPW
// and RUP, so take care when moving or adding one.
const GlobalStrings::NameSet GlobalStrings::moneyWallet = {"DA",  "MG",  "WG",  "PG",  "DT",  "PT",  "GP",  "SP",
                                                           "GC",  "WC",  "PSW", "MER", "MEL", "MEW", "MEG", "WER",
                                                           "WEL", "WEW", "PC",  "TT",  "AT",  "RUPW"};

// The comparison std::less<> lets find take a string_view or a plain literal without first making
// a std::string. Being const, the map has no operator[] for callers: a name that isn't listed must
// be handled through find or contains, and at would throw.
const std::map<std::string, std::string, std::less<>> GlobalStrings::POPUP_NAME_TO_POOL_NAME = [] {
    // These two dialogs have pools of their own. They must stay out of the list below, because the
    // assignment in its loop would replace their pool with the common one.
    std::map<std::string, std::string, std::less<>> pools = {{"MailBoxPopup", "PopupLobby"},
                                                             {"PausePopup", "PopupGame"}};
    // All of these share the common pool. A dialog gets a pool only by being named here or above,
    // so a new or renamed one needs its entry changed, too. The order doesn't matter, and a name
    // given twice would do no harm.
    for (const char* name : {"PopupMonsterList",
                             "PopupDeckSetting",
                             "PopupWeaponList",
                             "PopupStageDefeat",
                             "PopupInventory",
                             "PopupStageSelector",
                             "PopupHunterManager",
                             "PopupArtifactManager",
                             "PopupPvpLobby",
                             "PopupDungeonLevelList",
                             "PopupDungeonList",
                             "PopupEvent",
                             "PopupRewardItem",
                             "PopupMonsterRelation",
                             "PopupToast",
                             "PopupRankingList",
                             "PopupGachaShop",
                             "PopupGachaResult",
                             "PopupPvpPlayerInfo",
                             "PopupMissionList",
                             "PopupMailList",
                             "PopupBuffList",
                             "PopupOfflineReward",
                             "PopupDeckCollection",
                             "PopupInstanceToast",
                             "PopupSafeMode",
                             "PopupShop",
                             "PopupNumberSelector",
                             "PopupStagePlayerInfo",
                             "PopupNewArtifact",
                             "PopupWorldMap",
                             "PopupPlayerInfo",
                             "PopupBattlePass",
                             "PopupOption",
                             "PopupChangeNickName",
                             "PopupGachaLevelInfo",
                             "PopupTextInput",
                             "PopupCostumeList",
                             "PopupBulkPurchase",
                             "PopupBulkGacha",
                             "PopupAdGacha",
                             "PopupNewPresent",
                             "PopupEventNotice",
                             "PopupMedalList",
                             "PopupWorldBossInfo",
                             "PopupWorldBossResult",
                             "PopupEventShop",
                             "PopupMedalTip",
                             "PopupBulkArtifact",
                             "PopupArtifactResult",
                             "PopupCostumeStatus",
                             "PopupWeaponDecomposition",
                             "PopupPetDragonSkillList",
                             "PopupTribeTower",
                             "PopupSubMainMenuList",
                             "PopupLaboratory",
                             "PopupImproveStatus",
                             "PopupRune",
                             "PopupRuneCreate",
                             "PopupRuneDecompos",
                             "PopupRuneStatus",
                             "PopupAdventure",
                             "PopupSearchList",
                             "PopupAdventureInfo",
                             "PopupAdventureClear",
                             "PopupMonsterAdvent",
                             "PopupMonsterEnchantU",
                             "PopupBuffActiveList",
                             "PopupMonsterAdventReward"})
        pools[name] = POOL_POPUP_COMMON;
    return pools;
}();

// Two closed ranges, 1 to 67 and 501 to 528, make 95 types. Both ends belong to them, while 0, 68,
// 500 and 529 do not. A new type at the end of a range needs its bound raised.
const std::set<int> GlobalStrings::mailTypes = [] {
    std::set<int> types;
    for (int type = 1; type <= 67; ++type) types.insert(type);
    for (int type = 501; type <= 528; ++type) types.insert(type);
    return types;
}();
