#pragma once
#include "engine/data/Record.h"

// The read-only section "LoginTracker": the number of the login that may play. 1 ends every login.
struct ZO_LoginTracker {
    static constexpr int kKick = 1;

    int loginTracker = 0;
    FIELDS(loginTracker)
};
