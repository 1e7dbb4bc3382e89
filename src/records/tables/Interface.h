#pragma once
#include "records/ChannelType.h"
#include "records/GameplayEventType.h"

// A button of the bottom menu.
struct data_BottomHudItemInfo {
    INNER_ENUM(Type, Hunter, Monster, Battle)
    INNER_ENUM(MinorType, Hunter, Weapon, Costume, Monster, Pet, Lab, Dungeon, WorldBoss, TribeTower, Adventure, Pvp)

    Type type{};
    int priority = 0;
    std::string icon, alias;
    int condition = 0;  // the stage to have cleared
    GameplayEventType eventType{};
    FIELDS(type, priority, icon, alias, condition, eventType)

    static void FindAll(Type type, std::vector<const data_BottomHudItemInfo*>& list);
    static const data_BottomHudItemInfo* FindByPlayEventType(GameplayEventType event);
};

// A button of the side toolbar.
struct data_ToolbarItem {
    INNER_ENUM(Type, Journal, MailBox, Shop, Mission, More, Inventory, Collection, Gacha, Ranking, Option, Event, Medal,
               Artifact, BattleReport, SafeMode, BattlePass)

    Type toolbarType{};
    std::string icon, alias;
    FIELDS(toolbarType, icon, alias)

    static const data_ToolbarItem* Find(Type type);
};

struct data_LanguageCodeInfo {
    std::string code, name, nativeName, backendCode, chatChannel_01, chatChannel_02;
    FIELDS(code, name, nativeName, backendCode, chatChannel_01, chatChannel_02)

    static const data_LanguageCodeInfo* FindByName(std::string_view name);
    static const data_LanguageCodeInfo* FindByCode(std::string_view code);
    const std::string& GetChannelId(ChannelType channel) const;
};

// A milestone that is worth telling the analytics services.
struct data_analyticsInfo {
    INNER_ENUM(Type, Stage, PlayDungeon, Gacha)
    INNER_ENUM(CheckKey, Gacha_100, Gacha_500, Gacha_1000, Gacha_2000, Gacha_3000, Gacha_5000, Gacha_10000, Max)

    Type type{};
    int count = 0;
    CheckKey log{};
    FIELDS(type, count, log)

    static const data_analyticsInfo* FindByType(Type type, int count);
    static const data_analyticsInfo* FindByGacha(int prevGachaCount, int curGachaCount);  // the milestone just crossed
};

// A word that nicknames may not hold. The list is a file of its own.
struct data_filterInfo {
    std::string id;
    FIELDS(id)
};
