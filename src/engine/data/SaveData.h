#pragma once
#include <functional>

#include "engine/data/Json.h"

// Object graphs on the device: each key is a DurableFile of JSON.
class SaveData {
public:
    enum class Found { Yes, No, Unreadable };

    // Without a readable file, or a readable spare of it, the value stays as it is.
    template <class T>
    static Found Load(const std::string& key, T& value) {
        return Read(key, [&](const std::string& text) {
            T read{};
            if (!FromJson(text, read)) return false;
            value = std::move(read);
            return true;
        });
    }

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
            found = reader.Field(key);
            if (found) {
                Visit(reader, value);
                reader.EndField();
            }
            reader.EndRecord();
        }
        if (!reader.Finish().empty()) return Found::Unreadable;
        return found ? Found::Yes : Found::No;
    }

private:
    static Found Read(const std::string& key, const std::function<bool(const std::string&)>& take);
    static std::optional<std::string> ReadBuiltIn(const std::string& file);
    static bool Write(const std::string& key, const std::string& text);
};
