#pragma once
#include "engine/data/Record.h"

// A kind of reward or currency: its code, and whether the player's record or the server wallet holds it.
struct data_ItemType {
    INNER_ENUM(Type, None, Gold, Diamond, HunterCoin, MonsterStone, EnchantStone, PvpTicket, DungeonTicket,
               MonsterGachaTicket, WeaponGachaTicket, PetDragonGachaTicket, Weapon, Monster, SilverPiece, GoldPiece,
               GemCoin, SoulBuff, MonsterEggMystery, MonsterEggRare, MonsterEggLegend, MonsterEggWonder, MonsterEggGod,
               WeaponEggMystery, WeaponEggRare, WeaponEggLegend, WeaponEggWonder, DropItem, WorldBossCoin, PotenStone,
               WeaponEssence, MonsterEssence, PetDragonCandy, TribeTowerTicket, PetDragonSkillCoolTime, Level,
               RouletteTicket, RunePieceRed, RunePieceBlue, RunePieceGreen, RunePieceYellow, RunePiecePurple,
               RunePowder, AdventureTicket, MonsterMagicPowder, MonsterMagicCrystal, MonsterTreeCrystal,
               MonsterTeardropCrystal, MonsterMysteryStone, MonsterIceStone, MonsterLifeStone, MonsterDarkStone,
               MonsterFireStone, MonsterSoulStone, MonsterPickS, RM, AD)
    INNER_ENUM(Category, No, PlayerData, Wallet)
    INNER_ENUM(Classification, No, Money, Consumables)

    Type type{};
    Classification classification{};
    Category category{};
    std::string vcKey, res, nameAlias, descAlias, receiptAlias;
    bool isAlways = false, isCompound = false;
    FIELDS(type, classification, category, vcKey, res, nameAlias, descAlias, receiptAlias, isAlways, isCompound)

    static const data_ItemType* Find(Type type);
    static const data_ItemType* Find(std::string_view vcKey);
    static std::string FindVcKey(Type type);  // empty without a row
};

using ItemType = data_ItemType::Type;

// One reward of a list. The sub-id is the monster or weapon for those types, else 0.
struct data_RewardInfo {
    ItemType rewardType{};
    int rewardSubId = 0;
    double amount = 0;
    FIELDS(rewardType, rewardSubId, amount)
};
