/*
 * Describes the rows that lead the player along: missions, guide missions, tutorial steps and
 * tips. Each row type names its fields for loading and offers static finders that search the
 * tables in use. A row pairs a type with the condition and reward that belong to it, or, for a
 * tip, with its text alias. The rows hold no progress of a player.
 */
#pragma once
#include "records/GameplayEventType.h"
#include "records/tables/Items.h"

// The steps of the tutorial, in order.
ENUM(TutorialType, None, MonsterKill_1, HunterStatEnchantAtk_1, HunterStatEnchantDef_1, HunterStatEnchantHp_1,
     MonsterEgg_1, DeckSetting_1, MonsterEnchant_1, WeaponEgg_1, HunterChangeWeapon_1, WeaponEnchant_1, ActiveBuff_1,
     OpenBattleReport, MonsterRelation_1, ChallengeBoss_1, WeaponGachaPlay_1, WeaponEnchant_2, MonsterGachaPlay_1,
     MonsterBuffDefense_1, HunterSkillUp_1, SearchArtifact_1, MonsterSkillEnchant_1, WeaponGachaPlay_2,
     HunterBuffAttack_1, HunterStatEnchantAtk_2, HunterStatEnchantDef_2, HunterStatEnchantHp_2, OpenChatBox_1,
     RegisterCollectionDeck_1, WeaponGachaPlay_3, HunterBuffAttack_2, HunterBuffHp_1, MonsterGachaPlay_2,
     MonsterBuffLife_1, MonsterGachaPlay_3, MonsterBuffLife_2, MonsterBuffAttack_1, RaidDeckSetting_1, GetInDungeon_1,
     ChangeAbility_1, MAX, DONE = 1000)

struct data_MissionInfo {
    // FindById turns plain numbers into these values, so the numbering matters: the count restarts
    // at 20 and at 100, which makes CollectMonsterEgg 21 and WeaponHave 101. A name inserted in
    // the middle shifts those after it up to the next fixed number. Max isn't the end of the list,
    // as three types come after it.
    INNER_ENUM(Type, None, Daliy_Complete1, Daliy_Complete2, Daliy_CollectMonsterEgg, Daliy_StageClear,
               Daliy_DungeonPlay, Daliy_MonsterGacha, Daliy_WeaponGacha, Daliy_MonsterEnchant, Daliy_HunterEnchant,
               Daliy_WeaponEnchant, Daliy_WorldBossPlay, StageClear = 20, CollectMonsterEgg, DungeonFire, DungeonIce,
               DungeonPoison, DungeonGold, DungeonPlayAll, MonsterGacha, MonsterEnchant, MonsterImprove, WeaponGacha,
               WeaponEnchant, WeaponImprove, KillMonster, HunterEnchant, TeamLevel, Max, MonsterHave = 100, WeaponHave,
               WorldBossPlay)
    INNER_ENUM(IsDaily, Season, Daily)

    Type missionType{};
    // A whole number whose meaning depends on missionType.
    int condition = 0;
    ItemType rewardType{};
    // A float is exact for whole numbers only up to 16,777,216; guide missions and tutorial steps
    // keep their amounts as double.
    float amount = 0;
    // Season is 0 and so the value of a row that doesn't set this field.
    IsDaily isDaily{};
    std::string contentsAlias;
    FIELDS(missionType, condition, rewardType, amount, isDaily, contentsAlias)

    static const data_MissionInfo* Find(Type type);
    // The id is the number of the Type, not a column of its own. A number that no row has as its
    // missionType finds nothing.
    static const data_MissionInfo* FindById(int id) { return Find(static_cast<Type>(id)); }
};

// A guide mission. They follow each other by id, from 1, without a gap.
struct data_GuideMissionInfo {
    // There is no empty value here: MedalOpen is 0, so a row without a type reads as MedalOpen.
    INNER_ENUM(Types, MedalOpen, HunterStatEnchantAtk, HunterStatEnchantDef, HunterStatEnchantHp, HunterSkillEnchant,
               MonsterEnchantSLevel, MonsterEnchantSSLevel, WeaponEnchantSSLevel, StageClear, MonsterEnchantBuffAtk,
               MonsterEnchantBuffHp, MonsterEnchantBuffDef, DungeonStageFire, DungeonStageIce, DungeonStagePoison,
               DungeonStageGold, WeaponEnchantBuffAtk, WeaponEnchantBuffHp, WeaponEnchantBuffDef, DeckCollection,
               CostumeLevel, MonsterEnchant, MonsterSkillName, MonsterSkillPt, MonsterSkillSk, MonsterSkillcc,
               WeaponDecomposition, MonsterGachaCount, WeaponGachaCount, PurchaseDungeonTicket,
               PurchaseTribeTowerTicket, PurchaseAdventureTicket, PurchaseWorldBossSkillBook, TribeTowerClearStage,
               PetDragonGachaCount, PetDragonEnchant, AdventureClearStage, RuneUpgrade, RuneDecompose, Runecompose,
               PrimeRuneUpgrade, WorldBossPlay, WorldBossSkillUp, LaboratoryLevelUp_RangeAttack,
               LaboratoryLevelUp_TankerDefence, ChallengeBoss)

    int id = 0;
    // Not unique among the rows, unlike id, which is the table's key.
    Types type{};
    int condition = 0;
    ItemType rewardType{};
    double amount = 0;
    std::string titleAlias;
    // The sub id and sub string narrow down this event. The popup event below has only a string to
    // go with it.
    GameplayEventType gameEvent{};
    int gameEventSubId = 0;
    std::string gameEventSubString;
    GameplayEventType popupGameEvent{};
    std::string popupSubString;
    FIELDS(id, type, condition, rewardType, amount, titleAlias, gameEvent, gameEventSubId, gameEventSubString,
           popupGameEvent, popupSubString)

    static const data_GuideMissionInfo* FindById(int id);
    // Gives only the first mission of a type; use FindById to reach a later one.
    static const data_GuideMissionInfo* FindByType(Types type);
};

// A tutorial step: what it waits for, what it opens, and what the finger points at.
struct data_TutorialInfo {
    // Starts as None, the value before the first real step.
    TutorialType type{};
    // Two separate numbers, loaded from separate columns; neither is derived from the other.
    int condition = 0, titleCondition = 0;
    ItemType rewardType{};
    double amount = 0;
    // Stands beside rewardType and amount as a figure of its own, so a step can carry both.
    int diaAmount = 0;
    std::string titleAlias, receiveAlias, iconRes, objectName, requestObjectName, requestParentObject;
    GameplayEventType gameEvent{};
    int gameEventSubId = 0;
    std::string gameEventSubString;
    GameplayEventType popupGameEvent{};
    std::string popupSubString;
    FIELDS(type, condition, titleCondition, rewardType, amount, diaAmount, titleAlias, receiveAlias, iconRes,
           objectName, requestObjectName, requestParentObject, gameEvent, gameEventSubId, gameEventSubString,
           popupGameEvent, popupSubString)

    static const data_TutorialInfo* Find(TutorialType type);
};

// A tip tied to a category. The tables keep two lists of these rows, one for a clear and one for a
// defeat, and the finder covers the defeat list.
struct data_GameTipInfo {
    // The names stand for 0 upwards without a gap, so add new ones at the end to keep the earlier
    // numbers.
    INNER_ENUM(Type, No, LackMonsterLevel, ThrawMatch_Prime, ThrawMatch_Dark, ThrawMatch_Life, ChangeParty,
               CheckCollection, Notice)

    Type type{};
    std::string tipAlias;
    FIELDS(type, tipAlias)

    static const data_GameTipInfo* Find_defeat(Type category);
};
