#include "records/tables/GameData.h"

#include <fstream>
#include <sstream>

#include "engine/data/Json.h"
#include "engine/platform/DataFolder.h"

namespace {

data_GameData tables;

}  // namespace

const data_GameData& Tables() { return tables; }

void UseTables(data_GameData loaded) { tables = std::move(loaded); }

data_GameData ReadBuiltTables() {
    std::ostringstream file;
    file << std::ifstream(DataFolder() + "/ES/DataTable.bytes", std::ios::binary).rdbuf();
    std::map<std::string, data_GameData> read;
    FromJson(file.str(), read);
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
