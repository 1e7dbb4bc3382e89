#pragma once
#include "engine/data/Record.h"

// The body of a news item. Its words may hold keys of the texts in braces, and so follow the player's language.
struct ZO_TitleNewsData {
    static constexpr const char* LineNews = "LineNews";
    static constexpr const char* PatchNote = "PatchNote";
    static constexpr const char* PatchNotice = "PatchNotice";
    static constexpr const char* ChatEvent_Day = "ChatEvent_Day";
    static constexpr const char* ChatEvent_Week = "ChatEvent_Week";

    std::string key;
    std::string platform;
    std::vector<std::string> bodyList;  // the lines of the text
    std::string type;
    std::map<std::string, std::string> dic;  // a chat event's phrases
    FIELDS(key, platform, bodyList, type, dic)

    std::string GetBodyString() const;
    std::string GetBodyStringLine() const;
};
