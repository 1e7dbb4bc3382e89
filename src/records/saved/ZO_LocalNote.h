#pragma once
#include <map>

#include "engine/data/Record.h"

// A call of a server function that the device has noted: the backend has carried it out if its progress is of this
// version or a later one.
struct ZO_LocalNote {
    uint64_t ver = 0;
    std::string function;
    std::string arguments;  // JSON
    FIELDS(ver, function, arguments)
};

// A request that was out when the device copy was made. If the backend's progress is of this version, it has been
// carried out, and these sections are what the copy's have become by it; else nothing of it has happened.
struct ZO_LocalRequest {
    uint64_t ver = 0;
    std::map<std::string, std::string> sections;  // JSON by key
    FIELDS(ver, sections)
};
