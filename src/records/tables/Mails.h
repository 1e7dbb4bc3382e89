/*
 * Describes mail templates, the mails meant for single players, and coupons. A template is found
 * by its enum value and carries up to two rewards with their amounts. Coupons are only checked for
 * being there, so their lookup gives a yes or no and no row.
 */
#pragma once
#include "records/tables/Items.h"

// A mail template. Its number travels in mails and requests, so new ones go to the end of a block.
struct data_MailInfo {
    // Counting starts at 0 with None1 and again at 500 with None2, so Generic_Diamond is 501. An
    // entry put in halfway would shift the numbers after it up to the end of its block. New
    // entries go just before MAX1 or MAX2, which then move up by one, and the first block has to
    // stay below 500.
    INNER_ENUM(Type, None1, DungeonTick5, DungeonTick10, DungeonTick50, DungeonTick100, GachaPlayMonster,
               GachaPlayWeapon, DungeonTick30, TutorialClearDia, MonsterGachaLevelUp1, MonsterGachaLevelUp2,
               WeaponGachaLevelUp1, WeaponGachaLevelUp2, TutorialClear, Dia10k, Dia5k, Dia1k, Wb_Grade1_Normal,
               Wb_Grade2_Normal, Wb_Grade3_Normal, Wb_Grade4_Normal, Wb_Grade5_Normal, Wb_Grade6_Normal,
               Wb_Grade7_Normal, Wb_Grade8_Normal, Wb_Grade9_Normal, Wb_Grade10_Normal, Wb_Grade1_Elite,
               Wb_Grade2_Elite, Wb_Grade3_Elite, Wb_Grade4_Elite, Wb_Grade5_Elite, Wb_Grade6_Elite, Wb_Grade7_Elite,
               Wb_Grade8_Elite, Wb_Grade9_Elite, Wb_Grade10_Elite, MaintenanaceReward1_1, MaintenanaceReward1_2,
               MaintenanaceReward2_1, MaintenanaceReward2_2, MaintenanaceReward3_1, MaintenanaceReward3_2,
               MaintenanaceReward4_1, MaintenanaceReward4_2, DungeonTick1, DungeonTick2, DungeonTick3, DungeonTick4,
               MonsterEggRare1, MonsterEggLegend1, WeaponEggRare1, WeaponEggLegend1, StageClearReward_100,
               StageClearReward_170, StageClearReward_200, StageClearReward_270, StageClearReward_300,
               StageClearReward_370, StageClearReward_400, StageClearReward_470, StageClearReward_500,
               StageClearReward_570, StageClearReward_600, StageClearReward_670, StageClearReward_700,
               LaunchCelebrationGift, NewUserEventGift, MAX1, None2 = 500, Generic_Diamond, Generic_DungeonTick,
               Generic_GachaMonster, Generic_GachaWeapon, Generic_WorldBossCoin, Generic_MonsterEggRare,
               Generic_MonsterEggLegend, Generic_WeaponEggRare, Generic_WeaponEggLegend, Generic_PotenStone,
               Generic_MonsterEggWonder, Generic_MonsterStone, Generic_Gold, Generic_HunterCoin, Generic_EnchantStone,
               Generic_MonsterEggMystery, Generic_PetDragonCandy, Generic_TribeTowerTicket, Generic_WeaponEggWonder,
               Generic_PetDragonGachaTicket, Generic_GoldPiece, Generic_SilverPiece, Generic_GemCoin,
               Generic_WeaponEggMystery, Generic_WeaponEssence, Generic_RouletteTicket, Generic_AdventureTicket,
               Generic_MonsterEggGod, MAX2)

    Type mailType{};
    ItemType rewardType{};
    int amount = 0;
    // Left unset, this is ItemType::None with an amount of 0, so a template with one reward needs
    // no values here.
    ItemType rewardType2{};
    int amount2 = 0;
    std::string mailAlias;
    FIELDS(mailType, rewardType, amount, rewardType2, amount2, mailAlias)

    static const data_MailInfo* Find(Type mailType);
};

// Mails that customer service sends to a player.
struct data_CSMailInfo {
    int group = 0;
    std::string playerId;
    // Plain ints, so nothing in this type ties an entry to a value of data_MailInfo::Type.
    std::vector<int> rewardMails;
    FIELDS(group, playerId, rewardMails)
};

// The key is all that a row holds; what a coupon gives is not part of it.
struct data_CouponInfo {
    std::string key;
    FIELDS(key)

    static bool Find(const std::string& input);
};
