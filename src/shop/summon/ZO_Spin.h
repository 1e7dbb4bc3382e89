#pragma once
#include <vector>

#include "records/GachaCategory.h"
#include "records/tables/Monsters.h"

// What may be drawn, and how often beside the others.
struct ZO_SpinItem {
    int id = 0;
    float weight = 0;
    FIELDS(id, weight)
};

// Draws the ids of summons and eggs. Each call answers `count` ids, or none at all when there is nothing to draw from:
// so draw first, and pay then.
class ZO_Spin {
public:
    using Ids = std::vector<int>;
    using EggType = data_EggWeightInfo::EggType;

    static Ids Spin(const std::vector<ZO_SpinItem>& candidates, int count);

    // By the player's summon level; pets have one table for all levels.
    static Ids DoSpinMonster(int count);
    static Ids DoSpinWeapon(int count);
    static Ids DoSpinPet(int count);
    static Ids DoSpinTestMonster(int count, int level);
    static Ids DoSpinTestWeapon(int count, int level);

    // A mystery egg names ratings; all others name what is in them.
    static Ids DoSpinCommonMonsterEgg(int count);
    static Ids DoSpinCommonWeaponEgg(int count);
    static Ids DoSpinEpicMonsterEgg(EggType egg, int count);
    static Ids DoSpinEpicWeaponEgg(EggType egg, int count);
    static Ids DoSpinWonderMonsterEgg(EggType egg, int count) { return DoSpinEpicMonsterEgg(egg, count); }
    static Ids DoSpinWonderWeaponEgg(EggType egg, int count) { return DoSpinEpicWeaponEgg(egg, count); }

    // What each of the draws above may bring.
    static std::vector<ZO_SpinItem> CandidatesOfSummon(GachaCategory category, int level);
    static std::vector<ZO_SpinItem> CandidatesOfEgg(ItemType kind, EggType egg);

    // The monsters or weapons (`kind`) of a rating, each with its part of the whole table's weight.
    static std::vector<ZO_SpinItem> OfRating(ItemType kind, int rating);
};
