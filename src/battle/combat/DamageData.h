#pragma once
#include <memory>
#include <optional>

#include "engine/Math.h"
#include "records/battle/Specs.h"
#include "records/tables/Monsters.h"

// What a hit was: flags in an int. Damage numbers take their style from them.
struct DamageState {
    enum : int { None = 0, Critical = 2, SuperCritical = 4, HunterTeam = 8, Invincible = 16, Evade = 32, Block = 64 };
};

// How one attacker hits now. Each attacker has one of these for all its hits: what is still in flight, or burns, deals
// what stands here when it deals it.
struct ZO_MonsterDamageData {
    INNER_ENUM(WeaponType, None, Range, Melee, Hunter, DungeonBoss, WorldBoss, PetSkill)

    int dealerIndex = 0;  // -1: nobody is told of the damage
    data_MonsterInfo::TribeType tribe{};
    WeaponType weaponType{};
    int damageState = DamageState::None;  // Critical or SuperCritical
    double damage = 0;
    double skillDamage = 0;
    float tribeAdvantage = 0;
    float penetration = 0;
    float criticalDamageBonus = 0, superCriticalDamageBonus = 0;
};

// One hit on its way to its targets.
struct DamageData {
    std::shared_ptr<const ZO_MonsterDamageData> damageData;
    std::optional<ZO_MonsterSkillData> skillData;  // what it does besides
    Vec2 knockbackForce;
    float damageResistance = 1;
    int damagedSort = 0;  // the target's number among those of this hit; -1: damage over time

    // A bullet that has gone through somebody hits the next one with about half.
    void AddPenetrate() { damageResistance *= 0.52f; }
};

// Whatever bullets and blows can hurt.
struct ICanTakeDamage {
    virtual ~ICanTakeDamage() = default;
    virtual void TakeDamage(const DamageData& hit) = 0;
};
