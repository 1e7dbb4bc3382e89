/*
 * Runs the table reader over the game's own sheets with one cell broken at a time and looks for
 * the fault it should name. The sheets are linked into a temporary folder, so the reader sees a
 * full set of which only one is replaced. The last test starts the packing program itself and
 * makes its writing fail.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "engine/data/WholeFile.h"
#include "engine/platform/DataFolder.h"
#include "records/tables/GameData.h"
#include "tables/Tables.h"
#include "tests/TemporaryFolder.h"

namespace fs = std::filesystem;

// The sheets of the game with one cell changed. Faults of its row stand without their place.
static Faults FaultsWith(const std::string& table, const std::string& from, const std::string& to) {
    const fs::path sheets = fs::path(DataFolder()) / "../../assets/tables";
    const TemporaryFolder folder;
    for (const auto& sheet : fs::directory_iterator(sheets))
        fs::create_symlink(sheet.path(), folder / sheet.path().filename());
    const fs::path changed = folder / (table + ".csv");
    std::string text = ReadWholeFile(changed).value();
    const size_t at = text.find(from);
    // Without this, a case whose text is no longer in the sheet would change nothing and fail for
    // an unclear reason.
    if (at == std::string::npos) {
        ADD_FAILURE() << table << " has no " << from;
        return {};
    }
    // Newlines are counted up to the end of the text sought, not its start, because "\n19,10,"
    // begins on the line before its row.
    const auto line = 1 + std::ranges::count(text.substr(0, at + from.size()), '\n');
    text.replace(at, from.size(), to);
    // The link has to go first: writing through it would change the real sheet.
    fs::remove(changed);
    std::ofstream(changed, std::ios::binary) << text;
    Faults faults;
    ReadTables(folder.path, faults);
    const std::string place = table + ".csv:" + std::to_string(line) + ": ";
    // A fault loses its place only if both file and line are right, so a wrong line number makes
    // the comparison fail.
    for (std::string& fault : faults)
        if (fault.starts_with(place)) fault.erase(0, place.size());
    return faults;
}

TEST(Packing, ABrokenRowIsRefusedWithItsPlace) {
    const struct {
        const char *table, *from, *to, *fault;
    } cases[] = {
        {"monsterInfoList", "3001,thornboar,Prime", "3001,thornboar,Prim", "tribe: \"Prim\" is no TribeType"},
        {"monsterInfoList", "3002,copperfox", "3001,copperfox", "an earlier row has the same key"},
        {"passiveDataList", "Monster_SkillEnchant,0,", "Monster_SkillEnchant,0.1x,",
         "baseValue: \"0.1x\" is no number"},
        {"constData", "maxStage,", "maxStages,", "constData.csv: no such column: maxStages"},
        {"stepInfoList", "{wildHp", "{mildHp", "there is no value called mildHp"},
        {"monsterPotenInfoList", "0..19,", "0..19,1,", "9 cells instead of 8"},
        {"stageDataList", "0,Normal,1,", "0,Normal,1,Imp ", "\"Imp\" is no Role"},
        {"bossStageInfoList", "\n19,10,", "\n19,11,", "the band should begin at 10"},
        {"eventRewardInfoDic", "EventRoulette,No,No,3", "EventRoulette,No,No,4",
         "the wheel's rows are numbered from 0"},
        {"eggWeightInfoList", "Rare,A,", "Rare,B,", "it stands twice in its egg, or its weight is 0"},
        {"shopProductInfoList", "WeaponGachaTicket,,4,", "WeaponGachaTicket,,5,",
         "a special offer is no cheaper than the monthly pack"},
        {"passiveDataList", "Skill_Strength,0,0.0018", "Skill_Strength,0,0.0006",
         "screens would tell another growth than constData gives"},
        {"dungeonInfoList", "70 0", "70 1", "the chances of A, B and C add up to 100: a miss ends the drawing"},
    };
    // One broken cell may bring several faults, so the expected one need only be among them.
    for (const auto& c : cases) EXPECT_THAT(FaultsWith(c.table, c.from, c.to), testing::Contains(c.fault)) << c.table;
}

TEST(Packing, AStageNeedsAMonsterInEveryWave) {
    // Without the first wave's monsters the second would never come.
    const std::string text = ReadWholeFile(DataFolder() + "/../../assets/tables/stageDataList.csv").value();
    // 10 is the length of ",Normal,1,", so wave and end enclose the cell of the first wave, which
    // the replacement leaves empty.
    const size_t wave = text.find(",Normal,1,") + 10, end = text.find(',', wave);
    EXPECT_THAT(FaultsWith("stageDataList", text.substr(wave - 10, end - wave + 10), ",Normal,1,"),
                testing::Contains("wave1 has no monster"));
}

// Taken for whole, they would stop each later start, too.
TEST(Packing, TablesCutShortByAFullDiskArentKept) {
    const TemporaryFolder folder;
    const std::string packer = fs::read_symlink("/proc/self/exe").parent_path() / "pack_tables";
    // Every write to /dev/full fails for want of space, and this link leads the packer's
    // unfinished output there.
    fs::create_symlink("/dev/full", folder / "tables.part");
    const std::string sheets = DataFolder() + "/../../assets/tables", tables = folder / "tables";
    EXPECT_NE(std::system((packer + " '" + sheets + "' '" + tables + "' 2>/dev/null").c_str()), 0);
    EXPECT_FALSE(fs::exists(fs::symlink_status(tables)));
}
