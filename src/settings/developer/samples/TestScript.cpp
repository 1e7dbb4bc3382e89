/*
 * Writes a one-entry map to a save file on activation and loads it again when asked.
 */
#include "settings/developer/samples/TestScript.h"

#include "engine/data/SaveData.h"

static constexpr const char* kTestSaveFile = "TestSave0.sav";

void TestScript::OnEnable() { SaveData::Save(kTestSaveFile, std::map<std::string, int>{{"Test", 1234567890}}); }

int TestScript::OnClick() const {
    std::map<std::string, int> saved;
    SaveData::Load(kTestSaveFile, saved);
    // Indexing adds a 0 when loading brought no such entry.
    return saved["Test"];
}
