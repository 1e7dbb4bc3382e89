#pragma once
#include "engine/data/Json.h"
#include "services/backend/Accounts.h"

// What is stored for each player, a JSON text for each key.
class Sections {
public:
    Sections(Database& db, const std::function<Ticks()>& utc) : _db(db), _utc(utc) {}

    // As players see it: their own keys, and what others have made public.
    DataMap ReadFor(const Caller& reader, const std::string& playerId, const std::vector<std::string>& keys);
    DataMap ReadReadOnlyFor(const Caller& reader, const std::string& playerId, const std::vector<std::string>& keys);
    void WriteFor(const Caller&, const DataMap&, const std::string& permission);

    // As the service itself does.
    template <class Section>
    Section Read(int64_t account, const char* key) {
        Section section{};
        const std::string text = ReadText(account, key);
        // Whoever went on with an empty one would write it over what may still be saved.
        if (!text.empty() && !FromJson(text, section)) throw DatabaseFault(std::string(key) + " is damaged");
        return section;
    }
    template <class Section>
    void Write(int64_t account, const char* key, const Section& section, bool isPublic = false) {
        WriteText(account, key, ToJson(section), isPublic);
    }
    std::string ReadText(int64_t account, const std::string& key);
    void WriteText(int64_t account, const std::string& key, const std::string& text, bool isPublic);

private:
    std::string CheckProgress(const Caller&, const std::string& text);  // answers it as it is to be stored

    Database& _db;
    const std::function<Ticks()>& _utc;
};
