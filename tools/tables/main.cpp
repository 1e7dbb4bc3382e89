// pack_tables FOLDER OUTPUT: packs the sheets of a folder into the one file that the game reads.
#include <cstdio>
#include <filesystem>
#include <fstream>

#include "engine/data/Json.h"
#include "records/tables/GameData.h"
#include "tables/Tables.h"

int main(int, char** arguments) {
    const std::string folder = arguments[1];
    const std::filesystem::path output = arguments[2];
    Faults faults;
    const std::map<std::string, data_GameData> file = {{"TAG_GAME_DATA", ReadTables(folder, faults)}};
    for (const std::string& fault : faults) std::fprintf(stderr, "%s/%s\n", folder.c_str(), fault.c_str());
    // A single fault is enough to write nothing, so an earlier output stays as it was.
    if (!faults.empty()) return 1;

    std::filesystem::create_directories(output.parent_path());
    const std::string text = ToJson(file), part = output.string() + ".part";
    // The text goes to a .part file first, and the flush makes a failed write show here, before
    // the rename replaces the output. The stream is a temporary, so it has closed by then.
    if (!(std::ofstream(part, std::ios::binary) << text).flush()) {
        std::fprintf(stderr, "%s can't be written. Is the disk full?\n", part.c_str());
        return 1;
    }
    std::filesystem::rename(part, output);
}
