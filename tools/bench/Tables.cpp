/*
 * Times the reading of the game tables from JSON, alone and against a library, and then lookups by
 * id. The text is brought into memory once, so the disk has no part in the figures.
 */
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <sstream>

#include "Bench.h"
#include "engine/data/Json.h"
#include "engine/platform/DataFolder.h"
#include "records/tables/GameData.h"

MEASURES(tables) {
    std::ostringstream file;
    file << std::ifstream(DataFolder() + "/ES/DataTable.bytes", std::ios::binary).rdbuf();
    const std::string text = file.str();
    std::map<std::string, data_GameData> tables;
    const auto load = [&] { FromJson(text, tables); };
    Measure("all tables, in ms", 100, Milliseconds(load));
    // accept builds no values, so 1.5 lets filling the records cost half as much again as checking
    // the syntax.
    Measure("all tables, to a JSON library that only checks the text", 1.5,
            Ratio(load, [&] { (void)nlohmann::json::accept(text); }));

    // Empties the map's entry, so it has to follow the measurements that load it.
    UseTables(std::move(tables["TAG_GAME_DATA"]));
    size_t found = 0;
    Measure("10,000 lookups of monsters, in ms", 1, Milliseconds([&] {
                for (int id = 0; id < 10000; ++id) found += data_MonsterInfo::Find(id) != nullptr;
            }));
}
