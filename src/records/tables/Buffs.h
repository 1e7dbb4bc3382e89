/*
 * Describes the rows of the buff tables and how they are looked up. Soul buffs are found by their
 * id or by the passive they carry, event buffs by the type of their live event. The lookup for
 * control skills answers null for every passive, so its callers must be ready for that.
 */
#pragma once
#include "records/GameplayEventType.h"
#include "records/tables/LiveEvents.h"
#include "records/tables/Monsters.h"

// A buff that the player buys for a while, or keeps.
struct data_SoulBuffInfo {
    INNER_ENUM(BuffType, No, Soul_Mirrowel_AttackPower, Soul_Mirrowel_AttackSpeed, Soul_Mirrowel_Health,
               Soul_Mirrowel_Gold, Soul_Mirrowel_Infinity, Soul_King_Battle, Soul_BlueDragon_Battle,
               Soul_FireDragon_Battle, Soul_Diploma, Soul_HotTime, Soul_PotenStone1, Soul_PotenStone2)

    int id = 0;
    bool infinity = false;
    // The key of FindByType, which compares this passive and not a BuffType.
    PassiveType passive{};
    std::string nameAlias, onlyNameAlias, descAlias, res;
    FIELDS(id, infinity, passive, nameAlias, onlyNameAlias, descAlias, res)

    static const data_SoulBuffInfo* Find(int id);
    static const data_SoulBuffInfo* FindByType(PassiveType passive);
};

// What a live event raises while it runs.
struct data_EventBuffInfo {
    // The event type doubles as the key of the row, whereas a soul buff has a number.
    data_EventInfo::Type id{};
    std::string alias;
    PassiveType passive{};
    FIELDS(id, alias, passive)

    static const data_EventBuffInfo* Find(data_EventInfo::Type buff);
};

// Ties an alias to a passive; unlike the two structs above, it has no lookup of its own.
struct data_PlayerBuffInfo {
    PassiveType type{};
    std::string alias;
    FIELDS(type, alias)
};

// How a skill controls its targets. Carried in the file; the fight takes these values from the skills themselves.
struct data_CCSkillInfo {
    PassiveType passive{};
    bool isSkill = false, isKnockbackForce = false;
    float knockBackValue = 0;
    // Some flags have a number of the same name, such as isSkillChance and skillChance, or
    // isDuration and duration. Nothing here ties the two together, so a number can be set while
    // its flag is false.
    bool isSkillData = false, isSkillChance = false;
    float skillChance = 0;
    bool isDuration = false;
    float duration = 0;
    bool isccDamageCoef = false;
    float ccDamageCoef = 0;
    // Effect and tribe use the enums of data_MonsterInfo, so a change there reaches these rows
    // too.
    data_MonsterInfo::SkillEffect skillEffect{};
    bool isDamageMulti = false;
    data_MonsterInfo::TribeType tribe{};
    int dealerIndex = 0;
    float penetration = 0, criticalDamageBonus = 0;
    GameplayEventType eventType01{};
    int eventType01_Arg01 = 0;
    GameplayEventType eventType02{};
    int eventType02_Arg01 = 0;
    FIELDS(passive, isSkill, isKnockbackForce, knockBackValue, isSkillData, isSkillChance, skillChance, isDuration,
           duration, isccDamageCoef, ccDamageCoef, skillEffect, isDamageMulti, tribe, dealerIndex, penetration,
           criticalDamageBonus, eventType01, eventType01_Arg01, eventType02, eventType02_Arg01)

    static const data_CCSkillInfo* FindByPassive(PassiveType) { return nullptr; }
};
