#pragma once
#include "engine/data/Record.h"

// One line of a costume: which ability, and how strong.
struct ZO_Ability {
    int id = 0;
    float lv = 1;
    FIELDS(id, lv)
};
