#include "engine/data/Preferences.h"

#include <charconv>

#include "engine/data/SaveData.h"
#include "engine/platform/Platform.h"

namespace {

constexpr const char* kFile = "Preferences";

std::map<std::string, std::string>& All() {
    static std::map<std::string, std::string> all;
    static std::string folder;
    // Tests play on several devices, one after the other.
    if (const std::string& now = Platform::Get().folders.device; folder != now) {
        folder = now;
        all.clear();
        SaveData::Load(kFile, all);
    }
    return all;
}

}  // namespace

std::string Preferences::GetText(const std::string& key, const std::string& otherwise) {
    const auto found = All().find(key);
    return found == All().end() ? otherwise : found->second;
}

int64_t Preferences::GetNumber(const std::string& key, int64_t otherwise) {
    const std::string text = GetText(key);
    std::from_chars(text.data(), text.data() + text.size(), otherwise);
    return otherwise;
}

void Preferences::Set(const std::string& key, const std::string& text) {
    std::string& value = All()[key];
    if (value == text && !text.empty()) return;
    value = text;
    SaveData::Save(kFile, All());
}

void Preferences::Set(const std::string& key, int64_t number) { Set(key, std::to_string(number)); }

bool Preferences::Has(const std::string& key) { return All().contains(key); }

void Preferences::Delete(const std::string& key) {
    if (All().erase(key)) SaveData::Save(kFile, All());
}
