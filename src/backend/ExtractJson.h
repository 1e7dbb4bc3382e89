#pragma once
#include "engine/data/Json.h"
#include "services/BackendService.h"

// Replaces a record by what a reply holds under that key. False, and the record as it was, when the key is missing or
// its text is no such record.
template <class Record>
bool ExtractJson(const DataMap& reply, const std::string& key, Record& record) {
    const auto json = reply.find(key);
    Record read;
    if (json == reply.end() || !FromJson(json->second, read)) return false;
    record = std::move(read);
    return true;
}
