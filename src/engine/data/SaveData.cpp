/*
 * Maps keys to .json files in the device folder and leaves reading, writing and deleting them to
 * DurableFile. Built-in files come from the assets folder as plain whole files instead.
 */
#include "engine/data/SaveData.h"

#include <filesystem>

#include "engine/data/DurableFile.h"
#include "engine/data/WholeFile.h"
#include "engine/platform/Platform.h"

namespace {

namespace fs = std::filesystem;

// The folder is asked for on each call, so a change of device takes effect at once.
fs::path FileOf(const std::string& key) { return fs::path(Platform::Get().folders.device) / (key + ".json"); }

}  // namespace

SaveData::Found SaveData::Read(const std::string& key, const std::function<bool(const std::string&)>& take) {
    const DurableFile::Reading reading = DurableFile::Read(FileOf(key), take);
    if (reading.text) return Found::Yes;
    return reading.wasDamaged ? Found::Unreadable : Found::No;
}

std::optional<std::string> SaveData::ReadBuiltIn(const std::string& file) {
    return ReadWholeFile(fs::path(Platform::Get().folders.assets) / file);
}

bool SaveData::Write(const std::string& key, const std::string& text) { return DurableFile::Write(FileOf(key), text); }

void SaveData::Delete(const std::string& key) { DurableFile::Delete(FileOf(key)); }
