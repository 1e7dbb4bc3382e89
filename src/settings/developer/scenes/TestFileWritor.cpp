/*
 * Turns the collected rows into a CSV sheet or a JSON file below the data folder's Output
 * directory. One template serves both row types because their fields have the same names, and each
 * save returns what WriteOutputFile found.
 */
#include "settings/developer/scenes/TestFileWritor.h"

#include <filesystem>
#include <fstream>

#include "engine/data/Json.h"
#include "engine/platform/Platform.h"
#include "engine/text/Format.h"
#include "engine/text/NumberSigns.h"

static bool WriteOutputFile(const char* name, const std::string& text) {
    // An error here is not looked at: without the directory the file can't be opened, and the
    // result below is false.
    std::error_code toldByTheFile;
    std::filesystem::create_directories(TestFileWritor::OUTPUT_PATH(), toldByTheFile);
    std::ofstream file(TestFileWritor::OUTPUT_PATH() + name);
    // Flushed before the test, so that a failed write to the disk counts too.
    return bool(file << text << std::flush);
}

// The designers' own figures go into the first ten columns.
template <class Row>
static bool WriteBalanceSheet(const std::vector<Row>& rows) {
    // Stays alive while the rows are formatted. A comma within a figure would split it over two
    // columns.
    const PlainNumbers plain;
    std::string sheet;
    // Ten commas leave ten columns empty, so the stage stands in the eleventh. Then come attack,
    // hp and defense, not the order of the fields.
    for (const Row& row : rows)
        sheet += Format(",,,,,,,,,,{0},{1},{2},{3}\n", row.stage, row.attack, row.hp, row.defense);
    return WriteOutputFile("balance.csv", sheet);
}

std::string TestFileWritor::OUTPUT_PATH() { return Platform::Get().folders.device + "/Output/"; }

bool TestFileWritor::SaveStrSheet() const { return WriteBalanceSheet(wildMonsterList_Str); }
bool TestFileWritor::SaveFloatSheet() const { return WriteBalanceSheet(wildMonsterList_Float); }

bool TestFileWritor::Save() const {
    return WriteOutputFile("DataTable.bytes",
                           JsonObject(TAG_WILD_STR, wildMonsterList_Str, TAG_WILD_FLOAT, wildMonsterList_Float));
}
