#include "engine/data/SaveData.h"

#include <filesystem>
#include <fstream>
#include <sstream>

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

std::optional<std::string> SaveData::Read(const std::string& key) { return ReadFile(FileOf(key)); }
std::optional<std::string> SaveData::ReadBuiltIn(const std::string& file) {
    return ReadFile(fs::path(Platform::Get().folders.assets) / file);
}

bool SaveData::Write(const std::string& key, const std::string& text) {
    const fs::path file = FileOf(key), aside = fs::path(file).concat(".new");
    std::error_code error;
    fs::create_directories(file.parent_path(), error);
    {
        std::ofstream out(aside, std::ios::binary);
        if (!out.write(text.data(), std::streamsize(text.size())).flush()) return false;
    }
    fs::rename(aside, file, error);
    return !error;
}

void SaveData::SetAside(const std::string& key) {
    std::error_code error;
    fs::rename(FileOf(key), fs::path(FileOf(key)).replace_extension(".broken"), error);
}

void SaveData::Delete(const std::string& key) {
    std::error_code error;
    fs::remove(FileOf(key), error);
}
