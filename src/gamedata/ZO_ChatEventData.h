#pragma once
#include <map>
#include <string>

// The phrases of the chat events, out of the news: by the name of a weekday, or by the number of a week.
struct ZO_ChatEventData {
    std::map<std::string, std::string> chatEvent;

    void Add(const std::string& key, const std::string& phrase) { chatEvent.emplace(key, phrase); }  // the first holds
    void Clear() { chatEvent.clear(); }
};
