/*
 * Gathers the rows of all tables in one object, which is read from JSON as a whole and then shared
 * through Tables(). The static finders of the row types search these members, and many of them
 * return pointers to the rows inside. Such pointers hold only as long as the object keeps its
 * rows, so load first, then look up. Where a finder takes the first match or walks through bands,
 * the order of the rows is part of the data.
 */
#pragma once
#include "records/tables/Buffs.h"
#include "records/tables/ConstData.h"
#include "records/tables/Equipment.h"
#include "records/tables/Guidance.h"
#include "records/tables/Interface.h"
#include "records/tables/Prices.h"
#include "records/tables/Shop.h"
#include "records/tables/SideModes.h"
#include "records/tables/Stages.h"
#include "records/tables/Table.h"

// Every table of the game, as the file "ES/DataTable.bytes" holds them. A Table is found by its key column at once;
// a vector is short or read whole.
struct data_GameData {
    Table<&data_MonsterInfo::monsterId> monsterInfoList;
    std::vector<data_MonsterLevelData> monsterLevelData;
    Table<&data_StepInfo::stepIndex> stepInfoList;
    std::vector<data_TribeTowerRewardInfo> tribeTowerRewardInfoList;
    Table<&data_AdventureRewardInfo::stage> adventureRewardInfoList;
    // Level bands with both ends included; FindByLevel takes the first that holds the level.
    std::vector<data_HunterStatEnchantInfo> hunterStatEnchantInfoList;
    std::vector<data_HunterExpInfo> hunterExpInfoList;
    std::vector<data_MonsterEnchantInfo> monsterEnchantInfoList;
    // CalculatePassive judges each band by its own limits, so the order of rows doesn't change the
    // sum beyond float rounding. A level in a gap between bands gains nothing for itself.
    std::vector<data_WeaponEnchantInfo> weaponEnchantInfoList;
    // Must be sorted by rising maxLevel. The rows have no first level, so a lookup takes the first
    // band that ends late enough, and a high band placed early would hide those after it.
    std::vector<data_RuneEnchantInfo> runeEnchantInfoList;
    // Each row carries two ranges: the skill's own enchant levels, which are also used for its
    // gain, and the required levels. A finder exists for either.
    std::vector<data_HunterSkillEnchantInfo> hunterSkillEnchantInfoList;
    std::vector<data_MonsterSkillEnchantInfo> monsterSkillEnchantInfoList;
    std::vector<data_PriceInfo> priceInfoList;
    Table<&data_monsterLapInfo::id> monsterLapInfoList;
    std::vector<data_MaxLevelInfo> maxLevelInfoList;
    // Found by id through the key; a search by rating walks through the rows.
    Table<&data_WeaponInfo::id> weaponInfoList;
    std::vector<data_WeaponProductionInfo> weaponProductionInfoList;
    std::vector<data_MonsterAdventInfo> monsterAdventInfoList;
    // Searched by id as well as by passive.
    std::vector<data_SkillInfo> skillInfoList;
    std::vector<data_CCSkillInfo> ccSkillInfoList;
    std::vector<data_WorldBossBuffInfo> worldBossBuffInfoList;
    // A draw of ability lines reads all rows to gather the ids that are still free.
    std::vector<data_AbilityInfo> abilityInfoList;
    // One row per current level. A level without a row counts as not for sale, so the last level
    // needs none.
    std::vector<data_HunterSuperSkillPriceInfo> hunterSuperSkillPriceInfoList;
    std::vector<data_PetSkillInfo> petSkillInfoList;
    std::vector<data_WorldBossSkillInfo> worldBossSkillInfoList;
    std::vector<data_TribeTowerInfo> tribeTowerInfoList;
    std::vector<data_MonsterPotenInfo> monsterPotenInfoList;
    // Looked up by the exact number of steps taken, not by a range.
    std::vector<data_WeaponPotenInfo> weaponPotenInfoList;
    // Rune and ability formulas multiply a row's attributeValue by their rates and levels.
    Table<&data_PassiveData::attribute> passiveDataList;
    // A single record, not a list. MaxAbilityPerCostume is a divisor in the ability formulas, so
    // it must not be 0.
    data_ConstData constData;
    // One record of the same type as the rows of maxLevelInfoList; the two are separate members
    // and are filled separately.
    data_MaxLevelInfo maxLevelInfo;
    std::vector<data_ShopInfo> shopInfoList;
    Table<&data_ShopProductInfo::productId> shopProductInfoList;
    std::vector<data_EventInfo> eventInfoList;
    // Each key leads to a list of rows of its own. The map sorts its keys as text, so "10" comes
    // before "9".
    std::map<std::string, std::vector<data_EventRewardInfo>> eventRewardInfoDic;
    std::vector<data_BattlePassBundleInfo> battlePassbundleInfoList;
    std::map<std::string, std::vector<data_BattlePassInfo>> battlePassInfoDic;
    // Searched by the skin's id or by its productId.
    std::vector<data_HunterSkinInfo> hunterSkinInfoList;
    std::vector<data_GachaShopInfo> gachaShopInfoList;
    Table<&data_MailInfo::mailType> mailInfoList;
    // One row per key, unlike the event and battle pass maps, which hold a list for each.
    std::map<std::string, data_CouponInfo> couponInfoDic;
    std::vector<data_AttendationInfo> attendationInfoList;
    std::vector<data_GachaLevelRewardInfo> gachaLevelRewardInfoList;
    std::vector<data_StageData> stageDataList;
    std::vector<data_bossStageInfo> bossStageInfoList;
    Table<&data_tribeBossInfo::floor> tribeBossInfoList;
    std::vector<data_adventureBossInfo> adventureBossInfoList;
    std::vector<data_stageClearInfo> stageClearInfoList;
    std::vector<data_TutorialInfo> tutorialInfoList;
    // The key serves the lookup by id; a lookup by type goes through the rows and stops at the
    // first match.
    Table<&data_GuideMissionInfo::id> guideMissionInfoList;
    std::vector<data_GameTipInfo> gametipinfoList_clear;
    // Has the same row type as the list for a clear, but Find_defeat searches this one alone.
    std::vector<data_GameTipInfo> gametipinfoList_defeat;
    std::vector<data_BottomHudItemInfo> bottomHudItemInfoList;
    std::vector<data_WorldBossInfo> worldBossInfoList;
    std::vector<data_WorldBossRankerRewardInfo> worldBossRankerRewardInfoList;
    std::vector<data_DungeonInfo> dungeonInfoList;
    std::vector<data_MissionInfo> missionInfoList;
    std::vector<data_DeckCollectInfo> deckCollectionInfoList;
    std::vector<data_MedalInfo> medalInfoList;
    // Searched by id or by passive, where the first row with the passive counts.
    std::vector<data_ArtifactInfo> artifactInfoList;
    std::vector<data_RuneInfo> runeInfoList;
    // Searched by id or by level.
    std::vector<data_CostumeInfo> costumeInfoList;
    std::vector<data_ToolbarItem> toolbarItemInfoList;
    std::vector<data_BattleListInfo> battleListInfoList;
    std::vector<data_LandInfo> landInfoList;
    std::vector<data_AdventureLandInfo> adventureLandInfoList;
    Table<&data_ItemType::type> itemTypeList;
    std::vector<data_CatalogInfo> catalogInfoList;
    std::vector<data_SoulBuffInfo> soulBuffInfoList;
    std::vector<data_EventBuffInfo> eventBuffInfoList;
    std::vector<data_EggWeightInfo> eggWeightInfoList;
    std::vector<data_PetWeightInfo> petWeightInfoList;
    std::vector<data_LanguageCodeInfo> languageCodeInfoList;
    std::vector<data_analyticsInfo> analyticsInfoList;
    // Repeats the members above in the same order. A new table needs its name here as well as its
    // declaration.
    FIELDS(monsterInfoList, monsterLevelData, stepInfoList, tribeTowerRewardInfoList, adventureRewardInfoList,
           hunterStatEnchantInfoList, hunterExpInfoList, monsterEnchantInfoList, weaponEnchantInfoList,
           runeEnchantInfoList, hunterSkillEnchantInfoList, monsterSkillEnchantInfoList, priceInfoList,
           monsterLapInfoList, maxLevelInfoList, weaponInfoList, weaponProductionInfoList, monsterAdventInfoList,
           skillInfoList, ccSkillInfoList, worldBossBuffInfoList, abilityInfoList, hunterSuperSkillPriceInfoList,
           petSkillInfoList, worldBossSkillInfoList, tribeTowerInfoList, monsterPotenInfoList, weaponPotenInfoList,
           passiveDataList, constData, maxLevelInfo, shopInfoList, shopProductInfoList, eventInfoList,
           eventRewardInfoDic, battlePassbundleInfoList, battlePassInfoDic, hunterSkinInfoList, gachaShopInfoList,
           mailInfoList, couponInfoDic, attendationInfoList, gachaLevelRewardInfoList, stageDataList, bossStageInfoList,
           tribeBossInfoList, adventureBossInfoList, stageClearInfoList, tutorialInfoList, guideMissionInfoList,
           gametipinfoList_clear, gametipinfoList_defeat, bottomHudItemInfoList, worldBossInfoList,
           worldBossRankerRewardInfoList, dungeonInfoList, missionInfoList, deckCollectionInfoList, medalInfoList,
           artifactInfoList, runeInfoList, costumeInfoList, toolbarItemInfoList, battleListInfoList, landInfoList,
           adventureLandInfoList, itemTypeList, catalogInfoList, soulBuffInfoList, eventBuffInfoList, eggWeightInfoList,
           petWeightInfoList, languageCodeInfoList, analyticsInfoList)

    std::vector<const data_MonsterInfo*> GetMonsterDataList(data_MonsterInfo::Rating rating) const;
    // Picks the same weapons as data_WeaponInfo::FindAllByRating, but from this object rather than
    // from Tables(), and as pointers to its rows instead of ids.
    std::vector<const data_WeaponInfo*> GetWeaponDataList(data_WeaponInfo::Rating rating) const;
};

// The tables in use: empty until UseTables has been called, and never changed afterwards. Main thread only.
const data_GameData& Tables();
// Takes the set by value, so hand it over with std::move to spare a copy of every table.
void UseTables(data_GameData tables);
// What the build has made of assets/tables, for programs that don't start the game.
data_GameData ReadBuiltTables();
