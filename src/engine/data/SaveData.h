#pragma once
#include "engine/data/Json.h"

// Object graphs on the device: each key is a file of JSON.
class SaveData {
public:
    enum class Found { Yes, No, Unreadable };

    // Without a readable file the value stays as it is. An unreadable one is renamed to key.broken, for a look.
    template <class T>
    static Found Load(const std::string& key, T& value) {
        const std::optional<std::string> text = Read(key);
        if (!text) return Found::No;
        T read{};
        if (!FromJson(*text, read)) {
            SetAside(key);
            return Found::Unreadable;
        }
        value = std::move(read);
        return Found::Yes;
    }

    // Written beside the old file and then renamed: a crash leaves the one or the other, whole.
    template <class T>
    static bool Save(const std::string& key, const T& value) {
        return Write(key, ToJson(value));
    }

    static void Delete(const std::string& key);

    // What ships with the game: a file among its assets that holds several values, each under a key.
    template <class T>
    static Found LoadBuiltIn(const std::string& file, const std::string& key, T& value) {
        const std::optional<std::string> text = ReadBuiltIn(file);
        if (!text) return Found::No;
        JsonReader reader(*text);
        bool found = false;
        if (reader.BeginRecord()) {
            if ((found = reader.Field(key))) {
                Visit(reader, value);
                reader.EndField();
            }
            reader.EndRecord();
        }
        return !reader.Finish().empty() ? Found::Unreadable : found ? Found::Yes : Found::No;
    }

private:
    static std::optional<std::string> Read(const std::string& key);
    static std::optional<std::string> ReadBuiltIn(const std::string& file);
    static bool Write(const std::string& key, const std::string& text);
    static void SetAside(const std::string& key);
};
