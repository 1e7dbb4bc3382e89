/*
 * Builds the templates found in the folder on a stage that never runs and gathers the faults noted
 * on the way. The raw text of each file is then searched for text keys, which Localisation has to
 * know.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/data/WholeFile.h"
#include "engine/platform/DataFolder.h"
#include "engine/scene/World.h"
#include "engine/templates/Template.h"
#include "engine/text/Localisation.h"
#include "program/Game.h"

// Opens everything under assets/templates once, as a screen would.
TEST(Templates, AllOpenWithoutAFault) {
    Game game({.firstScene = "scEmpty"});
    // The list of faults grows as the program runs, so only entries beyond this count belong to
    // the templates opened here.
    const size_t before = Template::Faults().size();
    const std::string folder = std::string(DataFolder()) + "/templates/";
    Object& stage = World::Create("stage");
    stage.SetActive(false);  // made, but not running: nothing here waits for a player
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.path().extension() != ".xml" || entry.path().filename() == "styles.xml") continue;
        const std::string name = std::filesystem::relative(entry.path(), folder).replace_extension().string();
        const Template* from = Template::Find(name);
        ASSERT_TRUE(from) << name;
        from->Make(&stage);

        const std::string text = ReadWholeFile(entry.path()).value();
        // A key is the whole quoted value around "/str_": "menu/str_ok" gives menu/str_ok. The
        // search goes on at the closing quote, so a value is read once.
        for (size_t end = 0, at; (at = text.find("/str_", end)) != std::string::npos;) {
            const size_t start = text.rfind('"', at) + 1;
            end = text.find('"', at);
            const std::string key = text.substr(start, end - start);
            EXPECT_TRUE(Localisation::Has(key)) << name << " uses the unknown text " << key;
        }
    }
    std::string faults;
    for (size_t i = before; i < Template::Faults().size(); ++i) faults += Template::Faults()[i] + '\n';
    EXPECT_EQ(faults, "");
}
