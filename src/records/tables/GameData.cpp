/*
 * Keeps the one set of tables that Tables() shows to the finders. UseTables puts a loaded set in
 * its place, while ReadBuiltTables only parses the built file and returns the result without
 * putting it in use.
 */
#include "records/tables/GameData.h"

#include "engine/data/Json.h"
#include "engine/data/WholeFile.h"
#include "engine/platform/DataFolder.h"

namespace {

data_GameData tables;

}  // namespace

const data_GameData& Tables() { return tables; }

// Replaces the rows, so pointers taken from the earlier tables must not be used afterwards.
void UseTables(data_GameData loaded) { tables = std::move(loaded); }

data_GameData ReadBuiltTables() {
    const std::string text = ReadWholeFile(DataFolder() + "/ES/DataTable.bytes").value_or("");
    std::map<std::string, data_GameData> read;
    FromJson(text, read);
    // If the tag is absent, operator[] adds an empty set, and that is what the caller gets.
    return std::move(read["TAG_GAME_DATA"]);
}

std::vector<const data_MonsterInfo*> data_GameData::GetMonsterDataList(data_MonsterInfo::Rating rating) const {
    std::vector<const data_MonsterInfo*> list;
    for (const auto& row : monsterInfoList)
        if (row.rating == rating) list.push_back(&row);
    return list;
}

std::vector<const data_WeaponInfo*> data_GameData::GetWeaponDataList(data_WeaponInfo::Rating rating) const {
    std::vector<const data_WeaponInfo*> list;
    for (const auto& row : weaponInfoList)
        if (row.rating == rating) list.push_back(&row);
    return list;
}
