/*
 * Registers the console commands for the player's monsters, which edit the monster inventory in
 * memory and then save that section. A monster's rating is not stored with it but looked up in the
 * table by id, so the commands that work on a rating go through RatingOfOwned. Monsters are
 * removed by id or rating through TakeMonsters, which refuses to empty the inventory, while the
 * two commands that give monsters anew erase directly and refill from the table. Changes to one
 * owned monster share setOwned, which saves too.
 */
#include <strings.h>

#include "backend/ZO_PlayerData.h"
#include "records/tables/GameData.h"
#include "settings/developer/console/DevConsoleCommands.h"
#include "shop/summon/ZO_SpinWeight.h"

namespace {

using MonsterRating = data_MonsterInfo::Rating;
// The commands that give monsters anew erase by this id but refill by rating, so the ids in the
// table have to agree with it: 6000 is erased by AllMonster, 6001 by AllUMonster.
constexpr int kLastIdBelowU = 6000;

// An owned id without a row in the table rates as None, so it matches no real rating and there is
// no null row to read.
MonsterRating RatingOfOwned(const ZO_MonsterData& monster) {
    const data_MonsterInfo* row = data_MonsterInfo::Find(monster.id);
    return row ? row->rating : MonsterRating::None;
}

// Both bounds are included, and the comparison relies on the ratings being declared in rising
// order. It erases nothing, so the callers clear the same range first.
void GiveEveryMonster(MonsterRating lowest, MonsterRating highest, int level, int poten) {
    for (const data_MonsterInfo& row : Tables().monsterInfoList)
        if (row.rating >= lowest && row.rating <= highest)
            ZO_PlayerData::monsterInventory.AddMonster(
                {.level = level, .id = row.monsterId, .parts = 1, .poten = poten});
}

void TakeMonsters(const std::function<bool(const ZO_MonsterData&)>& matches) {
    std::vector<ZO_MonsterData>& monsters = ZO_PlayerData::monsterInventory.monsters;
    // Tested before anything is erased. all_of is true for an empty list, so a player without
    // monsters is refused as well; if nothing matches in a filled list, the command passes and
    // takes nobody.
    CommandTable::Require(!std::ranges::all_of(monsters, matches), "a player without monsters counts as lost data");
    std::erase_if(monsters, matches);
}

}  // namespace

