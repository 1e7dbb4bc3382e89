#pragma once
#include "engine/data/Record.h"

// A call of a server function that the device has noted: the backend has carried it out if its progress is of this
// version or a later one.
struct ZO_LocalNote {
    uint64_t ver = 0;
    std::string function;
    std::string arguments;  // JSON
    FIELDS(ver, function, arguments)
};
