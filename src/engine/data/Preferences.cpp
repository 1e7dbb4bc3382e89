/*
 * Serves small settings from one map in memory that SaveData fills from disk. Every access goes
 * through All(), which loads the map on first use in a run; getters then only look into it, while
 * a change writes the whole map out again.
 */
#include "engine/data/Preferences.h"

#include <charconv>

#include "engine/data/SaveData.h"
#include "engine/platform/Platform.h"

namespace {

constexpr const char* kFile = "Preferences";

// The map is cleared before loading because Load leaves it untouched when there is no readable
// file, and entries of the previous run would stay.
std::map<std::string, std::string>& All() {
    static std::map<std::string, std::string> all;
    static int run = 0;
    if (const int now = Platform::Get().run; run != now) {  // tests start the game several times, on several devices
        run = now;
        all.clear();
        SaveData::Load(kFile, all);
    }
    return all;
}

template <class Number>
Number Read(const std::string& key, Number otherwise) {
    const auto found = All().find(key);
    if (found == All().end()) return otherwise;
    const std::string& text = found->second;
    // On text that is no number, or one out of range, from_chars leaves the fallback untouched;
    // "12ab" gives 12.
    std::from_chars(text.data(), text.data() + text.size(), otherwise);
    return otherwise;
}

}  // namespace

std::string Preferences::GetText(const std::string& key, const std::string& otherwise) {
    const auto found = All().find(key);
    return found == All().end() ? otherwise : found->second;
}

int64_t Preferences::GetNumber(const std::string& key, int64_t otherwise) { return Read(key, otherwise); }
float Preferences::GetFloat(const std::string& key, float otherwise) { return Read(key, otherwise); }

void Preferences::Set(const std::string& key, const std::string& text) {
    const auto [entry, isNew] = All().try_emplace(key);
    // Saving equal text again is skipped, but a new key is written even when its text is empty.
    if (!isNew && entry->second == text) return;
    entry->second = text;
    SaveData::Save(kFile, All());
}

void Preferences::Set(const std::string& key, float number) {
    char text[32];
    Set(key, std::string(text, std::to_chars(text, text + sizeof text, number).ptr));
}

bool Preferences::Has(const std::string& key) { return All().contains(key); }

void Preferences::Delete(const std::string& key) {
    if (All().erase(key)) SaveData::Save(kFile, All());
}

void Preferences::DeleteAll() {
    All().clear();
    SaveData::Save(kFile, All());
}