void DevConsoleCommands::AddMonsters(CommandTable& table) {
    table.Add("SpinTest", "level", "Prints 100 draws of a summon level, and saves the weights of all", [](int level) {
        for (const ItemType kind : {ItemType::Monster, ItemType::Weapon})
            CommandTable::Print(spinTool::ZO_SpinWeight::SaveSpinWeightData(kind) + ": " +
                                spinTool::ZO_SpinWeight::TestDraws(kind, 100, level));
    });
    // Static, as are the two helpers below, so that the handlers can use them without a capture
    // after this method has returned.
    static ZO_MonsterInventory& inventory = ZO_PlayerData::monsterInventory;
    // The field comes as a pointer to member, so one helper serves level, potential, skill and the
    // others. An id that isn't owned is refused before anything is written.
    static constexpr auto setOwned = [](int id, int ZO_MonsterData::*field, int value) {
        Found(inventory.GetMonster(id), "monster among those owned").*field = value;
        Save({.monsterInventory = true});
    };
    // Saves once after the loop, even if no monster has that rating.
    static constexpr auto setLevelOfRating = [](MonsterRating rating, int level) {
        for (ZO_MonsterData& monster : inventory.monsters)
            if (RatingOfOwned(monster) == rating) monster.level = level;
        Save({.monsterInventory = true});
    };

    table.Add("AllMonster", "level poten", "Gives every monster up to SS anew", [](Level level, int poten) {
        // The potential is worked out before the erase, so no monster is gone by the time the
        // argument is dealt with.
        poten = PotentialOf(poten);
        std::erase_if(inventory.monsters, [](const ZO_MonsterData& monster) { return monster.id <= kLastIdBelowU; });
        GiveEveryMonster(MonsterRating::C, MonsterRating::SS, level, poten);
        Save({.monsterInventory = true});
    });
    table.Add("AllUMonster", "level poten", "Gives every U monster anew", [](Level level, int poten) {
        poten = PotentialOf(poten);
        std::erase_if(inventory.monsters, [](const ZO_MonsterData& monster) { return monster.id > kLastIdBelowU; });
        GiveEveryMonster(MonsterRating::U, MonsterRating::U, level, poten);
        Save({.monsterInventory = true});
    });
    table.Add("AddMonster", "id level amount", "Gives spare copies and sets the level",
              [](int id, int level, int amount) {
                  const MonsterRating rating = Found(data_MonsterInfo::Find(id), "monster").rating;
                  Require(rating >= MonsterRating::C && rating <= MonsterRating::U, "nobody can own that one");
                  // Zero and negative levels become 1, so the range check below can only refuse a
                  // level that is too high.
                  level = std::max(1, level);
                  RequireWithin(level, 1, Level::kHighest, "a level");
                  const ZO_MonsterData* owned = inventory.GetMonster(id);
                  // Called for its check alone, the result is dropped: it has to come before
                  // AddMonster, which is given the amount and not the new total.
                  PartsAfter(owned ? owned->parts : 0, amount);
                  inventory.AddMonster({.id = id, .parts = amount});
                  // Must follow AddMonster, since it looks the monster up among those owned. It
                  // also makes the command's only save.
                  setOwned(id, &ZO_MonsterData::level, level);
              });
    table.Add("RemoveMonsterRank", "rank", "Takes the monsters of a rating", [](const std::string& rank) {
        // The name is copied into a string because strcasecmp needs a terminating zero. Case
        // doesn't matter, so ss finds SS. Capturing by reference is fine as the predicate is used
        // only during this call.
        TakeMonsters([&](const ZO_MonsterData& monster) {
            return strcasecmp(std::string(NameOf(RatingOfOwned(monster))).c_str(), rank.c_str()) == 0;
        });
        Save({.monsterInventory = true});
    });
    table.Add("RemoveMonsterId", "id", "Takes a monster", [](int id) {
        TakeMonsters([id](const ZO_MonsterData& monster) { return monster.id == id; });
        Save({.monsterInventory = true});
    });
    // The predicate matches everything, so the check in TakeMonsters fails for each inventory,
    // empty or not, and no save is needed.
    table.Add("ClearMonster", "[all]", "Would take all monsters, and is therefore refused",
              [] { TakeMonsters([](const ZO_MonsterData&) { return true; }); });
    table.Add("ResetCollection", "[n]", "Forgets the registered collections", [] {
        inventory.collectionDatas.clear();
        Save({.monsterInventory = true});
    });

    table.Add("mlevel", "grade level", "Sets the level of a grade (ss, s, a, b, c, all), with penetration 600",
              [](const std::string& grade, Level level) {
                  for (ZO_MonsterData& monster : inventory.monsters) {
                      if (!IsOfGrade(int(RatingOfOwned(monster)), grade)) continue;
                      monster.level = level;
                      // The penetration is the same 600 whatever level was typed.
                      monster.ptLv = 600;
                  }
                  Save({.monsterInventory = true});
              });
    table.Add("SetCRateLevel", "level", "Sets the level of the C monsters",
              [](Level level) { setLevelOfRating(MonsterRating::C, level); });
    table.Add("SetBRateLevel", "level", "Sets the level of the B monsters",
              [](Level level) { setLevelOfRating(MonsterRating::B, level); });
    table.Add("SetARateLevel", "level", "Sets the level of the A monsters",
              [](Level level) { setLevelOfRating(MonsterRating::A, level); });
    table.Add("MonsterLevel", "id lv", "Sets a monster's level",
              [](int id, Level lv) { setOwned(id, &ZO_MonsterData::level, lv); });
    table.Add("MonsterPoten", "id lv", "Sets its potential",
              [](int id, int lv) { setOwned(id, &ZO_MonsterData::poten, PotentialOf(lv)); });
    table.Add("MonsterSkillLv", "id lv", "Sets its skill's level",
              [](int id, Level lv) { setOwned(id, &ZO_MonsterData::skLv, lv); });
    table.Add("MonsterPenetrationLv", "id lv", "Sets its penetration's level",
              [](int id, Level lv) { setOwned(id, &ZO_MonsterData::ptLv, lv); });
    table.Add("MonsterCCLv", "id lv", "Sets its crowd control's level",
              [](int id, Level lv) { setOwned(id, &ZO_MonsterData::ccLv, lv); });
}
