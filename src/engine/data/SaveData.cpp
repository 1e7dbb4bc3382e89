#include "engine/data/SaveData.h"

#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/data/DurableFile.h"
#include "engine/platform/Platform.h"

namespace {

namespace fs = std::filesystem;

fs::path FileOf(const std::string& key) { return fs::path(Platform::Get().folders.device) / (key + ".json"); }

std::optional<std::string> ReadFile(const fs::path& file) {
    std::error_code error;
    if (!fs::exists(file, error)) return std::nullopt;
    std::ostringstream text;
    text << std::ifstream(file, std::ios::binary).rdbuf();
    return std::move(text).str();
}

}  // namespace

SaveData::Found SaveData::Read(const std::string& key, const std::function<bool(const std::string&)>& take) {
    const DurableFile::Reading reading = DurableFile::Read(FileOf(key), take);
    return reading.text ? Found::Yes : reading.wasDamaged ? Found::Unreadable : Found::No;
}

std::optional<std::string> SaveData::ReadBuiltIn(const std::string& file) {
    return ReadFile(fs::path(Platform::Get().folders.assets) / file);
}

bool SaveData::Write(const std::string& key, const std::string& text) { return DurableFile::Write(FileOf(key), text); }

void SaveData::Delete(const std::string& key) { DurableFile::Delete(FileOf(key)); }
