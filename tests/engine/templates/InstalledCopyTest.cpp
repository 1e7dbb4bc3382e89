#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace fs = std::filesystem;

TEST(InstalledCopy, KeepsNoTemplateOfTheVersionBefore) {
    const fs::path copy = fs::path(testing::TempDir()) / "a copy", old = copy / "data/templates/shop/Moved.xml";
    for (const fs::path& file : {old, copy / "data/ES/DataTable.bytes"}) {
        fs::create_directories(file.parent_path());
        std::ofstream(file) << "of the version before";
    }
    const fs::path build = fs::read_symlink("/proc/self/exe").parent_path();
    std::ignore = std::system(
        ("cmake --install '" + build.string() + "' --prefix '" + copy.string() + "' >/dev/null 2>&1").c_str());
    EXPECT_FALSE(fs::exists(old));
    fs::remove_all(copy);
}

// In a folder that only its owner may write in, others play what was built last, though an update has come since.
TEST(LastBuild, KeepsItsTemplates) {
    const fs::path templates = fs::read_symlink("/proc/self/exe").parent_path() / "data/templates";
    EXPECT_TRUE(fs::exists(templates / "Scenes"));
    EXPECT_FALSE(fs::is_symlink(templates));
}
